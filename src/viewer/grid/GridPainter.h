#pragma once

#include <QPainter>

#include "viewer/grid/GridLayout.h"

/// Draws the cells of a grid that are in sight.
class GridPainter {
public:
  GridPainter(const clsGridData& grid, const GridLook& look, const GridLayout& layout)
      : mGrid(grid), mLook(look), mLayout(layout) {}

  /// Draws the part `dirty` of the window; `marked` are the cells of the link under the mouse.
  void Paint(QPainter& painter, const QRect& window, const QRect& dirty, const QPoint& scrolled,
             const std::vector<GridCell>& marked) const;

  /// Whether the cell shows less than its text.
  bool IsCut(const GridCell& cell) const;

private:
  void PaintPart(QPainter& painter, const QRect& part, const QRect& dirty, const QPoint& scrolled,
                 const std::vector<GridCell>& marked) const;
  void PaintCell(QPainter& painter, const GridSpan& span, const QRect& rect, const QRect& inSight,
                 bool marked) const;
  void PaintText(QPainter& painter, const GridSpan& span, const QRect& rect) const;
  Align AlignmentOf(int row, int col) const;

  const clsGridData& mGrid;
  const GridLook& mLook;
  const GridLayout& mLayout;
};
