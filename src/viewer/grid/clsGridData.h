#pragma once

#include <QList>
#include <functional>

#include "viewer/grid/clsGridItem.h"

/// What holds for a whole column; mostly given with its `Heading`. Widths are in twips, 0 for none: a column
/// is as wide as its texts unless told otherwise.
struct GridColumn {
  int width = 0;
  int leastWidth = 0;
  int maxWidth = 0;
  /// Cells of equal text and key below each other show as one. Such a run ends with the run of the merged
  /// column to its left.
  bool merged = false;
  bool hidden = false;
};

/// The cells of a grid as a plain value: copies are cheap, and it may cross threads. It grows as it is
/// written; a cell that was never written reads as an empty one.
class clsGridData {
public:
  int Rows() const { return static_cast<int>(mRows.size()); }
  int Cols() const { return mCols; }

  const clsGridItem& At(int row, int col) const;
  /// For writing: the grid grows to hold the cell.
  clsGridItem& Item(int row, int col);

  const GridColumn& ColumnAt(int col) const;
  /// For writing.
  GridColumn& Column(int col);

  /// Keeps the rows that exist and adds empty ones.
  void SetRows(int rows) { mRows.resize(rows); }

  /// Adds the rows of another grid below these.
  void AppendRows(const clsGridData& other);

  /// Moves whole rows, links and tips with them, from `firstRow` on. Rows that are equal keep their order.
  void SortRows(int firstRow, const std::function<bool(const clsGridData&, int left, int right)>& less);
  /// By the sort strings of one column: numbers by value, before all other texts.
  void SortRows(int firstRow, int col, Qt::SortOrder order = Qt::AscendingOrder);

private:
  QList<QList<clsGridItem>> mRows;
  QList<GridColumn> mColumns;
  int mCols = 0;
};
