/*
 * Reads a year's special races and lays them out as a calendar. The two steps depend on each
 * other: the grid begins a new row whenever the day or racecourse in the key changes, so the races
 * of one meeting must arrive side by side, as the query sorts them. Within a row, a race finds its
 * column by its number.
 */
#include "viewer/data/special/clsDataTKKaiSel.h"

#include <utility>

#include "viewer/data/format/Colours.h"
#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Keys.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/grid/Heading.h"

namespace {

constexpr int kNameWidth = 1920;
constexpr Heading kHeadings[] = {
    {.text = "日付", .width = 1800},
    {.text = "開催", .width = 540},
    {.text = "主要レース名", .leastWidth = kNameWidth},
    {.text = "ｸﾞﾚｰﾄﾞ", .width = 650},
    {.text = "８Ｒ", .leastWidth = kNameWidth},
    {.text = "９Ｒ", .leastWidth = kNameWidth},
    {.text = "１０Ｒ", .leastWidth = kNameWidth},
    {.text = "１１Ｒ", .leastWidth = kNameWidth},
    {.text = "１２Ｒ", .leastWidth = kNameWidth},
};
// These are positions in `kHeadings` and have to move with it.
constexpr int kMainRaceColumn = 2;
constexpr int kFirstRaceColumn = 4;
constexpr int kFirstRace = 8;
constexpr int kLastRace = 12;

void PutDay(GridPen& pen, const DataRow& race) {
  pen.Put(YMD1(race.Text("KeyCord")) + Conv::YOBI7(race.Text("YoubiCD")), Align::Centre)
      .Fore(WeekdayColor(race.Number("YoubiCD")));
  pen.Put(Conv::KIBJ3(race.Text("JyoCD")), Align::Centre);
}

// Fills in one race on a row that `PutDay` has begun. A race without a short name leaves no trace
// there.
void PutRace(clsGridData& grid, int row, const DataRow& race) {
  const QString name = race.Text("Ryakusyo10");
  if (Trim(name).isEmpty()) return;
  const QString code = race.Text("GradeCD");
  const bool isGraded = code.size() == 1 && QStringView(u"ABCDFGH").contains(code);
  // The races of a meeting come in the order of their keys, so a later graded race writes over an
  // earlier one. One from the 8th on also appears in its own column.
  if (isGraded) {
    GridPen pen(grid, row, kMainRaceColumn);
    pen.Put(name).LinkTo("TK", race.Text("KeyCord"));
    pen.Put(Conv::GRAD4(code)).Fore(GradeColor(code));
  }
  const int number = race.Number("RaceNum");
  if (number >= kFirstRace && number <= kLastRace) {
    // Race 11 goes to column 4 + 11 - 8 = 7, under "１１Ｒ".
    GridPen(grid, row, kFirstRaceColumn + number - kFirstRace).Put(name).LinkTo("TK", race.Text("KeyCord"));
  }
}

}  // namespace

// "~" sorts after every digit, so the upper bound takes in all keys that begin with the year. The
// racecourses are a range as well: "00" gives "00" to "10", while "05" gives "05" to "05".
DataRows clsDataTKKaiSel::ReadRaces(Database& database, const QString& year, const QString& racecourse) {
  // A race's key begins with its year, so that the primary key finds them.
  return ReadRows(database, R"(
    SELECT KeyCord, YoubiCD, JyoCD, RaceNum, GradeCD, Ryakusyo10 FROM TOKU_RACE
    WHERE KeyCord > ? AND KeyCord < ? AND JyoCD BETWEEN ? AND ?
    ORDER BY MonthDay DESC, JyoCD DESC, KeyCord)",
                  {year, year + "~", racecourse, racecourse == "00" ? "10" : racecourse});
}

clsGridData clsDataTKKaiSel::Grid(const DataRows& races) {
  clsGridData grid;
  GridPen pen(grid);
  PutHeadings(pen, kHeadings);
  QString meeting;
  for (const DataRow& race : races) {
    const QString dayAndRacecourse = race.Text("KeyCord").left(kMeetingKeyLength);
    // Stores the new meeting and compares the one before it in a single step. The first race is
    // compared with an empty text, and so begins the first row.
    if (std::exchange(meeting, dayAndRacecourse) != dayAndRacecourse) {
      pen.NextRow();
      PutDay(pen, race);
      // Shades every second row, across all columns, whether a race fills them or not. In odd rows
      // the loop ends at once.
      for (int col = 0; pen.Row() % 2 == 0 && col < grid.Cols(); ++col)
        grid.Item(pen.Row(), col).Back(kShadedRow);
    }
    PutRace(grid, pen.Row(), race);
  }
  return grid;
}
