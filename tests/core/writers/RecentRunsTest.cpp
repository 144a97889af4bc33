/*
 * Checks how runs handed to RecentRuns end up in the Maesou columns of the jockey, breeder and
 * owner tables, newest first. A test seeds master rows, passes runs through Add, calls Flush and
 * then reads a list back with List. The last test compares the result of many random runs with a
 * plain in-memory model of the same rule.
 */
#include "core/writers/RecentRuns.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <random>

#include "core/records/PersonRecords.h"
#include "core/records/RunnerRecord.h"
#include "core/writers/MasterWriters.h"
#include "samples/RecordBytes.h"
#include "support/TestDatabase.h"

namespace {

using testing::ElementsAre;
using testing::ElementsAreArray;

constexpr size_t kListLength = 32;
// A jockey's list holds the bare 12-digit race key, while the other lists append the ten-digit
// horse number, hence 22. The zeros sort below every real run, so they stay at the end of the
// list.
const std::string kNoRide(12, '0');
const std::string kNoRun(22, '0');

// Splits the race key into its fields: 202405260511 becomes year 2024, day 0526, racecourse 05 and
// race 11. Owner, jockey and trainer are fixed, so all runs compete for places in the same lists.
RecordBytes Runner(std::string_view raceKey, std::string_view horse) {
  RecordBytes runner(kRunnerRecord);
  runner.Set("Year", raceKey.substr(0, 4))
      .Set("MonthDay", raceKey.substr(4, 4))
      .Set("JyoCD", raceKey.substr(8, 2));
  runner.Set("RaceNum", raceKey.substr(10, 2)).Set("KettoNum", horse).Set("BanusiCode", "000123");
  return runner.Set("KisyuCode", "01088").Set("ChokyosiCode", "01084");
}

class RecentRunsTest : public testing::Test {
protected:
  void Add(std::string_view raceKey, std::string_view horse = "2021100001",
           std::string_view breeder = "000456") {
    mRuns.Add(Runner(raceKey, horse).View(), breeder);
  }

  /// The list up to its last text.
  std::vector<std::string> List(std::string_view table) {
    std::vector<std::string> list;
    const Row row = mDatabase.Read(table)[0];
    // A NULL column reads as "NULL" and isn't stripped below, so a list that isn't filled up with
    // empty texts fails the comparison.
    for (size_t i = 1; i <= kListLength; ++i) list.push_back(row.Text("Maesou" + std::to_string(i), "NULL"));
    while (!list.empty() && list.back().empty()) list.pop_back();
    return list;
  }

  // Must stay before mRuns, which is initialized with its writer.
  TestDatabase mDatabase;
  RecentRuns mRuns{mDatabase.Writer()};
};

}  // namespace

TEST_F(RecentRunsTest, EnterTheListsOfAllMasters) {
  mDatabase.Insert("SEISAN", {{"BreederCode", "000456"}, {"Maesou1", kNoRun}});
  mDatabase.Insert("BANUSI", {{"BanusiCode", "000123"}, {"Maesou1", kNoRun}, {"Rank", "7"}});
  mDatabase.Insert("KISYU", {{"KisyuCode", "01088"}, {"Maesou1", kNoRide}});
  // The trainer has no row, which keeps nobody else from his list.
  Add("202405260511", "2021100001");
  // The same jockey in the same race again: his list takes the race key once, while the other
  // lists take both horses, the later added one first.
  Add("202405260511", "2021100002");
  // Both "0" and "000000" mean no breeder, so this horse is missing from SEISAN. The repeated run
  // enters the owner's list once.
  Add("202405260511", "2021100003", "0");
  Add("202405260511", "2021100003", "000000");
  mRuns.Flush();
  EXPECT_THAT(List("KISYU"), ElementsAre("202405260511", kNoRide));
  EXPECT_THAT(List("SEISAN"), ElementsAre("2024052605112021100002", "2024052605112021100001", kNoRun));
  EXPECT_THAT(List("BANUSI"), ElementsAre("2024052605112021100003", "2024052605112021100002",
                                          "2024052605112021100001", kNoRun));
  EXPECT_EQ(mDatabase.Read("BANUSI")[0].Text("Rank"), "7");

  // A late race of the same day, and an early one at another racecourse.
  Add("202405260505");
  // Keys are ordered as text, so on the same day racecourse 08 ranks above racecourse 05, whatever
  // the race number.
  Add("202405260812");
  Add("202405190511");
  mRuns.Flush();
  EXPECT_THAT(List("KISYU"),
              ElementsAre("202405260812", "202405260511", "202405260505", "202405190511", kNoRide));
}

TEST_F(RecentRunsTest, MastersMayComeAfterTheirRuns) {
  MasterNames names(mDatabase.Writer());
  const auto storeJockey = [&](std::string_view sex) {
    const RecordBytes jockey = RecordBytes(kJockeyRecord).Set("KisyuCode", "01088").Set("SexCD", sex);
    MakeJockeyWriter(mDatabase.Writer(), names)->Store(jockey.View());
  };
  // There is no jockey row yet, but this run must still be in his list after the flush.
  Add("202405260511");
  storeJockey("1");
  Add("202405260512");
  mRuns.Flush();
  EXPECT_THAT(List("KISYU"), ElementsAre("202405260512", "202405260511", kNoRide));

  // What others write between two flushes stays.
  Add("202406020511");
  storeJockey("2");
  // Replaces 202405260512 in the first place. The flush must build on the stored list, so this
  // value stays and the overwritten one doesn't return.
  mDatabase.Writer().Execute("UPDATE KISYU SET Maesou1 = '202406010601'");
  mRuns.Flush();
  EXPECT_THAT(List("KISYU"), ElementsAre("202406020511", "202406010601", "202405260511", kNoRide));
}

/// However the runs are spread over flushes, the list is that of the rule told run by run: a new run comes
/// before the first one that isn't later, and what is beyond the list's end is lost.
TEST_F(RecentRunsTest, AnyOrderGivesTheSameList) {
  mDatabase.Insert("BANUSI", {{"BanusiCode", "000123"}, {"Maesou1", kNoRun}});
  std::vector<std::string> expected = {kNoRun};
  // The fixed seed repeats the same sequence on each test run.
  std::mt19937 random(1);
  const auto number = [&](int from, int to) {
    return std::to_string(from + static_cast<int>(random() % static_cast<unsigned>(to - from + 1)));
  };
  for (int i = 0; i < 1500; ++i) {
    // The narrow ranges allow 3 * 10 * 3 * 3 * 2 = 540 different runs, so 1500 draws bring many
    // duplicates and many horses of the same race.
    const std::string raceKey =
        "2024" + number(10, 12) + number(10, 19) + "0" + number(5, 7) + number(10, 12);
    const std::string horse = "202110000" + number(1, 2);
    Add(raceKey, horse);
    if (std::find(expected.begin(), expected.end(), raceKey + horse) == expected.end()) {
      const auto place = std::find_if(expected.begin(), expected.end(),
                                      [&](const std::string& run) { return run.substr(0, 12) <= raceKey; });
      expected.insert(place, raceKey + horse);
      if (expected.size() > kListLength) expected.pop_back();
    }
    // Flushes after about one draw in 40, so batches of very different sizes are merged into the
    // stored list.
    if (random() % 40 != 0) continue;
    mRuns.Flush();
    ASSERT_THAT(List("BANUSI"), ElementsAreArray(expected)) << i;
  }
}
