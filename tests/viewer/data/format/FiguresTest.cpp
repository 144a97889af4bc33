/*
 * Checks how amounts, times, dates, ages and placings are put into text, mostly padded to a fixed
 * width so that columns line up.
 */
#include "viewer/data/format/Figures.h"

#include <gtest/gtest.h>

#include <QStringList>

#include "support/PrintText.h"

TEST(Figures, ShowAmounts) {
  // Amounts are in hundreds of yen: 1234 is 123,400 yen, or 12.34万, shown as 12.3万. Rounding may
  // carry over: 1999995 is 1億 9,999.95万 and becomes 2億 0.0万. The decimal appears only if the
  // amount is not a whole number of 万.
  const std::pair<qint64, QString> cases[] = {
      {0, "0万"},
      {50, "   0.5万"},
      {1200, "12万"},
      {1234, "  12.3万"},
      {12300, "   123万"},
      {12345, " 123.5万"},
      {123456, "1,234.6万"},
      {1234500, "1億 2,345万"},
      {1234570, "1億 2,345.7万"},
      {10034570, "10億 345.7万"},
      {99995, "1,000.0万"},
      {1099996, "1億 1,000.0万"},
      {1999995, "2億   0.0万"},
      {3000000, "3億     0万"},
  };
  for (const auto& [amount, text] : cases) EXPECT_EQ(Money4(amount), text);
}

TEST(Figures, ShowTimesAndDates) {
  EXPECT_EQ(ValStr("05"), "5");
  EXPECT_EQ(ValStr("00"), "0");
  EXPECT_EQ(ValStr(" "), "");
  EXPECT_EQ(FitSpaceNum("005", 2), " 5");
  // Zero gives blanks here, unlike in ValStr, and a number too long for the width is not cut.
  EXPECT_EQ(FitSpaceNum("0", 2), "  ");
  EXPECT_EQ(FitSpaceNum("123", 2), "123");
  EXPECT_EQ(SSSs("345"), "34.5");
  EXPECT_EQ(MSSss("10956"), "1.09.56");
  EXPECT_EQ(RaceTime("1345"), "1.34.5");
  EXPECT_EQ(YMD1("20190305"), "2019年 3月 5日");
  EXPECT_EQ(YMD2("20050301"), "2005/ 3/ 1");
  EXPECT_EQ(YMD3("20240501"), "24/05/01");
  EXPECT_EQ(YMD4("20050301"), "2005年 3月 1日(火)");
  // There is no 30 February, so the weekday is left out but the date still shown.
  EXPECT_EQ(YMD4("20050230"), "2005年 2月30日");
  EXPECT_EQ(YMD4("00000000"), "");
  EXPECT_EQ(MDHM("12011610"), "12月 1日16時10分");
  EXPECT_EQ(HHNN2("0905"), " 9:05");
  EXPECT_EQ(KN1("0508"), " 5回 8日");
  EXPECT_EQ(Age("20240101", "20210405"), " 3");
  // A birth in a later year gives no age.
  EXPECT_EQ(Age("2020", "20210405"), "");
  EXPECT_EQ(Age("2020", "00000000"), "");
}

TEST(Figures, ShowPlacings) {
  const auto texts = [](const PlaceCounts& counts) {
    QStringList all;
    for (int option = 0; option < kPlaceFigures; ++option) all << Chakukaisu2(counts, option);
    return all.join("|");
  };
  // Six counts, their total 6, then shares of it: 3/6 wins, 4/6 for the next four, 2/6 for the
  // rest. Zero counts stay blank.
  EXPECT_EQ(texts({3, 1, 0, 0, 0, 2}), "3|1||||2|6|50.0%|66.7%|66.7%|66.7%|66.7%|33.3%");
  // 6.25 %: a remaining half goes up.
  EXPECT_EQ(Chakukaisu2({1, 0, 0, 0, 0, 15}, 7), "6.3%");
  // Without runs there is nothing to divide by, so every figure is blank.
  EXPECT_EQ(texts({}), QString(kPlaceFigures - 1, '|'));
}
