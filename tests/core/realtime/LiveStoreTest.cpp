/*
 * Checks how live records change the database. The fixture provides the databases with default
 * settings; a test inserts the rows that an import would have left, passes records to Store() and
 * reads the columns back as text. Most of the rules concern what may not be overwritten: many
 * records only update rows that exist, while odds, payouts and votes make their own. The number
 * that Store() returns tells how many records had an effect.
 */
#include "core/realtime/LiveStore.h"

#include <gtest/gtest.h>

#include "core/records/OddsRecords.h"
#include "core/records/PayoutRecord.h"
#include "core/records/RaceDayRecords.h"
#include "core/records/RaceRecord.h"
#include "core/records/RunnerRecord.h"
#include "core/records/VoteRecords.h"
#include "samples/RecordBytes.h"
#include "support/TestDatabase.h"

using namespace std::chrono_literals;

namespace {

constexpr std::string_view kRaceKey = "202405050511";

/// A record of that race.
RecordBytes Record(const RecordType& type) {
  RecordBytes bytes(type);
  // RaceNum is left unset, since the weather record concerns a whole course and not one race;
  // OfRace() adds it for the others.
  bytes.Set("DataKubun", "7").Set("MakeDate", "20240505").Set("Year", "2024").Set("MonthDay", "0505");
  return bytes.Set("JyoCD", "05");
}

RecordBytes OfRace(const RecordType& type) {
  return Record(type).Set("RaceNum", "11");
}

// Forms the names of numbered fields, such as "BaTaijyu" + Block(4) for BaTaijyu4, as well as
// digits within values.
std::string Block(int number) {
  return std::to_string(number);
}

class LiveStoreTest : public testing::Test {
protected:
  // Takes the folder from mDatabase, which is therefore declared before mSettings.
  LiveStoreTest() : mSettings(mDatabase.Folder()) { mSettings.WriteDefaults(2024y / 5 / 5); }

  /// Adds the race's runners by horse number; horse 4 is registered as "2021000004".
  void AddRunners(std::initializer_list<int> horses) {
    for (const int horse : horses) {
      // Pads the number to two digits, so horse 4 becomes "04". The "old" values below show
      // afterwards which columns a record has left alone.
      const std::string number = (horse < 10 ? "0" : "") + std::to_string(horse);
      mDatabase.Insert("UMA_RACE", {{"KeyCord", kRaceKey},
                                    {"KettoNum", "20210000" + number},
                                    {"Umaban", number},
                                    {"DataKubun", "2"},
                                    {"KisyuCode", "01088"},
                                    {"KisyuRyakusyo", "武豊"},
                                    {"Odds", "old"},
                                    {"BaTaijyu", "old"}});
    }
  }

  /// Of every runner, in the order of their numbers: the columns joined by blanks, the runners by "|".
  std::string Runners(std::initializer_list<std::string_view> columns) {
    std::string texts;
    for (const Row row : mDatabase.Read("UMA_RACE")) {
      texts += texts.empty() ? "" : "|";
      for (const std::string_view column : columns) {
        // The first column gets no blank before it. It is recognised by its name, so a list must
        // not repeat that name. NULL reads as empty text.
        texts += (column == *columns.begin() ? "" : " ") + row.Text(column);
      }
    }
    return texts;
  }

  // Meant for tables with a single row: with any other number the text tells the count, so a
  // surplus or absent row shows in the failed comparison. A NULL becomes "NULL", apart from an
  // empty text.
  std::string Text(std::string_view table, std::string_view column) {
    const Rows rows = mDatabase.Read(table);
    return rows.Size() == 1 ? rows[0].Text(column, "NULL") : std::to_string(rows.Size()) + " rows";
  }

  // Uses a new LiveStore for each call, so nothing carries over between calls but the database and
  // the settings.
  int Store(std::initializer_list<RecordBytes> records) {
    std::vector<std::string> bytes;
    for (const RecordBytes& record : records) bytes.push_back(record.Bytes());
    return LiveStore(mDatabase.Folder(), mSettings).Store(bytes);
  }

  TestDatabase mDatabase;
  BuilderSettings mSettings;
};

}  // namespace

