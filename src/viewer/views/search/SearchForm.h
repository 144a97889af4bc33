#pragma once

#include <QWidget>

#include "viewer/data/search/NamePattern.h"

class QComboBox;
class QLineEdit;
class ctlPane;
class ctlWrappedGrid;
class clsGridData;

/// One tab of the name search: the name, the kind of match and the button, and below them what was found.
class SearchForm : public QWidget {
  Q_OBJECT
public:
  explicit SearchForm(const QString& label, QWidget* parent = nullptr);

  QString Name() const;
  FindMode Mode() const;
  void Set(const QString& name, FindMode mode);

  /// Blank until the first search.
  ctlPane* Results() const { return mResults; }
  void Present(const clsGridData& grid);

signals:
  /// By the button or by Enter, when there is a name.
  void SearchWanted();

protected:
  void keyPressEvent(QKeyEvent* event) override;

private:
  void AskForSearch();

  QLineEdit* mName;
  QComboBox* mMode;
  ctlPane* mResults;
  ctlWrappedGrid* mGrid;
};
