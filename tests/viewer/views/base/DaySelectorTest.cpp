#include "viewer/views/base/DaySelector.h"

#include <gtest/gtest.h>

#include <QTest>

#include "support/PrintText.h"

TEST(DaySelectorTest, StepsOverTheEndOfAMonthAndTakesATypedDate) {
  DaySelector selector;
  ASSERT_TRUE(selector.SetDay("20240301", {}));
  QTest::keyClick(&selector, Qt::Key_Down);
  EXPECT_EQ(selector.Day(), "20240229");

  selector.selectAll();
  QTest::keyClicks(&selector, "20231105");
  EXPECT_EQ(selector.Day(), "20231105");
}
