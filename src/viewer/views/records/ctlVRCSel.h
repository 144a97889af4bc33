#pragma once

#include "viewer/views/base/GridPage.h"

class QButtonGroup;

/// The lists of records. Its key chooses nothing: the page is blank until one of its buttons is pressed.
class ctlVRCSel : public GridPage {
  Q_OBJECT
public:
  explicit ctlVRCSel(const PageContext& context, QWidget* parent = nullptr);

  void SetKey(const QString& key) override;

private:
  QString Choice() const override;
  /// Buttons for the lists from `firstList` on, under a caption.
  void AddChoices(int col, const QString& caption, int firstList, const QStringList& lists);
  void LoadList();

  /// A button's id is the number of its list.
  QButtonGroup* mLists;
};
