/*
 * Types into a DaySelector key by key and checks the day it holds afterwards, given as eight
 * digits however it was typed.
 */
#include "viewer/views/base/DaySelector.h"

#include <gtest/gtest.h>

#include <QTest>

#include "support/PrintText.h"

TEST(DaySelectorTest, StepsOverTheEndOfAMonthAndTakesATypedDate) {
  DaySelector selector;
  // 2024 is a leap year, so one day before 1 March is 29 February.
  ASSERT_TRUE(selector.SetDay("20240301", {}));
  QTest::keyClick(&selector, Qt::Key_Down);
  EXPECT_EQ(selector.Day(), "20240229");

  selector.selectAll();
  QTest::keyClicks(&selector, "20231105");
  EXPECT_EQ(selector.Day(), "20231105");
}

TEST(DaySelectorTest, TakesADateTypedAsItIsShown) {
  const std::pair<const char*, const char*> cases[] = {
      {"2026/11/05", "20261105"}, {"2025/3/9", "20250309"},   {"2025/1/15", "20250115"},
      {"2025/02/28", "20250228"}, {"2024/02/29", "20240229"}, {"2025/12/31", "20251231"}};
  // From these days a typed year or month can pass through dates that don't exist, such as 29
  // February 2026 or 31 February.
  for (const char* before : {"20240229", "20230131"}) {
    for (const auto& [typed, day] : cases) {
      DaySelector selector;
      selector.SetDay(before, {});
      selector.selectAll();
      QTest::keyClicks(&selector, typed);
      EXPECT_EQ(selector.Day(), day) << typed << " over " << before;
    }
  }
}
