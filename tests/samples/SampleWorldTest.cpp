/*
 * Generates sample deliveries into temporary folders and checks that they hold together, either as
 * raw bytes by file name or as records read back through JvFolder. The plain tests each write a
 * small world of their own. The SampleMonth tests share one month, which is written once, read
 * back and sorted by record type into static Records; they then join those by race key or by
 * KettoNum. Field values are views into the stored records, so the maps and sets built from them
 * hold only as long as the Records stay unchanged.
 */
#include "samples/SampleWorld.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>
#include <iterator>
#include <map>
#include <set>

#include "core/link/JvFolder.h"
#include "core/records/CourseRecord.h"
#include "core/records/HorseRecord.h"
#include "core/records/OddsRecords.h"
#include "core/records/PayoutRecord.h"
#include "core/records/PedigreeRecords.h"
#include "core/records/PersonRecords.h"
#include "core/records/RaceRecord.h"
#include "core/records/RecordView.h"
#include "core/records/RunnerRecord.h"
#include "core/records/ScheduleRecord.h"
#include "core/records/SlopeTrainingRecord.h"
#include "core/records/SpecialRaceRecord.h"
#include "core/text/Cp932.h"
#include "core/text/FieldText.h"
#include "support/TempFolder.h"

using testing::Contains;
using testing::Gt;
using testing::IsSupersetOf;

namespace {

using Files = std::map<std::string, std::string>;

// Keys are paths relative to the folder, so the contents of two different folders, or of one
// folder at two times, can be compared with ==.
Files FilesOf(const std::filesystem::path& folder) {
  Files files;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
    if (!entry.is_regular_file()) continue;
    // The string gets its full size first because read() fills it in place; binary mode keeps the
    // bytes as they are on disk.
    std::string bytes(entry.file_size(), 0);
    std::ifstream(entry.path(), std::ios::binary)
        .read(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    files[std::filesystem::relative(entry.path(), folder)] = std::move(bytes);
  }
  return files;
}

// The bytes are read into memory while the folder object still lives, so the result doesn't depend
// on it.
Files World(const SampleOptions& options) {
  const TempFolder folder;
  WriteSampleWorld(folder.Path(), options);
  return FilesOf(folder.Path());
}

/// Records of one type whose fields are asked for by name.
class Records {
public:
  // mType is only a view, so the characters of the type's name must outlive this object.
  explicit Records(const RecordType& type) : mType(type.name), mLayout(type) {}

  /// Keeps it if it is of this type.
  void Offer(std::string_view record) {
    // Other types are dropped silently, so a caller can offer a mixed stream. The record is
    // copied, because the view belongs to the caller.
    if (record.starts_with(mType)) mRecords.emplace_back(record);
  }
  size_t size() const { return mRecords.size(); }
  // The result points into the stored record and should be used only until the next Offer, which
  // may move the strings. The index isn't checked.
  std::string_view operator()(size_t i, std::string_view field) const {
    const Layout::Slot& slot = mLayout.Find(field);
    return RecordView(mRecords[i]).Cut(slot.position, slot.length);
  }
  long long Number(size_t i, std::string_view field) const { return Val((*this)(i, field)); }
  std::string RaceKey(size_t i) const { return RecordView(mRecords[i]).RaceKey(); }
  /// All that stands in a field.
  std::set<std::string_view> All(std::string_view field) const {
    // The set drops duplicates and sorts by bytes, digits before letters, which is why tests with
    // ElementsAre list their values in that order.
    std::set<std::string_view> values;
    for (size_t i = 0; i < size(); ++i) values.insert((*this)(i, field));
    return values;
  }

private:
  std::string_view mType;
  Layout mLayout;
  std::vector<std::string> mRecords;
};

/// Hands on every record of an accumulated data spec, read as the import reads it.
template <typename Take>
void Read(const std::filesystem::path& folder, std::string_view dataSpec, Take take) {
  // Opens the folder as setup data from a stamp before all the days used here. An ASSERT leaves
  // only this function, so after a failure the calling test goes on with the records taken so far.
  JvFolder service(folder);
  service.JVInit("");
  ASSERT_EQ(service.JVOpen(dataSpec, "20000101000000", JvLink::kSetupData).result, 0) << dataSpec;
  std::string_view record;
  std::string file;
  // A positive result comes with a record. The end of a file brings none and the loop goes on,
  // kEnd stops it, and a result below kFileEnd is an error.
  for (int result = 0; (result = service.JVGets(record, file)) != JvResult::kEnd;) {
    ASSERT_GE(result, JvResult::kFileEnd) << file;
    if (result > 0) take(record);
  }
}

/// Four weeks from the first races of the two-year-olds on.
class SampleMonth : public testing::Test {
protected:
  // GoogleTest runs this once, before the first test of the suite. The folder may go afterwards,
  // since the Records keep copies.
  static void SetUpTestSuite() {
    const TempFolder folder;
    WriteSampleWorld(folder.Path(), {.until = DayOf(2001, 7, 1), .days = 30, .oddsDays = 2});
    for (const char* dataSpec : {"YSCH", "DIFF", "RACE", "BLOD", "TOKU", "SLOP"}) {
      // Byte 2 follows the two letters of the type and holds the DataKubun. Only "7" from DIFF is
      // left out; the races and runners of other stages there are kept.
      Read(folder.Path(), dataSpec, [&](std::string_view record) {
        // Corrections would count a race twice.
        if (dataSpec == std::string_view("DIFF") && record[2] == '7') return;
        // Each record is offered to all, and the prefix check in Offer decides who keeps it.
        for (Records* records :
             {&sRaces, &sRunners, &sPayouts, &sHorses, &sWinOdds, &sQuinellaOdds, &sMeetings, &sBestTimes,
              &sJockeys, &sParents, &sFoals, &sRegistrations, &sTraining})
          records->Offer(record);
      });
    }
  }

