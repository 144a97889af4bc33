/*
 * Pins down, column by column, how values of the older race tables arrive in the new ones. A test
 * lists cases, and Check writes one older row for each, converts into empty tables, overwrites the
 * stored columns with "old" and converts again, so one list covers new and existing rows alike.
 * Small helpers build the cases for the common rules, and exceptions are spelled out in place.
 * Cases and rows are tied by position alone: case i belongs to row i + 1 as the database returns
 * them.
 */
#include <iterator>
#include <sstream>

#include "builder/legacy/ConversionTest.h"

namespace {

using testing::ElementsAre;
using Text = std::optional<std::string>;

// Stands for NULL on both sides: in the older row, and as the expected result of a conversion.
const Text kNull = std::nullopt;
// Check puts this into the stored columns between its two conversions, so finding it afterwards
// shows that the second one left the column alone.
const Text kKept = "old";
/// Every conversion makes something else of it.
const std::string kOdd = " 0'7 ";

// The count has to fit the column, since a shorter run of zeros can be an ordinary value: in
// Ketto3InfoHansyokuNum1 seven zeros give "0", while eight empty the group.
std::string Zeros(size_t count) {
  return std::string(count, '0');
}

/// What some columns hold when the older row has `given` there: in a new row, and in one that held "old".
struct Case {
  std::string columns;
  Text given;
  Text inserted;
  // Follows `inserted` unless a case says otherwise. It matters under kRewrites alone, because
  // Check expects "old" for kOnlyAdds.
  Text updated = inserted;
  /// The older columns that get `given`, where they are not `columns`.
  std::string sources = columns;
};

Case AsRead(const std::string& columns) {
  return {columns, kOdd, kOdd};
}
// The outer spaces go and the apostrophe stays, so " 0'7 " becomes "0'7".
Case Trimmed(const std::string& columns) {
  return {columns, kOdd, "0'7"};
}
// The apostrophe goes as well as the outer spaces, which leaves "07".
Case Quoted(const std::string& columns) {
  return {columns, kOdd, "07"};
}
// A value that counts as none: a new row gets NULL, and an existing one keeps what it had.
Case LeftOut(const std::string& columns, const Text& given) {
  return {columns, given, kNull, kKept};
}
// The older row holds "5" here, unlike the "7" around it, so a conversion that did read the column
// would show. New rows get NULL or a fixed value instead.
Case NeverRead(const std::string& columns, const Text& inserted = kNull) {
  return {columns, "5", inserted, kKept};
}
/// The columns of a group whose leading column holds `given`.
Case EmptyGroup(const std::string& leading, const Text& given, const std::string& columns) {
  // The empty value goes into `leading`. Other names in `columns` still hold "7" in the older row
  // and must be dropped because of their leading column.
  return {columns, given, kNull, kKept, leading};
}

std::vector<std::string> Words(const std::string& text) {
  std::istringstream stream(text);
  return {std::istream_iterator<std::string>(stream), {}};
}

class LegacyTablesTest : public ConversionTest {
protected:
  // How a table treats a row that is already stored: kRewrites takes the older values over again,
  // kOnlyAdds leaves the row as it is.
  enum Stored { kRewrites, kOnlyAdds };