TEST_F(LiveStoreTest, RaceDetailsKeepWhatTheyDoNotKnowYet) {
  RecordBytes record =
      OfRace(kRaceRecord).Set("SyussoTosu", "00").Set("LapTime2", "000").Set("Jyuni2", "1,2 ");
  // Race details only update: without a row for the race the record counts as 0 and inserts
  // nothing.
  EXPECT_EQ(Store({record}), 0);
  EXPECT_TRUE(mDatabase.Read("RACE").Empty());

  mDatabase.Insert("RACE",
                   {{"KeyCord", kRaceKey}, {"SyussoTosu", "16"}, {"LapTime2", "118"}, {"LapTime19", "119"}});
  // "00" starters don't replace the 16 already known, but the lap time "000" does replace 118.
  // LapTime19 was not set in the record and keeps its value, and Jyuni2 loses its trailing blank.
  EXPECT_EQ(Store({record}), 1);
  EXPECT_EQ(Text("RACE", "SyussoTosu"), "16");
  EXPECT_EQ(Text("RACE", "LapTime2"), "000");
  EXPECT_EQ(Text("RACE", "LapTime19"), "119");
  EXPECT_EQ(Text("RACE", "Jyuni2"), "1,2");
  EXPECT_EQ(Text("RACE", "DataKubun"), "7");
}

TEST_F(LiveStoreTest, RunnerResultsBringPlaceOddsAndANewJockey) {
  AddRunners({5});
  mDatabase.Insert("KISYU", {{"KisyuCode", "00666"}, {"KisyuRyakusyo", "横山典"}});
  // Each horse takes twelve characters, so the 48 blanks skip four horses. The fifth block splits
  // into 05, 0012, 0018 and 03.
  RecordBytes odds = OfRace(kWinOddsRecord).Set("FukuData", std::string(48, ' ') + "050012001803");
  RecordBytes runner = OfRace(kRunnerRecord).Set("KettoNum", "2021000005").Set("Umaban", "05");
  runner.Set("KisyuCode", "00666").Set("KisyuCodeBefore", "01088").Set("KisyuRyakusyoBefore", "武　豊");
  runner.Set("KakuteiJyuni", "01").Set("Odds", "0035");
  EXPECT_EQ(Store({odds, runner}), 2);
  // The first three values come from the odds record and the next two from the runner's; BaTaijyu
  // is in neither and stays "old".
  EXPECT_EQ(Runners({"OddsFukuL", "OddsFukuH", "NinkiFuku", "KakuteiJyuni", "Odds", "BaTaijyu"}),
            "0012 0018 03 01 0035 old");
  // Code 00666 has a row in KISYU, which supplies the name. 01088 has none, so the name comes from
  // the record along with the blanks that fill its field.
  EXPECT_EQ(Runners({"KisyuCode", "KisyuRyakusyo", "KisyuCodeBefore", "KisyuRyakusyoBefore"}),
            "00666 横山典 01088 武　豊  ")
      << "a jockey without a master row is named as in the record";
}

TEST_F(LiveStoreTest, ResultsEnterTheRecentRunsOnceAndOnlyResults) {
  // An entry of a recent run is the race key of 12 digits and the horse's number of 10; 22 zeros
  // stand for an empty place.
  const std::string zeros(22, '0');
  mDatabase.Insert("BANUSI", {{"BanusiCode", "000123"},
                              {"Maesou1", "2024060305012021000009"},
                              {"Maesou2", "2024042705012021000009"},
                              {"Maesou3", zeros}});
  RecordBytes runner = OfRace(kRunnerRecord).Set("KettoNum", "2021000005").Set("BanusiCode", "000123");
  // Kind 9 must leave the list as it is.
  Store({runner.Set("DataKubun", "9")});
  EXPECT_EQ(Text("BANUSI", "Maesou2"), "2024042705012021000009") << "a cancelled race is no run";
  // The same result twice in one call must enter the list once. Set() changes the record before
  // either copy is made, so both are of kind 7.
  Store({runner.Set("DataKubun", "7"), runner});
  EXPECT_EQ(Text("BANUSI", "Maesou1"), "2024060305012021000009");
  // The runs are kept newest first. 5 May falls between 3 June and 27 April, so the new run takes
  // the second place and pushes the older one to the third, and the zeros to the fourth.
  EXPECT_EQ(Text("BANUSI", "Maesou2"), "2024050505112021000005") << "though the runner is not stored";
  EXPECT_EQ(Text("BANUSI", "Maesou3"), "2024042705012021000009");
  EXPECT_EQ(Text("BANUSI", "Maesou4"), zeros);
}

