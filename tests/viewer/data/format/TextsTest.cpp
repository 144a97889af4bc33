/*
 * Checks fitting and trimming of Japanese text, where wide and narrow blanks are treated
 * differently.
 */
#include "viewer/data/format/Texts.h"

#include <gtest/gtest.h>

#include "support/PrintText.h"

TEST(Texts, FitTheirColumns) {
  EXPECT_EQ(FitWidth("有馬記念特別競走杯", 18), "有馬記念特別競走杯");
  // A wide character takes two columns: 馬 would need a fifth, so a blank fills the fourth.
  EXPECT_EQ(FitWidth("a有馬", 4), "a有 ");
  EXPECT_EQ(FitWidth("ｾﾝ", 4), "ｾﾝ  ");
  EXPECT_EQ(FitSpaceStr(" 定量 ", 3), "定量　");
  EXPECT_EQ(FitSpaceStr("岩見沢", 2), "岩見");
}

TEST(Texts, TellWideBlanksFromNarrowOnes) {
  EXPECT_EQ(Trim(u" 山田　 "), "山田　");
  EXPECT_EQ(ToFullWidth("12R 芝"), "１２Ｒ　芝");
  EXPECT_EQ(CTrim("サトウ　タロウ　"), "サトウ   タロウ");
  EXPECT_TRUE(Emp("00") && Emp("  ") && Emp(""));
  EXPECT_FALSE(Emp("0 "));
}
