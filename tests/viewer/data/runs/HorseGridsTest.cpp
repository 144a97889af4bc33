/*
 * Stores runs of a single horse and checks how they are chosen and worded for a race on 19 May
 * 2024. The fixture writes through one connection and reads through another; Horse() turns the
 * stored rows into an entrant with its runs, which the grid builders then filter against Race().
 * Runs have to be inserted before Horse() is called. The later tests compare the wording of a
 * single run, with and without its RACE row.
 */
#include "viewer/data/runs/HorseGrids.h"

#include <gtest/gtest.h>

#include "support/GridTexts.h"
#include "support/TestDatabase.h"
#include "viewer/data/runs/RunCells.h"
#include "viewer/data/runs/RunTexts.h"

namespace {

constexpr char kHorse[] = "2020000001";

/// One horse and its earlier runs.
class HorseGrids : public testing::Test {
protected:
  /// A run over 1600 m, on turf unless another track is named.
  void InsertRun(std::string_view key, std::string_view time = "1345", std::string_view track = "11",
                 std::string_view dataKubun = "7") {
    // The key must have twelve digits, since date, racecourse and race number are cut from it:
    // 202405190510 gives 2024, 0519, 05 and 10.
    mData.Insert("UMA_RACE", {{"KeyCord", key},
                              {"KettoNum", kHorse},
                              {"Year", key.substr(0, 4)},
                              {"MonthDay", key.substr(4, 4)},
                              {"JyoCD", key.substr(8, 2)},
                              {"RaceNum", key.substr(10, 2)},
                              {"DataKubun", dataKubun},
                              {"Time", time}});
    // The distance and track of a run are kept in RACE under the same key, so both rows are needed
    // for a run that can be compared by time.
    mData.Insert("RACE", {{"KeyCord", key}, {"TrackCD", track}, {"Kyori", "1600"}});
  }

  /// The race of 19 May 2024 on racecourse 05.
  DataRow Race() {
    // A SELECT without a table yields a row with just the columns the grids ask of a race, so no
    // RACE row for the coming race gets among the runs.
    return ReadRow(
        mDatabase,
        "SELECT '2024' AS Year, '0519' AS MonthDay, '05' AS JyoCD, '11' AS RaceNum, '11' AS TrackCD, "
        "'1600' AS Kyori");
  }

  // LIMIT 1 makes one entrant out of the horse's many rows; the loop then gives it the complete
  // list of runs. Without a stored run the result is empty, and indexing it would be invalid.
  Entrants Horse() {
    Entrants entrants = ReadEntrants(
        mDatabase, ReadRows(mDatabase, "SELECT * FROM UMA_RACE WHERE KettoNum = ? LIMIT 1", {kHorse}));
    for (Entrant& entrant : entrants) entrant.runs = ReadRuns(mDatabase, kHorse);
    return entrants;
  }

  // Starts at column 3, behind bracket, number and name, so the list holds the runs in the order
  // shown, newest first.
  static QStringList Keys(const clsGridData& grid, int row) {
    QStringList keys;
    for (int col = 3; col < grid.Cols(); ++col) keys << grid.At(row, col).key;
    return keys;
  }

  TestDatabase mData;
  // Must stay below mData: members are initialised in the order of declaration, and this one opens
  // the file mData has made.
  Database mDatabase{mData.File(), Access::Read};
};

}  // namespace

TEST_F(HorseGrids, PastRunsAreTheNewestBeforeTheRace) {
  // Runs of the same day on racecourses 08 and 07 do not count for a race on 05, but race 10 on 05
  // does, as it comes before race 11. The run of 12 May is dropped for its DataKubun 9, and the
  // one of March is a third run where two are asked for.
  InsertRun("202405190811");
  InsertRun("202405190510");
  InsertRun("202405190712");
  InsertRun("202405120501", "1345", "11", "9");
  InsertRun("202404070603");
  InsertRun("202403100901");
  const clsGridData grid = PastRunsGrid(Race(), Horse(), 2);
  EXPECT_EQ(RowTexts(grid, 0), "枠|番|馬名|前走|2走前");
  EXPECT_EQ(Keys(grid, 1), QStringList({"202405190510", "202404070603"}));
}

TEST_F(HorseGrids, BestTimesAreThoseOfEarlierRunsThatCompare) {
  // Only the first three runs can win. The others fall out in turn by track 24, by a time of 0000,
  // by being run on the day of the race itself, and by their distance of 1200 m, although three of
  // them have faster times.
  InsertRun("202402110511", "1345");
  InsertRun("202403100611", "1339", "17");
  InsertRun("202404210511", "1345");
  InsertRun("202404280511", "1330", "24");
  InsertRun("202405050511", "0000");
  InsertRun("202405190501", "1320");
  InsertRun("202405120501", "1080");
  // InsertRun stores 1600 m for whatever it inserts, so the other distance has to be set
  // afterwards.
  mData.Writer().Execute("UPDATE RACE SET Kyori = '1200' WHERE KeyCord = '202405120501'");
  const clsGridData grid = BestTimesGrid(Race(), Horse());
  EXPECT_EQ(grid.At(0, 3).text, "東京 芝 1600m");
  EXPECT_EQ(grid.At(0, 18).text, "芝 1600m");
  EXPECT_EQ(grid.At(2, 3).text, "1.34.5");
  // Two runs on racecourse 05 took 1345; the cell links to the one of 21 April, not of 11
  // February.
  EXPECT_EQ(grid.At(2, 5).key, "202404210511") << "of equal times the newest counts";
  // From column 11 on, other racecourses count as well, so the 1339 run on racecourse 06 beats the
  // 1.34.5 of the first group. Its track 17 is turf too, though not the code of the race.
  EXPECT_EQ(grid.At(2, 11).text, "1.33.9");
}

