/*
 * Writes announcements into the Changes database and checks the list that clsDataHK::Fetch makes
 * of one day: the wording of each kind of change, the order, the links and the query plans. Races
 * lie in the Main database, and a single PageReader gives Fetch access to both.
 */
#include "viewer/data/changes/clsDataHK.h"

#include <gmock/gmock.h>

#include "support/GridTexts.h"
#include "support/QueryPlans.h"
#include "support/TestDatabase.h"

namespace {

class clsDataHKTest : public testing::Test {
protected:
  /// Adds an announcement about a race or, by a shorter key, a day. `values` is the SET clause for the rest.
  void Announce(const std::string& table, std::string_view key, const char* time, const std::string& values) {
    Database& changes = mData.Writer(DatabaseFile::Changes);
    mData.Insert(table, {{"KeyCord", key},
                         {"Year", key.substr(0, 4)},
                         {"MonthDay", key.substr(4, 4)},
                         {"JyoCD", key.substr(8, 2)},
                         {"Kaiji", "02"},
                         {"Nichiji", "06"},
                         {"HappyoTime", time}});
    // SQLite counts characters from 1, so "202405050505" gives race "05". A day's key has ten
    // characters and leaves RaceNum unset.
    const std::string race = key.size() > 10 ? ", RaceNum = substr(KeyCord, 11)" : "";
    // last_insert_rowid() belongs to the connection, so no other insert may come between the
    // Insert above and this statement.
    changes.Execute("UPDATE " + table + " SET " + values + race + " WHERE rowid = last_insert_rowid()");
  }

  // Opens a new reader for each call, so a test can announce more and list again.
  clsGridData List() {
    PageReader reader(mDatabases);
    return clsDataHK::Fetch(reader, "20240505");
  }

  TestDatabase mData;
  clsDatabaseMgr mDatabases{mData.Folder()};
};

constexpr char kRace[] = "202405050505";
constexpr char kDay[] = "2024050505";

}  // namespace

TEST_F(clsDataHKTest, TellsEachKindOfChange) {
  // Weights are in tenths of a kilogram, so '570' shows as 57.0kg, while '000' shows nothing. The
  // name 未定 gets no 騎手 after it. For the going, a state before of '0' leaves only the new state,
  // and a surface that stays the same ('2' to '2') is left out.
  const struct {
    const char* table;
    const char* values;
    const char* shown;
  } cases[] = {
      {"KISYU_CHANGE",
       "Umaban='03', Bamei='アオ　　', MaeKisyuName='山田　太郎　', MaeFutan='570', MaeMinaraiCD='0', "
       "AtoKisyuName='佐藤　花', AtoFutan='540', AtoMinaraiCD='3'",
       "騎手変更| 5R 3番 アオ号 山田　太郎騎手 57.0kg → ▲3k佐藤　花騎手 54.0kg"},
      {"KISYU_CHANGE", "Umaban='12', Bamei='イネ', MaeKisyuName='未定　', MaeFutan='000', AtoKisyuName='林'",
       "騎手変更| 5R 12番 イネ号 未定  → 林騎手 "},
      {"TENKO_BABA", "HenkoID='1', AtoTenkoCD='1', AtoSibaBabaCD='1', AtoDirtBabaCD='2'",
       "天候馬場初期状態|東京 天候：晴　芝：良　　ダート：稍重"},
      {"TENKO_BABA", "HenkoID='2', MaeTenkoCD='1', AtoTenkoCD='2'", "天候変更|東京 天候：晴→曇"},
      {"TENKO_BABA",
       "HenkoID='3', MaeSibaBabaCD='0', AtoSibaBabaCD='3', MaeDirtBabaCD='2', AtoDirtBabaCD='4'",
       "馬場状態変更|芝：重　　　　　ダート：稍重→不良"},
      {"TENKO_BABA",
       "HenkoID='3', MaeSibaBabaCD='2', AtoSibaBabaCD='4', MaeDirtBabaCD='2', AtoDirtBabaCD='2'",
       "馬場状態変更|芝：稍重→不良"},
      {"TORIKESI_JYOGAI", "DataKubun='2', Umaban='03', Bamei='ウメ', JiyuKubun='001'",
       "競走除外| 5R  3番 ウメ号 競走除外(疾病)"},
      {"HASSOU_CHANGE", "MaeJi='09', MaeFun='55', AtoJi='10', AtoFun='05'", "発走時刻変更| 5R  9:55→10:05"},
      {"COURSE_CHANGE", "MaeTruckCD='11', MaeKyori='1600', AtoTruckCD='23', AtoKyori='1400'",
       "コース変更|5R 芝・左:1600m → ダート・左:1400m"},
  };
  // The table is not emptied between cases. The row number ends the time, 05050901 to 05050909, so
  // each new case sorts last and is found at its own row. A tenth case would make the time nine
  // digits long.
  for (int row = 1; const auto& [table, values, shown] : cases) {
    const std::string time = "0505090" + std::to_string(row);
    Announce(table, table == std::string("TENKO_BABA") ? kDay : kRace, time.c_str(), values);
    EXPECT_EQ(RowTexts(List(), row++, 3), shown);
  }
}

