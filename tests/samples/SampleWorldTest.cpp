#include "samples/SampleWorld.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>
#include <iterator>
#include <map>
#include <set>

#include "core/link/JvFolder.h"
#include "core/records/HorseRecord.h"
#include "core/records/PayoutRecord.h"
#include "core/records/RaceRecord.h"
#include "core/records/RecordView.h"
#include "core/records/RunnerRecord.h"
#include "core/text/FieldText.h"
#include "support/TempFolder.h"

using testing::IsSupersetOf;

namespace {

using Files = std::map<std::string, std::string>;

Files FilesOf(const std::filesystem::path& folder) {
  Files files;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
    if (!entry.is_regular_file()) continue;
    std::string bytes(entry.file_size(), 0);
    std::ifstream(entry.path(), std::ios::binary)
        .read(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    files[std::filesystem::relative(entry.path(), folder)] = std::move(bytes);
  }
  return files;
}

Files World(const SampleOptions& options) {
  const TempFolder folder;
  WriteSampleWorld(folder.Path(), options);
  return FilesOf(folder.Path());
}

/// Records of one type whose fields are asked for by name.
class Records {
public:
  explicit Records(const RecordType& type) : mLayout(type) {}

  void Add(std::string_view record) { mRecords.emplace_back(record); }
  size_t size() const { return mRecords.size(); }
  std::string_view operator()(size_t i, std::string_view field) const {
    const Layout::Slot& slot = mLayout.Find(field);
    return RecordView(mRecords[i]).Cut(slot.position, slot.length);
  }
  long long Number(size_t i, std::string_view field) const { return Val((*this)(i, field)); }
  std::string RaceKey(size_t i) const { return RecordView(mRecords[i]).RaceKey(); }

private:
  Layout mLayout;
  std::vector<std::string> mRecords;
};

/// Hands on every record of an accumulated data spec, read as the import reads it.
template <typename Take>
void Read(const std::filesystem::path& folder, std::string_view dataSpec, Take take) {
  JvFolder service(folder);
  service.JVInit("");
  ASSERT_EQ(service.JVOpen(dataSpec, "20000101000000", JvLink::kSetupData).result, 0) << dataSpec;
  std::string_view record;
  std::string file;
  for (int result = 0; (result = service.JVGets(record, file)) != JvResult::kEnd;) {
    ASSERT_GE(result, JvResult::kFileEnd) << file;
    if (result > 0) take(record);
  }
}

/// Four weeks from the first races of the two-year-olds on.
class SampleMonth : public testing::Test {
protected:
  static void SetUpTestSuite() {
    const TempFolder folder;
    WriteSampleWorld(folder.Path(), {.until = DayOf(2001, 7, 1), .days = 30, .oddsDays = 0});
    Read(folder.Path(), "DIFF", [](std::string_view record) {
      if (record.starts_with("UM")) sHorses.Add(record);
    });
    Read(folder.Path(), "RACE", [](std::string_view record) {
      if (record.starts_with("RA")) sRaces.Add(record);
      if (record.starts_with("SE")) sRunners.Add(record);
      if (record.starts_with("HR")) sPayouts.Add(record);
    });
  }

  /// The runners of every race that has a result, by race key.
  static std::map<std::string, std::vector<size_t>> Fields() {
    std::map<std::string, std::vector<size_t>> fields;
    for (size_t i = 0; i < sRunners.size(); ++i) {
      if (sRunners(i, "DataKubun") == "7") fields[sRunners.RaceKey(i)].push_back(i);
    }
    return fields;
  }

  static inline Records sRaces{kRaceRecord};
  static inline Records sRunners{kRunnerRecord};
  static inline Records sPayouts{kPayoutRecord};
  static inline Records sHorses{kHorseRecord};
};

}  // namespace

