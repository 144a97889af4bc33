/*
 * Checks where the odds grids put their figures, how they colour them and how they list them by
 * rank. Figures() and Quinellas() build the figures of a tab without a database; NumberGrid() then
 * lays them out by horse number and PopularityGrid() by rank. The generated figures spell their
 * own combination, so a cell's text tells which one landed there.
 */
#include "viewer/data/odds/OddsGrids.h"

#include <gtest/gtest.h>

#include "support/GridTexts.h"
#include "support/PackedFigures.h"
#include "viewer/data/format/Colours.h"

namespace {

TabFigures Figures(OddsTab tab, int horses, OddsMode mode = OddsMode::Votes) {
  TabFigures figures;
  figures.tab = tab;
  figures.mode = mode;
  for (const BetType& type : BetTypes()) {
    if (type.tab != tab) continue;
    // Brackets go up to 8 however many horses run.
    figures.bets.emplace_back(type, mode, PackedFigures(type, mode, type.memberDigits == 1 ? 8 : horses));
  }
  return figures;
}

TabFigures Quinellas(const QStringList& items) {
  TabFigures figures = Figures(OddsTab::Quinella, 0, OddsMode::Odds);
  figures.bets = {BetFigures(BetNamed("馬連"), OddsMode::Odds, items.join(""))};
  return figures;
}

}  // namespace

TEST(OddsGrids, PutEachCombinationBelowItsHeadAndBesideItsPartner) {
  using enum OddsTab;
  const struct {
    OddsTab tab;
    int axis;
    int headRow, row, col;
    const char* texts;  ///< head, partner, figure
  } places[] = {
      {Horses, 1, 1, 2, 9, "1枠 1-1 11"},
      {Horses, 1, 1, 6, 15, "4枠 4-8 48"},
      {Horses, 1, 8, 9, 15, "5枠 5-5 55"},
      {Horses, 1, 11, 12, 9, "8枠 8-8 88"},
      {Quinella, 1, 0, 1, 1, "1 2 102"},
      {Quinella, 5, 0, 8, 19, "10 18 1018"},
      {Quinella, 1, 10, 11, 19, "11 12 1112"},
      {QuinellaPlace, 1, 16, 17, 7, "17 18 1718"},
      {Exacta, 1, 0, 2, 1, "1 2 102"},
      {Exacta, 1, 0, 1, 3, "2 1 201"},
      {Exacta, 1, 0, 1, 1, "1 1 "},
      {Trio, 1, 0, 1, 1, "2 3 10203"},
      {Trio, 18, 0, 1, 1, "1 2 10218"},
      {Trio, 5, 0, 1, 7, "4 6 40506"},
      {Trio, 8, 10, 11, 19, "12 13 81213"},
      {Trifecta, 3, 0, 2, 1, "1 2 30102"},
      {Trifecta, 3, 0, 3, 5, "4 4 "},
      {Trifecta, 18, 0, 16, 33, "17 16 181716"},
  };
  // Partners stand in the column left of the figures. Head 10 has 11 to 18 in rows 1 to 8, which
  // leaves room for head 11 below it from row 10. In a trio the axis is skipped: with axis 5, head
  // 4 has 6 as its first partner.
  for (const auto& [tab, axis, headRow, row, col, texts] : places) {
    const clsGridData grid = NumberGrid(Figures(tab, 18), axis);
    EXPECT_EQ(grid.At(headRow, col).text + " " + grid.At(row, col - 1).text + " " + grid.At(row, col).text,
              texts);
  }
}

TEST(OddsGrids, HaveRoomForEighteenHorsesHoweverManyRun) {
  const std::pair<int, int> sizes[kOddsTabs] = {{16, 13}, {20, 18}, {20, 18}, {36, 19}, {20, 17}, {34, 18}};
  for (int tab = 0; tab < kOddsTabs; ++tab) {
    const clsGridData grid = NumberGrid(Figures(static_cast<OddsTab>(tab), 4), 2);
    EXPECT_EQ(std::pair(grid.Cols(), grid.Rows()), sizes[tab]) << tab;
  }
}

