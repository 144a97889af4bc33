/*
 * Lists a person's latest runs from the numbered entries of the master row. Each entry is only a
 * key: the run itself is read from the database, one query per entry, and put under the heads in
 * the same order of columns. The rules decide how the run is looked up, whether a missing one
 * leaves a blank row, and whether the grid has a fixed height.
 */
#include "viewer/data/people/RecentRunsGrid.h"

#include "viewer/data/format/Colours.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/runs/RunCells.h"
#include "viewer/data/runs/RunnerCells.h"

namespace {

constexpr int kEntries = 32;
// With `fixedRows` this is both the number of entries tried and the height below the head, so a
// 32nd entry is not shown.
constexpr int kFixedRows = 31;

void PutHeads(GridPen& pen) {
  PutHeading(pen, {"年 月 日"});
  PutHeading(pen, {"場所 Ｒ"});
  PutHeadings(pen, RaceHeadings());
  PutHeading(pen, {"馬　名"});
  PutHeadings(pen, OutcomeHeadings());
  PutHeading(pen, {"本賞金"});
  PutHeading(pen, {"1(2)着馬", "レースの１着馬（１着の場合は２着馬）"});
}

void PutRun(GridPen& pen, const DataRow& run, const RunListRules& rules) {
  const qint64 prize = run.Amount("Honsyokin");
  pen.Put(YMD2(RaceDay(run)), Align::Centre).Fore(WeekdayColor(run.Number("YoubiCD")));
  pen.Put(Conv::KIBJ3(run.Text("JyoCD")) + FitSpaceNum(run.Number("RaceNum"), 3), Align::Centre);
  PutRace(pen, run);
  LinkTo(pen.Put(run.Text("Bamei")), "UM", run.Text("KettoNum"));
  PutOutcome(pen, run, {.tellsCalledOff = rules.tellsCalledOff});
  pen.Put(prize == 0 ? "" : Money4(prize), Align::Right);
  PutOpponent(pen, run);
}

}  // namespace

clsGridData RecentRunsGrid(Database& database, const Person& person, const RunListRules& rules) {
  clsGridData grid;
  GridPen pen(grid);
  PutHeads(pen);
  for (int n = 1; n <= (rules.fixedRows ? kFixedRows : kEntries); ++n) {
    // A race key of 12 characters, then the horse's 10.
    const QString entry = Trim(person.master.Text("Maesou#", n));
    // The first empty entry ends the list; later ones are not looked at.
    if (entry.isEmpty()) break;
    const DataRow run = rules.byJockey ? ReadRide(database, entry, person.code)
                                       : ReadRun(database, entry.left(12), entry.right(10));
    // Moving on without putting a run is what leaves the gap. With five entries, one of them not
    // found, the pen ends in row 5 with gaps and in row 4 without, and SetRows makes 6 or 5 rows
    // with the head.
    if (run.Found() || rules.keepsGaps) pen.NextRow();
    if (run.Found()) PutRun(pen, run, rules);
  }
  grid.SetRows(1 + (rules.fixedRows ? kFixedRows : pen.Row()));
  return grid;
}
