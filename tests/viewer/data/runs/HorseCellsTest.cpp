/*
 * Reads one horse from UMA and lets the cell writers fill a single grid row from left to right,
 * then compares its texts, links and colours. The writers share one pen, so the order of the calls
 * decides the columns. The first test has codes that lead to pages, the second codes and names
 * that must not.
 */
#include "viewer/data/runs/HorseCells.h"

#include <gtest/gtest.h>

#include "support/GridTexts.h"
#include "support/TestDatabase.h"
#include "viewer/data/format/Colours.h"

namespace {

// Expects exactly one kind of horse row in UMA, with the columns the writers name in
// kHorseCellColumns plus sex and coat, which are selected separately.
clsGridData Cells(TestDatabase& data) {
  const DataRow horse =
      ReadRow(data.Writer(), std::string("SELECT SexCD, KeiroCD, ") + kHorseCellColumns + " FROM UMA");
  clsGridData grid;
  GridPen pen(grid);
  PutRowNumber(pen, 10000);
  PutSexAndAge(pen, horse, " 4");
  PutCoat(pen, horse);
  for (const auto put : {PutCareer, PutTrainer, PutOwner, PutBreeder, PutSire, PutDam}) put(pen, horse);
  // Marks where the pen stands at the end, so a writer that puts a cell too many or too few shifts
  // it. PutCareer fills two cells, the finishes and the prize money.
  pen.Put("end");
  return grid;
}

TEST(HorseCells, ShowAHorseWithoutCuttingItsFigures) {
  TestDatabase data;
  data.Insert("UMA", {{"KettoNum", "2020000001"},
                      {"SexCD", "2"},
                      {"KeiroCD", "03"},
                      {"SogoChakukaisu1", "003"},
                      {"SogoChakukaisu6", "123"},
                      {"RuikeiHonsyoHeiti", "12000"},
                      {"RuikeiHonsyoSyogai", "346"},
                      {"TozaiCD", "1"},
                      {"ChokyosiCode", "01001"},
                      {"ChokyosiRyakusyo", "森　一"},
                      {"BanusiCode", "200100"},
                      {"BanusiName", "山田　花子　　"},
                      {"BreederCode", "300100"},
                      {"BreederName", "山田　牧場"},
                      {"Ketto3InfoHansyokuNum1", "11200001"},
                      {"Ketto3InfoBamei1", "チチ"},
                      {"Ketto3InfoHansyokuNum2", "12200001"},
                      {"Ketto3InfoBamei2", "ハハ"}});
  const clsGridData grid = Cells(data);
  // Flat and jump prizes are added before rounding: 12000 + 346 = 12346, or 123.46 in units of 万,
  // shown as 123.5. Finishes that are null count as 0, and 123 keeps its three digits.
  EXPECT_EQ(RowTexts(grid, 0),
            "10000|牝 4|鹿毛| 3- 0- 0- 0- 0-123| 123.5万|(美浦)　森一|山田花子|山田牧場|チチ|ハハ|end");
  EXPECT_EQ(RowLinks(grid, 0), "CH01001 BN200100 BR300100 HN11200001 HN12200001");
  EXPECT_EQ(grid.At(0, 1).fore, kRed);
}

TEST(HorseCells, LinkToNobodyByACodeOfZerosOrWithoutAName) {
  TestDatabase data;
  data.Insert("UMA", {{"KettoNum", "2020000001"},
                      {"SexCD", "1"},
                      {"RuikeiHonsyoHeiti", "0"},
                      {"ChokyosiCode", "00000"},
                      {"BanusiCode", "0"},
                      {"BanusiName", "不明"},
                      {"BreederCode", "000000"},
                      {"BreederName", "Green　Farm"},
                      {"Ketto3InfoHansyokuNum1", "00000000"},
                      {"Ketto3InfoBamei1", "チチ"},
                      {"Ketto3InfoHansyokuNum2", "12200001"}});
  const clsGridData grid = Cells(data);
  // A missing trainer still leaves a wide space in the cell, and prizes of 0 leave it blank. The
  // wide space inside a Latin name stays, while the Japanese names above lose theirs.
  EXPECT_EQ(RowTexts(grid, 0), "10000|牡 4||||　|不明|Green　Farm|チチ||end");
  // The dam has a real number but no name, so there is no text to carry a link.
  EXPECT_EQ(RowLinks(grid, 0), "");
  EXPECT_FALSE(grid.At(0, 1).fore.isValid());
}

}  // namespace