TEST_F(HorseGrids, PastRunsAreToldInSixLines) {
  mData.Insert("UMA_RACE", {{"KeyCord", "202312240611"},
                            {"KettoNum", kHorse},
                            {"Year", "2023"},
                            {"MonthDay", "1224"},
                            {"JyoCD", "06"},
                            {"Kaiji", "05"},
                            {"Nichiji", "08"},
                            {"RaceNum", "11"},
                            {"Ninki", "01"},
                            {"KakuteiJyuni", "04"},
                            {"Time", "2329"},
                            {"HaronTimeL3", "345"},
                            {"Jyuni1c", "12"},
                            {"Jyuni2c", "10"},
                            {"Jyuni3c", "08"},
                            {"Jyuni4c", "6"},
                            {"KisyuRyakusyo", "山田太郎"},
                            {"Futan", "570"},
                            {"BaTaijyu", "480"},
                            {"ZogenFugo", "+"},
                            {"ZogenSa", "004"},
                            {"Blinker", "0"},
                            {"KyakusituKubun", "3"},
                            {"Wakuban", "3"},
                            {"Umaban", "05"},
                            {"Odds", "0035"},
                            {"KettoNum1", "2019000001"},
                            {"Bamei1", "テスト"},
                            {"TimeDiff", "+012"}});
  // No RACE row exists yet, so name, grade, going, course and weight rule are left as blanks. The
  // line breaks and the fixed widths remain, which keeps the six lines in place.
  EXPECT_EQ(PastRunText(Horse()[0].runs[0]),
            "2023/12/24  5中山8          1人 4着\r\n"
            "　　　　　　 \r\n"
            "2.32.9  34.5  　　　  12-10- 8- 6\r\n"
            "山田太郎　　 57.0  480 +4    差\r\n"
            "3枠  5番 単勝  3.5\r\n"
            "1着馬 テスト  着差 1.2 ");

  mData.Insert("RACE", {{"KeyCord", "202312240611"},
                        {"TenkoCD", "1"},
                        {"TrackCD", "17"},
                        {"SibaBabaCD", "1"},
                        {"Ryakusyo6", "有馬記念"},
                        {"GradeCD", "A"},
                        {"Kyori", "2500"},
                        {"TorokuTosu", "16"},
                        {"JyuryoCD", "4"}});
  // The row is read again because the run read above does not hold the columns of the RACE row
  // added since.
  const DataRow run = ReadRun(mDatabase, "202312240611", kHorse);
  EXPECT_EQ(PastRunText(run),
            "2023/12/24  5中山8 晴良     1人 4着\r\n"
            "有馬記念　　  ＧⅠ  芝右2500   16頭\r\n"
            "2.32.9  34.5  定量　  12-10- 8- 6\r\n"
            "山田太郎　　 57.0  480 +4    差\r\n"
            "3枠  5番 単勝  3.5\r\n"
            "1着馬 テスト  着差 1.2 ");

  clsGridData list;
  GridPen pen(list);
  // These four calls share the pen, so together they make one row of a list. The figures are the
  // same as in the six lines, but the name is padded to seven wide characters here and to six
  // there.
  pen.Put(MeetingText(run));
  PutRace(pen, run);
  PutOutcome(pen, run);
  PutOpponent(pen, run);
  EXPECT_EQ(RowTexts(list, 0),
            " 5中山8|有馬記念　　　(ＧⅠ)||芝右2500|良|57|16|3|5||4|1|2.32.9| 1.2|34.5|12-10- 8- 6|3.5| 480 "
            "+4|テスト");
}

// A number of zeros stands for no horse in particular; matching on it would hand the runs of one
// unnumbered horse to the next.
TEST_F(HorseGrids, HorsesWithoutANumberShareNoRuns) {
  mData.Insert("UMA_RACE", {{"KeyCord", "202404070603"}, {"KettoNum", "0000000000"}});
  EXPECT_TRUE(ReadRuns(mDatabase, "0000000000").empty());
}

TEST_F(HorseGrids, LabelRacesByNameOrCondition) {
  const auto label = [&](const char* columns) {
    return RaceLabel(ReadRow(mDatabase, std::string("SELECT ") + columns));
  };
  // The five characters of the name are filled up to seven before the class follows. In the second
  // case the name is blank and the grade null, so the condition stands alone without padding.
  EXPECT_EQ(label("'F' AS GradeCD, '中山大障害' AS Ryakusyo6, '999' AS JyokenCD5"), "中山大障害　　オープン");
  EXPECT_EQ(label("NULL AS GradeCD, ' ' AS Ryakusyo6, '005' AS JyokenCD5"), "500万下");
}
