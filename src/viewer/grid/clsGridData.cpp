/*
 * Holds cells as rows that may differ in length, with `mCols` as the greatest width written so
 * far. Reading outside them yields a shared empty item, while writing grows the grid. Sorting
 * first orders row numbers and only then moves the rows.
 */
#include "viewer/grid/clsGridData.h"

#include <algorithm>
#include <numeric>

const clsGridItem& clsGridData::At(int row, int col) const {
  static const clsGridItem kEmpty;
  if (row < 0 || row >= mRows.size() || col < 0 || col >= mRows[row].size()) return kEmpty;
  return mRows[row][col];
}

// Both indices must be 0 or more. The reference is for immediate use: a later call that grows the
// grid may move the cells.
clsGridItem& clsGridData::Item(int row, int col) {
  if (row >= mRows.size()) mRows.resize(row + 1);
  if (mRows[row].isEmpty()) mRows[row].reserve(mCols);
  if (col >= mRows[row].size()) mRows[row].resize(col + 1);
  mCols = std::max(mCols, col + 1);
  return mRows[row][col];
}

const GridColumn& clsGridData::ColumnAt(int col) const {
  static const GridColumn kPlain;
  return col >= 0 && col < mColumns.size() ? mColumns[col] : kPlain;
}

GridColumn& clsGridData::Column(int col) {
  if (col >= mColumns.size()) mColumns.resize(col + 1);
  return mColumns[col];
}

void clsGridData::AppendRows(const clsGridData& other) {
  mRows += other.mRows;
  mCols = std::max(mCols, other.mCols);
}

void clsGridData::SortRows(int firstRow,
                           const std::function<bool(const clsGridData&, int left, int right)>& less) {
  if (firstRow >= Rows()) return;
  QList<int> order(Rows() - firstRow);
  std::iota(order.begin(), order.end(), firstRow);
  std::stable_sort(order.begin(), order.end(), [&](int left, int right) { return less(*this, left, right); });
  // The comparison reads the grid itself, so rows move only after the sort, out of a copy. With
  // `firstRow` 1 and the order 3, 1, 2, the old row 3 lands in row 1.
  const QList<QList<clsGridItem>> rows = mRows;
  for (int i = 0; i < order.size(); ++i) mRows[firstRow + i] = rows[order[i]];
}

void clsGridData::SortRows(int firstRow, int col, Qt::SortOrder order) {
  SortRows(firstRow, [=](const clsGridData& grid, int left, int right) {
    // Swapping the sides, rather than negating the result, leaves equal rows equal, so they keep
    // their order when descending too.
    if (order == Qt::DescendingOrder) std::swap(left, right);
    const QString& a = grid.At(left, col).SortString();
    const QString& b = grid.At(right, col).SortString();
    bool aIsNumber, bIsNumber;
    const double aValue = a.toDouble(&aIsNumber);
    const double bValue = b.toDouble(&bIsNumber);
    if (aIsNumber && bIsNumber) return aValue < bValue;
    return aIsNumber == bIsNumber ? a < b : aIsNumber;
  });
}
