/*
 * Checks the record lists: the fastest times over all racecourses for turf and dirt, the newest
 * records of a single racecourse, and the best times of G1 races. The tests insert RECORD rows,
 * fetch a list by its number and compare its outline, or look at single cells for details of the
 * holder, links and colours. Values 5, 6 and 7 passed as the list are racecourse codes as they
 * occur in the keys.
 */
#include "viewer/data/records/clsDataRCSel.h"

#include <gtest/gtest.h>

#include "support/GridTexts.h"
#include "support/RecordRows.h"

namespace {

/// Titles, and distance and time of the records below them.
QString Outline(TestDatabase& data, int list) {
  const auto [grid, titleRows] = clsDataRCSel::Fetch(data.Writer(), list);
  QStringList rows;
  for (int row = 1; row < grid.Rows(); ++row) {
    // Title rows have only their text in column 0, so no time is added for them.
    rows << grid.At(row, 0).text + (titleRows.contains(row) ? "" : " " + grid.At(row, 1).text);
  }
  return rows.join("|");
}

}  // namespace

// Over 1600 m on turf, types 12 to 14 form one group with times 1310, 1320 and 1315. The turf list
// takes 1310, the fastest; racecourse 05 takes 1320, its newest. The faster 1200 does not count
// there, as its key begins with 2.
TEST(clsDataRCSelTest, ShowsTheFastestOfAllRacecoursesAndTheNewestOfOne) {
  TestDatabase data;
  const std::pair<const char*, std::string> records[] = {
      {"120200105051113160011", "1310"}, {"120210105051114160012", "1320"}, {"120210105061112160018", "1315"},
      {"120210105050111160011", "1330"}, {"120190105050213120011", "1080"}, {"120210105050313140023", "1220"},
      {"120210105050421140023", "1100"}, {"120210105070418300052", "3100"}, {"220210105051113160011", "1200"},
  };
  for (const auto& [key, time] : records) InsertRecord(data, key, "RecTime='" + time + "'");

  EXPECT_EQ(Outline(data, clsDataRCSel::kTurf),
            "サラブレッド系2歳|1600 1.33.0|サラブレッド系3歳以上|1200 1.08.0|1600 1.31.0");
  EXPECT_EQ(Outline(data, clsDataRCSel::kDirt), "サラブレッド系3歳以上|1400 1.22.0");
  EXPECT_EQ(Outline(data, 5),
            "芝 サラブレッド系2歳|1600 1.33.0|芝 サラブレッド系3歳以上|1200 1.08.0|1600 1.32.0|"
            "ダート サラブレッド系3歳以上|1400 1.22.0");
  EXPECT_EQ(Outline(data, 7), "") << "records over obstacles are in no list";

  const clsGridData turf = clsDataRCSel::Fetch(data.Writer(), clsDataRCSel::kTurf).grid;
  EXPECT_EQ(turf.At(2, 10).back, QColor(240, 240, 255));
  EXPECT_EQ(turf.At(4, 10).back, QColor(240, 240, 255)) << "each group begins anew";
  // Shades alternate within a group: row 5 is the second record below the title in row 3.
  EXPECT_EQ(turf.At(5, 10).back, QColor(223, 223, 255));
}

TEST(clsDataRCSelTest, ShowsTheBestTimeOfEachG1Race) {
  TestDatabase data;
  InsertRecord(data, "220180105061113250017", "Hondai='冬賞　', RecKubun='2', RecTime='2310'");
  InsertRecord(data, "220190105061113250017", "Hondai='冬賞　', RecKubun='2', RecTime='2295'");
  InsertRecord(data, "220200105061113250017", "Hondai='冬賞　', RecKubun='2', RecTime='2295'");
  InsertRecord(data, "220100105051113240011", "Hondai='冬賞　', RecKubun='3', RecTime='2250'");
  InsertRecord(data, "220000105061113250017", "Hondai='冬賞　', RecKubun='1', RecTime='2000'");
  InsertRecord(data, "220200405091112160018", "Hondai='春賞', RecKubun='2', RecTime='1320'");
  InsertRecord(data, "220200805091112120017", "Hondai='夏賞', RecKubun='3', RecTime='1080'");
  // Two rows share the best time 2295 and give one line. RecKubun 3 gets a line of its own marked
  // 参考記録, but 夏賞, which has no other kind, is not listed, nor is the faster row with RecKubun 1.
  EXPECT_EQ(Outline(data, clsDataRCSel::kG1), "春賞|1600 1.32.0|冬賞|2500 2.29.5|冬賞(参考記録)|2400 2.25.0");
}

TEST(clsDataRCSelTest, TellsOfTheHolderAndLinksToThePagesThatExist) {
  TestDatabase data;
  data.Insert("UMA",
              {{"KettoNum", "2017100001"}, {"Ketto3InfoBamei1", "チチ　"}, {"Ketto3InfoBamei2", "ハハ"}});
  data.Insert("KISYU", {{"KisyuCode", "00001"}});
  InsertRecord(
      data, "120200412061113200017",
      "RecTime='1574', TenkoCD='1', SibaBabaCD='2', RecUmaBamei1='アオ　', RecUmaSexCD1='1', "
      "RecUmaKettoNum1='2017100001', RecUmaFutan1='575', RecUmaKisyuName1='林　', RecUmaKisyuCode1='00001'");
  InsertRecord(data, "119800412061113250017",
               "RecUmaBamei1='ウメ', RecUmaSexCD1='2', RecUmaKettoNum1='0000000000', RecUmaFutan1='550', "
               "RecUmaKisyuCode1='00002'");
  const clsGridData list = clsDataRCSel::Fetch(data.Writer(), 6).grid;
  // The age comes from the year that opens the horse's number: 2020 - 2017 = 3. The number of
  // zeros in the next record yields none, so only the sex is shown.
  EXPECT_EQ(RowTexts(list, 2), "2000|1.57.4|アオ|牡3|チチ\nハハ|57.5|林|2020/ 4/12|中山|晴|稍重");
  EXPECT_EQ(RowTexts(list, 3), "2500||ウメ|牝|\n|55||1980/ 4/12|中山||");
  const auto link = [&](int col) { return list.At(2, col).link + list.At(2, col).key; };
  EXPECT_EQ(link(0) + " " + link(2) + " " + link(6), "RC120200412061113200017 UM2017100001 KS00001");
  // Neither the horse nor the jockey of this record has a row in its table, so their cells have no
  // key.
  EXPECT_FALSE(list.At(3, 2).HasAKey() || list.At(3, 6).HasAKey());
}
