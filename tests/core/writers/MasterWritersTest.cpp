#include "core/writers/MasterWriters.h"

#include <gtest/gtest.h>

#include "core/records/CourseRecord.h"
#include "core/records/HorseRecord.h"
#include "core/records/OwnerRecords.h"
#include "core/records/PedigreeRecords.h"
#include "core/records/PersonRecords.h"
#include "core/records/ScheduleRecord.h"
#include "core/records/SlopeTrainingRecord.h"
#include "core/records/SpecialRaceRecord.h"
#include "samples/RecordBytes.h"
#include "support/Deliveries.h"

namespace {

constexpr std::nullopt_t kNull = std::nullopt;

struct Case {
  std::string_view table;
  const RecordType& type;
  MakeWriter* make;
  std::vector<Delivery> deliveries;
};

const Case kCases[] = {
    {"UMA",
     kHorseRecord,
     MakeHorseWriter,
     {{{{"KettoNum", "2021100001"},
        {"Bamei", "キタノ'ホシ"},
        {"BameiEng", "Kitano JPN (GB)()"},
        {"DelDate", "00000000"},
        {"Ketto3InfoHansyokuNum1", "00000000"},
        {"Ketto3InfoBamei1", "チチ"},
        {"Ketto3InfoHansyokuNum2", " 12345"},
        {"ChokyosiCode", "00000"},
        {"ChokyosiRyakusyo", "矢作"},
        {"BreederCode", "000000"},
        {"BreederName", "北牧場"},
        {"BanusiCode", "000000"},
        {"BanusiName", "北野"},
        {"RuikeiHonsyoHeiti", "000012345"},
        {"Kyori6Chakukaisu6", "007"}},
       {{"Bamei", "キタノホシ"},
        {"BameiEng", "Kitano  "},
        {"BameiKana", kNull},
        {"DelDate", "00000000"},
        {"Ketto3InfoHansyokuNum1", "0"},
        {"Ketto3InfoBamei1", "チチ"},
        {"Ketto3InfoHansyokuNum2", "12345"},
        {"ChokyosiCode", "0"},
        {"ChokyosiRyakusyo", " "},
        {"BreederCode", "0"},
        {"BreederName", " "},
        {"BanusiCode", "0"},
        {"BanusiName", "北野"},
        {"RuikeiHonsyoHeiti", "12345"},
        {"Kyori6Chakukaisu6", "7"},
        {"RaceCount", "0"},
        {"Kisoten1", kNull}}},
      {{{"BameiEng", "JPN Star (IRE)(USA)(AUS)"},
        {"Ketto3InfoBamei1", "ベツ"},
        {"Ketto3InfoHansyokuNum2", " 54321"},
        {"ChokyosiCode", "99999"},
        {"ChokyosiRyakusyo", "O'Brien"},
        {"BreederName", "南牧場"}},
       {{"BameiEng", "JPN Star "},
        {"Ketto3InfoHansyokuNum1", "0"},
        {"Ketto3InfoBamei1", "チチ"},
        {"Ketto3InfoHansyokuNum2", " 54321  "},
        {"ChokyosiRyakusyo", "OBrien"},
        {"BreederCode", "0"},
        {"BreederName", "南牧場"},
        {"RaceCount", "   "}}}}},

    {"KISYU",
     kJockeyRecord,
     MakeJockeyWriter,
     {{{{"KisyuCode", "01088"},
        {"IssueDate", "00000000"},
        {"BirthDate", "00000000"},
        {"KisyuName", "武　豊"},
        {"KisyuNameKana", "ﾀｹ ﾕﾀｶ"},
        {"SexCD", "1"},
        {"ChokyosiCode", "99999"},
        {"ChokyosiRyakusyo", "O'BRIEN"},
        {"HatuKiJyo1Hatukijyoid", "0000000000000000"},
        {"HatuKiJyo1Bamei", "ナシ"},
        {"HatuKiJyo2Hatukijyoid", "2020010106010101"},
        {"HatuKiJyo2KettoNum", "0000000000"},
        {"HatuKiJyo2Bamei", "ハツ"},
        {"HatuSyori1KettoNum", "0000000000"},
        {"SaikinJyusyo3SaikinJyusyoid", "0000000000000000"},
        {"SaikinJyusyo3Bamei", "ナシ"}},
       {{"IssueDate", kNull},
        {"BirthDate", "00000000"},
        {"KisyuName", "武　豊"},
        {"KisyuNameKana", "タケ ユタカ"},
        {"ChokyosiRyakusyo", "O'BRIEN "},
        {"HatuKiJyo1Hatukijyoid", "0"},
        {"HatuKiJyo1Bamei", kNull},
        {"HatuKiJyo1IJyoCD", kNull},
        {"HatuKiJyo2Hatukijyoid", "2020010106010101"},
        {"HatuKiJyo2KettoNum", "0"},
        {"HatuKiJyo2Bamei", "ハツ"},
        {"HatuSyori1KettoNum", "0000000000"},
        {"SaikinJyusyo3SaikinJyusyoid", "0"},
        {"SaikinJyusyo3Bamei", kNull},
        {"Maesou1", "000000000000"},
        {"Maesou2", kNull},
        {"Rank", "0"}}},
      {{{"KisyuName", "武　穣"},
        {"SexCD", "2"},
        {"Syotai", "00000000000000000000"},
        {"HatuKiJyo2Hatukijyoid", "0000000000000000"},
        {"HatuKiJyo2Bamei", "ナシ"}},
       {{"IssueDate", "00000000"},
        {"KisyuName", "武　豊"},
        {"SexCD", "1"},
        {"Syotai", "0"},
        {"HatuKiJyo2Hatukijyoid", "0"},
        {"HatuKiJyo2Bamei", "ハツ"},
        {"HatuSyori1KettoNum", "0"}}}}},

    {"CHOKYO",
     kTrainerRecord,
     MakeTrainerWriter,
     {{{{"ChokyosiCode", "01084"},
        {"IssueDate", "00000000"},
        {"ChokyosiName", "ＡＢＣ．ＤＥ'Ｆ"},
        {"SaikinJyusyo2SaikinJyusyoid", "2024122206050811"},
        {"SaikinJyusyo2Hondai", "有馬記念"},
        {"SaikinJyusyo2Ryakusyo3", "有馬"},
        {"SaikinJyusyo3SaikinJyusyoid", " 2024'"}},
       {{"IssueDate", "00000000"},
        {"ChokyosiName", "ＡＢＣ．ＤＥＦ"},
        {"ChokyosiNameKana", ""},
        {"ChokyosiRyakusyo", "ＤＥＦ"},
        {"SaikinJyusyo2Hondai", "有馬記念"},
        {"SaikinJyusyo2Ryakusyo3", "有馬  "},
        {"SaikinJyusyo3SaikinJyusyoid", "2024"},
        {"Maesou1", "0000000000000000000000"}}},
      {{{"ChokyosiName", "別人"},
        {"Syotai", "愛国"},
        {"SaikinJyusyo2SaikinJyusyoid", "0000000000000000"},
        {"SaikinJyusyo2Hondai", ""}},
       {{"ChokyosiName", "ＡＢＣ．ＤＥＦ"},
        {"ChokyosiRyakusyo", "ＤＥＦ"},
        {"Syotai", "愛国"},
        {"SaikinJyusyo2SaikinJyusyoid", "0"},
        {"SaikinJyusyo2Hondai", "有馬記念"}}}}},

    {"BANUSI",
     kOwnerRecord,
     MakeOwnerWriter,
     {{{{"BanusiCode", "100001"},
        {"BanusiName_Co", "株式会社　ＡＢＣ"},
        {"BanusiName", "ＡＢＣ"},
        {"H_SetYear", "0000"},
        {"R_SetYear", "0000"},
        {"H_HonSyokinTotal", "0000000000"},
        {"R_ChakuKaisu6", "000120"}},
       {{"BanusiName", "（株）ＡＢＣ"},
        {"BanusiName_Co", kNull},
        {"BanusiNameKana", " "},
        {"Fukusyoku", " "},
        {"H_SetYear", "0"},
        {"R_SetYear", "0000"},
        {"H_HonSyokinTotal", "0"},
        {"R_ChakuKaisu6", "120"},
        {"Maesou1", "0000000000000000000000"},
        {"AnaSisu", "0"}}},
      {{},
       {{"BanusiName", "（株）　ＡＢＣ"}, {"BanusiNameKana", ""}, {"Fukusyoku", " "}, {"H_SetYear", "0000"}}},
      {{{"BanusiName_Co", "株式会社"}, {"BanusiName", "株式会社"}}, {{"BanusiName", "株式会社"}}}}},

    {"SEISAN",
     kBreederRecord,
     MakeBreederWriter,
     {{{{"BreederCode", "200001"},
        {"BreederName_Co", "有限会社　ＸＹＺ"},
        {"BreederName", "ＸＹＺ"},
        {"H_SetYear", "0000"},
        {"R_SetYear", "0000"}},
       {{"BreederName", "（有）　ＸＹＺ"}, {"BreederNameKana", " "}, {"H_SetYear", "0"}, {"R_SetYear", "0"}}},
      {{}, {{"BreederName", "（有）ＸＹＺ"}, {"BreederNameKana", ""}, {"R_SetYear", "0000"}}}}},

    {"RECORD",
     kCourseRecord,
     MakeCourseRecordWriter,
     {{{{"Recinfokubun", "1"},
        {"Year", "2023"},
        {"MonthDay", "1029"},
        {"JyoCD", "05"},
        {"Kaiji", "04"},
        {"Nichiji", "09"},
        {"RaceNum", "11"},
        {"Tokunum", "0000"},
        {"Hondai", "天皇賞（秋）"},
        {"SyubetuCD", "13"},
        {"Kyori", "2000"},
        {"TrackCD", "11"},
        {"Recumabamei1", "イクイ'ノックス"}},
       {{"KeyCord", "120231029051113200011"},
        {"Tokunum", "0000"},
        {"Hondai", "天皇賞（秋）"},
        {"Recumabamei1", "イクイノックス"},
        {"Recumabamei2", " "},
        {"Recumakettonum2", "          "}}},
      {{{"Kaiji", "05"}, {"Hondai", ""}}, {{"Kaiji", "05"}, {"Hondai", " "}}}}},

    {"SCHEDULE",
     kScheduleRecord,
     MakeScheduleWriter,
     {{{{"Year", "2024"},
        {"MonthDay", "0526"},
        {"JyoCD", "05"},
        {"Jyusyo1Hondai", "Queen's Cup"},
        {"Jyusyo1Ryakusyo6", "女王杯"},
        {"Jyusyo1Nkai", "000"},
        {"Jyusyo2TokuNum", "0000"},
        {"Jyusyo2Nkai", "000"},
        {"Jyusyo2Kyori", "0000"},
        {"Jyusyo3TokuNum", "0000"}},
       {{"KeyCord", "2024052605"},
        {"Jyusyo1Hondai", "Queen's Cup"},
        {"RaceOmo", "女王杯"},
        {"Jyusyo1Nkai", "000"},
        {"Jyusyo2TokuNum", "0"},
        {"Jyusyo2Nkai", "0"},
        {"Jyusyo2Kyori", kNull},
        {"Jyusyo3TokuNum", kNull},
        {"Race1", kNull}}},
      {{{"Jyusyo2TokuNum", "0012"}, {"Jyusyo2Nkai", "091"}, {"Jyusyo2Kyori", "2400"}},
       {{"Jyusyo1Hondai", "Queen's Cup"},
        {"Jyusyo1Nkai", "0"},
        {"Jyusyo2TokuNum", "0012"},
        {"Jyusyo2Kyori", "2400"}}},
      {{{"Jyusyo2TokuNum", "0000"}, {"Jyusyo2Nkai", "000"}, {"Jyusyo2Kyori", "0000"}},
       {{"Jyusyo2TokuNum", "0012"}, {"Jyusyo2Nkai", "091"}, {"Jyusyo2Kyori", "2400"}}}}},

    {"HANSYOKU",
     kBreedingHorseRecord,
     MakeBreedingHorseWriter,
     {{{{"HansyokuNum", "11200001"},
        {"Bamei", ""},
        {"BameiKana", "ﾃﾞｨｰﾌﾟ'"},
        {"ImportYear", "0000"},
        {"HansyokuFNum", "11100001"}},
       {{"Bamei", " "},
        {"BameiKana", "ﾃﾞｨｰﾌﾟ'"},
        {"reserved", " "},
        {"ImportYear", kNull},
        {"HansyokuFNum", "11100001"},
        {"Maesou1", kNull}}},
      {{{"DataKubun", "0"}, {"HansyokuFNum", "00000000"}},
       {{"DataKubun", "0"}, {"HansyokuFNum", "11100001"}}}}},

    {"SANKU",
     kProduceRecord,
     MakeProduceWriter,
     {{{{"KettoNum", "2022100001"}, {"ImportYear", "0000"}, {"MNum", "00000000"}},
       {{"ImportYear", "0000"}, {"FNum", "        "}, {"MNum", kNull}, {"SanchiName", " "}}},
      {{{"MNum", "12200001"}}, {{"FNum", " "}, {"MNum", "12200001"}}},
      {{{"MNum", "00000000"}}, {{"MNum", "12200001"}}}}},

    {"TOKU_RACE",
     kSpecialRaceRecord,
     MakeSpecialRaceWriter,
     {{{{"Year", "2024"},
        {"MonthDay", "0526"},
        {"JyoCD", "05"},
        {"Kaiji", "02"},
        {"RaceNum", "11"},
        {"TokuNum", "0000"},
        {"Hondai", "東京優駿"},
        {"HondaiEng", "Derby's"},
        {"Ryakusyo3", "優駿"}},
       {{"KeyCord", "202405260511"},
        {"TokuNum", "0"},
        {"Hondai", "東京優駿"},
        {"HondaiEng", "Derbys"},
        {"FukudaiEng", " "},
        {"Ryakusyo3", "優駿  "}}},
      {{{"Kaiji", "03"}, {"TokuNum", ""}}, {{"Kaiji", "03"}, {"TokuNum", " "}}}}},

    {"HANRO",
     kSlopeTrainingRecord,
     MakeSlopeTrainingWriter,
     {{{{"TresenKubun", "1"},
        {"ChokyoDate", "20240522"},
        {"ChokyoTime", "0615"},
        {"KettoNum", "2021100001"},
        {"LapTime1", "012"}},
       {{"LapTime1", "012"}, {"Bamei", kNull}}},
      {{{"LapTime1", "000"}}, {{"LapTime1", "000"}, {"ChokyoTime", "0615"}}}}},
};

class MasterWritersTest : public testing::Test {
protected:
  void Store(MakeWriter* make, const RecordBytes& record) {
    make(mDatabase.Writer(), mNames)->Store(record.View());
  }

