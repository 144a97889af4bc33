/*
 * Checks how a runner record becomes a row of UMA_RACE and, for some runners, an entry in the
 * recent runs. A first delivery inserts by one set of column rules and a later one updates by
 * another, while names, breeders and place odds are looked up in other tables. The fixture shares
 * one database, one MasterNames and one RecentRuns among all writers of a test, so a second Store
 * of the same runner takes the update path. Tests that need Refresh or Flush keep a writer of
 * their own.
 */
#include "core/writers/RunnerWriter.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "core/records/OddsRecords.h"
#include "core/records/RunnerRecord.h"
#include "core/writers/MoneyWriter.h"
#include "support/Deliveries.h"

namespace {

using namespace std::chrono_literals;

constexpr std::nullopt_t kNull = std::nullopt;
constexpr std::chrono::year_month_day kToday = 2026y / 12 / 26;

// The race fields give the key 202412220611. The zeros in KisyuCodeBefore mean that there was no
// change of jockey.
RecordBytes Runner(std::string_view kettoNum = "2021100001") {
  RecordBytes runner(kRunnerRecord);
  runner.Set("DataKubun", "7").Set("Year", "2024").Set("MonthDay", "1222").Set("JyoCD", "06");
  runner.Set("RaceNum", "11").Set("Umaban", "05").Set("KettoNum", kettoNum).Set("ChokyosiCode", "01084");
  return runner.Set("BanusiCode", "000123").Set("KisyuCode", "01088").Set("KisyuCodeBefore", "00000");
}

class RunnerWriterTest : public testing::Test {
protected:
  // Makes a new writer for each call, so what carries over between calls is in the database,
  // mNames and mRecentRuns.
  void Store(const RecordBytes& runner, const RaceSpecOptions& options = RaceDataOptions(kToday)) {
    RunnerWriter(mDatabase.Writer(), options, mNames, mRecentRuns).Store(runner.View());
  }

  Row TheRow() {
    const Rows rows = mDatabase.Read("UMA_RACE");
    // Also proves that a repeated Store updated the row instead of adding a second one.
    EXPECT_EQ(rows.Size(), 1u);
    return rows[0];
  }

  // The names differ from those in the records, so a test can tell which source was used. The
  // breeder's name has a wide space, which must be gone in UMA_RACE.
  void AddMasters() {
    mDatabase.Insert("CHOKYO", {{"ChokyosiCode", "01084"}, {"ChokyosiRyakusyo", "矢作芳人"}});
    mDatabase.Insert("KISYU", {{"KisyuCode", "01088"}, {"KisyuRyakusyo", "川田将雅"}});
    mDatabase.Insert("UMA",
                     {{"KettoNum", "2021100001"}, {"BreederCode", "000456"}, {"BreederName", "北　牧場"}});
  }

  // Must stay first, because the two members below are initialized with its writer.
  TestDatabase mDatabase;
  MasterNames mNames{mDatabase.Writer()};
  RecentRuns mRecentRuns{mDatabase.Writer()};
};

}  // namespace