TEST_F(LiveStoreTest, EntriesWaitForTheImport) {
  // The row exists, but at kind 1 it is a mere entry, and the result passes it by: the count is 0
  // and Time stays NULL.
  mDatabase.Insert("UMA_RACE", {{"KeyCord", kRaceKey}, {"KettoNum", "2021000005"}, {"DataKubun", "1"}});
  EXPECT_EQ(Store({OfRace(kRunnerRecord).Set("KettoNum", "2021000005").Set("Time", "1234")}), 0);
  EXPECT_EQ(Text("UMA_RACE", "Time"), "NULL");
}

TEST_F(LiveStoreTest, OddsAndWeightsGoByHorseNumberAcrossAGap) {
  // There is no horse 3, so the third row belongs to horse 4. Matching by position would give it
  // the values of horse 3.
  AddRunners({1, 2, 4});
  RecordBytes odds = OfRace(kWinOddsRecord);
  // Each horse takes eight characters of TanData: "04004404" is horse 4 with Odds 0044 and Ninki
  // 04.
  odds.Set("TanData", "010011010200220203003303040044043").Set("FukuData", "").Set("HappyoTime", "05051200");
  RecordBytes weights = OfRace(kWeightsRecord);
  for (const int horse : {1, 2, 4}) weights.Set("BaTaijyu" + Block(horse), "48" + Block(horse));
  // Umaban4 contradicts its block on purpose. The weight still goes to horse 4: for weights the
  // place of the block decides, not the number written in it.
  weights.Set("ZogenFugo4", "+").Set("ZogenSa4", "004").Set("Umaban4", "01");
  EXPECT_EQ(Store({odds, weights}), 2);
  EXPECT_EQ(Runners({"Odds", "Ninki", "BaTaijyu"}), "0011 01 481|0022 02 482|0044 04 484");
  EXPECT_EQ(mDatabase.Read("UMA_RACE")[2].Text("ZogenSa"), "004");

  // The second record updates the stored row: a time of zeros keeps the former one, while the
  // total is replaced and loses its leading zeros.
  Store({odds.Set("HappyoTime", "00000000").Set("TotalHyosuTansyo", "00000123456")});
  EXPECT_EQ(Text("ODDS_TANPUKUWAKU", "HappyoTime"), "05051200") << "zeros are no announcement";
  EXPECT_EQ(Text("ODDS_TANPUKUWAKU", "TotalHyosuTansyo"), "123456");
}

TEST_F(LiveStoreTest, CorrectedPayoutReplacesTheFormerOne) {
  RecordBytes payout = OfRace(kPayoutRecord).Set("HenkanUma3", "1").Set("PayTansyoUmaban1", "05");
  payout.Set("PayTansyoPay1", "000000150").Set("PayTansyoUmaban2", "07").Set("PayTansyoPay2", "000000300");
  Store({payout});
  EXPECT_EQ(Text("HARAI", "PayTansyoPay1"), "150");
  EXPECT_EQ(Text("HARAI", "PayTansyoPay2"), "300");
  // The correction empties the second winner. Unlike race details, blanks here do overwrite, since
  // otherwise the withdrawn payout would remain beside the new one.
  payout.Set("HenkanUma3", "0").Set("PayTansyoPay1", "000001230").Set("PayTansyoUmaban2", "");
  Store({payout.Set("PayTansyoPay2", "")});
  EXPECT_EQ(Text("HARAI", "PayTansyoPay1"), "1230");
  EXPECT_EQ(Text("HARAI", "PayTansyoUmaban2"), "  ") << "a withdrawn dead heat goes";
  EXPECT_EQ(Text("HARAI", "HenkanUma3"), "0");
}