  TestDatabase mDatabase;
  MasterNames mNames{mDatabase.Writer()};
};

}  // namespace

TEST_F(MasterWritersTest, InsertAndUpdate) {
  for (const Case& expected : kCases) {
    ExpectDeliveries(mDatabase, expected.table, *expected.make(mDatabase.Writer(), mNames),
                     RecordBytes(expected.type), expected.deliveries);
  }
}

TEST_F(MasterWritersTest, ShortNames) {
  constexpr std::pair<std::string_view, std::optional<std::string_view>> kNames[] = {
      {"Ａ．ＢＣＤＥＦＧＨ", "ＢＣＤＥＦＧ"},
      {"ＡＢＣ．ＤＥＦ", "ＤＥＦ"},
      {"Ａ．Ｂ．ＣＤＥＦ", "ＣＤＥＦ"},
      {"ＡＢＣＤＥＦＧ", "ＡＢＣＤＥＦ"},
      {"Ａ．ＢＣＤ", "Ａ．ＢＣＤ"},
      {"山田　太郎", "山田太郎"},
      {"", kNull}};
  // The service fills the field of a name with full-width blanks.
  const std::string padding = "　　　　　　　　　　　　　　　　　";
  for (const auto& [name, shortName] : kNames) {
    mDatabase.Writer().Execute("DELETE FROM KISYU");
    mDatabase.Writer().Execute("DELETE FROM KISYU_SEISEKI");
    RecordBytes jockey(kJockeyRecord);
    Store(MakeJockeyWriter, jockey.Set("KisyuCode", "01088").Set("KisyuName", std::string(name) + padding));
    EXPECT_EQ(mDatabase.Read("KISYU")[0].Get("KisyuRyakusyo"), shortName) << name;
    const Rows results = mDatabase.Read("KISYU_SEISEKI");
    EXPECT_EQ(results[0].Text("KisyuRyakusyo"), shortName.value_or(" ")) << name;
    EXPECT_EQ(results[1].Text("KisyuRyakusyo"), " ");
  }
}

