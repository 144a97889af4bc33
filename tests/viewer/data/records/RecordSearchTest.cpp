/*
 * Checks how a race finds the record that held on its day, and how records of one category are
 * stepped through by date. Both work on the 21-digit key alone: a leading digit, date, racecourse,
 * race number, type, distance and track.
 */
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
  // With leading digit 1, types 12, 13 and 14 share their records and the newest wins; type 11
  // stands apart. With 2, type 13 passes over the newer record of type 14. The second case shows
  // that a record of the same day counts, even from a later race.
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

TEST(RecordSearchTest, StepsThroughTheRecordsOfACategory) {
  const QStringList line = {"120200105061113160017", "120220105060412160017", "120220105061114160017",
                            "120230105060113160017"};
  const QStringList lonely = {"120210105061111160017", "120210105051113160017", "220210105061113160017",
                              "220220105061114160017", "320210105061113160017", "320220105061113160017"};
  TestDatabase data;
  for (const QString& key : line + lonely) data.Insert("RECORD", {{"KeyCord", key.toStdString()}});
  for (int i = 0; i < line.size(); ++i) {
    // Past either end value() gives an empty string, just what the search returns there.
    EXPECT_EQ(PreviousRecordKey(data.Writer(), line[i]), line.value(i - 1));
    EXPECT_EQ(NextRecordKey(data.Writer(), line[i]), line.value(i + 1));
  }
  for (const QString& key : lonely) {
    EXPECT_EQ(PreviousRecordKey(data.Writer(), key) + NextRecordKey(data.Writer(), key), "")
        << key.toStdString();
  }
}
