/*
 * Checks how BetFigures turns a packed column, a run of items of fixed length, into texts by
 * combination. The first test gives it one item at a time, the second a column with damaged items
 * among sound ones.
 */
#include "viewer/data/odds/BetFigures.h"

#include <gtest/gtest.h>

#include "support/PackedFigures.h"
#include "support/PrintText.h"

using enum OddsMode;

TEST(BetFigures, ShowsEachKindOfItem) {
  const struct {
    const char* bet;
    OddsMode mode;
    // An item is members, figure and rank without separators: 03 0123 04 is horse 3 at 12.3,
    // fourth in rank. The widths depend on the bet and the mode.
    QString packed;
    // Members fill this from the right, with 0 in front. 12-3 finds the item 0312 of 馬連, but not
    // that of 馬単, where the order counts.
    BetFigures::Combination combination;
    const char* text;
  } cases[] = {
      {"単勝", Odds, "03012304", {0, 0, 3}, "12.3"},
      {"単勝", Odds, "03012304", {0, 0, 4}, ""},
      {"単勝", Odds, "03------", {0, 0, 3}, "ﾄﾘｹｼ"},
      {"単勝", Odds, "03******", {0, 0, 3}, "ﾄﾘｹｼ"},
      {"単勝", Odds, "030000  ", {0, 0, 3}, ""},
      {"複勝", Odds, "030012001501", {0, 0, 3}, "  1.2～  1.5"},
      {"複勝", Odds, "030012----01", {0, 0, 3}, "ﾄﾘｹｼ"},
      {"枠連", Odds, "880123401", {0, 8, 8}, "123.4"},
      {"馬連", Odds, "0312123456001", {0, 12, 3}, "12345.6"},
      {"ワイド", Odds, "01020001212345001", {0, 1, 2}, "   1.2～1234.5"},
      {"馬単", Odds, "0312000123001", {0, 12, 3}, ""},
      {"３連複", Odds, "020918000123001", {18, 2, 9}, "12.3"},
      {"３連単", Odds, "18020912345670001", {18, 2, 9}, "123456.7"},
      {"３連単", Odds, "18020912345670001", {2, 9, 18}, ""},
      {"複勝", Votes, "039876543210901", {0, 0, 3}, "98765432109"},
      {"単勝", Votes, "030000000000018", {0, 0, 3}, "0"},
      {"単勝", Votes, "0300000000000  ", {0, 0, 3}, "0"},
      {"単勝", Votes, "0300000000000**", {0, 0, 3}, "ﾄﾘｹｼ"},
      {"単勝", Votes, "0300000000012**", {0, 0, 3}, "12"},
      {"単勝", Votes, "03             ", {0, 0, 3}, ""},
  };
  for (const auto& item : cases) {
    EXPECT_EQ(BetFigures(BetNamed(item.bet), item.mode, item.packed).Text(item.combination), item.text)
        << item.packed.toStdString();
  }
}

TEST(BetFigures, KeepsWhatIsSoundOfADamagedColumn) {
  // The literals before the last hold eight characters, あ counting as one, so a bad item does not
  // shift those after it. Of the two items for horse 1 the first wins.
  const BetFigures wins(BetNamed("単勝"), Odds,
                        u"01001501"
                        "01099902"  // a second time
                        "  002003"  // unused
                        "x2002003"
                        "0300あ003"
                        "04004004"
                        "0501");  // cut short: not 0.1
  QStringList texts;
  for (int horse = 1; horse <= 5; ++horse) texts << wins.Text(BetFigures::Combination{0, 0, horse});
  EXPECT_EQ(texts.join('|'), "1.5|||4.0|");
  EXPECT_EQ(wins.ByPopularity().size(), 2u);
}