TEST_F(MasterWritersTest, ResultsRows) {
  const auto results = [&](int year) {
    return RecordBytes(kResultsBlock)
        .SetNumber("SetYear", year)
        .Set("HonSyokinHeichi", "0000012345")
        .Set("Kyori6Chakukaisu6", "000123");
  };
  RecordBytes trainer(kTrainerRecord);
  trainer.Set("ChokyosiCode", "01084").SetBlock("Results1", results(2024));
  trainer.SetBlock("Results2", results(2023)).SetBlock("Results3", results(0));
  const auto years = [&] {
    std::string text;
    for (const Row row : mDatabase.Read("CHOKYO_SEISEKI"))
      text += row.Text("Num") + ":" + row.Text("SetYear") + " ";
    return text;
  };

  mDatabase.Insert("CHOKYO_SEISEKI", {{"ChokyosiCode", "01084"}, {"Num", "1"}, {"SetYear", "1999"}});
  Store(MakeTrainerWriter, trainer);
  EXPECT_EQ(years(), "0:2024 1:1999 2:0000 ") << "a new trainer gets what is missing";
  EXPECT_EQ(mDatabase.Read("CHOKYO_SEISEKI")[0].Text("Kyori6Chakukaisu6"), "123");
  EXPECT_EQ(mDatabase.Read("CHOKYO_SEISEKI")[0].Text("HonSyokinHeichi"), "12345");

  mDatabase.Writer().Execute("DELETE FROM CHOKYO_SEISEKI WHERE Num = '0'");
  Store(MakeTrainerWriter, trainer);
  EXPECT_EQ(years(), "1:2023 2:0000 ") << "a known trainer gets no new rows";
}

