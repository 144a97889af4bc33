#include "core/writers/RaceWriter.h"

#include <gtest/gtest.h>

#include "core/records/RaceRecord.h"
#include "support/Deliveries.h"

namespace {

using namespace std::chrono_literals;

constexpr std::nullopt_t kNull = std::nullopt;
constexpr std::chrono::year_month_day kToday = 2026y / 12 / 26;

RecordBytes Race(std::string_view year = "2024", std::string_view number = "04") {
  RecordBytes race(kRaceRecord);
  race.Set("DataKubun", "7").Set("Year", year).Set("MonthDay", "1222").Set("JyoCD", "06");
  return race.Set("RaceNum", number).Set("TokuNum", "0000").Set("Nkai", "000").Set("LapTime1", "000");
}

class RaceWriterTest : public testing::Test {
protected:
  void Store(const RecordBytes& race, const RaceSpecOptions& options = RaceDataOptions(kToday)) {
    RaceWriter(mDatabase.Writer(), options).Store(race.View());
  }

  Row Day() {
    const Rows days = mDatabase.Read("SCHEDULE");
    EXPECT_EQ(days.Size(), 1u);
    return days[0];
  }

  TestDatabase mDatabase;
};

}  // namespace

TEST_F(RaceWriterTest, InsertAndUpdate) {
  RaceWriter writer(mDatabase.Writer(), RaceDataOptions(kToday));
  ExpectDeliveries(mDatabase, "RACE", writer, Race(),
                   {{{{"Hondai", " O'Neil杯"},
                      {"HondaiEng", "O'Neil Cup"},
                      {"Nkai", "012"},
                      {"JyokenCD5", "703"},
                      {"Kyori", "0000"},
                      {"Honsyokin1", "00012340"},
                      {"Honsyokin2", "00000000"},
                      {"HassoTime", "0000"},
                      {"SyussoTosu", "00"},
                      {"LapTime2", "118"},
                      {"LapTime18", "000"},
                      {"LapTime19", "000"},
                      {"Jyuni4", " (*1,2)"}},
                     {{"KeyCord", "202412220604"},
                      {"TokuNum", "0"},
                      {"Hondai", "ONeil杯"},
                      {"Fukudai", " "},
                      {"HondaiEng", "ONeil Cup"},
                      {"Ryakusyo6", ""},
                      {"Nkai", "12"},
                      {"GradeCDBefore", kNull},
                      {"JyokenCD5", "703"},
                      {"Kyori", "0"},
                      {"CourseKubunCD", " "},
                      {"CourseKubunCDBefore", " "},
                      {"Honsyokin1", "12340"},
                      {"Honsyokin2", "0"},
                      {"Honsyokin3", "        "},
                      {"HassoTime", "0"},
                      {"SyussoTosu", "0"},
                      {"LapTime1", "0"},
                      {"LapTime2", "118"},
                      {"LapTime18", "0"},
                      {"LapTime19", kNull},
                      {"Jyuni4", "(*1,2)"},
                      {"KijyunTime", kNull}}},
                    {{{"Kyori", "2500"}, {"LapTime2", "999"}},
                     {{"TokuNum", "0"},
                      {"Hondai", "O'Neil杯"},
                      {"Fukudai", ""},
                      {"HondaiEng", "ONeil Cup"},
                      {"Nkai", "012"},
                      {"GradeCDBefore", " "},
                      {"JyokenCD5", "703 "},
                      {"Kyori", "2500"},
                      {"CourseKubunCD", "  "},
                      {"CourseKubunCDBefore", " "},
                      {"Honsyokin1", "12340"},
                      {"HassoTime", "0000"},
                      {"SyussoTosu", "00"},
                      {"LapTime1", "0"},
                      {"LapTime2", "118"}}},
                    {{{"Hondai", "x',[GradeCD]='A"},
                      {"GradeCD", "B"},
                      {"Nkai", "000"},
                      {"Kyori", "0000"},
                      {"Honsyokin1", "00000000"},
                      {"LapTime1", "121"},
                      {"LapTime2", "000"},
                      {"LapTime3", "119"},
                      {"LapTime19", "125"}},
                     {{"Hondai", "x',[GradeCD]='A"},
                      {"GradeCD", "B"},
                      {"Nkai", "012"},
                      {"Kyori", "2500"},
                      {"Honsyokin1", "12340"},
                      {"LapTime1", "121"},
                      {"LapTime2", "118"},
                      {"LapTime3", "119"},
                      {"LapTime4", " "},
                      {"LapTime19", "125"}}}});
}

