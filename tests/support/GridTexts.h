#pragma once

#include <QStringList>

#include "support/PrintText.h"
#include "viewer/grid/clsGridData.h"

/// A row's texts from one column on, joined by "|".
inline QString RowTexts(const clsGridData& grid, int row, int firstCol = 0) {
  QStringList texts;
  for (int col = firstCol; col < grid.Cols(); ++col) texts << grid.At(row, col).text;
  return texts.join(u'|');
}

/// A column's texts below the first rows, joined by "|".
inline QString ColumnTexts(const clsGridData& grid, int col, int firstRow = 1) {
  QStringList texts;
  for (int row = firstRow; row < grid.Rows(); ++row) texts << grid.At(row, col).text;
  return texts.join(u'|');
}
