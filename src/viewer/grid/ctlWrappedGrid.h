#pragma once

#include <QAbstractScrollArea>

#include "viewer/grid/GridLayout.h"

/// Where a grid stands when it gets new cells.
enum class Scroll { ToTop, Keep };

/// Shows a grid: paints the cells in sight, tells the `LinkArea` around it of its links, and lets the user
/// drag the edges of its heads.
class ctlWrappedGrid : public QAbstractScrollArea {
  Q_OBJECT
public:
  explicit ctlWrappedGrid(QWidget* parent = nullptr);

  /// Replaces everything of the former grid: its cells and its look. `Keep` is for the same contents in a new
  /// state: scroll position and dragged sizes stay.
  void Present(clsGridData grid, const GridLook& look, Scroll scroll = Scroll::ToTop);
  const clsGridData& Grid() const { return mGrid; }

  /// Makes it the first one that scrolls, as far as there is more behind it.
  void ScrollToRow(int row);
  void ScrollToCol(int col);
  /// The first row in sight below the fixed ones.
  int TopRow() const;

  QSize sizeHint() const override;
  QSize minimumSizeHint() const override;

signals:
  /// Click on a cell without a link; pages take those on heads.
  void CellClicked(int row, int col);

protected:
  void paintEvent(QPaintEvent* event) override;
  void resizeEvent(QResizeEvent* event) override;
  void mousePressEvent(QMouseEvent* event) override;
  void mouseDoubleClickEvent(QMouseEvent* event) override;
  void mouseMoveEvent(QMouseEvent* event) override;
  void mouseReleaseEvent(QMouseEvent* event) override;
  void contextMenuEvent(QContextMenuEvent* event) override;
  void wheelEvent(QWheelEvent* event) override;
  void scrollContentsBy(int dx, int dy) override;
  void keyPressEvent(QKeyEvent* event) override;
  bool viewportEvent(QEvent* event) override;

private:
  /// The row or column whose edge the user drags.
  struct Drag {
    Qt::Orientation across;
    int index;
    int begin;
  };

  QPoint Scrolled() const;
  std::optional<GridCell> CellAt(const QPoint& point) const;
  std::optional<Drag> EdgeAt(const QPoint& point) const;
  void DragTo(const QPoint& point);
  void Arrange();
  void FitScrollBars();
  void Hover(const std::optional<GridCell>& cell);
  void ShowTip(const QPoint& point, const QPoint& global);

  clsGridData mGrid;
  GridLook mLook;
  GridDragged mDragged;
  GridLayout mLayout;
  std::vector<GridCell> mMarked;
  std::optional<GridCell> mPressed;
  std::optional<Drag> mDrag;
};