TEST_F(RaceWriterTest, AccumulatedDataKeepsTheFormerTrack) {
  const auto formerTrack = [&](std::string_view delivered, const RaceSpecOptions& options) {
    Store(Race().Set("TrackCDBefore", delivered), options);
    return mDatabase.Read("RACE")[0].Text("TrackCDBefore");
  };
  EXPECT_EQ(formerTrack("17", AccumulatedDataOptions(kToday)), "17");
  EXPECT_EQ(formerTrack("00", AccumulatedDataOptions(kToday)), "17");
  EXPECT_EQ(formerTrack("18", AccumulatedDataOptions(kToday)), "18");
  EXPECT_EQ(formerTrack("00", RaceDataOptions(kToday)), "00");
}

TEST_F(RaceWriterTest, RaceDayUpdate) {
  RaceWriter writer(mDatabase.Writer(), RaceDataOptions(kToday));
  RecordBytes race = Race();
  EXPECT_FALSE(writer.Refresh(race.View()));
  EXPECT_TRUE(mDatabase.Read("RACE").Empty()) << "a race that isn't stored stays away";

  writer.Store(race.Set("SyussoTosu", "16").Set("LapTime19", "118").Set("Hondai", "有馬記念").View());
  race.Set("SyussoTosu", "00")
      .Set("LapTime18", "000")
      .Set("LapTime19", "999")
      .Set("Hondai", "")
      .Set("Jyuni1", " 1,2");
  for (const char* result : {"DataKubun", "Corner1", "Syukaisu1", "RecordUpKubun", "HaronTimeL3"}) {
    race.Set(result, "5");
  }
  EXPECT_TRUE(writer.Refresh(race.View()));
  const Row row = mDatabase.Read("RACE")[0];
  EXPECT_EQ(row.Text("SyussoTosu"), "16");
  EXPECT_EQ(row.Text("LapTime1"), "000");
  EXPECT_EQ(row.Text("LapTime18"), "000");
  EXPECT_EQ(row.Text("LapTime19"), "118");
  EXPECT_EQ(row.Text("Hondai"), "有馬記念");
  EXPECT_EQ(row.Text("Jyuni1"), "1,2");
  for (const char* result : {"DataKubun", "Corner1", "Syukaisu1", "RecordUpKubun", "HaronTimeL3"}) {
    EXPECT_EQ(row.Text(result, "?").front(), '5') << result;
  }
}

TEST_F(RaceWriterTest, LabelsOfTheDay) {
  struct Case {
    int number;
    std::string_view kind, type, condition, grade, label;
  };
  constexpr Case kCases[] = {
      {4, "7", "12", "703", " ", "未勝利"},     {4, "9", "12", "703", " ", "中止"},
      {3, "2", "18", "703", " ", "障害未勝利"}, {5, "7", "19", "999", " ", "障害オープン"},
      {6, "7", "18", "703", " ", "未勝利"},     {6, "7", "18", "999", " ", "有馬  "},
      {7, "7", "19", "999", "A", "有馬  "},     {7, "7", "12", "005", "A", "500万"},
      {8, "7", "13", "999", " ", "有馬  "},     {8, "7", "13", "005", "H", "有馬  "},
      {9, "7", "13", "999", " ", "オープン"},   {11, "7", "13", "999", "E", "有馬  "},
      {12, "7", "13", "005", "L", "500万"},     {12, "9", "13", "999", "A", "中止"},
      {1, "7", "11", "123", " ", " "},
  };
  mDatabase.Insert("SCHEDULE", {{"KeyCord", "2024122206"}, {"RaceOmo", "有馬記念"}});
  RaceWriter writer(mDatabase.Writer(), RaceDataOptions(kToday));
  for (const Case& race : kCases) {
    RecordBytes record = Race().SetNumber("RaceNum", race.number).Set("DataKubun", race.kind);
    record.Set("SyubetuCD", race.type).Set("JyokenCD5", race.condition).Set("GradeCD", race.grade);
    writer.Store(record.Set("Ryakusyo6", "有馬").View());
    // The short name stands in the label as it fills its field.
    const std::string label(race.label.starts_with("有馬") ? "有馬        " : race.label);
    EXPECT_EQ(Day().Text("Race" + std::to_string(race.number)), label) << race.number;
  }
  const std::string before = Day().Text("Race12");
  writer.Store(Race("2024", "13").View());
  EXPECT_EQ(Day().Text("Race12"), before) << "a race without a place in the schedule changes nothing";
  EXPECT_EQ(Day().Text("RaceOmo"), "有馬記念");
  EXPECT_TRUE(Day().IsNull("Year"));
}

