/*
 * Lays out a horse's past runs as a grid, one row for each run in the order given. The headings
 * are put first, in groups, and each row then fills its cells from left to right in the same
 * order. A column added or moved in one place must be added or moved in the other.
 */
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/horses/RacehorseGrids.h"
#include "viewer/data/runs/RunCells.h"
#include "viewer/data/runs/RunTexts.h"
#include "viewer/data/runs/RunnerCells.h"

namespace {

constexpr Heading kWhen[] = {{" 年月日 "}, {" 回場日 ", "第何回＋競馬場＋何日目"}};
constexpr Heading kLast[] = {
    {" 本賞金 "}, {"付加賞金"}, {"1(2)着馬", "レースの１着馬（１着の場合は２着馬）"}};

/// Red when he rode in another's place.
void PutRider(GridPen& pen, const DataRow& run) {
  const QString name = Trim(run.Text("KisyuRyakusyo"));
  clsGridItem& item = pen.Put(name + Conv::KSMN1(run.Text("MinaraiCD")));
  LinkTo(item, "KS", run.Text("KisyuCode"));
  // A code of 0 means that no earlier rider is recorded; otherwise the tip shows the change as old
  // name, arrow, new name.
  if (run.Number("KisyuCodeBefore") != 0) {
    item.Fore(Qt::red).Tip(Trim(run.Text("KisyuRyakusyoBefore")) + "→" + name);
  }
}

void PutPrize(GridPen& pen, int amount) {
  // Money4 would show "0万" for nothing won, so such cells stay blank.
  pen.Put(amount > 0 ? Money4(amount) : "", Align::Right);
}

}  // namespace

clsGridData HistoryGrid(const DataRows& runs) {
  clsGridData grid;
  GridPen pen(grid);
  PutHeadings(pen, kWhen);
  PutHeadings(pen, RaceHeadings());
  PutHeading(pen, {"騎手名"});
  PutHeadings(pen, OutcomeHeadings());
  PutHeadings(pen, kLast);
  for (const DataRow& run : runs) {
    pen.NextRow();
    pen.Put(YMD2(RaceDay(run)), Align::Centre);
    pen.Put(MeetingText(run));
    PutRace(pen, run);
    PutRider(pen, run);
    PutOutcome(pen, run, {.countsEntered = false});
    PutPrize(pen, run.Number("Honsyokin"));
    PutPrize(pen, run.Number("Fukasyokin"));
    PutOpponent(pen, run);
  }
  return grid;
}