TEST_F(MasterWritersTest, TrainersGiveTheirNameOnceTheyAreStored) {
  RecordBytes horse(kHorseRecord);
  horse.Set("KettoNum", "2021100001").Set("ChokyosiCode", "01084").Set("ChokyosiRyakusyo", "矢作芳");
  const auto trainerOfHorse = [&] {
    Store(MakeHorseWriter, horse);
    return mDatabase.Read("UMA")[0].Text("ChokyosiRyakusyo");
  };
  EXPECT_EQ(trainerOfHorse(), "矢作芳  ");
  Store(MakeTrainerWriter,
        RecordBytes(kTrainerRecord).Set("ChokyosiCode", "01084").Set("ChokyosiName", "矢作　芳人"));
  EXPECT_EQ(trainerOfHorse(), "矢作芳人");
}

TEST_F(MasterWritersTest, EntriesFollowTheLastListOfTheRace) {
  RecordBytes race(kSpecialRaceRecord);
  race.Set("DataKubun", "1")
      .Set("Year", "2024")
      .Set("MonthDay", "0526")
      .Set("JyoCD", "05")
      .Set("RaceNum", "11");
  const auto enter = [&](int count) {
    for (int number = 1; number <= 300; ++number) {
      RecordBytes entry(kEntryBlock);
      if (number <= count) entry.SetNumber("Num", number).SetNumber("KettoNum", 2021100000 + count + number);
      race.SetBlock("Entry" + std::to_string(number), entry);
    }
    Store(MakeSpecialRaceWriter, race);
    return mDatabase.Read("TOKU");
  };
  mDatabase.Insert("TOKU", {{"KeyCord", "202405260512"}, {"Num", "001"}});

  const Rows full = enter(300);
  ASSERT_EQ(full.Size(), 301u);
  EXPECT_EQ(full[299].Text("Num"), "300");
  EXPECT_EQ(full[299].Text("KettoNum"), "2021100600");
  EXPECT_EQ(full[299].Text("Bamei"), " ");
  EXPECT_EQ(full[299].Text("RaceNum"), "11");

  const Rows fewer = enter(16);
  ASSERT_EQ(fewer.Size(), 17u);
  EXPECT_EQ(fewer[0].Text("KettoNum"), "2021100017");
  EXPECT_EQ(fewer[16].Text("KeyCord"), "202405260512") << "other races keep theirs";

  race.Set("DataKubun", "0");
  EXPECT_EQ(enter(0).Size(), 17u) << "a withdrawn record lists nothing";
}
