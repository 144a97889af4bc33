#include "viewer/data/records/RecordSearch.h"

#include <gtest/gtest.h>

#include "support/PrintText.h"
#include "support/TestDatabase.h"

TEST(RecordSearchTest, FindsTheRecordThatHeldOnADay) {
  TestDatabase data;
  for (const char* key : {"120200105061113160017", "120220105061114160017", "120230105061111160017",
                          "120230105051113160017", "220210105061113160017", "220230105061114160017"}) {
    data.Insert("RECORD", {{"KeyCord", key}});
  }
  const struct {
    const char* race;
    const char* record;
  } cases[] = {
      {"120191228061113160017", ""},
      {"120200105060113160017", "120200105061113160017"},
      {"120241228061112160017", "120220105061114160017"},
      {"120241228061111160017", "120230105061111160017"},
      {"120241228061113160018", ""},
      {"220241228061113160017", "220210105061113160017"},
  };
  for (const auto& [race, record] : cases) EXPECT_EQ(FindRecord(data.Writer(), race), record) << race;
}
