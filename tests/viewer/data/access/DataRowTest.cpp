/*
 * Checks how a row's text loses its padding, and how a C++ filter works with a row limit.
 */
#include "viewer/data/access/DataRow.h"

#include <gtest/gtest.h>

#include "support/PrintText.h"
#include "support/TestDatabase.h"

TEST(DataRow, DropsTheServicesPaddingAndNothingElse) {
  TestDatabase data;
  // Trailing narrow blanks go only along with a wide one: the mixed tail after ハナ is cut, while "1
  // " keeps both of its blanks.
  const std::pair<const char*, const char*> texts[] = {
      {"ハナ　　", "ハナ"}, {"ハナ 　 ", "ハナ"},
      {"　　", ""},         {"　山田　太郎　", "　山田　太郎"},
      {"1  ", "1  "},       {" ", " "}};
  for (const auto& [stored, read] : texts) {
    EXPECT_EQ(ReadRow(data.Writer(), "SELECT ? AS Bamei", {stored}).Text("Bamei"), read);
  }
}

TEST(DataRow, FiltersBeforeTheLimitAndReadsNoFurther) {
  TestDatabase data;
  const auto read = [&](const char* last, size_t most) {
    return ReadRowsIf(
        data.Writer(),
        "WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i <> ? + 0) SELECT i FROM n",
        {last}, [](const DataRow& row) { return row.Number("i") % 8 == 0; }, most);
  };
  // Counting up from 1 never meets 0, so this returns only because reading stops at the 30th
  // match, 8 * 30 = 240.
  const DataRows ofEndless = read("0", 30);
  ASSERT_EQ(ofEndless.size(), 30u);
  EXPECT_EQ(ofEndless.back().Number("i"), 240);
  EXPECT_EQ(read("128", 30).size(), 16u);
}
