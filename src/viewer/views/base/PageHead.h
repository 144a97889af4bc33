#pragma once

#include <QWidget>
#include <vector>

#include "ui/Fonts.h"
#include "viewer/grid/ctlClickLabel.h"
#include "viewer/views/base/PageColours.h"

class QGridLayout;
class QHBoxLayout;

/// The upper end of every page: a band with title and selectors, and below it, where a page has them, its
/// labels, with the date of the data at the right.
class PageHead : public QWidget {
  Q_OBJECT
public:
  explicit PageHead(const PageColours& colours, QWidget* parent = nullptr);

  /// The title and what stands beside it, from the left. A title may have several lines.
  ctlClickLabel* AddTitle(const QString& text = {}, const QFont& font = LabelFont(12, true));
  void AddToBand(QWidget* control);
  void AddToBandEnd(QWidget* control);

  /// A label or a link in the lower part, in a cell of its own that spans `cols` columns.
  ctlClickLabel* AddLabel(int row, int col, const QFont& font = GridFont(), int cols = 1);
  /// A link right behind its caption, such as "馬主：", in one cell.
  void AddLink(int row, int col, const QString& caption, const clsGridItem& link);
  /// The same for any other control.
  void AddControl(QWidget* control, int row, int col, int cols = 1);
  void SetMadeOn(const QString& text) { mMadeOn->setText(text); }
  /// Called after the last label of a head with many short ones, none of them across columns: in a narrow
  /// window the columns that don't fit go below the others, where else every text would lose its end.
  void LetColumnsWrap();

protected:
  void resizeEvent(QResizeEvent* event) override;

private:
  /// A label, and its cell when all columns stand side by side.
  struct Wrapping {
    QWidget* label;
    int row;
    int col;
  };

  int WidthOfLabels(int across) const;

  QHBoxLayout* mBand;
  QWidget* mLower;
  QGridLayout* mLabels;
  ctlClickLabel* mMadeOn;
  std::vector<Wrapping> mWrapping;
  int mRows = 0;
  int mColumns = 0;
  int mAcross = 0;
};