TEST(OddsGrids, ColourOddsBySizeAndVotesNot) {
  // The items hold tenths: 99, 100 and 1000 are 9.9, 10.0 and 100.0, so the first two lie on
  // either side of a limit.
  const clsGridData odds = NumberGrid(Quinellas({"0102000099001", "0103000100002", "0104001000003"}), 1);
  EXPECT_EQ(odds.At(1, 1).fore, kRed);
  EXPECT_EQ(odds.At(2, 1).fore, QColor(1, 1, 255));
  EXPECT_EQ(odds.At(3, 1).fore, kNearBlack);
  EXPECT_EQ(NumberGrid(Figures(OddsTab::Quinella, 4), 1).At(1, 1).fore, kNearBlack);
}

TEST(OddsGrids, ListByRankWithTiesAndWithoutTheScratched) {
  // Two pairs share rank 2, so 3 is missing, and they keep the order of their numbers. The
  // scratched 1-3 gets no row.
  const clsGridData list = PopularityGrid(
      Quinellas({"0102000123002", "0103*********", "0104000500004", "0203000015001", "0312000123002"}));
  EXPECT_EQ(ColumnTexts(list, 0, 0), "1|2|2|4");
  EXPECT_EQ(ColumnTexts(list, 1, 0), " 2- 3| 1- 2| 3-12| 1- 4");
  EXPECT_EQ(ColumnTexts(list, 2, 0), "1.5|12.3|12.3|50.0");
}

TEST(OddsGrids, ListWinPlaceAndBracketsSideBySide) {
  const clsGridData lists = PopularityGrid(Figures(OddsTab::Horses, 18, OddsMode::Odds));
  EXPECT_EQ(lists.Rows(), 19);
  EXPECT_EQ(RowTexts(lists, 0), QString("単勝オッズ|").repeated(3) + "|" +
                                    QString("複勝オッズ|").repeated(3) + QString("|枠連オッズ").repeated(9));
  // The 36 bracket pairs fill three blocks of twelve, so row 7 holds ranks 7, 19 and 31. Pairs
  // with 1 take 8 ranks and those with 2 take 7, which makes 3-3 the 16th and 3-6 the 19th.
  EXPECT_EQ(RowTexts(lists, 7), "7|7|0.7||7|7|  0.7～  0.7||7| 1- 7|1.7|19| 3- 6|3.6|31| 6- 6|6.6");
}

TEST(OddsGrids, DivideLongListsIntoRanges) {
  const clsGridData list = PopularityGrid(Figures(OddsTab::Trifecta, 18));
  // 18 x 17 x 16 = 4896 entries at 20 to a block need 245 blocks of three columns, or 735. A range
  // covers 200 ranks, so the 25th begins with 4801.
  EXPECT_EQ(std::pair(list.Cols(), list.Rows()), std::pair(735, 20));
  EXPECT_EQ(list.At(0, 3).text, "21");
  EXPECT_EQ(list.At(0, 1).text, " 1- 2- 3");
  EXPECT_EQ(RangeCount(list), 25);
  EXPECT_EQ(list.At(0, RangeColumn(list, 24)).text, "4801");
  EXPECT_EQ(RangeCount(PopularityGrid(Figures(OddsTab::Trio, 8))), 1);

  TabFigures gap = Figures(OddsTab::Trifecta, 0);
  const BetType& trifecta = BetNamed("３連単");
  // One item has 21 characters: six for the members, eleven for the votes and four for the rank.
  const QString withoutFirstThirty = PackedFigures(trifecta, gap.mode, 8).mid(30 * 21);
  gap.bets = {BetFigures(trifecta, gap.mode, withoutFirstThirty)};
  const clsGridData shifted = PopularityGrid(gap);
  // The list starts with rank 31, so rank 201 is its 171st entry and stands in the ninth block.
  // The second range begins at the top of that block: 31 + 160 = 191.
  EXPECT_EQ(shifted.At(0, RangeColumn(shifted, 1)).text, "191");
}