  /// Converts one row for each case, and a first one that has "7" everywhere and must fill `filled` columns.
  void Check(const std::string& name, Stored stored, int filled, const std::vector<Case>& cases) {
    // Names the table in a failure, as some tests call Check more than once.
    SCOPED_TRACE(name);
    const Table& table = FindTable(TargetOf(name));
    std::vector<Values> rows;
    for (size_t i = 0; i <= cases.size(); ++i) {
      // Counting from 1000 keeps four digits and gives each row its own key in ascending order:
      // the second case gets 1002 and so the key 100201040611.
      const std::string number = std::to_string(1000 + i);
      Values& row = rows.emplace_back(Race(number + "01040611", {{table.keys[0], number}}));
      // Row 0 has no case, and the test on i keeps cases[i - 1] from being reached there.
      for (const std::string& column : Words(i == 0 ? "" : cases[i - 1].sources))
        row[column] = cases[i - 1].given;
    }
    Write(File(name, rows, "7"));
    // A runner comes from two older tables. Both get the same rows, so a case may name a column of
    // either half.
    if (name == "UMA_RACE_A") Write(File("UMA_RACE_B", rows, "7"));

    ASSERT_EQ(Convert(), Outcome::Done) << mReport.log;
    const Row first = mDatabase.Read(table.name)[0];
    // Guards the columns that no case names: one that is newly filled, or no longer filled,
    // changes this count.
    EXPECT_EQ(std::ranges::count_if(table.columns, [&](auto& c) { return !first.IsNull(c.name); }), filled);
    Expect(table, cases, [](const Case& c) { return c.inserted; });

    for (const NamedWidth& column : table.columns) {
      // The keys must stay as they are, or the second conversion could not match the older rows
      // with the stored ones.
      if (std::ranges::count(table.keys, column.name) > 0) continue;
      // MakeDate gets the "7" of the older rows instead of "old".
      mDatabase.Writer().Execute("UPDATE " + table.name + " SET [" + column.name + "] = ?",
                                 {column.name == "MakeDate" ? "7" : *kKept});
    }
    ASSERT_EQ(Convert(), Outcome::Done) << mReport.log;
    Expect(table, cases, [&](const Case& c) { return stored == kRewrites ? c.updated : kKept; });
  }

  void Expect(const Table& table, const std::vector<Case>& cases,
              const std::function<Text(const Case&)>& expected) {
    const Rows rows = mDatabase.Read(table.name);
    // Has to stop here on a mismatch, since the loop indexes rows up to cases.size().
    ASSERT_EQ(rows.Size(), cases.size() + 1);
    for (size_t i = 0; i < cases.size(); ++i) {
      for (const std::string& column : Words(cases[i].columns)) {
        // The offset skips the row without a case. NULL is compared as the word "NULL", so a
        // stored text of that spelling would pass for it.
        EXPECT_EQ(rows[i + 1].Text(column, "NULL"), expected(cases[i]).value_or("NULL"))
            << column << " from \"" << cases[i].given.value_or("NULL") << '"';
      }
    }
  }
};

}  // namespace

TEST_F(LegacyTablesTest, Schedule) {
  // Jyusyo1 follows other rules than Jyusyo2 and Jyusyo3: "0000" stays in Jyusyo1Kyori but is left
  // out of Jyusyo2Kyori. Jyusyo1Ryakusyo3 loses its trailing spaces in a new row and keeps them in
  // an update. RaceOmo is filled from Jyusyo1Ryakusyo6, where the ASCII space goes and the
  // full-width one stays. The value containing [YoubiCD]= has to arrive as text and must not act
  // as part of an SQL statement.
  Check("SCHEDULE", kRewrites, 47,
        {AsRead("RecordSpec Kaiji YoubiCD Jyusyo3TokuNum Jyusyo2GradeCD Jyusyo3TrackCD"),
         Trimmed("Jyusyo1Hondai Jyusyo1Ryakusyo10 Jyusyo2Ryakusyo3 Jyusyo3Ryakusyo6 Jyusyo2TokuNum"),
         {"Jyusyo1Ryakusyo3", "ABC   ", "ABC", "ABC   "},
         {"RaceOmo", " 金杯　", "金杯　", "金杯　", "Jyusyo1Ryakusyo6"},
         {"Jyusyo2Hondai", "x',[YoubiCD]='A", "x',[YoubiCD]='A"},
         {"Jyusyo1TokuNum", "0000", "0"},
         {"Jyusyo1TokuNum", kNull, " "},
         {"Jyusyo1Kyori", "0000", "0000"},
         {"Jyusyo1Nkai", "000", "000"},
         {"Jyusyo1Hondai", kNull, ""},
         {"YoubiCD", kNull, kNull, ""},
         {"YoubiCD", "", ""},
         LeftOut("Jyusyo2TokuNum Jyusyo3TokuNum Jyusyo2Kyori Jyusyo3Kyori", "0000"),
         LeftOut("Jyusyo2Nkai Jyusyo3Nkai", "000"),
         LeftOut("Jyusyo2TokuNum Jyusyo3Nkai", kNull),
         NeverRead("Race1 Race12")});
}