// Goes through one insert and two updates of the same runner, since many columns follow different
// rules in the two cases. DMGosaP "0012", for example, is inserted as it is but updated to "12",
// and reserved1 is NULL after the insert but an empty text after an update.
TEST_F(RunnerWriterTest, InsertAndUpdate) {
  RunnerWriter writer(mDatabase.Writer(), RaceDataOptions(kToday), mNames, mRecentRuns);
  // Each pair holds the fields delivered and the columns expected afterwards. The insert drops
  // leading zeros from results ("0123" becomes "123") and takes quotes and spaces out of the
  // horse's and owner's names. In the last delivery, zeros in Ninki, Honsyokin, HaronTimeL3 and
  // KettoNum1 keep the stored values. DMKubun "0" likewise keeps the stored DMTime and DMJyuni but
  // blanks the mark. A zero trainer code clears his name, whereas a zero owner code leaves the
  // owner's name.
  ExpectDeliveries(mDatabase, "UMA_RACE", writer, Runner(),
                   {{{{"Bamei", "キタノ'ホシ"},
                      {"BanusiName", "北野　太郎"},
                      {"FutanBefore", "000"},
                      {"ChokyosiRyakusyo", " 矢'作"},
                      {"KisyuRyakusyo", "川田"},
                      {"KakuteiJyuni", "03"},
                      {"DochakuKubun", "0"},
                      {"Jyuni4c", "12"},
                      {"Odds", "0123"},
                      {"Ninki", "04"},
                      {"Honsyokin", "00012300"},
                      {"Fukasyokin", "00000000"},
                      {"reserved3", "000"},
                      {"HaronTimeL3", "351"},
                      {"KettoNum1", "2020100009"},
                      {"KettoNum2", "0000000000"},
                      {"TimeDiff", "0000"},
                      {"DMKubun", "3"},
                      {"DMTime", "13456"},
                      {"DMGosaP", "0012"},
                      {"DMJyuni", "03"}},
                     {{"KeyCord", "202412220611"},
                      {"KettoNum", "2021100001"},
                      {"Bamei", "キタノホシ"},
                      {"BanusiName", "北野太郎"},
                      {"Fukusyoku", " "},
                      {"reserved1", kNull},
                      {"FutanBefore", "0"},
                      {"ChokyosiRyakusyo", " 矢'作  "},
                      {"KisyuRyakusyo", "川田    "},
                      {"KisyuCodeBefore", "0"},
                      {"KisyuRyakusyoBefore", " "},
                      {"BreederCode", "0"},
                      {"BreederName", " "},
                      {"KakuteiJyuni", "3"},
                      {"ChakusaCD", " "},
                      {"Jyuni4c", "12"},
                      {"Odds", "123"},
                      {"OddsFukuL", "0"},
                      {"NinkiFuku", "0"},
                      {"Ninki", "4"},
                      {"Honsyokin", "12300"},
                      {"Fukasyokin", "0"},
                      {"reserved3", kNull},
                      {"KettoNum2", "0"},
                      {"Bamei2", " "},
                      {"TimeDiff", "0"},
                      {"DMGosaP", "0012"},
                      {"DMJyuni", "03"},
                      {"YosoMark4", "▲"},
                      {"TMScore", kNull}}},
                    {{{"KakuteiJyuni", "01"}},
                     {{"Fukusyoku", ""},
                      {"reserved1", ""},
                      {"ChokyosiRyakusyo", "矢作"},
                      {"KisyuRyakusyo", "川田    "},
                      {"KakuteiJyuni", "1"},
                      {"DochakuKubun", "0"},
                      {"ChakusaCD", "   "},
                      {"OddsFukuL", "0"},
                      {"DMGosaP", "12"},
                      {"DMJyuni", "3"}}},
                    {{{"Ninki", "00"},
                      {"Honsyokin", "00000000"},
                      {"HaronTimeL3", "000"},
                      {"KettoNum1", "0000000000"},
                      {"DMKubun", "0"},
                      {"DMTime", "99999"},
                      {"DMJyuni", "08"},
                      {"ChokyosiCode", "00000"},
                      {"BanusiCode", "000000"}},
                     {{"Ninki", "4"},
                      {"Honsyokin", "12300"},
                      {"HaronTimeL3", "351"},
                      {"KettoNum1", "2020100009"},
                      {"DMKubun", "0"},
                      {"DMTime", "13456"},
                      {"DMJyuni", "3"},
                      {"YosoMark4", "　"},
                      {"ChokyosiCode", "0"},
                      {"ChokyosiRyakusyo", " "},
                      {"BanusiCode", "000000"},
                      {"BanusiName", "北野太郎"}}}});
}

// With DMKubun "0" a new row gets "0" in the forecast columns, even though the record has a rank.
TEST_F(RunnerWriterTest, NewRowsWithoutForecastOrOwner) {
  Store(Runner()
            .Set("DMKubun", "0")
            .Set("DMTime", "00000")
            .Set("DMJyuni", "07")
            .Set("BanusiCode", "000000")
            .Set("BanusiName", "北野"));
  for (const char* column : {"DMTime", "DMGosaP", "DMGosaM", "DMJyuni", "BanusiCode"}) {
    EXPECT_EQ(TheRow().Text(column), "0") << column;
  }
  // The mark still follows the delivered rank 07, although DMJyuni itself is stored as "0".
  EXPECT_EQ(TheRow().Text("YosoMark4"), "△");
  // Without an owner code the delivered name is dropped, unlike in an update, which keeps the
  // stored one.
  EXPECT_EQ(TheRow().Text("BanusiName"), " ");
}

TEST_F(RunnerWriterTest, MastersGiveTheNames) {
  AddMasters();
  const RecordBytes runner = Runner().Set("ChokyosiRyakusyo", "矢作").Set("KisyuRyakusyo", "川田");
  // The first round inserts and the second updates the same row. In both, the master's name wins
  // over the short one in the record.
  for (const char* purpose : {"insert", "update"}) {
    Store(runner);
    EXPECT_EQ(TheRow().Text("ChokyosiRyakusyo"), "矢作芳人") << purpose;
    EXPECT_EQ(TheRow().Text("KisyuRyakusyo"), "川田将雅") << purpose;
    EXPECT_EQ(TheRow().Text("BreederCode"), "000456") << purpose;
    EXPECT_EQ(TheRow().Text("BreederName"), "北牧場") << purpose;
  }
}

