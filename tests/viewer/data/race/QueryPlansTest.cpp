/*
 * Runs the reads behind the race page and its calendar on a database with just the essential
 * indexes, and expects none of them to read a whole table. The head comes first because the later
 * reads take the race from it.
 */
#include "support/QueryPlans.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "support/TestDatabase.h"
#include "viewer/data/calendar/MeetingYears.h"
#include "viewer/data/calendar/clsDataRAKaiSel.h"
#include "viewer/data/race/clsDataRA.h"

TEST(Sources, ReadNoWholeTable) {
  TestDatabase data;
  CreateEssentialIndexes(data.Writer());
  data.Insert("RACE", {{"KeyCord", "202312240611"}, {"TrackCD", "17"}});
  // The page delivers no tabs for a race without runners, so this row keeps the fetch from ending
  // early.
  data.Insert("UMA_RACE", {{"KeyCord", "202312240611"}, {"KettoNum", "2020000001"}});

  Database database(data.File(), Access::Read);
  const auto reads = WholeTableReads(database, [&] {
    const QDate today(2024, 1, 1);
    const RaceHead head = ReadRaceHead(database, "202312240611", today).value();
    EXPECT_EQ(
        clsDataRA::Fetch(database, head, {[](RaceTab, const clsGridData&) {}, [](const ResultGrids&) {}})
            .size(),
        1u);
    EXPECT_TRUE(ReadRun(database, head.key, "2020000001").Found());
    clsDataRAKaiSel::ReadDays(database, "2023", "00");
    ReadMeetingYears(database, "SCHEDULE", today.year());
  });
  EXPECT_THAT(reads, testing::IsEmpty());
}