TEST(SampleWorld, ADayIsTheSameInEveryRange) {
  const Files all = World({.until = DayOf(2001, 6, 10), .days = 20, .oddsDays = 2, .racecourses = 1});
  const Files fewer = World({.until = DayOf(2001, 6, 3), .days = 9, .oddsDays = 2, .racecourses = 1});
  size_t shared = 0;
  for (const auto& [name, bytes] : fewer) {
    const auto same = all.find(name);
    if (same == all.end()) continue;
    ++shared;
    EXPECT_TRUE(same->second == bytes) << name;
  }
  EXPECT_GT(shared, fewer.size() / 2);
}

TEST(SampleWorld, ALaterLastDayOnlyAddsFiles) {
  const TempFolder folder;
  WriteSampleWorld(folder.Path(), {.until = DayOf(2001, 6, 6), .days = 9, .oddsDays = 0, .racecourses = 1});
  const Files before = FilesOf(folder.Path());
  WriteSampleWorld(folder.Path(), {.until = DayOf(2001, 6, 10), .days = 9, .oddsDays = 0, .racecourses = 1});
  const Files after = FilesOf(folder.Path());
  for (const auto& [name, bytes] : before) EXPECT_TRUE(after.at(name) == bytes) << name;
  EXPECT_TRUE(after.contains("RACE/20010606180000RA.jvd"))
      << "The last day between weekends has results now.";
}

TEST(SampleWorld, ARaceDayUnfolds) {
  const TempFolder folder;
  const SampleOptions options{.until = DayOf(2001, 6, 10), .racecourses = 1};
  WriteSampleRaceDay(folder.Path(), options, 12 * 60);
  const Files noon = FilesOf(folder.Path());
  EXPECT_TRUE(noon.contains("0B12/200106100501.jvd")) << "The first race is run.";
  EXPECT_FALSE(noon.contains("0B12/200106100511.jvd"));
  EXPECT_TRUE(noon.contains("0B31/200106100511.jvd")) << "The main race draws money.";
  EXPECT_EQ(noon.at("0B13/20010610.jvd").size(), 12u * 303);

  WriteSampleRaceDay(folder.Path(), options, 17 * 60);
  const Files evening = FilesOf(folder.Path());
  EXPECT_TRUE(evening.contains("0B12/200106100511.jvd"));
  EXPECT_FALSE(evening.at("0B31/200106100511.jvd") == noon.at("0B31/200106100511.jvd"))
      << "The odds have moved.";

  WriteSampleRaceDay(folder.Path(), options, 12 * 60);
  EXPECT_TRUE(FilesOf(folder.Path()) == noon);
}

TEST(SampleWorld, DeliversAllRecordTypes) {
  const TempFolder folder;
  WriteSampleWorld(folder.Path(), {.until = DayOf(2001, 6, 11), .days = 9, .oddsDays = 2, .racecourses = 1});
  const std::map<std::string, std::string> expected = {{"YSCH", "YS "},
                                                       {"DIFF", "BN BR CH KS RA RC SE UM "},
                                                       {"RACE", "H1 H6 HR O1 O2 O3 O4 O5 O6 RA SE "},
                                                       {"BLOD", "HN SK "},
                                                       {"TOKU", "TK "},
                                                       {"SLOP", "HC "}};
  for (const auto& [dataSpec, types] : expected) {
    std::set<std::string> seen;
    Read(folder.Path(), dataSpec, [&](std::string_view record) { seen.emplace(record.substr(0, 2)); });
    std::string all;
    for (const std::string& type : seen) all += type + " ";
    EXPECT_EQ(all, types) << dataSpec;
  }
}

