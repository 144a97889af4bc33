/*
 * Checks text colours against their backgrounds and the colour steps of odds. Numbers without a
 * colour of their own, such as 9 or 0, give white.
 */
#include "viewer/data/format/Colours.h"

#include <gtest/gtest.h>

TEST(Colours, KeepTextReadable) {
  EXPECT_EQ(ContrastTextColor(GetWakubanColor(3)), kWhite);
  EXPECT_EQ(ContrastTextColor(GetWakubanColor(5)), QColor(Qt::black));
  EXPECT_EQ(GetWakubanColor(9), kWhite);
  EXPECT_EQ(GetChakujyunColor(0), kWhite);
}

TEST(Colours, TellOddsApart) {
  EXPECT_EQ(OddsColor("2.5"), kRed);
  EXPECT_EQ(OddsColor("12.3"), QColor(1, 1, 255));
  EXPECT_EQ(OddsColor("123.4"), kNearBlack);
  EXPECT_EQ(OddsColor("ﾄﾘｹｼ"), kNearBlack);
  // A range takes its colour from the first number.
  EXPECT_EQ(OddsColor("  1.2～ 15.0"), kRed);
  EXPECT_EQ(OddsColor(" 10.5～ 12.0"), QColor(1, 1, 255));
}