TEST_F(LegacyTablesTest, Horses) {
  // Insert and update differ for some columns: "0012" in Ba7Chakukaisu3 gives "12" in a new row
  // but "2" in an existing one, and "abc" gives "0" or stays. The long BameiEng keeps its 40
  // characters when inserted and 36 when updated, with é, two bytes in UTF-8, as one of them.
  // Emptying groups 1 and 14 of Ketto3Info must neither touch group 2 nor shift later columns such
  // as TozaiCD.
  Check("UMA", kRewrites, 235,
        {AsRead("DelKubun RegDate BirthDate ZaikyuFlag KeiroCD TozaiCD BanusiCode RuikeiFukaHeichi"),
         Quoted("Bamei BameiEng Ketto3InfoBamei1 Ketto3InfoBamei14 BreederName SanchiName BanusiName"),
         Trimmed("BameiKana ChokyosiRyakusyo Syotai Ketto3InfoHansyokuNum14"),
         {"Bamei Ketto3InfoBamei3", kNull, " "},
         {"BameiEng", "é" + std::string(39, 'e'), "é" + std::string(39, 'e'), "é" + std::string(35, 'e')},
         LeftOut("RegDate DelDate", Zeros(8)),
         LeftOut("ChokyosiCode", Zeros(5)),
         LeftOut("BreederCode BanusiCode", Zeros(6)),
         LeftOut("RuikeiHonsyoHeiti RuikeiSyutokuSyogai", Zeros(9)),
         LeftOut("SogoChakukaisu1 Jyotai12Chakukaisu6 Kyori6Chakukaisu6", "000"),
         EmptyGroup("Ketto3InfoHansyokuNum14", Zeros(8), "Ketto3InfoHansyokuNum14 Ketto3InfoBamei14"),
         EmptyGroup("Ketto3InfoHansyokuNum1", kNull, "Ketto3InfoBamei1"),
         {"Ketto3InfoHansyokuNum2 TozaiCD", Zeros(8), "7", "7",
          "Ketto3InfoHansyokuNum1 Ketto3InfoHansyokuNum14"},
         {"Ketto3InfoHansyokuNum1", Zeros(7), "0"},
         {"RuikeiHonsyoHeiti", "000001200", "1200"},
         {"Ba7Chakukaisu3 Kyakusitu4", "012", "12"},
         {"Ba7Chakukaisu3", "0012", "12", "2"},
         {"Ba7Chakukaisu3", "abc", "0", "abc"},
         {"Kyakusitu1", "000", "0"},
         NeverRead("Kisoten1 Kisoten9 AnaSisu", "0"),
         NeverRead("RaceCount SpeedSiba PowerDirt JyosyoSisu TekiseiBaTaijyu CheckMark")});
}

TEST_F(LegacyTablesTest, Races) {
  // Zeros count as none only at the width given here: "0000" is left out of TrackCDBefore, but
  // "00" is stored. HassoTime keeps "0000", unlike HassoTimeBefore.
  Check("RACE", kRewrites, 111,
        {AsRead("TokuNum Kubun JyokenCD5 Kyori TrackCD Corner4 Syukaisu1 LapTime25 RecordUpKubun"),
         Trimmed("Hondai Fukudai Kakko Ryakusyo10 Ryakusyo6 Ryakusyo3 JyokenName Jyuni1 Jyuni4"),
         Quoted("HondaiEng FukudaiEng KakkoEng"),
         LeftOut("Kyori KyoriBefore TrackCDBefore HassoTimeBefore SyogaiMileTime", "0000"),
         LeftOut("LapTime1 LapTime25 HaronTimeS3 HaronTimeL4", "000"),
         LeftOut("Honsyokin7 HonsyokinBefore1 Fukasyokin5 FukasyokinBefore3", Zeros(8)),
         {"Honsyokin1 FukasyokinBefore3", "00012340", "12340"},
         {"TrackCDBefore", "00", "00"},
         {"HassoTime", "0000", "0000"},
         NeverRead("TrackMeiBefore KijyunTime")});
}