  /// The runners of every race that has a result, by race key.
  static std::map<std::string, std::vector<size_t>> Fields() {
    // The values are indexes into sRunners, not copies, in the order of delivery. A race without
    // results has no entry, so look it up with find unless it is known to be finished.
    std::map<std::string, std::vector<size_t>> fields;
    for (size_t i = 0; i < sRunners.size(); ++i) {
      if (sRunners(i, "DataKubun") == "7") fields[sRunners.RaceKey(i)].push_back(i);
    }
    return fields;
  }

  // Filled once and shared by the whole suite. Tests should only read them, as a change would
  // reach the tests that run later.
  static inline Records sRaces{kRaceRecord};
  static inline Records sRunners{kRunnerRecord};
  static inline Records sPayouts{kPayoutRecord};
  static inline Records sHorses{kHorseRecord};
  static inline Records sWinOdds{kWinOddsRecord};
  static inline Records sQuinellaOdds{kQuinellaOddsRecord};
  static inline Records sMeetings{kScheduleRecord};
  static inline Records sBestTimes{kCourseRecord};
  static inline Records sJockeys{kJockeyRecord};
  static inline Records sParents{kBreedingHorseRecord};
  static inline Records sFoals{kProduceRecord};
  static inline Records sRegistrations{kSpecialRaceRecord};
  static inline Records sTraining{kSlopeTrainingRecord};
};

}  // namespace

// The ranges are 22 May to 10 June and 26 May to 3 June, so the shorter lies within the longer,
// and files of the same name must have the same bytes.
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
  // Without this the test would pass even if the two ranges had no file name in common.
  EXPECT_GT(shared, fewer.size() / 2);
}

// Both calls write into the same folder: first up to Wednesday, 6 June, then up to Sunday, 10
// June. The second must leave the earlier files as they were; at() throws if one has gone.
TEST(SampleWorld, ALaterLastDayOnlyAddsFiles) {
  const TempFolder folder;
  WriteSampleWorld(folder.Path(), {.until = DayOf(2001, 6, 6), .days = 9, .oddsDays = 0, .racecourses = 1});
  const Files before = FilesOf(folder.Path());
  WriteSampleWorld(folder.Path(), {.until = DayOf(2001, 6, 10), .days = 9, .oddsDays = 0, .racecourses = 1});
  const Files after = FilesOf(folder.Path());
  for (const auto& [name, bytes] : before) EXPECT_TRUE(after.at(name) == bytes) << name;
  // Who has read the earlier files asks for later stamps only.
  for (const auto& [name, bytes] : after) {
    if (before.contains(name)) continue;
    const std::string dataSpec = name.substr(0, 5);
    // "~" sorts behind digits and letters, so lower_bound finds the place after the last earlier
    // file of this data spec, and prev steps back to that file. There must be at least one.
    const std::string& last = std::prev(before.lower_bound(dataSpec + "~"))->first;
    // Nineteen characters are the folder with its slash and the stamp of 14 digits, as in
    // "RACE/20010606180000". The rest of the name doesn't count for the order.
    EXPECT_GT(name.substr(0, 19), last.substr(0, 19));
  }
  EXPECT_TRUE(after.contains("RACE/20010606180000RA.jvd"))
      << "The last day between weekends has results now.";
}

