#pragma once

#include <QHash>
#include <QPoint>
#include <QRect>
#include <optional>
#include <vector>

#include "viewer/grid/GridAxis.h"
#include "viewer/grid/GridLook.h"
#include "viewer/grid/clsGridData.h"

struct GridCell {
  int row;
  int col;
  bool operator==(const GridCell&) const = default;
};

/// The cells that show as one; a cell of its own spans 1 × 1.
struct GridSpan {
  int row;
  int col;
  int rows = 1;
  int cols = 1;
  bool operator==(const GridSpan&) const = default;
};

/// Sizes that the user gave by dragging, in pixels.
struct GridDragged {
  QHash<int, int> rows;
  QHash<int, int> cols;
};

/// Where everything in a grid lies, computed from the cells and the look alone.
class GridLayout {
public:
  static constexpr int kLineHeight = 14;
  static constexpr int kRowPadding = 4;
  /// Between text and cell edge, where there is room for it.
  static constexpr int kTextMargin = 3;

  GridLayout() = default;
  GridLayout(const clsGridData& grid, const GridLook& look, const GridDragged& dragged = {});

  const GridAxis& Rows() const { return mRows; }
  const GridAxis& Cols() const { return mCols; }

  GridSpan SpanAt(int row, int col) const;
  /// In the grid, not scrolled.
  QRect Rect(const GridSpan& span) const;
  QRect RectInWindow(const GridSpan& span, const QPoint& scrolled) const;
  /// The cell under a point of the window; the first one of a span.
  std::optional<GridCell> CellAt(const QPoint& point, const QPoint& scrolled) const;

private:
  /// What one pass over the cells tells: those of a long list fill megabytes.
  struct Texts {
    std::vector<int> longest;    ///< line of each column, in half-width places
    std::vector<bool> hasBreak;  ///< of each row
  };

  static Texts Measure(const clsGridData& grid, const GridLook& look);
  std::vector<int> ColumnWidths(const clsGridData& grid, const GridLook& look, const Texts& texts) const;
  std::vector<int> RowHeights(const clsGridData& grid, const GridLook& look, const Texts& texts) const;
  /// Half-width characters that fit.
  int CharsAcross(const GridSpan& span) const;
  void Merge(const clsGridData& grid, const GridLook& look);
  void Overflow(const clsGridData& grid);
  void AddSpan(const GridSpan& span);

  GridAxis mRows;
  GridAxis mCols;
  std::vector<GridSpan> mSpans;
  /// Index into `mSpans` for each cell, row by row; empty while no cells are joined.
  std::vector<int> mSpanOf;
};

/// The cells around a link that carry the same one, itself included; empty when the cell is none.
std::vector<GridCell> SameLink(const clsGridData& grid, const GridCell& cell, Hover spread);