TEST_F(LegacyTablesTest, JockeysAndTrainers) {
  // Rules that both tables have in common. For jockeys they are checked in new and existing rows;
  // for trainers the second conversion must leave "old" everywhere. The empty second SaikinJyusyo
  // group must not spill over into the third.
  const std::vector<Case> shared = {
      Quoted("ChokyosiRyakusyo Syotai SaikinJyusyo1Hondai SaikinJyusyo2Ryakusyo10 SaikinJyusyo2Ryakusyo6 "
             "SaikinJyusyo3Bamei"),
      Trimmed("SaikinJyusyo1Ryakusyo3 SaikinJyusyo3Ryakusyo3"),
      LeftOut("IssueDate DelDate", Zeros(8)),
      {"BirthDate", Zeros(8), Zeros(8)},
      LeftOut("SaikinJyusyo3KettoNum", Zeros(10)),
      EmptyGroup("SaikinJyusyo2SaikinJyusyoid", Zeros(16), "SaikinJyusyo2SaikinJyusyoid SaikinJyusyo2Bamei"),
      {"SaikinJyusyo3SaikinJyusyoid", Zeros(16), "7", "7", "SaikinJyusyo2SaikinJyusyoid"},
      NeverRead("Maesou21 Maesou32")};
  // An empty HatuKiJyo2 or HatuSyori1 group drops its own columns, while emptying HatuKiJyo1 and
  // HatuSyori1 leaves HatuKiJyo2 and HatuSyori2 at "7".
  std::vector<Case> jockeys = {
      Quoted("KisyuName reserved KisyuNameKana KisyuRyakusyo KisyuNameEng HatuKiJyo2Bamei HatuSyori1Bamei"),
      {"KisyuNameEng", kNull, " "},
      LeftOut("ChokyosiCode", Zeros(5)),
      LeftOut("HatuKiJyo1KettoNum HatuSyori2KettoNum", Zeros(10)),
      EmptyGroup("HatuKiJyo2Hatukijyoid", Zeros(16), "HatuKiJyo2SyussoTosu HatuKiJyo2IJyoCD"),
      EmptyGroup("HatuSyori1Hatusyoriid", Zeros(16), "HatuSyori1SyussoTosu HatuSyori1Bamei"),
      {"HatuKiJyo2IJyoCD HatuSyori2Bamei", Zeros(16), "7", "7",
       "HatuKiJyo1Hatukijyoid HatuSyori1Hatusyoriid"},
      NeverRead("Maesou1 Maesou20", Zeros(12)),
      NeverRead("Rank AnaSisu", "0")};
  // Maesou1 gets 22 zeros here but 12 for jockeys, and Rank gets NULL where jockeys get "0".
  std::vector<Case> trainers = {Quoted("ChokyosiName ChokyosiNameKana ChokyosiNameEng"),
                                NeverRead("Maesou1 Maesou20", Zeros(22)), NeverRead("Rank AnaSisu")};
  jockeys.insert(jockeys.end(), shared.begin(), shared.end());
  trainers.insert(trainers.end(), shared.begin(), shared.end());
  Check("KISHU", kRewrites, 89, jockeys);
  Check("CHOKYO", kOnlyAdds, 62, trainers);
}

TEST_F(LegacyTablesTest, ResultsOfJockeysAndTrainers) {
  // Both tables share one list of cases and differ in the name column alone, which is never read.
  // Leading zeros go, as in "000120" to "120", but SetYear stays "0000".
  for (const auto& [name, shortName] :
       {std::pair("KISHU_SEISEKI", "KisyuRyakusyo"), {"CHOKYO_SEISEKI", "ChokyosiRyakusyo"}}) {
    Check(name, kOnlyAdds, 175,
          {{"SetYear", "0000", "0000"},
           {"HonSyokinHeichi FukaSyokinSyogai", "0000012345", "12345"},
           {"HeichiChakukaisu1 Jyo20Chakukaisu6 Kyori6Chakukaisu6", "000120", "120"},
           LeftOut("HonSyokinHeichi FukaSyokinSyogai", Zeros(10)),
           LeftOut("HeichiChakukaisu1 Kyori6Chakukaisu6", Zeros(6)),
           NeverRead(shortName)});
  }
}

