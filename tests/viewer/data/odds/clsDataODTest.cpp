/*
 * Checks how the odds and votes of one race are fetched from the database files, tab by tab. The
 * fixture stores a race of ten horses with its figures; a test spoils or removes some of them,
 * calls Fetch() and looks at the tabs that were handed over. A tab without figures is still handed
 * over, empty, whereas one whose reading fails is not.
 */
#include "viewer/data/odds/clsDataOD.h"

#include <gmock/gmock.h>

#include "support/GridTexts.h"
#include "support/OddsRows.h"
#include "support/QueryPlans.h"
#include "viewer/data/format/Colours.h"
#include "viewer/data/odds/OddsGrids.h"

namespace {

using enum OddsMode;

constexpr char kKey[] = "202312240611";

class clsDataODTest : public testing::Test {
protected:
  clsDataODTest() { InsertRaceWithOdds(mData, kKey, 10); }

  bool Fetch(OddsMode mode) {
    // Tabs are handed over one by one and appended, so those of an earlier call must go first.
    mTabs.clear();
    PageReader reader(mDatabases);
    return clsDataOD::Fetch(reader, kKey, mode, [&](TabFigures tab) { mTabs.push_back(std::move(tab)); });
  }

  /// The numbers of the tabs that have figures, "-" for the others.
  QString Filled() const {
    QString tabs;
    for (const TabFigures& tab : mTabs) tabs += tab.bets.empty() ? "-" : QString::number(int(tab.tab));
    return tabs;
  }

  void Change(const std::string& table, const std::string& assignments) {
    // The tables are spread over several files, so the writer is chosen by table. Without a WHERE
    // the change reaches every row.
    mData.Writer(FindTable(table).file).Execute("UPDATE " + table + " SET " + assignments);
  }

  TestDatabase mData;
  // Must stay below mData: it needs that folder when it is built, and is destroyed before it.
  clsDatabaseMgr mDatabases{mData.Folder()};
  std::vector<TabFigures> mTabs;
};

}  // namespace

TEST_F(clsDataODTest, NamesTheTotalsThatAreNotZero) {
  const auto totals = [&](OddsMode mode) {
    Fetch(mode);
    QStringList texts;
    for (const TabFigures& tab : mTabs) texts << tab.totals.join(' ');
    return texts.join('|');
  };
  EXPECT_EQ(totals(Odds),
            "単勝：1票 複勝：2票 枠連：3票|馬連：4票|ワイド：5票|馬単：6票|３連複：7票|３連単：8票");
  // The totals come from this table in both modes. Zero and NULL alike drop a total together with
  // its label.
  Change("HYOSU1", "HyoTotal2 = '00000000000', HyoTotal3 = NULL, HyoTotal4 = '98765432109'");
  EXPECT_EQ(totals(Votes), "単勝：1票|馬連：98765432109票|ワイド：5票|馬単：6票|３連複：7票|３連単票：8票");
}

TEST_F(clsDataODTest, SaysHowNewEachTabIs) {
  // HappyoTime is month, day, hour and minute: 12011610 is 1 December, 16:10. The trifecta table
  // is left alone and still says 確定.
  Change("ODDS_TANPUKUWAKU", "DataKubun = '1', HappyoTime = '12011610'");
  Change("ODDS_UMAREN", "DataKubun = '2'");
  Change("ODDS_WIDE", "DataKubun = '3'");
  Change("ODDS_UMATAN", "DataKubun = '9'");
  Change("ODDS_SANREN", "DataKubun = '0'");
  Fetch(Odds);
  QStringList texts;
  for (const TabFigures& tab : mTabs) texts << tab.announcement;
  EXPECT_EQ(texts.join('|'), "データ: 12月 1日16時10分 現在|前売り最終|最終|中止||確定");
}

TEST_F(clsDataODTest, LeavesOutWhatIsNotOffered) {
  // Win goes, but place and brackets keep tab 0 filled. A flag of 0 or an empty one takes a bet
  // away, a 3 does not.
  Change("ODDS_TANPUKUWAKU", "TansyoFlag = '0'");
  Change("ODDS_UMAREN", "UmarenFlag = '0'");
  Change("ODDS_WIDE", "WideFlag = '3'");
  Change("ODDS_UMATAN", "UmatanFlag = ''");
  Fetch(Odds);
  EXPECT_EQ(Filled(), "0-2-45");
  EXPECT_TRUE(RowTexts(NumberGrid(mTabs[0], 1), 3, 5).startsWith("|  0.3～  0.3|"));

  // Votes go by their own flags: the quinella tab is filled although UmarenFlag is still 0. Flags
  // 1 to 3 belong to tab 0, which becomes empty once 2 is cleared as well.
  Change("HYOSU1", "HatubaiFlag1 = '0', HatubaiFlag3 = '0', HatubaiFlag5 = NULL, HatubaiFlag7 = '0'");
  Fetch(Votes);
  EXPECT_EQ(Filled(), "01-3-5");
  Change("HYOSU1", "HatubaiFlag2 = '0'");
  Fetch(Votes);
  EXPECT_EQ(Filled(), "-1-3-5");
}