TEST(SampleWorld, ALastDayOutsideTheCalendarHasAllThatARaceDayHas) {
  // A single day, 2 January, is asked for. Calendar, card, odds, votes and registrations carry the
  // stamp of the day before, training that of the day itself.
  const Files files = World({.until = DayOf(2002, 1, 2), .days = 1, .racecourses = 1});
  for (const char* name :
       {"YSCH/20020101100000YS.jvd", "RACE/20020101100000RA-card.jvd", "RACE/20020101100000O6.jvd",
        "RACE/20020101100000H1.jvd", "TOKU/20020101100000TK.jvd", "SLOP/20020102180000HC.jvd"})
    EXPECT_TRUE(files.contains(name)) << name;
}

TEST(SampleWorld, ARaceDayUnfolds) {
  const TempFolder folder;
  const SampleOptions options{.until = DayOf(2001, 6, 10), .racecourses = 1};
  // The time is given in minutes since midnight, so this is noon. The file names below are date,
  // racecourse and race: 20010610, 05, 01.
  WriteSampleRaceDay(folder.Path(), options, 12 * 60);
  const Files noon = FilesOf(folder.Path());
  EXPECT_TRUE(noon.contains("0B12/200106100501.jvd")) << "The first race is run.";
  EXPECT_FALSE(noon.contains("0B12/200106100511.jvd"));
  EXPECT_TRUE(noon.contains("0B20/200106100501.jvd")) << "Its votes are counted.";
  EXPECT_TRUE(noon.contains("0B31/200106100511.jvd")) << "The main race draws money.";
  EXPECT_EQ(noon.at("0B13/20010610.jvd").size(), 12u * 303);

  WriteSampleRaceDay(folder.Path(), options, 17 * 60);
  const Files evening = FilesOf(folder.Path());
  EXPECT_TRUE(evening.contains("0B12/200106100511.jvd"));
  EXPECT_FALSE(evening.at("0B31/200106100511.jvd") == noon.at("0B31/200106100511.jvd"))
      << "The odds have moved.";

  // Going back in time must give the noon folder again, byte for byte. So a call has to remove the
  // files that belong to a later hour, not just overwrite those it writes.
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
    // The set puts the types in alphabetical order without duplicates, so the joined text is
    // comparable, and a type too many fails as well as one too few.
    Read(folder.Path(), dataSpec, [&](std::string_view record) { seen.emplace(record.substr(0, 2)); });
    std::string all;
    for (const std::string& type : seen) all += type + " ";
    EXPECT_EQ(all, types) << dataSpec;
  }
}