TEST_F(LegacyTablesTest, BreedersAndOwners) {
  // The two tables differ in their names and in what Rank and AnaSisu get: NULL for SEISAN, "0"
  // for BANUSI. H_SetYear keeps "0000" where R_SetYear is left out, and in H_FukaSyokin nine zeros
  // give "0" while ten give NULL.
  const auto cases = [](const std::string& names, const Text& rank) {
    return std::vector<Case>{Quoted(names),
                             {"H_SetYear", "0000", "0000"},
                             {"H_HonSyokinTotal R_FukaSyokin R_ChakuKaisu6", "000120", "120"},
                             {"H_FukaSyokin", Zeros(9), "0"},
                             LeftOut("R_SetYear", "0000"),
                             LeftOut("H_FukaSyokin R_HonSyokinTotal", Zeros(10)),
                             LeftOut("H_ChakuKaisu1 R_ChakuKaisu6", Zeros(6)),
                             NeverRead("Maesou1 Maesou20", Zeros(22)),
                             NeverRead("Rank AnaSisu", rank)};
  };
  Check("SEISAN", kOnlyAdds, 47,
        cases("BreederName_Co BreederName BreederNameKana BreederNameEng Address", kNull));
  Check("BANUSI", kOnlyAdds, 49,
        cases("BanusiName_Co BanusiName BanusiNameKana BanusiNameEng Fukusyoku", "0"));
}

TEST_F(LegacyTablesTest, ProduceAndBreedingHorses) {
  Check("SANKU", kOnlyAdds, 46,
        {Quoted("BirthDate SanchiName"),
         {"ImportYear", "0000", "0000"},
         LeftOut("FNum MNum MMMNum", Zeros(8)),
         NeverRead("Maesou20", Zeros(22))});
  // The column `reserved` is treated by its content: odd text is trimmed, "0000" becomes "0", and
  // eight zeros are left out.
  Check("HANSYOKU", kOnlyAdds, 39,
        {Quoted("Bamei BameiEng SanchiName"),
         Trimmed("BameiKana reserved"),
         {"reserved", "0000", "0"},
         LeftOut("reserved HansyokuFNum HansyokuMNum", Zeros(8)),
         LeftOut("KettoNum", Zeros(10)),
         LeftOut("ImportYear", "0000"),
         NeverRead("Maesou20", Zeros(22))});
}

TEST_F(LegacyTablesTest, Runners) {
  // The name columns go by themselves here: ten zeros in KettoNum2 leave Bamei2 at "7", whereas in
  // UMA an empty number drops its name. ChokyosiRyakusyo keeps its apostrophe in a new row and
  // loses it in an update.
  Check(
      "UMA_RACE_A", kRewrites, 74,
      {AsRead("Umaban BanusiCode Futan KisyuCode Time Jyuni4c HaronTimeL3 DMJyuni KyakusituKubun"),
       Quoted("Bamei Bamei1 Bamei3"),
       Trimmed(
           "BanusiName Fukusyoku reserved1 reserved2 reserved3 reserved4 KisyuRyakusyo KisyuRyakusyoBefore"),
       {"ChokyosiRyakusyo", kOdd, "0'7", "07"},
       {"MinaraiCD MinaraiCDBefore DochakuTosu", "0", "0", kKept},
       {"Honsyokin Fukasyokin", "00012340", "12340"},
       {"Honsyokin", Zeros(8), "0"},
       {"Fukasyokin", kNull, "0"},
       {"Blinker", kNull, kNull, ""},
       LeftOut("FutanBefore reserved3 reserved4", "000"),
       LeftOut("KisyuCodeBefore", Zeros(5)),
       LeftOut("KettoNum1 KettoNum3", Zeros(10)),
       {"Bamei2", Zeros(10), "7", "7", "KettoNum2"},
       NeverRead("BreederCode BreederName FutanFugo OddsFukuH HaronL3Jyuni TMJyuni Tokuten YosoMark4")});
}