TEST_F(LiveStoreTest, ForecastsRankTheHorsesThatTheyList) {
  AddRunners({1, 2, 3});
  // A runner with the number 00 has no place in the forecasts: its DMTime stays "0" and its other
  // columns stay empty.
  mDatabase.Insert("UMA_RACE",
                   {{"KeyCord", kRaceKey}, {"KettoNum", "2021000099"}, {"Umaban", "00"}, {"DMTime", "0"}});
  RecordBytes times =
      OfRace(kTimeForecastRecord).Set("Umaban1", "01").Set("Umaban2", "02").Set("Umaban3", "03");
  // Horse 2 has no time. It is stored as 99999 and so ranks last, while 13290 beats 13456.
  times.Set("DMTime1", "13456").Set("DMTime3", "13290");
  // The blocks list the horses in reverse, so here the number within the block has to decide,
  // unlike with weights.
  RecordBytes scores =
      OfRace(kMatchForecastRecord).Set("Umaban1", "03").Set("Umaban2", "02").Set("Umaban3", "01");
  scores.Set("TMScore1", "0725").Set("TMScore2", "0850").Set("TMScore3", "0725");
  EXPECT_EQ(Store({times, scores}), 2);
  // The highest score ranks first. Horses 1 and 3 tie at 0725 and get the separate ranks 02 and 03
  // by horse number, although the record lists horse 3 first.
  EXPECT_EQ(Runners({"DMTime", "DMJyuni", "TMScore", "TMJyuni"}),
            "13456 02 0725 02|99999 03 0850 01|13290 01 0725 03|0   ");
}

TEST_F(LiveStoreTest, JockeyChangeTakesNameCodeAndWeight) {
  AddRunners({1, 2});
  RecordBytes change = OfRace(kJockeyChangeRecord).Set("Umaban", "02").Set("AtoKisyuCode", "01234");
  // The apostrophe would end an SQL text early if the name were pasted into a statement.
  change.Set("AtoKisyuName", "O'BRIEN").Set("AtoFutan", "550");
  change.Set("MaeKisyuCode", "01088").Set("MaeKisyuName", "武　豊").Set("MaeFutan", "570");
  EXPECT_EQ(Store({change}), 1);
  // Only horse 2 changes. The former jockey and weight are taken from the record; horse 1 has no
  // values in those columns.
  EXPECT_EQ(Runners({"KisyuRyakusyo", "KisyuCode", "Futan", "KisyuCodeBefore", "FutanBefore"}),
            "武豊 01088   |O'BRIEN 01234 550 01088 570");
}

TEST_F(LiveStoreTest, ScratchesAndStartTimes) {
  AddRunners({1, 2});
  mDatabase.Insert("RACE", {{"KeyCord", kRaceKey}, {"HassoTime", "1540"}});
  // Of four records three count: no runner has the number 07, so that one changes nothing.
  EXPECT_EQ(Store({OfRace(kScratchRecord).Set("DataKubun", "1").Set("Umaban", "01"),
                   OfRace(kScratchRecord).Set("DataKubun", "2").Set("Umaban", "02"),
                   OfRace(kScratchRecord).Set("DataKubun", "2").Set("Umaban", "07"),
                   OfRace(kStartTimeRecord).Set("AtoHassoTime", "1550").Set("MaeHassoTime", "1540")}),
            3);
  // Kind 1 is stored as 1, but kind 2 as 3; the code is not a copy of the kind.
  EXPECT_EQ(Runners({"IJyoCD"}), "1|3");
  EXPECT_EQ(Text("RACE", "HassoTime"), "1550");
  EXPECT_EQ(Text("RACE", "HassoTimeBefore"), "1540");
}

TEST_F(LiveStoreTest, WeatherChangesTheRacesStillToCome) {
  // The weather is announced at 14:26. The race of 14:25 has started and keeps its codes, that of
  // 14:26 still changes, and so does one whose start is "0".
  for (const auto& [number, start] : {std::pair{"01", "1425"}, {"02", "1426"}, {"03", "0"}}) {
    mDatabase.Insert("RACE", {{"KeyCord", "2024050505" + std::string(number)},
                              {"MonthDay", "0505"},
                              {"HassoTime", start},
                              {"TenkoCD", "1"},
                              {"SibaBabaCD", "1"},
                              {"DirtBabaCD", "1"}});
  }
  // A race of the same day on course 08, which a record for course 05 must not touch.
  mDatabase.Insert("RACE",
                   {{"KeyCord", "202405050801"}, {"TenkoCD", "1"}, {"SibaBabaCD", "1"}, {"DirtBabaCD", "1"}});
  // The cases build on each other, as the rows are not reset. A blank changes nothing, 2 only the
  // weather and 3 only the two track codes, which turns 111 into 411 and then 423. The last case
  // finds the values already in place.
  const struct {
    const char* change;
    const char* expected;
  } cases[] = {
      {" ", "111 111 111 111 "},
      {"2", "111 411 411 111 "},
      {"3", "111 423 423 111 "},
      {"1", "111 423 423 111 "},
  };
  for (const auto& [change, expected] : cases) {
    RecordBytes record = Record(kWeatherRecord).Set("HappyoTime", "05051426").Set("HenkoID", change);
    Store({record.Set("AtoTenkoCD", "4").Set("AtoSibaBabaCD", "2").Set("AtoDirtBabaCD", "3")});
    std::string codes;
    for (const Row race : mDatabase.Read("RACE")) {
      codes += race.Text("TenkoCD") + race.Text("SibaBabaCD") + race.Text("DirtBabaCD") + " ";
    }
    EXPECT_EQ(codes, expected) << "change " << change;
  }
}

