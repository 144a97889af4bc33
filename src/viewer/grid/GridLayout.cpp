/*
 * Turns cells and a look into geometry: first the column widths from the longest texts, then the
 * spans of joined cells, and last the row heights, which depend on both. Widths are gathered in
 * twips and become pixels at the end of each column. The results are two axes and a table of
 * spans, from which the rectangles for drawing and the cell under a point are derived. `SameLink`
 * stands apart: it walks the cells themselves and needs no layout.
 */
#include "viewer/grid/GridLayout.h"

#include "ui/Fonts.h"
#include "viewer/grid/GridText.h"
#include "viewer/grid/Twips.h"

namespace {

constexpr int kNarrowest = 320;

// Each half-width place takes 100 twips. Two give 200 and so the narrowest width, 320; four give
// 445, which is raised to 480; five give 545.
int CellWidth(int places) {
  const int twips = 100 * places;
  if (twips < 205) return kNarrowest;
  return twips + 45 < 450 ? 480 : twips + 45;
}

bool IsBlank(const QString& text) {
  return std::all_of(text.begin(), text.end(), [](QChar c) { return c == u' '; });
}

/// Of several runs that hold the column, the last one counts.
std::optional<int> WidthOf(int col, const QList<GridLook::Widths>& runs) {
  std::optional<int> width;
  for (const GridLook::Widths& run : runs) {
    const int count = static_cast<int>(run.twips.size());
    const int last = run.until < 0 ? run.first + count - 1 : run.until;
    if (col >= run.first && col <= last) width = run.twips[(col - run.first) % count];
  }
  return width;
}

bool MergesColumns(const clsGridData& grid) {
  for (int col = 0; col < grid.Cols(); ++col) {
    if (grid.ColumnAt(col).merged) return true;
  }
  return false;
}

bool Same(const clsGridItem& left, const clsGridItem& right) {
  return left.text == right.text && left.key == right.key && left.link == right.link;
}

}  // namespace

GridLayout::GridLayout(const clsGridData& grid, const GridLook& look, const GridDragged& dragged) {
  const auto size = [](std::vector<int> sizes, const QHash<int, int>& given, int fixed) {
    for (auto it = given.begin(); it != given.end(); ++it) {
      if (it.key() < static_cast<int>(sizes.size())) sizes[it.key()] = it.value();
    }
    return GridAxis(sizes, fixed);
  };
  const Texts texts = Measure(grid, look);
  mCols = size(ColumnWidths(grid, look, texts), dragged.cols, look.fixedCols);
  // The rows get no height yet, but `Merge` and `AddSpan` must know their count and the fixed
  // part. The heights have to wait for the spans, because the wrapping of a text depends on how
  // many columns it covers.
  mRows = GridAxis(std::vector<int>(grid.Rows()), look.fixedRows);
  if (!look.mergeRows.isEmpty() || MergesColumns(grid)) Merge(grid, look);
  if (look.overflow) Overflow(grid);
  mRows = size(RowHeights(grid, look, texts), dragged.rows, look.fixedRows);
}

GridLayout::Texts GridLayout::Measure(const clsGridData& grid, const GridLook& look) {
  Texts texts{std::vector<int>(grid.Cols()), std::vector<bool>(grid.Rows())};
  for (int row = 0; row < grid.Rows(); ++row) {
    for (int col = 0; col < grid.Cols(); ++col) {
      const QString& text = grid.At(row, col).text;
      const bool hasBreak = HasLineBreak(text);
      if (hasBreak) texts.hasBreak[row] = true;
      // Most texts of a long list are too short to matter, whatever their characters are.
      int& longest = texts.longest[col];
      // A code unit takes at most two places, so ten of them cannot beat a longest line of 20. The
      // line break is noted before this test, since rows above `fitFromRow` need their height too.
      if (row < look.fitFromRow || 2 * text.size() <= longest || IsBlank(text)) continue;
      if (hasBreak) {
        for (const QString& line : TextLines(text)) longest = std::max(longest, TextWidth(line));
      } else {
        longest = std::max(longest, TextWidth(text));
      }
    }
  }
  return texts;
}

