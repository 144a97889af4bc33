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

/// Where a row's links lead, joined by blanks: "UM2020000001 KS01001".
inline QString RowLinks(const clsGridData& grid, int row) {
  QStringList links;
  for (int col = 0; col < grid.Cols(); ++col) {
    if (const clsGridItem& item = grid.At(row, col); item.HasAKey()) links << item.link + item.key;
  }
  return links.join(u' ');
}
