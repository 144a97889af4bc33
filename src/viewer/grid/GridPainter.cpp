/*
 * Draws the cells in sight in four parts, since fixed rows and columns stand still while the rest
 * scrolls. Each part is turned from window into grid coordinates to find its first row and column,
 * and hands its spans to `PaintCell`, which fills the ground and draws the grid lines before
 * `PaintText` sets the text over them. Grid, look and layout are held by reference and must
 * outlive the painter.
 */
#include "viewer/grid/GridPainter.h"

#include "ui/Fonts.h"
#include "viewer/grid/GridText.h"
#include "viewer/grid/LinkColours.h"

namespace {

const QColor kCell(255, 255, 255);
const QColor kHead(238, 241, 245);
const QColor kLine(216, 219, 224);
const QColor kHeadLine(192, 197, 205);
const QColor kText(0, 0, 0);

/// From the top of a line to the foot of its letters.
constexpr int kBaseline = 12;

}  // namespace

void GridPainter::Paint(QPainter& painter, const QRect& window, const QRect& dirty, const QPoint& scrolled,
                        const std::vector<GridCell>& marked) const {
  painter.setFont(GridFont());
  const QPoint fixed(mLayout.Cols().FixedLength(), mLayout.Rows().FixedLength());
  // The scrolling cells, the fixed rows, the fixed columns and the corner they share, each with
  // the shift of the same index below. Without fixed rows or columns their parts are empty and
  // `PaintPart` returns at once.
  const QRect parts[] = {
      {fixed, window.bottomRight()},
      {QPoint(fixed.x(), 0), QPoint(window.right(), fixed.y() - 1)},
      {QPoint(0, fixed.y()), QPoint(fixed.x() - 1, window.bottom())},
      {QPoint(0, 0), fixed - QPoint(1, 1)},
  };
  const QPoint shifts[] = {scrolled, {scrolled.x(), 0}, {0, scrolled.y()}, {0, 0}};
  for (int i = 0; i < 4; ++i) PaintPart(painter, parts[i], dirty, shifts[i], marked);
}

void GridPainter::PaintPart(QPainter& painter, const QRect& part, const QRect& dirty, const QPoint& scrolled,
                            const std::vector<GridCell>& marked) const {
  const GridAxis& rows = mLayout.Rows();
  const GridAxis& cols = mLayout.Cols();
  const QRect toDraw = part & dirty;
  const QRect inGrid = toDraw.translated(scrolled) & QRect(0, 0, cols.Length(), rows.Length());
  if (inGrid.isEmpty()) return;
  const int firstRow = rows.At(inGrid.top());
  const int firstCol = cols.At(inGrid.left());
  // Cells that are scrolled halfway out would otherwise be drawn over the fixed ones.
  painter.setClipRect(toDraw);
  for (int row = firstRow; row < rows.Count() && rows.Begin(row) <= inGrid.bottom(); ++row) {
    for (int col = firstCol; col < cols.Count() && cols.Begin(col) <= inGrid.right(); ++col) {
      // If a span covers rows 2 to 6 and row 4 is the first in sight, row 4 draws all of it and
      // rows 5 and 6 skip it.
      const GridSpan span = mLayout.SpanAt(row, col);
      // A span is drawn once, from its first cell in sight.
      if ((span.row != row && row != firstRow) || (span.col != col && col != firstCol)) continue;
      const bool isMarked =
          std::find(marked.begin(), marked.end(), GridCell{span.row, span.col}) != marked.end();
      PaintCell(painter, span, mLayout.Rect(span).translated(-scrolled), part, isMarked);
    }
  }
}

void GridPainter::PaintCell(QPainter& painter, const GridSpan& span, const QRect& rect, const QRect& inSight,
                            bool marked) const {
  if (rect.isEmpty()) return;
  const clsGridItem& item = mGrid.At(span.row, span.col);
  const bool head = span.row < mLayout.Rows().Fixed() || span.col < mLayout.Cols().Fixed();
  painter.fillRect(rect, item.back.isValid() ? item.back : head ? kHead : kCell);
  if (mLook.lines) {
    const QColor& line = head ? kHeadLine : kLine;
    painter.fillRect(rect.left(), rect.bottom(), rect.width(), 1, line);
    painter.fillRect(rect.right(), rect.top(), 1, rect.height(), line);
  }
  if (item.text.isEmpty()) return;
  const QColor own = item.fore.isValid() ? item.fore : item.HasAKey() ? kLink : kText;
  painter.setPen(marked ? kMarkedLink : own);
  // The text of a large cell stays in sight while the cell is scrolled out.
  const bool large = span.rows > 1 || span.cols > 1;
  PaintText(painter, span, (large ? rect & inSight : rect).adjusted(0, 0, -1, -1));
}

void GridPainter::PaintText(QPainter& painter, const GridSpan& span, const QRect& rect) const {
  const clsGridItem& item = mGrid.At(span.row, span.col);
  const int chars = rect.width() / kHalfWidth;
  const QStringList lines = TextLines(item.text, mLook.wrap ? chars : 0);
  // The number of the alignment holds both directions: the remainder by 3 is the vertical one and
  // the quotient the horizontal one, counted in halves of the spare room. A 7 thus means half way
  // down and at the right edge.
  const int place = static_cast<int>(AlignmentOf(span.row, span.col));
  const int height = static_cast<int>(lines.size()) * GridLayout::kLineHeight;
  const int spare = std::max(0, rect.height() - height - 2);
  int y = rect.top() + 1 + spare * (place % 3) / 2;
  for (const QString& full : lines) {
    const QString line = Shortened(full, chars);
    const int width = TextWidth(line) * kHalfWidth;
    // A text that leaves 4 pixels gets 2 on each side; the margin is 3 at most, and 0 when there
    // is no room.
    const int margin = std::clamp((rect.width() - width) / 2, 0, GridLayout::kTextMargin);
    const int x = rect.left() + margin + (rect.width() - width - 2 * margin) * (place / 3) / 2;
    painter.drawText(QPoint(x, y + kBaseline), line);
    if (item.strikethru)
      painter.fillRect(x, y + GridLayout::kLineHeight / 2, width, 1, painter.pen().color());
    y += GridLayout::kLineHeight;
  }
}

// Counts places as the painting does, with one pixel less for the grid line, but over the whole
// span even if part of it is out of sight. Only the breadth is tested: lines that find no room
// below do not count.
bool GridPainter::IsCut(const GridCell& cell) const {
  const GridSpan span = mLayout.SpanAt(cell.row, cell.col);
  const int chars = (mLayout.Rect(span).width() - 1) / kHalfWidth;
  const QStringList lines = TextLines(mGrid.At(cell.row, cell.col).text, mLook.wrap ? chars : 0);
  return std::any_of(lines.begin(), lines.end(),
                     [&](const QString& line) { return TextWidth(line) > chars; });
}

Align GridPainter::AlignmentOf(int row, int col) const {
  Align align = mGrid.At(row, col).align;
  for (const GridLook::Alignment& rule : mLook.alignments) {
    const bool within =
        row >= rule.firstRow && row <= rule.lastRow && col >= rule.firstCol && col <= rule.lastCol;
    if (within) align = rule.align;
  }
  return align;
}