// The first Store finds no horse row, so the breeder is "0". Once the horse is known, an update
// fills in the breeder for a number beginning with 2005 but leaves "0" for one beginning with
// 2004.
TEST_F(RunnerWriterTest, UpdatesKeepTheBreedersOfOldHorses) {
  for (const auto& [kettoNum, breeder] : {std::pair{"2004100001", "0"}, std::pair{"2005100001", "000456"}}) {
    Store(Runner(kettoNum));
    mDatabase.Insert("UMA", {{"KettoNum", kettoNum}, {"BreederCode", "000456"}});
    // The horse was inserted directly into the table, so mNames has to be told before the next
    // lookup.
    mNames.HorseChanged(kettoNum);
    Store(Runner(kettoNum));
    EXPECT_EQ(TheRow().Text("BreederCode"), breeder) << kettoNum;
    // The next horse runs in the same race and would be a second row, which TheRow doesn't accept.
    mDatabase.Writer().Execute("DELETE FROM UMA_RACE");
  }
}

TEST_F(RunnerWriterTest, PlaceOddsComeFromTheRace) {
  std::string entries;
  // An entry has 12 digits: horse number, lowest odds, highest odds and rank. "050012001803" is
  // horse 05 with 0012 to 0018 and rank 03.
  for (const char* entry : {"010011001201", "020021002202", "030031003203", "040041004204", "050012001803"})
    entries += entry;
  RecordBytes odds(kWinOddsRecord);
  odds.Set("Year", "2024")
      .Set("MonthDay", "1222")
      .Set("JyoCD", "06")
      .Set("RaceNum", "11")
      .Set("FukuData", entries);
  const auto placeOdds = [&](std::string_view umaban) {
    // The horse number may change between calls and the row is still the same one, so all calls
    // but the first are updates.
    Store(Runner().Set("Umaban", umaban));
    return std::vector{TheRow().Text("OddsFukuL", "NULL"), TheRow().Text("OddsFukuH", "NULL"),
                       TheRow().Text("NinkiFuku", "NULL")};
  };
  using testing::ElementsAre;
  // This is the insert. Horse number 00 stands for none yet, so the columns stay NULL rather than
  // becoming "0".
  EXPECT_THAT(placeOdds("00"), ElementsAre("NULL", "NULL", "NULL"));
  EXPECT_THAT(placeOdds("05"), ElementsAre("NULL", "NULL", "NULL"))
      << "no odds: an update keeps what is there";

  MoneyWriter oddsWriter(mDatabase.Writer(), MoneyFields("O1"), mNames);
  oddsWriter.Store(odds.View());
  EXPECT_THAT(placeOdds("05"), ElementsAre("0012", "0018", "03"));
  // Changes the same record and stores it again. The next Store must see the new odds, though the
  // race's odds were already looked up before.
  oddsWriter.Store(odds.Set("FukuData", "010099009901").View());
  EXPECT_THAT(placeOdds("01"), ElementsAre("0099", "0099", "01")) << "odds that came in between";
  // The odds have no entry for 29, so the update writes empty texts over the stored odds.
  EXPECT_THAT(placeOdds("29"), ElementsAre("", "", ""));
}

// For each data spec, inserts a runner with forecast rank 01 and updates it to rank 02. Race data
// moves the mark from ◎ to ○, while accumulated data keeps the mark of the insert.
TEST_F(RunnerWriterTest, TheDataSpecsDifferInTheForecastMark) {
  std::vector<Row> rows;
  for (const RaceSpecOptions& options : {RaceDataOptions(kToday), AccumulatedDataOptions(kToday)}) {
    mDatabase.Writer().Execute("DELETE FROM UMA_RACE");
    Store(Runner().Set("DMKubun", "3").Set("DMJyuni", "01"), options);
    EXPECT_EQ(TheRow().Text("YosoMark4"), "◎");
    Store(Runner().Set("DMKubun", "3").Set("DMJyuni", "02"), options);
    rows.push_back(TheRow());
  }
  // Goes through all columns of the table, so a difference in any column but the mark is noticed.
  for (const NamedWidth& column : FindTable("UMA_RACE").columns) {
    if (column.name == "YosoMark4") continue;
    EXPECT_EQ(rows[0].Get(column.name), rows[1].Get(column.name)) << column.name;
  }
  EXPECT_EQ(rows[0].Text("YosoMark4"), "○");
  EXPECT_EQ(rows[1].Text("YosoMark4"), "◎");
}