TEST_F(SampleMonth, RaceRunnersAndPayoutsAgree) {
  const auto fields = Fields();
  std::map<std::string, size_t> payouts;
  // If a race has several payout records, the one delivered last counts.
  for (size_t i = 0; i < sPayouts.size(); ++i) payouts[sPayouts.RaceKey(i)] = i;
  size_t checked = 0;
  for (size_t race = 0; race < sRaces.size(); ++race) {
    if (sRaces(race, "DataKubun") != "7") continue;
    const std::string key = sRaces.RaceKey(race);
    SCOPED_TRACE(key);
    // Throws, and so fails the test, if a finished race has no runners with results.
    const std::vector<size_t>& runners = fields.at(key);
    ASSERT_EQ(static_cast<size_t>(sRaces.Number(race, "TorokuTosu")), runners.size());

    // A dead heat has more than one runner in place "01"; this takes the one delivered first,
    // which must then also be the first in the payouts.
    const size_t winner = *std::find_if(runners.begin(), runners.end(),
                                        [](size_t i) { return sRunners(i, "KakuteiJyuni") == "01"; });
    long long laps = 0;
    // All 25 lap fields are added up, so those that a shorter race doesn't use must count as zero.
    for (int lap = 1; lap <= 25; ++lap) laps += sRaces.Number(race, "LapTime" + std::to_string(lap));
    const long long time = sRunners.Number(winner, "Time");
    // Codes from "18" on are jump races, whose laps aren't compared. Comparing as text works
    // because the codes have two digits.
    if (sRaces(race, "SyubetuCD") < "18") {
      // Laps are in tenths of a second, while Time has the digits of minutes, seconds and tenths:
      // 1345 is 1:34.5, so 1 * 600 + 345 = 945 tenths.
      EXPECT_EQ(laps, time / 1000 * 600 + time % 1000);
    }

    const size_t payout = payouts.at(key);
    EXPECT_EQ(sPayouts(payout, "PayTansyoUmaban1"), sRunners(winner, "Umaban"));
    if (sRunners(winner, "DochakuKubun") == "0") {
      // Odds are in tenths and payouts are for 100 yen: odds of 35 mean 3.5 times the stake and
      // pay 350. A dead heat splits the pool, so it is left out.
      EXPECT_EQ(sPayouts.Number(payout, "PayTansyoPay1"), 10 * sRunners.Number(winner, "Odds"));
    }
    ++checked;
  }
  // Keeps the test from passing because hardly any race got as far as the comparisons.
  EXPECT_GT(checked, 250u);
}

