/*
 * Builds small tables with GridPen and checks the geometry that GridLayout works out for them:
 * sizes of columns and rows, merged spans and the cell under a point, and also which cells are
 * marked together. Widths are given in twips and come out in pixels, 15 twips to one, so 300
 * becomes 20. A GridSpan is first row, first column, rows and columns, the last two being 1 when
 * left out.
 */
#include "viewer/grid/GridLayout.h"

#include <gmock/gmock.h>

#include "viewer/grid/GridPen.h"

using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace {

clsGridData Table(const QList<QStringList>& rows, const QList<int>& mergedCols = {}) {
  clsGridData grid;
  for (const int col : mergedCols) grid.Column(col).merged = true;
  GridPen pen(grid);
  for (const QStringList& row : rows) {
    for (const QString& text : row) pen.Put(text);
    pen.NextRow();
  }
  return grid;
}

std::vector<int> Widths(const clsGridData& grid, const GridLook& look) {
  const GridLayout layout(grid, look);
  std::vector<int> widths;
  for (int col = 0; col < layout.Cols().Count(); ++col) widths.push_back(layout.Cols().Size(col));
  return widths;
}

}  // namespace

TEST(GridLayout, ColumnsFitTheBytesOfTheirLongestLine) {
  // Full-width characters count as two bytes and half-width ones, katakana included, as one. ハルカ
  // is the longest of its three lines: 6 * 100 + 45 = 645 twips, which is 43 pixels.
  const struct {
    const char* text;
    int pixels;
  } cases[] = {
      {"", 21},       // 320 twips
      {"12", 21},     //
      {"枠", 21},     //
      {"123", 32},    // 480 twips
      {"馬名", 32},   //
      {"12345", 36},  // 100 twips a byte and 45
      {"ﾗｯﾌﾟﾀｲﾑ", 50}, {"ハルカ\r\nカゼ\r123", 43},
  };
  for (const auto& [text, pixels] : cases) {
    EXPECT_THAT(Widths(Table({{text}}), {}), ElementsAre(pixels)) << text;
  }
}

TEST(GridLayout, LookAndColumnsHaveTheLastWordOnWidths) {
  clsGridData grid = Table({{"見出しは数えない", "x", "", "1234567890", "1234567890", "", "", ""}});
  // Row 0 is not measured, so columns 0 and 3 stay at the least width of 21. The widths 150 and
  // 300 go to columns 1 and 2, while with kLast 450 and 600 repeat from column 4 to the end. There
  // is no column 9, and its entry has no effect.
  EXPECT_THAT(Widths(grid, {.fitFromRow = 1,
                            .widths = {{1, {150, 300}}, {4, {450, 600}, GridLook::kLast}, {9, {15}}}}),
              ElementsAre(21, 10, 20, 21, 30, 40, 30, 40));
  // Columns 1 to 4 get at least 40 pixels; the ten bytes in columns 3 and 4 need 70 and keep them.
  EXPECT_THAT(Widths(grid, {.leastWidths = {{1, {600}, 4}}}), ElementsAre(110, 40, 40, 70, 70, 21, 21, 21));
  grid.Column(0).hidden = true;
  grid.Column(1).maxWidth = 1500;
  grid.Column(2).width = 150;
  grid.Column(3).maxWidth = 600;
  grid.Column(4).leastWidth = 600;
  grid.Column(5).leastWidth = 600;
  // Column 3 is cut from 70 to 40. The empty columns 2 and 5 stay in sight because they have a
  // width or least width of their own, while 6 and 7 vanish.
  EXPECT_THAT(Widths(grid, {.hideEmptyCols = true}), ElementsAre(0, 21, 10, 40, 70, 40, 0, 0));
}

TEST(GridLayout, RowsAreAsHighAsTheirLines) {
  const clsGridData grid = Table({{"a\rb\r\nc"}, {"a"}, {"サクラノハナ ミチ"}, {"a\nb"}});
  // 1200 twips are 80 pixels, too narrow for the third text, which wraps onto a second line.
  const GridLook look{.widths = {{0, {1200}}}, .wrap = true};
  const GridAxis rows = GridLayout(grid, look).Rows();
  const int one = rows.Size(1);
  EXPECT_EQ(rows.Size(0), one + 2 * GridLayout::kLineHeight);
  EXPECT_EQ(rows.Size(2), one + GridLayout::kLineHeight);
  EXPECT_EQ(rows.Size(3), one + GridLayout::kLineHeight);
}

TEST(GridLayout, EqualNeighboursMergeWithinTheRunToTheirLeft) {
  const clsGridData grid = Table(
      {
          {"", "芝", "芝", "ダ"},
          {"1", "父", "x", "x"},
          {"1", "父", "x", "x"},
          {"2", "父", "x", "x"},
      },
      {0, 1});
  const GridLayout layout(grid, {.mergeRows = {0}});
  EXPECT_EQ(layout.SpanAt(0, 2), (GridSpan{0, 1, 1, 2}));
  EXPECT_EQ(layout.SpanAt(0, 3), (GridSpan{0, 3}));
  EXPECT_EQ(layout.SpanAt(2, 0), (GridSpan{1, 0, 2, 1}));
  // 父 stands in rows 1 to 3, but the run of equal cells in column 0 ends at row 2 and splits it
  // there.
  EXPECT_EQ(layout.SpanAt(2, 1), (GridSpan{1, 1, 2, 1}));
  EXPECT_EQ(layout.SpanAt(3, 1), (GridSpan{3, 1}));
  EXPECT_EQ(layout.SpanAt(1, 2), (GridSpan{1, 2}));
}