TEST_F(RunnerWriterTest, RaceDayUpdate) {
  AddMasters();
  RunnerWriter writer(mDatabase.Writer(), RaceDataOptions(kToday), mNames, mRecentRuns);
  RecordBytes runner = Runner().Set("DataKubun", "2").Set("BaTaijyu", "480").Set("ZogenSa", "004");
  // Refresh doesn't insert: without a stored row it returns false, and the caller has to use
  // Store.
  EXPECT_FALSE(writer.Refresh(runner.View()));
  writer.Store(runner.View());

  // Blank weights must not wipe out the stored ones, and the new horse name must not be taken
  // over, because Refresh leaves that column alone.
  runner.Set("BaTaijyu", "").Set("ZogenSa", "").Set("KakuteiJyuni", "01").Set("Bamei", "ベツ");
  runner.Set("KisyuRyakusyo", "記録");
  EXPECT_TRUE(writer.Refresh(runner.View()));
  EXPECT_EQ(TheRow().Text("BaTaijyu"), "480");
  EXPECT_EQ(TheRow().Text("ZogenSa"), "004");
  // Refresh writes the place as delivered, whereas Store would drop the zero and write "1".
  EXPECT_EQ(TheRow().Text("KakuteiJyuni"), "01");
  EXPECT_EQ(TheRow().Text("Bamei"), " ");
  EXPECT_EQ(TheRow().Text("KisyuRyakusyo"), "川田将雅");

  // All that a race brings out is there at once.
  for (const char* result :
       {"IJyoCD", "Time", "ChakusaCD", "Jyuni1c", "Jyuni4c", "Odds", "Ninki", "HaronTimeL3", "TimeDiff"}) {
    // The record keeps the fields set in earlier rounds, so each round adds one more result.
    writer.Refresh(runner.Set(result, "1").View());
    // Compares the first character, as the record may pad a short value to the width of its field.
    EXPECT_EQ(TheRow().Text(result).front(), '1') << result;
  }

  // The new jockey has no master row.
  writer.Refresh(runner.Set("KisyuCode", "09999").Set("KisyuCodeBefore", "01088").View());
  EXPECT_EQ(TheRow().Text("KisyuCode"), "09999");
  EXPECT_EQ(TheRow().Text("KisyuRyakusyo"), "記録    ");
  EXPECT_EQ(TheRow().Text("KisyuRyakusyoBefore"), "川田将雅");
}

// The order of the calls matters: UMA_RACE is never emptied here, so a runner stored by one call
// is a known one in the next.
TEST_F(RunnerWriterTest, WhichRunnersEnterTheRecentRuns) {
  const auto enters = [&](const RecordBytes& runner, const RaceSpecOptions& options) {
    // Starts each call with an empty list. Otherwise the race entered by an earlier call would
    // still be in the first place.
    mDatabase.Writer().Execute("DELETE FROM KISYU");
    mDatabase.Insert("KISYU", {{"KisyuCode", "01088"}, {"Maesou1", "000000000000"}});
    RunnerWriter writer(mDatabase.Writer(), options, mNames, mRecentRuns);
    writer.Store(runner.View());
    writer.Flush();
    return mDatabase.Read("KISYU")[0].Text("Maesou1") == "202412220611";
  };
  // The race is on 20241222, one day before this limit, so it is too old as long as its row is
  // new.
  const RaceSpecOptions setup = RaceDataOptions(kToday, "20241223");
  EXPECT_FALSE(enters(Runner(), setup)) << "new, but too old for a setup import";
  EXPECT_TRUE(enters(Runner(), setup)) << "known";
  // The runner is known by now, so it is the accumulated data alone that keeps it out.
  EXPECT_FALSE(enters(Runner(), AccumulatedDataOptions(kToday)));
  // A new runner on the very day of the limit enters: the limit is inclusive.
  EXPECT_TRUE(enters(Runner("2021100002"), RaceDataOptions(kToday, "20241222"))) << "from that day on";
  for (const char* kind : {"5", "6", "7", "A", "B"}) {
    EXPECT_TRUE(enters(Runner("2021100003").Set("DataKubun", kind), RaceDataOptions(kToday))) << kind;
  }
  for (const char* kind : {"1", "4", "9"}) {
    EXPECT_FALSE(enters(Runner().Set("DataKubun", kind), RaceDataOptions(kToday))) << kind;
  }
}
