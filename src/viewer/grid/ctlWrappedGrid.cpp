/*
 * Scrolls and paints a grid and handles its mouse, all on the geometry in `mLayout`. `Present` and
 * `DragTo` change the cells, the look or the dragged sizes and then call `Arrange`, which rebuilds
 * that geometry. Painting and hit tests combine it with the scroll bar values. A press starts
 * either a drag or a possible click, and the release ends it.
 */
#include "viewer/grid/ctlWrappedGrid.h"

#include <QCoreApplication>
#include <QMouseEvent>
#include <QPainter>
#include <QScrollBar>
#include <QToolTip>

#include "viewer/grid/GridPainter.h"
#include "viewer/grid/LinkArea.h"
#include "viewer/grid/PlainTip.h"

namespace {

// Counts on both sides of an edge, in pixels.
constexpr int kGripWidth = 3;
constexpr int kSmallest = 8;

// The fixed part covers the start of the view, so its length comes off: an index that begins at
// 100 behind 40 fixed pixels needs the value 60. Fixed and unknown indices are ignored, and the
// bar limits the value to its range.
void ScrollTo(QScrollBar* bar, const GridAxis& axis, int index) {
  if (index >= axis.Fixed() && index < axis.Count()) bar->setValue(axis.Begin(index) - axis.FixedLength());
}

}  // namespace

ctlWrappedGrid::ctlWrappedGrid(QWidget* parent) : QAbstractScrollArea(parent) {
  setFrameShape(QFrame::NoFrame);
  // Without tracking, moves would arrive only while a button is down, and links could not light up
  // under the mouse.
  viewport()->setMouseTracking(true);
  // Qt no longer clears the background, so `paintEvent` has to fill all of the area it is asked
  // for.
  viewport()->setAttribute(Qt::WA_OpaquePaintEvent);
  setFocusPolicy(Qt::StrongFocus);
}

void ctlWrappedGrid::Present(clsGridData grid, const GridLook& look, Scroll scroll) {
  mGrid = std::move(grid);
  mLook = look;
  if (scroll == Scroll::ToTop) {
    mDragged = {};
    horizontalScrollBar()->setValue(0);
    verticalScrollBar()->setValue(0);
  }
  // These refer to cells of the former grid by index and would point at the wrong ones in the new
  // grid. A drag under way ends here, even with `Keep`.
  mPressed.reset();
  mDrag.reset();
  mMarked.clear();
  const auto bars = look.scrollBars ? Qt::ScrollBarAsNeeded : Qt::ScrollBarAlwaysOff;
  setHorizontalScrollBarPolicy(bars);
  setVerticalScrollBarPolicy(bars);
  const auto policy = look.scrollBars ? QSizePolicy::Expanding : QSizePolicy::Fixed;
  // `Fixed` holds a grid without scroll bars at its `sizeHint`; `Maximum` lets one that keeps its
  // height shrink but not grow beyond it.
  setSizePolicy(policy, look.keepsHeight ? QSizePolicy::Maximum : policy);
  viewport()->unsetCursor();
  Arrange();
}

// The layout comes first, since the scroll bars and the size hints are worked out from it.
void ctlWrappedGrid::Arrange() {
  mLayout = GridLayout(mGrid, mLook, mDragged);
  FitScrollBars();
  updateGeometry();
  viewport()->update();
}

void ctlWrappedGrid::FitScrollBars() {
  // With a length of 1000, a room of 300 and 40 fixed, the bar runs to 700 and a page is 260,
  // because the fixed part stays in sight. In a very small window a page is still one step.
  const auto fit = [](QScrollBar* bar, const GridAxis& axis, int room, int step) {
    bar->setRange(0, std::max(0, axis.Length() - room));
    bar->setPageStep(std::max(step, room - axis.FixedLength()));
    bar->setSingleStep(step);
  };
  const int row = GridLayout::kLineHeight + GridLayout::kRowPadding;
  fit(horizontalScrollBar(), mLayout.Cols(), viewport()->width(), row);
  fit(verticalScrollBar(), mLayout.Rows(), viewport()->height(), row);
}

void ctlWrappedGrid::ScrollToRow(int row) {
  ScrollTo(verticalScrollBar(), mLayout.Rows(), row);
}

void ctlWrappedGrid::ScrollToCol(int col) {
  ScrollTo(horizontalScrollBar(), mLayout.Cols(), col);
}

int ctlWrappedGrid::TopRow() const {
  const GridAxis& rows = mLayout.Rows();
  // The bar value counts from the end of the fixed rows: with 40 fixed pixels and a value of 60,
  // the row at 100 is looked up.
  return std::max(rows.Fixed(), rows.At(rows.FixedLength() + verticalScrollBar()->value()));
}