TEST_F(RaceWriterTest, MissingDaysComeFromTheirFirstRace) {
  const auto steeplechase = [] {
    return Race("2024", "06")
        .Set("GradeCD", "F")
        .Set("SyubetuCD", "18")
        .Set("TrackCD", "54")
        .Set("JyokenCD5", "703");
  };
  Store(steeplechase().Set("Hondai", "中山大障害").Set("Ryakusyo6", "中山大").Set("Kaiji", "05"));
  EXPECT_EQ(Day().Text("RecordSpec"), "YS");
  EXPECT_EQ(Day().Text("DataKubun"), "3");
  EXPECT_EQ(Day().Text("Year"), "2024");
  EXPECT_EQ(Day().Text("Kaiji"), "05");
  EXPECT_EQ(Day().Text("Jyusyo1TokuNum"), "0");
  EXPECT_EQ(Day().Text("Jyusyo1Hondai"), "中山大障害");
  EXPECT_EQ(Day().Text("Jyusyo1GradeCD"), "F");
  EXPECT_EQ(Day().Text("Jyusyo1TrackCD"), "54");
  EXPECT_EQ(Day().Text("RaceOmo"), "中山大");
  EXPECT_EQ(Day().Text("Race6"), "障害未勝利");
  EXPECT_TRUE(Day().IsNull("Race5"));

  mDatabase.Writer().Execute("DELETE FROM SCHEDULE");
  Store(steeplechase());
  EXPECT_EQ(Day().Text("Jyusyo1GradeCD"), "F") << "a code also after an update: the calendar reads it";
  EXPECT_TRUE(Day().IsNull("Jyusyo1TokuNum"));
  EXPECT_EQ(Day().Text("Race6"), "未勝利");

  mDatabase.Writer().Execute("DELETE FROM SCHEDULE");
  Store(Race("2024", "13").Set("GradeCD", "E").Set("TokuNum", "0123"));
  EXPECT_EQ(Day().Text("Jyusyo1TokuNum"), "0123");
  EXPECT_TRUE(Day().IsNull("Jyusyo1GradeCD"));
  EXPECT_TRUE(Day().IsNull("RaceOmo"));
}

TEST_F(RaceWriterTest, WhichRacesTheScheduleFollows) {
  const auto follows = [&](const RecordBytes& race, const RaceSpecOptions& options) {
    mDatabase.Writer().Execute("DELETE FROM SCHEDULE");
    Store(race, options);
    return !mDatabase.Read("SCHEDULE").Empty();
  };
  const RaceSpecOptions race = RaceDataOptions(kToday);
  const RaceSpecOptions accumulated = AccumulatedDataOptions(kToday);
  EXPECT_TRUE(follows(Race("2000"), race)) << "new";
  EXPECT_FALSE(follows(Race("2000"), race)) << "known";
  EXPECT_TRUE(follows(Race("2000"), accumulated));
  EXPECT_FALSE(follows(Race("1999"), accumulated)) << "new";
  EXPECT_TRUE(follows(Race("1999"), accumulated)) << "known";
  EXPECT_FALSE(follows(Race("2024").Set("DataKubun", "A"), race)) << "local";
}
