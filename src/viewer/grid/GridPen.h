#pragma once

#include "viewer/grid/clsGridData.h"

/// Writes a grid row by row, from left to right.
class GridPen {
public:
  explicit GridPen(clsGridData& grid, int firstRow = 0, int firstCol = 0)
      : mGrid(grid), mFirstCol(firstCol), mRow(firstRow), mCol(firstCol) {}

  /// Fills the next cell; the reference lasts until the next one is put.
  clsGridItem& Put(const QString& text, Align align = Align::Left) {
    clsGridItem& item = mGrid.Item(mRow, mCol++);
    item.text = text;
    item.align = align;
    return item;
  }

  void Skip(int cells = 1) { mCol += cells; }

  void NextRow() {
    ++mRow;
    mCol = mFirstCol;
  }

  /// The column of the next cell.
  GridColumn& Column() { return mGrid.Column(mCol); }

  int Row() const { return mRow; }
  int Col() const { return mCol; }

private:
  clsGridData& mGrid;
  int mFirstCol;
  int mRow;
  int mCol;
};
