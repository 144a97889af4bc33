#include "core/text/FieldList.h"

#include <gtest/gtest.h>

#include <stdexcept>

constexpr std::string_view kNested = "Key 4 2{ 3{ Ba@Kai# 3 } Sum# 5 } End 1";
static_assert(TotalWidth(kNested) == 4 + 2 * (3 * 3 + 5) + 1);

TEST(FieldList, RepeatsWithBothCounters) {
  std::string text;
  for (const auto& [name, width] : ExpandFields(kNested)) text += name + ":" + std::to_string(width) + " ";
  EXPECT_EQ(text, "Key:4 Ba1Kai1:3 Ba1Kai2:3 Ba1Kai3:3 Sum1:5 Ba2Kai1:3 Ba2Kai2:3 Ba2Kai3:3 Sum2:5 End:1 ");
}

TEST(FieldList, RefusesMalformedNotation) {
  for (const char* notation : {"Name", "Name x", "2{ Name 3", "Name 3 }", "Name 0"}) {
    EXPECT_THROW(ExpandFields(notation), std::invalid_argument) << notation;
  }
}
