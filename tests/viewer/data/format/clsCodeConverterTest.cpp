/*
 * Checks the tables that turn codes into display text, the race symbols composed from a code and a
 * year, and the test for comparable surfaces. Each table has its own answer to an unknown code:
 * the code itself, the code in brackets, or nothing.
 */
#include "viewer/data/format/clsCodeConverter.h"

#include <gtest/gtest.h>

#include "support/PrintText.h"

TEST(clsCodeConverter, ShowsCodes) {
  struct Case {
    const char* name;
    const CodeTable& table;
    QString code;
    QString text;
  };
  // Some tables also accept a word in place of a code, as KSSB6 does, and a word that is not found
  // comes back unchanged. IJKB_Sort gives sort keys rather than labels: "1" becomes 5 and so comes
  // before "0" with 9.
  const Case cases[] = {
      {"KIBJ3", Conv::KIBJ3, "48", "名古"},
      {"KIBJ4", Conv::KIBJ4, "48", "名古屋"},
      {"no racecourse", Conv::KIBJ3, "00", ""},
      {"unknown racecourse", Conv::KIBJ3, "Z9", "Z9"},
      {"unknown weekday", Conv::YOBI7, "9", "(9)"},
      {"no grade", Conv::GRAD2, "E", ""},
      {"unknown grade", Conv::GRAD2, "L", "(L)"},
      {"GRAD2", Conv::GRAD2, "F", "(J･ＧⅠ)"},
      {"GRAD3", Conv::GRAD3, "F", "(JGⅠ)"},
      {"GRAD4", Conv::GRAD4, "F", " JGⅠ "},
      {"NULL as grade", Conv::GRAD3, "", ""},
      {"KSSB4", Conv::KSSB4, "13", "サラ系３歳以上"},
      {"a word for a code", Conv::KSSB6, "サラ系3歳以上", "３歳上"},
      {"a word that the table lacks", Conv::KSSB3, "2歳", "2歳"},
      {"TRCK1", Conv::TRCK1, "23", "平地　ダート  左回り"},
      {"TRCK2", Conv::TRCK2, "13", "芝・左内→外"},
      {"TRCK4", Conv::TRCK4, "27", "砂"},
      {"TRCK5", Conv::TRCK5, "52", "障害"},
      {"order of the scratched", Conv::IJKB_Sort, "1", "5"},
      {"order of the others", Conv::IJKB_Sort, "0", "9"},
      {"IJKB2", Conv::IJKB2, "2", "発除"},
      {"margin", Conv::CHKS1, "112", "１ 1/2馬身"},
      {"no margin", Conv::CHKS1, "   ", ""},
      {"unknown margin", Conv::CHKS1, "10 ", "10 馬身"},
      {"no style", Conv::SE_KRKH, " ", "　"},
      {"unknown stage", Conv::RA_DKBN, "8", ""},
      {"UMKG1", Conv::UMKG1, "10", "(地)(市)"},
      {"UMKG3", Conv::UMKG3, "09", "○地○父"},
      {"unknown affiliation", Conv::TZSZ4, "5", "(5)"},
  };
  for (const Case& c : cases) EXPECT_EQ(c.table(c.code), c.text) << c.name;

  // The code counts millions of yen: 005 is 500万 and 100 is 1億. KSJK4 gives wide blanks for 100.
  EXPECT_EQ(Conv::KSJK4("005"), " 500万下");
  EXPECT_EQ(Conv::KSJK4("100"), "　　　　");
  EXPECT_EQ(Conv::KSJK5("100"), "１億  ");
}

TEST(clsCodeConverter, ComposesRaceSymbols) {
  // The last two digits alone do not settle the wording: 02 reads 若手騎手 for 2004 but 見習騎手 for 2003.
  EXPECT_EQ(Conv::KSKG1("A02", "2004"), "(混合) 若手騎手");
  EXPECT_EQ(Conv::KSKG1("002", "2003"), "見習騎手");
  EXPECT_EQ(Conv::KSKG1("N23", "2020"), "(国際) 牝 [指定]");
  EXPECT_EQ(Conv::KSKG1("000", "2020"), "");
  // An unknown first character returns the whole code, even though the rest might be readable.
  EXPECT_EQ(Conv::KSKG1("X01", "2020"), "X01");
}

TEST(clsCodeConverter, ComparesTimesWithinASurfaceClass) {
  EXPECT_TRUE(SameSurfaceClass("17", "11"));
  EXPECT_TRUE(SameSurfaceClass("29", "24"));
  EXPECT_TRUE(SameSurfaceClass("27", "51"));
  EXPECT_FALSE(SameSurfaceClass("22", "23"));
  // "00" is no surface class, so it does not match even itself.
  EXPECT_FALSE(SameSurfaceClass("00", "00"));
}
