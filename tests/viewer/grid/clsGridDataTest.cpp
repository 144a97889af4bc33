/*
 * Checks that sorting carries links along below a fixed head, and that reading outside the grid
 * yields an empty cell while writing enlarges it.
 */
#include "viewer/grid/clsGridData.h"

#include <gtest/gtest.h>

#include "viewer/grid/GridPen.h"

TEST(clsGridData, SortMovesLinksWithTheirRows) {
  clsGridData grid;
  GridPen pen(grid);
  pen.Put("時刻");
  for (const char* time : {"1200", "0900", "1200"}) {
    pen.NextRow();
    pen.Put(time).LinkTo("RA", QString("%1-%2").arg(time).arg(pen.Row()));
  }

  // The first argument is the number of head rows that stay. The keys end in the original row, so
  // 1200-1 before 1200-3 shows that equal rows keep their order.
  grid.SortRows(1, [](const clsGridData& data, int left, int right) {
    return data.At(left, 0).SortString() < data.At(right, 0).SortString();
  });

  QStringList keys;
  for (int row = 0; row < grid.Rows(); ++row) keys << grid.At(row, 0).key;
  EXPECT_EQ(keys, QStringList({"", "0900-2", "1200-1", "1200-3"}));
}

TEST(clsGridData, CellsBesideTheGridAreEmpty) {
  clsGridData grid;
  grid.Item(1, 2).text = "x";
  EXPECT_EQ(grid.Rows(), 2);
  EXPECT_EQ(grid.Cols(), 3);
  EXPECT_EQ(grid.At(0, 1).text, "");
  EXPECT_EQ(grid.At(5, -1).text, "");
}

TEST(clsGridData, SortsNumbersByValueBeforeTexts) {
  clsGridData grid;
  for (const char* text : {"順", "10", "取消", "9", "", "1a", "9.0"}) {
    grid.Item(grid.Rows(), 0).text = text;
  }
  const auto texts = [&] {
    QStringList all;
    for (int row = 0; row < grid.Rows(); ++row) all << grid.At(row, 0).text;
    return all.join(",");
  };
  grid.SortRows(1, 0);
  EXPECT_EQ(texts(), "順,9,9.0,10,,1a,取消");
  // Descending order turns the groups round, too, but 9 and 9.0 are equal and stay as they were
  // entered.
  grid.SortRows(1, 0, Qt::DescendingOrder);
  EXPECT_EQ(texts(), "順,取消,1a,,10,9,9.0");
}