TEST_F(LiveStoreTest, OtherFilesOnlyWhenTheyAreWanted) {
  const auto records = {OfRace(kTrifectaOddsRecord), OfRace(kTrifectaVotesRecord), OfRace(kVotesRecord)};
  EXPECT_EQ(Store(records), 3);
  // The setting turns the trifecta odds away. The two vote records have no file left once it is
  // removed and are passed over without an exception, so none of the three counts.
  mSettings.File().Write("Torikomi", "ODDS_SANRENTAN", "on");
  std::filesystem::remove(mDatabase.File(DatabaseFile::Votes));
  EXPECT_EQ(Store(records), 0);
}

TEST_F(LiveStoreTest, StoredMoneyRowsKeepWhatWasSettledBeforeTheDay) {
  const std::tuple<const RecordType&, const char*, const char*> cases[] = {
      {kPayoutRecord, "HARAI", "15"},         {kWinOddsRecord, "ODDS_TANPUKUWAKU", "16"},
      {kTrioOddsRecord, "ODDS_SANREN", "16"}, {kTrifectaOddsRecord, "ODDS_SANRENTAN", "16"},
      {kVotesRecord, "HYOSU1", "15"},         {kTrifectaVotesRecord, "HYOSU6", "16"}};
  for (const auto& [type, table, registered] : cases) {
    RecordBytes record = OfRace(type).Set("Kaiji", "02").Set("Nichiji", "06").Set("TorokuTosu", "16");
    Store({record});
    // The second record differs in each of these fields, so every table shows which ones an update
    // may change.
    Store({record.Set("Kaiji", "03").Set("Nichiji", "01").Set("TorokuTosu", "15").Set("SyussoTosu", "14")});
    // Kaiji and Nichiji keep their first values in every table. TorokuTosu follows the update only
    // in HARAI and HYOSU1, the two rows with "15" above, while SyussoTosu is taken over
    // everywhere.
    EXPECT_EQ(Text(table, "Kaiji") + Text(table, "Nichiji"), "0206") << table;
    EXPECT_EQ(Text(table, "TorokuTosu"), registered) << table;
    EXPECT_EQ(Text(table, "SyussoTosu"), "14") << table;
  }
}

TEST_F(LiveStoreTest, ANewPayoutRowHasPlainPopularitiesAndReservesAsDelivered) {
  RecordBytes payout = OfRace(kPayoutRecord).Set("PayTansyoNinki1", "01").Set("PaySanrentanNinki1", "0120");
  payout.Set("PayReserved1Pay1", "000000150").Set("PayReserved1Ninki1", "007");
  // Joins the columns with "|", so blanks and empty texts remain visible in the comparison.
  const auto texts = [&] {
    std::string all;
    for (const char* column : {"PayTansyoNinki1", "PayTansyoNinki2", "PaySanrentanNinki1", "PayReserved1Pay1",
                               "PayReserved1Ninki1"}) {
      all += Text("HARAI", column) + "|";
    }
    return all;
  };
  Store({payout});
  // The first call inserts the row: popularities lose their leading zeros, "0120" becoming 120,
  // and one that is not set becomes 0. The reserved columns keep all their digits.
  EXPECT_EQ(texts(), "1|0|120|000000150|007|");
  Store({payout});
  // The same record now meets an existing row, and the formats swap: the popularities stay as
  // delivered, with blanks for the unset one, while the reserved pay loses its zeros.
  EXPECT_EQ(texts(), "01|  |0120|150|007|");
}