TEST_F(clsDataODTest, HasNothingForEmptyRowsAndDamagedColumns) {
  // Leaves a row with nothing but its key, which is a different case from the missing row of
  // ODDS_SANREN below.
  for (const std::string table : {"ODDS_TANPUKUWAKU", "ODDS_UMAREN"}) {
    mData.Writer().Execute("DELETE FROM " + table);
    mData.Insert(table, {{"KeyCord", kKey}});
  }
  Change("ODDS_WIDE", "Data = 'これは壊れています 0102'");
  mData.Writer().Execute("DELETE FROM ODDS_SANREN");
  EXPECT_TRUE(Fetch(Odds));
  EXPECT_EQ(Filled(), "---3-5");
}

TEST_F(clsDataODTest, DoesWithoutTheOptionalFilesAndMakesNone) {
  const DatabaseFile optional[] = {DatabaseFile::Trifecta, DatabaseFile::Votes};
  // SQLite by default creates a database that it cannot find; the last loop makes sure that
  // reading did not do so.
  for (const DatabaseFile file : optional) std::filesystem::remove(mData.File(file));
  Fetch(Odds);
  EXPECT_EQ(Filled(), "01234-");
  Fetch(Votes);
  EXPECT_EQ(Filled(), "------");
  for (const DatabaseFile file : optional) EXPECT_FALSE(std::filesystem::exists(mData.File(file)));
}

TEST_F(clsDataODTest, GoesOnAfterATabThatFails) {
  mData.Writer().Execute("DROP TABLE ODDS_WIDE");
  // The error arrives after the other tabs have been handed over, those behind the failing one
  // included.
  EXPECT_THROW(Fetch(Odds), std::exception);
  EXPECT_EQ(Filled(), "01345");
}

TEST_F(clsDataODTest, ShowsNothingBeforeTheNumbersAreDrawn) {
  // One runner of ten without a number is enough to hold back the whole race.
  Change("UMA_RACE", "Umaban = '00' WHERE Umaban = '4'");
  EXPECT_FALSE(Fetch(Odds));
  EXPECT_EQ(Filled(), "");
}

TEST_F(clsDataODTest, PutsTheFiguresBesideTheirHorseWhenARunnerIsMissing) {
  mData.Writer().Execute("DELETE FROM UMA_RACE WHERE Umaban = '3'");
  Fetch(Votes);
  const clsGridData horses = NumberGrid(mTabs[0], 1);
  EXPECT_EQ(RowTexts(horses, 0),
            "枠|馬|馬　名|性齢|　騎手名　|単勝票数|複勝票数|" + QString("|枠連票数").repeated(8));
  // Below the nine runners three rows stay empty, as the bracket figures beside them reach down to
  // row 12.
  EXPECT_EQ(ColumnTexts(horses, 2), "馬1|馬2|馬4|馬5|馬6|馬7|馬8|馬9|馬10|||");
  EXPECT_EQ(ColumnTexts(horses, 5), "1|2|4|5|6|7|8|9|10|||");

  const clsGridData pairs = NumberGrid(mTabs[1], 1);
  // Column 5 belongs to horse 3, whose row is gone, and with it the bracket that gives the colour.
  // Horse 5 in column 9 is in bracket 3.
  EXPECT_EQ(pairs.At(0, 5).back, kWhite);
  EXPECT_EQ(pairs.At(0, 9).back, GetWakubanColor(3));
}

TEST_F(clsDataODTest, LinksHorsesAndJockeysAndMarksAChange) {
  mData.Insert("KISYU", {{"KisyuCode", "01001"}});
  mData.Insert("UMA", {{"KettoNum", "2020000098"}});
  Change("UMA_RACE",
         "DataKubun = '7', KisyuCode = '01001', KisyuRyakusyo = '山田　　', SexCD = '2', Barei = '03'");
  // Horses 2 and 3 both had another jockey before, but horse 3 is put back to stage 2 below, and
  // there the change is not marked.
  Change("UMA_RACE",
         "KisyuCodeBefore = '01002', KisyuRyakusyoBefore = '鈴木　　' WHERE Umaban IN ('2', '3')");
  Change("UMA_RACE", "DataKubun = '2' WHERE Umaban = '3'");
  Fetch(Odds);
  const clsGridData horses = NumberGrid(mTabs[0], 1);
  EXPECT_TRUE(RowTexts(horses, 1).startsWith(" 1| 1|馬1|牝3|山田|0.1|"));
  EXPECT_EQ(horses.At(1, 2).link + horses.At(1, 2).key, "UM2020000098");
  EXPECT_FALSE(horses.At(2, 2).HasAKey());
  EXPECT_EQ(horses.At(1, 4).link + horses.At(1, 4).key, "KS01001");
  EXPECT_EQ(horses.At(2, 4).toolTip, "鈴木→山田");
  for (const int row : {1, 2, 3}) EXPECT_EQ(horses.At(row, 4).fore.isValid(), row == 2);
}

TEST_F(clsDataODTest, ReadsNoWholeTable) {
  CreateEssentialIndexes(mData.Writer());
  PageReader reader(mDatabases);
  for (const DatabaseFile file : {DatabaseFile::Main, DatabaseFile::Trifecta, DatabaseFile::Votes}) {
    // Fetch() must use the same reader whose connection is watched here, and the indexes must
    // exist before the queries are planned.
    const auto reads = WholeTableReads(reader.File(file), [&] {
      for (const OddsMode mode : {Odds, Votes})
        EXPECT_TRUE(clsDataOD::Fetch(reader, kKey, mode, [](auto) {}));
    });
    EXPECT_THAT(reads, testing::IsEmpty());
  }
}
