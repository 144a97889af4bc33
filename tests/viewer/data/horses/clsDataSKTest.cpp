/*
 * Checks the page of a foal: the name it goes by, the facts shown and the pedigree grid. The
 * constructor adds a foal whose optional facts are blank or zero, and each test fills in what it
 * needs.
 */
#include "viewer/data/horses/clsDataSK.h"

#include "HorsesTest.h"
#include "viewer/data/runs/HorseGrids.h"

namespace {

constexpr char kFoal[] = "2024000001";

class clsDataSKTest : public HorsesTest {
protected:
  clsDataSKTest() {
    mData.Insert("SANKU", {{"KettoNum", kFoal},
                           {"HinsyuCD", "1"},
                           {"SexCD", "2"},
                           {"KeiroCD", "01"},
                           {"BirthDate", "00000000"},
                           {"ImportYear", "0000"},
                           {"SanchiName", "　　"},
                           {"BreederCode", "300100"}});
  }

  HorseProfile Profile() { return clsDataSK::ReadProfile(mDatabase, kFoal).value(); }
};

}  // namespace

TEST_F(clsDataSKTest, GoesByTheBestNameThatItHas) {
  // The sources are added from worst to best: first only the number, then the name from HANSYOKU,
  // then the one from UMA, which alone brings a link.
  EXPECT_EQ(Linked(Profile().name), kFoal);
  mData.Insert("HANSYOKU", {{"HansyokuNum", "22400001"}, {"KettoNum", kFoal}, {"Bamei", "ハハ　"}});
  EXPECT_EQ(Linked(Profile().name), "ハハ");
  mData.Insert("UMA", {{"KettoNum", kFoal}, {"Bamei", "テスト　"}});
  EXPECT_EQ(Linked(Profile().name), "テスト>UM2024000001");
}

TEST_F(clsDataSKTest, TellsOnlyWhatIsKnown) {
  // Unknown facts leave empty lines, so the known ones keep their places.
  EXPECT_EQ(Facts(Profile(), 0), "||||サラ 牝 栗毛");
  Set("SANKU", "SanchiName = '米　　', ImportYear = '2025', BirthDate = '20240219'");
  mData.Insert("SEISAN", {{"BreederCode", "300100"}, {"BreederName", "山田牧場"}});
  EXPECT_EQ(Facts(Profile(), 0),
            "産地　：米|生産者：山田牧場>BR300100|輸入年：2025|2024年 2月19日生|サラ 牝 栗毛");
}

TEST_F(clsDataSKTest, HasEachAncestorInItsPlace) {
  // Each path doubles as name and number: the sire's dam is "FM" with number "1FM". The dam
  // herself is missing from the list.
  for (const std::string line :
       {"F", "FF", "FM", "MF", "MM", "FFF", "FFM", "FMF", "FMM", "MFF", "MFM", "MMF", "MMM"}) {
    Set("SANKU", line + "Num = '1" + line + "'");
    mData.Insert("HANSYOKU", {{"HansyokuNum", "1" + line}, {"Bamei", line}});
  }
  // No HANSYOKU row has this number, so the dam gets no link in row 5, while her own ancestors
  // keep theirs.
  Set("SANKU", "MNum = '22000009'");
  const clsGridData grid = PedigreeGrid(ReadFoalsAncestors(mDatabase, Profile().row));
  EXPECT_EQ(ColumnTexts(grid, 1, 0), "二代|FF|FF|FM|FM|MF|MF|MM|MM");
  EXPECT_EQ(ColumnTexts(grid, 2, 0), "三代|FFF|FFM|FMF|FMM|MFF|MFM|MMF|MMM");
  // An ancestor's cell is repeated over the rows of its own parents, so row 4 ends the sire's half
  // and row 5 begins the dam's.
  EXPECT_EQ(RowLinks(grid, 4), "HN1F HN1FM HN1FMM");
  EXPECT_EQ(RowLinks(grid, 5), "HN1MF HN1MFF");
}
