/*
 * Fills a grid of fixed height from one race row, in three parts that share no cells. The section
 * times take columns 0 to 8, with the distance above the time; the 25 marks at most need three
 * such pairs of rows, 0 to 5. The orders at the corners follow in column 0 from kFirstCornerRow,
 * and the totals stand in the two columns to the right of the marks.
 */
#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/race/RaceGrids.h"

namespace {

constexpr int kMarksInRow = 9;
constexpr int kMostMarks = 25;
constexpr int kFurlong = 200;
constexpr int kRows = 11;

struct Total {
  const char* column;
  const char* label;
  int furlongs;  ///< from the start; 0 for those before the finish
};

constexpr Total kTotals[] = {
    {"HaronTimeS3", "前３ハロン合計", 3},
    {"HaronTimeS4", "前４ハロン合計", 4},
    {"HaronTimeL3", "後３ハロン合計", 0},
    {"HaronTimeL4", "後４ハロン合計", 0},
};

void PutMarks(clsGridData& grid, const DataRow& race, int distance) {
  // An uneven distance has its short section at the start: 1700 m gives marks at 100, 300 and so
  // on to 1700, while 2000 m begins at 200.
  const int first = distance % kFurlong == 0 ? kFurlong : distance % kFurlong;
  // A distance of 0 puts no marks, as the first would already lie beyond it.
  for (int k = 0; k < kMostMarks && first + k * kFurlong <= distance; ++k) {
    // Nine marks fill a line, and each line takes two rows: the tenth mark, k = 9, goes to row 2,
    // column 0.
    const int row = k / kMarksInRow * 2;
    const int col = k % kMarksInRow;
    const int time = race.Number("LapTime#", k + 1);
    grid.Item(row, col).Back({192, 192, 192}).text = "  " + QString::number(first + k * kFurlong) + "m";
    grid.Item(row + 1, col).Back({223, 223, 223}).text = time == 0 ? " " : PadLeft(Tenths(time), 6);
  }
}

QString CornerText(const DataRow& race, int slot) {
  // A lap number of 0 stands for a slot without a corner.
  if (race.Number("Syukaisu#", slot) == 0) return " ";
  return race.Text("Syukaisu#", slot) + "周目" + race.Text("Corner#", slot) + "コーナー " +
         Trim(race.Text("Jyuni#", slot));
}

/// A total from the start names its length when the first section is shorter than a furlong.
QString TotalLabel(const Total& total, int distance) {
  // At 1700 m the first section is 100 m, so the total of three sections covers 100 + 2 * 200 =
  // 500 m and is labelled with that length. Totals before the finish keep their label.
  const int firstSection = distance % kFurlong;
  if (firstSection == 0 || total.furlongs == 0) return total.label;
  return PadLeft(QString::number(firstSection + (total.furlongs - 1) * kFurlong), 9) + " 合計";
}

}  // namespace

clsGridData LapGrid(const DataRow& race) {
  clsGridData grid;
  grid.SetRows(kRows);
  const int distance = race.Number("Kyori");
  PutMarks(grid, race, distance);
  for (int slot = 1; slot <= 4; ++slot) {
    grid.Item(kFirstCornerRow + slot - 1, 0).text = CornerText(race, slot);
  }

  for (int row = 0; const Total& total : kTotals) {
    const int time = race.Number(total.column);
    // The row moves on even when a total is 0, so each total keeps its own row.
    grid.Item(row, kMarksInRow).text = time == 0 ? "" : TotalLabel(total, distance);
    grid.Item(row++, kMarksInRow + 1).text = time == 0 ? "" : Tenths(time);
  }
  return grid;
}