TEST_F(clsDataHKTest, OrdersADaysChangesByTheirTimeAndLinksToTheirRaces) {
  // Only this race has a page, so of the two race changes listed, just the one for kRace gets
  // links.
  mData.Insert("RACE", {{"KeyCord", kRace}});
  Announce("KISYU_CHANGE", "202405050512", "05051200", "Umaban='01'");
  Announce("TENKO_BABA", kDay, "05051000", "HenkoID='2'");
  Announce("COURSE_CHANGE", kRace, "05050900", "JiyuCD='1'");
  // HenkoID 4 must not be listed, and neither must the change of 6 May below. Both have the
  // earliest times, so either would show up at the top.
  Announce("TENKO_BABA", kDay, "05050800", "HenkoID='4'");
  Announce("COURSE_CHANGE", "202405060505", "05050700", "JiyuCD='1'");

  const clsGridData list = List();
  EXPECT_EQ(ColumnTexts(list, 3), "コース変更|天候変更|騎手変更");
  EXPECT_TRUE(RowTexts(list, 1).startsWith("2024年 5月 5日| 2回 6日東京| 5月 5日 9時 0分|"));
  for (const int col : {0, 1}) {
    EXPECT_EQ(list.At(1, col).link + list.At(1, col).key, QString("RA") + kRace);
    EXPECT_FALSE(list.At(2, col).HasAKey()) << "weather belongs to no race";
    EXPECT_FALSE(list.At(3, col).HasAKey()) << "this race has no page";
  }
}

TEST_F(clsDataHKTest, LosesNoRowOfALongListAndReadsNoWholeTable) {
  // All 600 rows share one key, so joining or merging by key alone would lose some. With the
  // heading the grid has 601 rows.
  mData.Writer(DatabaseFile::Changes)
      .Execute(
          "WITH n(i) AS (SELECT 1 UNION SELECT i + 1 FROM n WHERE i < 600) "
          "INSERT INTO HASSOU_CHANGE(KeyCord, HappyoTime) SELECT '202405050505', i FROM n");
  for (const DatabaseFile file : {DatabaseFile::Main, DatabaseFile::Changes}) {
    // Plans are watched on one connection, so the fetch has to use the same reader, and it runs
    // once for each database.
    PageReader reader(mDatabases);
    const auto read = [&] { EXPECT_EQ(clsDataHK::Fetch(reader, "20240505").Rows(), 601); };
    EXPECT_THAT(WholeTableReads(reader.File(file), read), testing::IsEmpty());
  }
}

TEST_F(clsDataHKTest, KeepsAScratchOfUnknownKind) {
  // With neither DataKubun nor JiyuKubun set, the race and horse must still be shown, so only the
  // start of the text is compared.
  Announce("TORIKESI_JYOGAI", kRace, "05050900", "Umaban='03', Bamei='ウメ'");
  EXPECT_THAT(RowTexts(List(), 1, 4).toStdString(), testing::StartsWith(" 5R  3番 ウメ号"));
}