std::vector<int> GridLayout::ColumnWidths(const clsGridData& grid, const GridLook& look,
                                          const Texts& texts) const {
  const int cols = grid.Cols();
  std::vector<int> widths(cols, look.hideEmptyCols ? 0 : kNarrowest);
  for (int col = 0; col < cols; ++col) {
    const GridColumn& column = grid.ColumnAt(col);
    int& width = widths[col];
    if (texts.longest[col] > 0) width = CellWidth(texts.longest[col]);
    // The order matters: the cap also cuts the least widths, a fixed width then overrides cap and
    // text alike, and hiding beats them all. The column's own width goes before the look's.
    width = std::max({width, column.leastWidth, WidthOf(col, look.leastWidths).value_or(0)});
    if (column.maxWidth > 0) width = std::min(width, column.maxWidth);
    width = column.width > 0 ? column.width : WidthOf(col, look.widths).value_or(width);
    width = column.hidden ? 0 : Pixels(width);
  }
  return widths;
}

std::vector<int> GridLayout::RowHeights(const clsGridData& grid, const GridLook& look,
                                        const Texts& texts) const {
  std::vector<int> heights(grid.Rows(), kLineHeight + kRowPadding);
  for (int row = 0; row < grid.Rows(); ++row) {
    if (!look.wrap && !texts.hasBreak[row]) continue;
    for (int col = 0; col < grid.Cols(); ++col) {
      const QString& text = grid.At(row, col).text;
      if (!look.wrap && !HasLineBreak(text)) continue;
      const GridSpan span = SpanAt(row, col);
      // A text over several rows does not make its first row higher, and one over several columns
      // counts once, at its first. Hidden columns have no room to wrap in.
      if (span.rows > 1 || span.col != col || mCols.Size(col) == 0) continue;
      const int lines = static_cast<int>(TextLines(text, look.wrap ? CharsAcross(span) : 0).size());
      heights[row] = std::max(heights[row], lines * kLineHeight + kRowPadding);
    }
  }
  return heights;
}

// One pixel goes to the grid line. At least two places remain, so that a full-width character fits
// and the result cannot be 0, which `TextLines` takes as no wrapping.
int GridLayout::CharsAcross(const GridSpan& span) const {
  const int width = mCols.End(span.col + span.cols - 1) - mCols.Begin(span.col);
  return std::max(2, (width - 1) / kHalfWidth);
}

// Goes column by column from the left, because a run in a merged column ends where one further
// left begins. With both columns merged, if column 0 holds A in rows 1 to 3 and B in row 4, an
// equal text in rows 1 to 4 of column 1 becomes two cells: rows 1 to 3 and row 4.
void GridLayout::Merge(const clsGridData& grid, const GridLook& look) {
  const int rows = grid.Rows();
  const int cols = grid.Cols();
  std::vector<bool> across(rows);
  for (const int row : look.mergeRows) {
    if (row < rows) across[row] = true;
  }
  // A run neither leaves the fixed part nor enters it.
  const auto end = [](const GridAxis& axis, int from) {
    return from < axis.Fixed() ? axis.Fixed() : axis.Count();
  };
  const auto runAcross = [&](int row, int col) {
    int length = 1;
    if (!across[row]) return length;
    while (col + length < end(mCols, col) && Same(grid.At(row, col), grid.At(row, col + length))) ++length;
    return length;
  };

  // Rows in which a run of a merged column further left begins.
  std::vector<bool> begins(rows, false);
  for (int col = 0; col < cols; ++col) {
    const bool down = grid.ColumnAt(col).merged;
    for (int row = 0; row < rows; ++row) {
      if (SpanAt(row, col) != GridSpan{row, col}) continue;
      GridSpan span{row, col, 1, runAcross(row, col)};
      const auto continues = [&](int next) {
        // The next row must have a run of the same breadth, or the span would not be a rectangle.
        return next < end(mRows, row) && !begins[next] && Same(grid.At(row, col), grid.At(next, col)) &&
               runAcross(next, col) == span.cols;
      };
      while (down && continues(row + span.rows)) ++span.rows;
      AddSpan(span);
      if (down) begins[row] = true;
      row += span.rows - 1;
    }
  }
}