TEST(GridLayout, CellsOfOneTextButTwoLinksStayApart) {
  clsGridData grid = Table({{"父"}, {"ハナ"}, {"ハナ"}, {"ハナ"}}, {0});
  for (const int row : {1, 2, 3}) grid.Item(row, 0).LinkTo("HN", row == 1 ? "1" : "2");
  const GridLayout layout(grid, {});
  EXPECT_EQ(layout.SpanAt(1, 0), (GridSpan{1, 0}));
  EXPECT_EQ(layout.SpanAt(3, 0), (GridSpan{2, 0, 2, 1}));
}

TEST(GridLayout, HeadsDoNotMergeWithWhatTheyHead) {
  const clsGridData grid = Table({{" ", " "}, {" ", "x"}, {" ", "x"}}, {0});
  const GridLayout layout(grid, {.fixedRows = 2, .mergeRows = {0}});
  EXPECT_EQ(layout.SpanAt(0, 1), (GridSpan{0, 0, 1, 2}));
  // Row 1 is the last fixed row, so its blank does not join the equal blank in row 2.
  EXPECT_EQ(layout.SpanAt(1, 0), (GridSpan{1, 0}));
  EXPECT_EQ(layout.SpanAt(2, 0), (GridSpan{2, 0}));
}

TEST(GridLayout, LongTextsRunOnOverEmptyCells) {
  const clsGridData grid = Table({{"1周目3コーナー 1,2,3", "", "", "", ""}, {"1周目3コーナー", "", "x"}});
  const GridLayout layout(grid, {.fixedRows = 0, .widths = {{0, {750}, 4}}, .overflow = true});
  // The text takes as many empty columns of 50 pixels as it needs, here three of five. In the next
  // row the x sets the limit.
  EXPECT_EQ(layout.SpanAt(0, 0), (GridSpan{0, 0, 1, 3}));
  EXPECT_EQ(layout.SpanAt(1, 0), (GridSpan{1, 0, 1, 2}));
}

TEST(GridLayout, FindsTheCellUnderAPoint) {
  // Columns of 20 pixels; the first row and column stay while the rest is scrolled.
  clsGridData grid = Table({{"a", "b", "c", "d"}, {"1", "x", "x", "y"}, {"1", "p", "q", "r"}}, {0});
  grid.Column(2).hidden = true;
  const GridLayout layout(grid, {.fixedCols = 1, .widths = {{0, {300}, 3}}, .mergeRows = {1}});
  const int row = layout.Rows().Size(0);
  // With column 2 hidden, column 3 starts at 40 pixels. Scrolled by 20, x = 20 therefore hits
  // column 3, while x = 19 is still in the fixed column 0. A point in a merged cell gives the
  // cell's first row: 2 * row + 1 lies in row 2 but yields row 1.
  const struct {
    QPoint point;
    QPoint scrolled;
    std::optional<GridCell> cell;
  } cases[] = {
      {{0, 0}, {0, 0}, GridCell{0, 0}},      {{10, 2 * row + 1}, {0, 0}, GridCell{1, 0}},
      {{39, row}, {0, 0}, GridCell{1, 1}},   {{40, row}, {0, 0}, GridCell{1, 3}},
      {{20, 0}, {20, 0}, GridCell{0, 3}},    {{19, 0}, {20, 0}, GridCell{0, 0}},
      {{20, row}, {0, row}, GridCell{2, 1}}, {{60, 0}, {0, 0}, std::nullopt},
      {{0, 3 * row}, {0, 0}, std::nullopt},
  };
  for (const auto& [point, scrolled, cell] : cases) {
    EXPECT_EQ(layout.CellAt(point, scrolled), cell) << point.x() << "," << point.y();
  }
}

TEST(GridLayout, TheMarkSpreadsOverOneLink) {
  clsGridData grid = Table({{"a", "a", "b"}, {"a", "c", "a"}});
  for (const GridCell cell : {GridCell{0, 0}, {0, 1}, {1, 0}, {1, 2}})
    grid.Item(cell.row, cell.col).LinkTo("UM", "1");
  // The key is the same but the kind differs, so this must not count as the same link.
  grid.Item(0, 2).LinkTo("KS", "1");
  using Cell = GridCell;
  EXPECT_THAT(SameLink(grid, {0, 1}, Hover::None), ElementsAre());
  EXPECT_THAT(SameLink(grid, {0, 1}, Hover::Cell), ElementsAre(Cell{0, 1}));
  EXPECT_THAT(SameLink(grid, {0, 1}, Hover::Row), UnorderedElementsAre(Cell{0, 0}, Cell{0, 1}));
  // The mark passes from neighbour to neighbour along shared sides. Cell 1,2 has the same link but
  // touches 0,1 just at a corner, so it is left out.
  EXPECT_THAT(SameLink(grid, {0, 1}, Hover::Spread),
              UnorderedElementsAre(Cell{0, 0}, Cell{0, 1}, Cell{1, 0}));
  EXPECT_THAT(SameLink(grid, {1, 1}, Hover::Spread), ElementsAre());
}