QSize ctlWrappedGrid::sizeHint() const {
  // The hint depends on the current width, as columns that do not fit need a bar below the rows.
  // That is why `resizeEvent` calls `updateGeometry` for such grids.
  const bool hasBar = mLook.keepsHeight && mLayout.Cols().Length() > width();
  const int bar = hasBar ? horizontalScrollBar()->sizeHint().height() : 0;
  return {mLayout.Cols().Length(), mLayout.Rows().Length() + bar};
}

QSize ctlWrappedGrid::minimumSizeHint() const {
  if (!mLook.scrollBars) return sizeHint();
  // Below another grid in a low window it must not shrink to its heads.
  const int twoRows = mLayout.Rows().FixedLength() + 2 * (GridLayout::kLineHeight + GridLayout::kRowPadding);
  // A grid lower than two rows and a bar asks for no more than its full height.
  return {60, std::min(twoRows + horizontalScrollBar()->sizeHint().height(), sizeHint().height())};
}

QPoint ctlWrappedGrid::Scrolled() const {
  return {horizontalScrollBar()->value(), verticalScrollBar()->value()};
}

std::optional<GridCell> ctlWrappedGrid::CellAt(const QPoint& point) const {
  // A grid that is not clickable reports no cell anywhere, which turns off hovering, tips, clicks
  // and menus together.
  return mLook.clickable ? mLayout.CellAt(point, Scrolled()) : std::nullopt;
}

void ctlWrappedGrid::paintEvent(QPaintEvent* event) {
  QPainter painter(viewport());
  painter.fillRect(event->rect(), palette().window());
  GridPainter(mGrid, mLook, mLayout).Paint(painter, viewport()->rect(), event->rect(), Scrolled(), mMarked);
}

void ctlWrappedGrid::resizeEvent(QResizeEvent*) {
  FitScrollBars();
  if (mLook.keepsHeight) updateGeometry();
}

void ctlWrappedGrid::mousePressEvent(QMouseEvent* event) {
  const QPoint point = event->position().toPoint();
  // An edge wins over the cell beneath it, but only for the left button; the others go on to the
  // cell, so that a middle click on a link works there too.
  if (event->button() == Qt::LeftButton) mDrag = EdgeAt(point);
  if (!mDrag) mPressed = CellAt(point);
}

void ctlWrappedGrid::mouseDoubleClickEvent(QMouseEvent* event) {
  // A quick second click counts on a head. On a link it doesn't: the first one has followed a link already.
  const std::optional<GridCell> cell = CellAt(event->position().toPoint());
  // Handled as another press, since the release that follows would otherwise find no `mPressed`
  // and send no click.
  if (cell && !mGrid.At(cell->row, cell->col).HasAKey()) mousePressEvent(event);
}

void ctlWrappedGrid::mouseMoveEvent(QMouseEvent* event) {
  const QPoint point = event->position().toPoint();
  if (mDrag) return DragTo(point);
  // `Hover` sets a cursor of its own, so the edge cursor must come after it.
  Hover(CellAt(point));
  if (const std::optional<Drag> edge = EdgeAt(point)) {
    viewport()->setCursor(edge->across == Qt::Horizontal ? Qt::SplitHCursor : Qt::SplitVCursor);
  }
}

void ctlWrappedGrid::mouseReleaseEvent(QMouseEvent* event) {
  // Both states are cleared before any signal goes out, as a listener may call `Present`. A
  // release that ends a drag is no click, nor is one over another cell than the press.
  const std::optional<GridCell> pressed = std::exchange(mPressed, std::nullopt);
  if (std::exchange(mDrag, std::nullopt)) return;
  if (!pressed || pressed != CellAt(event->position().toPoint())) return;

  const clsGridItem& item = mGrid.At(pressed->row, pressed->col);
  if (item.HasAKey()) {
    LinkArea::Click(*this, item, *event);
  } else if (event->button() == Qt::LeftButton) {
    emit CellClicked(pressed->row, pressed->col);
  }
}

void ctlWrappedGrid::contextMenuEvent(QContextMenuEvent* event) {
  const std::optional<GridCell> cell = CellAt(event->pos());
  const clsGridItem item = cell ? mGrid.At(cell->row, cell->col) : clsGridItem();
  if (!item.HasAKey()) return event->ignore();
  LinkArea::AskMenu(*this, item);
}

void ctlWrappedGrid::wheelEvent(QWheelEvent* event) {
  if (!mLook.scrollBars) return event->ignore();
  // A grid that only goes sideways is scrolled by the plain wheel too.
  if (verticalScrollBar()->maximum() == 0 && horizontalScrollBar()->maximum() > 0) {
    QCoreApplication::sendEvent(horizontalScrollBar(), event);
  } else {
    QAbstractScrollArea::wheelEvent(event);
  }
}