TEST_F(LegacyTablesTest, RunnerFindsItsSecondHalfByDateRaceNumberAndHorse) {
  Write("UMA_RACE_A", {Race("200401040611", {{"KettoNum", "1"}, {"Bamei", "A"}}),
                       Race("200401040611", {{"KettoNum", "2"}, {"Bamei", "B"}})});
  // The first three rows each miss in one part: race number, day or horse. The last two both fit
  // the first runner. The fourth has 08 instead of 06 before the race number, which must not
  // matter, and coming first it wins over "second".
  Write("UMA_RACE_B", {Race("200401040610", {{"KettoNum", "1"}, {"Time", "other race"}}),
                       Race("200401050611", {{"KettoNum", "1"}, {"Time", "other day"}}),
                       Race("200401040611", {{"KettoNum", "3"}, {"Time", "other horse"}}),
                       Race("200401040811", {{"KettoNum", "1"}, {"Time", "1345"}}),
                       Race("200401040611", {{"KettoNum", "1"}, {"Time", "second"}})});
  ASSERT_EQ(Convert(), Outcome::Done);
  const std::string sql = "SELECT KeyCord, Bamei, Time, Honsyokin FROM UMA_RACE ORDER BY KettoNum";
  // The first runner has a second half without Honsyokin and gets "0"; the other has no second
  // half at all, so its columns stay NULL.
  EXPECT_THAT(Select(sql), ElementsAre("200401040611|A|1345|0", "200401040611|B|NULL|NULL"));

  mDatabase.Writer().Execute("UPDATE UMA_RACE SET Bamei = 'old', Time = 'old'");
  ASSERT_EQ(Convert(), Outcome::Done);
  // Bamei is rewritten for both runners, but Time of the second keeps "old": without a second
  // half, its columns are not touched.
  EXPECT_THAT(Select(sql), ElementsAre("200401040611|A|1345|0", "200401040611|B|old|NULL"));
}

TEST_F(LegacyTablesTest, Payouts) {
  // HenkanUma is filled up to 18, and 19 and 28 stay NULL even with "1" in the older row. A
  // PayTansyo, PayUmaren or PaySanrenpuku group counts as empty at two, four or six spaces, so two
  // spaces in PayUmarenKumiban1 are stored as a value. An empty second PayTansyo group leaves the
  // third alone.
  Check("HARAI", kOnlyAdds, 129,
        {AsRead("TorokuTosu PayTansyoUmaban1 PayFukusyoNinki5 PayReserved1Pay3"),
         {"FuseirituFlag1 TokubaraiFlag9 HenkanFlag3 HenkanUma2 HenkanUma18 HenkanWaku8 HenkanDoWaku8", "1",
          "1"},
         LeftOut("FuseirituFlag1 HenkanDoWaku8", "0"),
         LeftOut("HenkanUma19 HenkanUma28", "1"),
         {"PayTansyoPay1 PayWidePay7 PaySanrentanPay6", "000000150", "150"},
         {"PayUmarenPay1", Zeros(9), ""},
         {"PayUmarenPay1", kNull, " "},
         {"PayWideKumi7", "0000", "0000", kKept, "PayWideKumiban7"},
         {"PayUmarenKumi1", "  ", "  ", kKept, "PayUmarenKumiban1"},
         EmptyGroup("PayTansyoUmaban2 PayFukusyoUmaban5 PayWakurenKumiban1", "  ",
                    "PayTansyoUmaban2 PayTansyoNinki2 PayFukusyoPay5 PayWakurenPay1"),
         EmptyGroup("PayUmarenKumiban3 PayWideKumiban1 PayReserved1Kumiban1 PayUmatanKumiban6", "    ",
                    "PayUmarenKumi3 PayWidePay1 PayReserved1Pay1 PayUmatanNinki6"),
         EmptyGroup("PaySanrenpukuKumiban1 PaySanrentanKumiban6", "      ",
                    "PaySanrenpukuPay1 PaySanrentanNinki6"),
         {"PayTansyoUmaban3", "  ", "7", kKept, "PayTansyoUmaban2"}});
}