TEST_F(SampleMonth, RaceRunnersAndPayoutsAgree) {
  const auto fields = Fields();
  std::map<std::string, size_t> payouts;
  for (size_t i = 0; i < sPayouts.size(); ++i) payouts[sPayouts.RaceKey(i)] = i;
  size_t checked = 0;
  for (size_t race = 0; race < sRaces.size(); ++race) {
    if (sRaces(race, "DataKubun") != "7") continue;
    const std::string key = sRaces.RaceKey(race);
    SCOPED_TRACE(key);
    const std::vector<size_t>& runners = fields.at(key);
    ASSERT_EQ(static_cast<size_t>(sRaces.Number(race, "TorokuTosu")), runners.size());

    const size_t winner = *std::find_if(runners.begin(), runners.end(),
                                        [](size_t i) { return sRunners(i, "KakuteiJyuni") == "01"; });
    long long laps = 0;
    for (int lap = 1; lap <= 25; ++lap) laps += sRaces.Number(race, "LapTime" + std::to_string(lap));
    const long long time = sRunners.Number(winner, "Time");
    if (sRaces(race, "SyubetuCD") < "18") {
      EXPECT_EQ(laps, time / 1000 * 600 + time % 1000);
    }

    const size_t payout = payouts.at(key);
    EXPECT_EQ(sPayouts(payout, "PayTansyoUmaban1"), sRunners(winner, "Umaban"));
    if (sRunners(winner, "DochakuKubun") == "0") {
      EXPECT_EQ(sPayouts.Number(payout, "PayTansyoPay1"), 10 * sRunners.Number(winner, "Odds"));
    }
    ++checked;
  }
  EXPECT_GT(checked, 250u);
}

TEST_F(SampleMonth, HorsesHaveRunAsTheirMastersSay) {
  std::map<std::string_view, size_t> masters;
  for (size_t i = 0; i < sHorses.size(); ++i) masters[sHorses(i, "KettoNum")] = i;
  std::map<std::string_view, std::pair<long long, long long>> runs;  // of two-year-olds: starts and wins
  for (size_t i = 0; i < sRunners.size(); ++i) {
    const std::string_view horse = sRunners(i, "KettoNum");
    EXPECT_TRUE(masters.contains(horse) || Val(horse) == 0) << horse;
    if (sRunners(i, "DataKubun") != "7" || !horse.starts_with("1999")) continue;
    const size_t master = masters.at(horse);
    const std::string day = std::string(sRunners(i, "Year")).append(sRunners(i, "MonthDay"));
    const bool counts = day < sHorses(master, "MakeDate") && Val(sRunners(i, "IJyoCD")) % 4 == 0;
    runs[horse].first += counts;
    runs[horse].second += counts && sRunners(i, "KakuteiJyuni") == "01";
  }
  EXPECT_GT(runs.size(), 100u);
  for (const auto& [horse, expected] : runs) {
    const size_t master = masters.at(horse);
    EXPECT_EQ(sHorses.Number(master, "RaceCount"), expected.first) << horse;
    EXPECT_EQ(sHorses.Number(master, "SogoChakukaisu1"), expected.second) << horse;
  }
}

TEST_F(SampleMonth, HoldsEverythingThatCanHappen) {
  std::set<std::string_view> stages, classes, fates, flags;
  for (size_t i = 0; i < sRaces.size(); ++i) {
    stages.insert(sRaces(i, "DataKubun"));
    classes.insert(sRaces(i, "JyokenCD5"));
    if (sRaces(i, "SyubetuCD") >= "18") classes.insert("jumps");
  }
  bool deadHeat = false, newJockey = false, unregistered = false;
  for (size_t i = 0; i < sRunners.size(); ++i) {
    fates.insert(sRunners(i, "IJyoCD"));
    deadHeat |= sRunners(i, "DochakuKubun") == "1";
    newJockey |= sRunners.Number(i, "KisyuCodeBefore") != 0;
    unregistered |= sRunners.Number(i, "KettoNum") == 0;
  }
  bool voidBet = false, refund = false;
  for (size_t i = 0; i < sPayouts.size(); ++i) {
    voidBet |= sPayouts(i, "FuseirituFlag2") == "1";
    refund |= sPayouts(i, "HenkanFlag1") == "1";
  }
  EXPECT_THAT(stages, testing::ElementsAre("2", "7", "9"));
  EXPECT_THAT(classes, IsSupersetOf({"701", "703", "005", "010", "016", "999", "jumps"}));
  EXPECT_THAT(fates, IsSupersetOf({"0", "1", "2", "3", "4", "7"}));
  EXPECT_TRUE(deadHeat && newJockey && unregistered && voidBet && refund)
      << deadHeat << newJockey << unregistered << voidBet << refund;
}