void ctlWrappedGrid::scrollContentsBy(int, int) {
  // The viewport is repainted whole instead of being shifted, because the fixed rows and columns
  // stay in place while the rest moves.
  viewport()->update();
  // Cells move under a resting mouse without any mouse event, so the marked link is looked up
  // again.
  if (viewport()->underMouse()) Hover(CellAt(viewport()->mapFromGlobal(QCursor::pos())));
}

void ctlWrappedGrid::keyPressEvent(QKeyEvent* event) {
  // Ctrl turns Home and End to the horizontal bar.
  QScrollBar* bar = event->modifiers() & Qt::ControlModifier ? horizontalScrollBar() : verticalScrollBar();
  if (!mLook.scrollBars) {
    event->ignore();
  } else if (event->key() == Qt::Key_Home) {
    bar->setValue(bar->minimum());
  } else if (event->key() == Qt::Key_End) {
    bar->setValue(bar->maximum());
  } else {
    QAbstractScrollArea::keyPressEvent(event);
  }
}

bool ctlWrappedGrid::viewportEvent(QEvent* event) {
  if (event->type() == QEvent::ToolTip) {
    const auto* help = static_cast<QHelpEvent*>(event);
    ShowTip(help->pos(), help->globalPos());
    return true;
  }
  if (event->type() == QEvent::Leave) Hover(std::nullopt);
  return QAbstractScrollArea::viewportEvent(event);
}

void ctlWrappedGrid::Hover(const std::optional<GridCell>& cell) {
  std::vector<GridCell> marked;
  if (cell) marked = SameLink(mGrid, *cell, mLook.hover);
  // Set even when the marks stay the same: a mouse coming off an edge within one cell still has
  // the edge cursor.
  viewport()->setCursor(marked.empty() ? Qt::ArrowCursor : Qt::PointingHandCursor);
  if (marked == mMarked) return;
  mMarked = std::move(marked);
  viewport()->update();
}

void ctlWrappedGrid::ShowTip(const QPoint& point, const QPoint& global) {
  const std::optional<GridCell> cell = CellAt(point);
  if (!cell) return QToolTip::hideText();
  const clsGridItem& item = mGrid.At(cell->row, cell->col);
  const bool cut = GridPainter(mGrid, mLook, mLayout).IsCut(*cell);
  // A cell's own tip goes first, unless the look has no hovering; if that leaves it blank, a text
  // that is cut off shows in full. An empty result hides the tip. The rectangle makes the tip
  // vanish once the mouse leaves the cell's span.
  const QString tip = mLook.hover == ::Hover::None ? QString() : item.toolTip;
  QToolTip::showText(global, PlainTip(IsBlankTip(tip) && cut ? item.text : tip), viewport(),
                     mLayout.RectInWindow(mLayout.SpanAt(cell->row, cell->col), Scrolled()));
}

std::optional<ctlWrappedGrid::Drag> ctlWrappedGrid::EdgeAt(const QPoint& point) const {
  // For a column that ends at 100, where the next begins, places 97 to 102 count when nothing is
  // scrolled: 102 is looked up as 99 and so still finds the column before the edge.
  const auto edge = [](const GridAxis& axis, int place, int scrolled) {
    // The edge belongs to the one before it, also when the mouse is a little beyond.
    const int index = axis.At(axis.Unscrolled(place - kGripWidth, scrolled));
    const bool near = index >= 0 && axis.Unscrolled(place, scrolled) >= axis.End(index) - kGripWidth;
    return near ? index : -1;
  };
  const QPoint scrolled = Scrolled();
  if (!mLook.clickable) return std::nullopt;
  // Columns are dragged only within the fixed rows and rows only within the fixed columns. Where
  // the two cross, a column edge is tried first.
  if (point.y() < mLayout.Rows().FixedLength()) {
    const int col = edge(mLayout.Cols(), point.x(), scrolled.x());
    // Stores the mouse position less the size, so the edge doesn't jump when grabbed off centre:
    // 250 with a width of 80 gives 170, and moving to 270 makes the width 100.
    if (col >= 0) return Drag{Qt::Horizontal, col, point.x() - mLayout.Cols().Size(col)};
  }
  if (point.x() < mLayout.Cols().FixedLength()) {
    const int row = edge(mLayout.Rows(), point.y(), scrolled.y());
    if (row >= 0) return Drag{Qt::Vertical, row, point.y() - mLayout.Rows().Size(row)};
  }
  return std::nullopt;
}

// Needs `mDrag` to be set. The size is kept by index in `mDragged`, from which `Arrange` builds
// the layout at each move.
void ctlWrappedGrid::DragTo(const QPoint& point) {
  const bool wide = mDrag->across == Qt::Horizontal;
  const int size = std::max(kSmallest, (wide ? point.x() : point.y()) - mDrag->begin);
  (wide ? mDragged.cols : mDragged.rows)[mDrag->index] = size;
  Arrange();
}