void GridLayout::Overflow(const clsGridData& grid) {
  for (int row = 0; row < grid.Rows(); ++row) {
    for (int col = 0; col < grid.Cols(); ++col) {
      const QString& text = grid.At(row, col).text;
      GridSpan span = SpanAt(row, col);
      // Cells that `Merge` has joined do not run on. A text of 10 places in a cell for 8 takes in
      // the blank cell beside it, and from then on asks for 11 places because of the margin.
      if (IsBlank(text) || span != GridSpan{row, col}) continue;
      // A text that runs on keeps its margins, so that it lines up with the others of its column.
      while (CharsAcross(span) < TextWidth(text) + (span.cols > 1) && col + span.cols < grid.Cols() &&
             IsBlank(grid.At(row, col + span.cols).text)) {
        ++span.cols;
      }
      AddSpan(span);
    }
  }
}

void GridLayout::AddSpan(const GridSpan& span) {
  if (span.rows == 1 && span.cols == 1) return;
  // The table is made with the first joined span, so a grid without any needs none. The index
  // written below is the size of `mSpans` before the span is appended, so the append has to come
  // last.
  if (mSpanOf.empty()) mSpanOf.assign(static_cast<size_t>(mRows.Count()) * mCols.Count(), -1);
  for (int row = span.row; row < span.row + span.rows; ++row) {
    std::fill_n(mSpanOf.begin() + row * mCols.Count() + span.col, span.cols, static_cast<int>(mSpans.size()));
  }
  mSpans.push_back(span);
}

GridSpan GridLayout::SpanAt(int row, int col) const {
  const int index = mSpanOf.empty() ? -1 : mSpanOf[row * mCols.Count() + col];
  return index < 0 ? GridSpan{row, col} : mSpans[index];
}

QRect GridLayout::Rect(const GridSpan& span) const {
  return {QPoint(mCols.Begin(span.col), mRows.Begin(span.row)),
          QPoint(mCols.End(span.col + span.cols - 1) - 1, mRows.End(span.row + span.rows - 1) - 1)};
}

QRect GridLayout::RectInWindow(const GridSpan& span, const QPoint& scrolled) const {
  // The first cell decides: a span that starts in the fixed part does not scroll along that axis.
  const int x = span.col < mCols.Fixed() ? 0 : scrolled.x();
  const int y = span.row < mRows.Fixed() ? 0 : scrolled.y();
  return Rect(span).translated(-x, -y);
}

std::optional<GridCell> GridLayout::CellAt(const QPoint& point, const QPoint& scrolled) const {
  const int row = mRows.At(mRows.Unscrolled(point.y(), scrolled.y()));
  const int col = mCols.At(mCols.Unscrolled(point.x(), scrolled.x()));
  if (row < 0 || col < 0) return std::nullopt;
  const GridSpan span = SpanAt(row, col);
  return GridCell{span.row, span.col};
}

std::vector<GridCell> SameLink(const clsGridData& grid, const GridCell& cell, Hover spread) {
  const clsGridItem& link = grid.At(cell.row, cell.col);
  if (spread == Hover::None || !link.HasAKey()) return {};
  std::vector<GridCell> run{cell};
  if (spread == Hover::Cell) return run;
  // The list grows while it is walked, which spreads the search to neighbours of neighbours. An
  // index survives the reallocation that would invalidate an iterator.
  for (size_t i = 0; i < run.size(); ++i) {
    const auto [row, col] = run[i];
    std::vector<GridCell> neighbours{{row, col - 1}, {row, col + 1}};
    if (spread == Hover::Spread) neighbours.insert(neighbours.end(), {{row - 1, col}, {row + 1, col}});
    for (const GridCell& next : neighbours) {
      const clsGridItem& item = grid.At(next.row, next.col);
      const bool same = item.key == link.key && item.link == link.link;
      if (same && std::find(run.begin(), run.end(), next) == run.end()) run.push_back(next);
    }
  }
  return run;
}