TEST_F(SampleMonth, HorsesHaveRunAsTheirMastersSay) {
  std::map<std::string_view, size_t> masters;
  // A later master replaces an earlier one of the same horse, so the counts below are those of the
  // latest.
  for (size_t i = 0; i < sHorses.size(); ++i) masters[sHorses(i, "KettoNum")] = i;
  std::map<std::string_view, std::pair<long long, long long>> runs;  // of two-year-olds: starts and wins
  for (size_t i = 0; i < sRunners.size(); ++i) {
    const std::string_view horse = sRunners(i, "KettoNum");
    // A runner either has a master or has a number of zeros, which marks a horse that isn't
    // registered.
    EXPECT_TRUE(masters.contains(horse) || Val(horse) == 0) << horse;
    // The number begins with the year of birth. Those born in 1999 are two in 2001 and can't have
    // raced before this month, so their masters' totals can be recounted from it.
    if (sRunners(i, "DataKubun") != "7" || !horse.starts_with("1999")) continue;
    const size_t master = masters.at(horse);
    const std::string day = std::string(sRunners(i, "Year")).append(sRunners(i, "MonthDay"));
    // Dates of eight digits compare correctly as text. A master made on 20010618 knows the run of
    // 20010616, but not one of the 18th itself.
    const bool counts = day < sHorses(master, "MakeDate") && Val(sRunners(i, "IJyoCD")) % 4 == 0;
    // The flag adds 0 or 1, but the entry is made either way, so a horse whose runs don't count
    // yet must have zeros in its master.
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
    // An extra marker, which lets jump races be asked for together with the class codes.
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
  // ElementsAre allows no other stage, so a new one has to be added here. IsSupersetOf below only
  // asks that the listed values occur.
  EXPECT_THAT(stages, testing::ElementsAre("2", "7", "9", "A", "B"));
  EXPECT_THAT(sRaces.All("TorokuTosu"), IsSupersetOf({"04", "07", "17", "18"}));
  EXPECT_THAT(sRaces.All("JyoCD"), IsSupersetOf({"05", "44", "A4"}));
  EXPECT_THAT(sMeetings.All("DataKubun"), testing::ElementsAre("1", "3"));
  // There must be jockeys without a trainer, whose code is all zeros, as well as jockeys with one.
  EXPECT_THAT(sJockeys.All("ChokyosiCode"), testing::AllOf(Contains("00000"), Contains(Gt("00000"))));
  EXPECT_THAT(classes, IsSupersetOf({"701", "703", "005", "010", "016", "999", "jumps"}));
  EXPECT_THAT(fates, IsSupersetOf({"0", "1", "2", "3", "4", "7"}));
  // The message gives the flags in the order of the condition, so a false in third place means
  // that no unregistered horse was found.
  EXPECT_TRUE(deadHeat && newJockey && unregistered && voidBet && refund)
      << deadHeat << newJockey << unregistered << voidBet << refund;
}

TEST_F(SampleMonth, TextsHaveTheWidthThatTheServiceGivesThem) {
  const auto text = [](const Records& records, std::string_view field) {
    return Utf8FromCp932(records(0, field));
  };
  // These fields are filled up with full-width blanks. The check looks at the first record of each
  // type, so its text must be shorter than the field.
  for (const std::string& wide :
       {text(sRaces, "Hondai"), text(sRaces, "Fukudai"), text(sRunners, "Bamei"), text(sHorses, "BanusiName"),
        text(sHorses, "Ketto3InfoBamei1"), text(sJockeys, "KisyuName"), text(sBestTimes, "Recumakisyuname1")})
    EXPECT_THAT(wide, testing::EndsWith("　"));
  // Latin text is filled up with ordinary blanks instead.
  EXPECT_THAT(text(sHorses, "BameiEng"), testing::EndsWith("  "));
  for (size_t i = 0; i < 1000; ++i) {
    const std::string name = Utf8FromCp932(sParents(i, "Bamei"));
    const std::string reading = Utf8FromCp932(sParents(i, "BameiKana"));
    if (sParents(i, "HansyokuMochiKubun") == "3") {
      EXPECT_EQ(Trim(name), Trim(sParents(i, "BameiEng"))) << "Imported horses keep their Latin names.";
    } else {
      // The reading is in narrow kana and the name in wide, so they must differ as they stand, yet
      // be equal once the reading is widened and the name's padding is removed.
      EXPECT_NE(Trim(reading), ReplaceAll(name, "　", ""));
      EXPECT_EQ(ToZenkakuKana(reading), ReplaceAll(name, "　", ""));
    }
  }
}

TEST_F(SampleMonth, TheLastDayHasOddsBeforeAnyFetch) {
  std::map<std::string, size_t> odds;
  // The odds record delivered last for a race replaces the earlier ones.
  for (size_t i = 0; i < sWinOdds.size(); ++i) odds[sWinOdds.RaceKey(i)] = i;
  size_t scratched = 0;
  for (size_t i = 0; i < sRunners.size(); ++i) {
    // Only runners at stage "2" are compared, those of races that are still to be run.
    if (sRunners(i, "DataKubun") != "2") continue;
    const RecordView entries(sWinOdds(odds.at(sRunners.RaceKey(i)), "TanData"));
    const bool isScratched = sRunners(i, "IJyoCD") == "1";
    // A scratched horse has asterisks for odds; the others must have exactly the text that stands
    // in their own runner record.
    EXPECT_EQ(WinOdds(entries, static_cast<int>(sRunners.Number(i, "Umaban"))).odds,
              isScratched ? "****" : sRunners(i, "Odds"));
    scratched += isScratched;
  }
  EXPECT_GT(scratched, 0u);
  // Both states must occur: "7" for a bet that is on sale and "0" for one that isn't.
  EXPECT_THAT(sWinOdds.All("FukusyoFlag"), testing::ElementsAre("0", "7"));
  EXPECT_THAT(sWinOdds.All("WakurenFlag"), testing::ElementsAre("0", "7"));
}

TEST_F(SampleMonth, EqualOddsShareTheirPopularity) {
  size_t shared = 0;
  for (size_t i = 0; i < sQuinellaOdds.size(); ++i) {
    std::multimap<long long, long long> oddsByRank;
    // An entry has 13 bytes: four for the pair, six for the odds, three for the rank.
    // "0102000123005" is the pair 1 and 2 at 12.3, fifth in popularity. Trim removes the unused
    // entries at the end, which are blank.
    for (std::string_view rest = Trim(sQuinellaOdds(i, "Data")); !rest.empty(); rest.remove_prefix(13)) {
      // Entries with asterisks have no odds and therefore no rank to check. A multimap is needed
      // because a rank may occur more than once.
      if (rest[4] != '*') oddsByRank.emplace(Val(rest.substr(10, 3)), Val(rest.substr(4, 6)));
    }
    for (const auto& [rank, odds] : oddsByRank) {
      const auto lower =
          std::ranges::count_if(oddsByRank, [&](const auto& other) { return other.second < odds; });
      // The field holds no higher ones.
      if (odds == 999999) continue;
      // A rank is one more than the number of pairs with lower odds. Odds of 50, 60, 60 and 70
      // have the ranks 1, 2, 2 and 4.
      EXPECT_EQ(rank, lower + 1) << sQuinellaOdds.RaceKey(i);
      shared += oddsByRank.count(rank) > 1;
    }
  }
  EXPECT_GT(shared, 0u);
  EXPECT_THAT(sQuinellaOdds.All("DataKubun"), testing::ElementsAre("2", "4"))
      << "advance sales and final odds";
}

TEST_F(SampleMonth, StablesAndCentresHaveHorsesOfAllKinds) {
  std::map<std::string_view, std::string_view> sexes;
  std::map<std::string_view, std::multiset<std::string_view>> symbolsByTrainer;
  for (size_t i = 0; i < sHorses.size(); ++i) {
    // emplace succeeds only for a horse's first master, so a horse that was delivered several
    // times counts once in its stable.
    if (sexes.emplace(sHorses(i, "KettoNum"), sHorses(i, "SexCD")).second)
      symbolsByTrainer[sHorses(i, "ChokyosiCode")].insert(sHorses(i, "UmaKigoCD"));
  }
  for (const auto& [trainer, symbols] : symbolsByTrainer) {
    // The multiset counts horses, not different symbols. Stables of fewer than five may lack an
    // ordinary horse, "00", by chance.
    EXPECT_TRUE(symbols.size() < 5 || symbols.contains("00")) << trainer;
  }
  std::map<std::string_view, std::set<std::string_view>> sexesByCentre;
  // A horse without a master adds an empty sex here, which does no harm because the check below
  // allows further values.
  for (size_t i = 0; i < sTraining.size(); ++i)
    sexesByCentre[sTraining(i, "TresenKubun")].insert(sexes[sTraining(i, "KettoNum")]);
  for (const char* centre : {"0", "1"}) EXPECT_THAT(sexesByCentre[centre], IsSupersetOf({"1", "2"}));
}

TEST_F(SampleMonth, ARecordBeatsItsPredecessorAndItsHolderIsKnown) {
  const auto horses = sHorses.All("KettoNum");
  // The inner key is date and race number, so walking through the map goes forward in time.
  std::map<std::string, std::map<std::string, long long>> times;  // by contest and race
  for (size_t i = 0; i < sBestTimes.size(); ++i) {
    // Course records are kept for each course, distance and track, those of a special race under
    // its own number too, and two-year-olds have theirs apart.
    std::string contest(sBestTimes(i, "Recinfokubun") == "1" ? "course" : sBestTimes(i, "Tokunum"));
    for (const char* field : {"JyoCD", "Kyori", "TrackCD"}) contest += sBestTimes(i, field);
    if (sBestTimes(i, "SyubetuCD") == "11") contest += "young";
    const std::string race =
        std::string(sBestTimes(i, "Year")).append(sBestTimes(i, "MonthDay")).append(sBestTimes(i, "RaceNum"));
    // A record delivered again has the same race as its key and replaces itself. The digits of
    // minutes, seconds and tenths keep their order when read as one number.
    times[contest][race] = sBestTimes.Number(i, "Rectime");
    const std::string_view holder = sBestTimes(i, "Recumakettonum1");
    EXPECT_TRUE(horses.contains(holder) || Val(holder) == 0) << holder;
  }
  for (const auto& [contest, byRace] : times) {
    const auto isNoFaster = [](const auto& a, const auto& b) { return b.second >= a.second; };
    // Finds two neighbours of which the later isn't faster. 1345 followed by 1343 is fine; an
    // equal time is not, since it breaks no record.
    EXPECT_EQ(std::ranges::adjacent_find(byRace, isNoFaster), byRace.end()) << contest;
  }
  EXPECT_GT(sBestTimes.size(), 2 * times.size());
  EXPECT_THAT(sBestTimes.All("Reckubun"), testing::ElementsAre("1", "2", "3"));
}

TEST_F(SampleMonth, HorsesTrainEveryDayAndSomeHaveNoMaster) {
  const auto horses = sHorses.All("KettoNum");
  std::map<std::string_view, size_t> runs;
  size_t strangers = 0;
  for (size_t i = 0; i < sTraining.size(); ++i) {
    ++runs[sTraining(i, "ChokyoDate")];
    strangers += !horses.contains(sTraining(i, "KettoNum"));
  }
  // One date for each of the month's 30 days, so there is training on race days too.
  EXPECT_EQ(runs.size(), 30u);
  // A Wednesday. If the date were missing, operator[] would give zero and the check would fail.
  EXPECT_GT(runs["20010627"], 2000u);
  EXPECT_GT(strangers, 0u);
  EXPECT_LT(strangers, sTraining.size() / 10);
}

TEST_F(SampleMonth, MoreAreRegisteredThanStart) {
  const auto fields = Fields();
  for (size_t i = 0; i < sRegistrations.size(); ++i) {
    const auto field = fields.find(sRegistrations.RaceKey(i));
    // Registrations for races without results have no field to compare with.
    if (field == fields.end()) continue;
    std::set<std::string_view> registered;
    // Entries are numbered from 1, and the horse's ten digits follow the first three bytes of
    // each. The set counts a horse once even if it were listed twice.
    for (int entry = 1; entry <= sRegistrations.Number(i, "TorokuTosu"); ++entry)
      registered.insert(sRegistrations(i, "Entry" + std::to_string(entry)).substr(3, 10));
    EXPECT_GT(registered.size(), field->second.size()) << field->first;
    for (const size_t runner : field->second) EXPECT_THAT(registered, Contains(sRunners(runner, "KettoNum")));
  }
  // Compares as text, which is right for numbers padded to the same width.
  EXPECT_THAT(sRegistrations.All("TorokuTosu"), Contains(Gt("100")));
}

TEST_F(SampleMonth, PedigreesLeadToParentsFoalsAndGaps) {
  const auto horses = sHorses.All("KettoNum");
  const auto parents = sParents.All("HansyokuNum");
  for (const char* field : {"FNum", "MNum", "FFFNum", "MMMNum"}) {
    // A parent or ancestor must be among the breeding horses unless its number is zero, which
    // means that it isn't known.
    for (const std::string_view parent : sFoals.All(field))
      EXPECT_TRUE(parents.contains(parent) || Val(parent) == 0) << field << " " << parent;
  }
  const auto hasMaster = testing::Truly([&](std::string_view horse) { return horses.contains(horse); });
  // Some foals must lead on to a master and some must not, so that both cases can be tried.
  EXPECT_THAT(sFoals.All("KettoNum"), testing::AllOf(Contains(hasMaster), Contains(testing::Not(hasMaster))));
  EXPECT_THAT(sHorses.All("Ketto3InfoHansyokuNum14"), Contains("00000000"));
  EXPECT_THAT(sHorses.All("BanusiCode"), Contains("000000"));
  EXPECT_THAT(sHorses.All("BreederCode"), Contains("000000"));
}

TEST(SampleWorld, LaterSiresAndMaresHaveRaced) {
  const TempFolder folder;
  // Years after the other worlds, so that horses which raced in the sample can have gone to stud.
  WriteSampleWorld(folder.Path(), {.until = DayOf(2006, 1, 15), .days = 1, .oddsDays = 0, .racecourses = 1});
  Records horses(kHorseRecord), parents(kBreedingHorseRecord);
  Read(folder.Path(), "DIFF", [&](std::string_view record) { horses.Offer(record); });
  Read(folder.Path(), "BLOD", [&](std::string_view record) { parents.Offer(record); });
  const auto atStud = parents.All("KettoNum");
  std::set<std::string_view> sexes;
  for (size_t i = 0; i < horses.size(); ++i) {
    // A KettoNum found in both types joins the racing career to the breeding record. The join is
    // useful only if the horse has started.
    if (atStud.contains(horses(i, "KettoNum")) && horses.Number(i, "RaceCount") > 0)
      sexes.insert(horses(i, "SexCD"));
  }
  // Both sexes must occur, and no third one: a gelding among the parents would fail here.
  EXPECT_THAT(sexes, testing::ElementsAre("1", "2"));
}
