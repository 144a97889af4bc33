/*
 * Builds the grids about the registered horses. The list of horses is written here cell by cell,
 * while the others come from the shared grid makers, which are handed the leading columns, and for
 * the best times also the columns of a run, as headings with a function that fills them. Headings
 * and cells are matched by position alone, so a change to one needs the same change in the other.
 */
#include "viewer/data/special/RegisteredGrids.h"

#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/runs/HorseCells.h"
#include "viewer/data/runs/HorseGrids.h"
#include "viewer/data/runs/RunCells.h"
#include "viewer/data/runs/RunTexts.h"

namespace {

// `PutRegistered` fills these in the same order.
constexpr Heading kHorseHeadings[] = {
    {"No"},
    {"馬記号"},
    {"馬　名"},
    {"性齢"},
    {"毛色"},
    {"負担", "単位kg"},
    {" 本賞金 "},
    {"収得賞金"},
    {.text = "馬主名", .maxWidth = 2790},
    {"調教師名"},
    {.text = "生産者名", .maxWidth = 2790},
    {"交流区分"},
};

void PutLead(GridPen& pen, const Entrant& horse, int index) {
  pen.Put(FitSpaceNum(index + 1, 2), Align::Centre);
  PutHorse(pen, horse);
}

// As `PutLead`, but the name is repeated as the cell's tip. The tip copies the finished text, so
// it can only be set after `PutHorse` has written it.
void PutLeadWithTip(GridPen& pen, const Entrant& horse, int index) {
  pen.Put(FitSpaceNum(index + 1, 2), Align::Centre);
  clsGridItem& name = PutHorse(pen, horse);
  name.Tip(name.text);
}

const LeadColumns kLead{{{"No"}, {"馬　名"}}, PutLead};

// Expects the pen at the start of a new row. Row 0 holds the headings, so the row's number is also
// the running number of the horse: the first one gets 1.
void PutRegistered(GridPen& pen, const Entrant& entrant) {
  const DataRow& entry = entrant.entry;
  const DataRow& horse = entrant.horse;
  pen.Put(FitSpaceNum(pen.Row(), 2), Align::Right);
  PutHorseSymbol(pen, entry).Tip(Conv::UMKG3(entry.Text("UmaKigoCD")));
  PutHorse(pen, entrant);
  // Needs both the horse's own row and a sex that has a text. Otherwise the cell is skipped rather
  // than left out, so that the coat and all that follows stay under their headings.
  if (horse.Found() && !Trim(Conv::SEIB4(entry.Text("SexCD"))).isEmpty()) {
    // A horse's number begins with the year of its birth.
    PutSexAndAge(pen, horse, Trim(Age(entry.Text("Year"), entry.Text("KettoNum"))));
  } else {
    pen.Skip();
  }
  PutCoat(pen, horse);
  pen.Put(FutanText(entry), Align::Centre);
  PutPrizeSum(pen, horse, "RuikeiHonsyoHeiti", "RuikeiHonsyoSyogai");
  PutPrizeSum(pen, horse, "RuikeiSyutokuHeichi", "RuikeiSyutokuSyogai");
  PutOwner(pen, horse);
  // Without a page to lead to, the short name in the entry itself is written as plain text.
  if (entry.IsNull("TrainerKey")) {
    pen.Put(entry.Text("ChokyosiRyakusyo"));
  } else {
    PutTrainer(pen, entry);
  }
  PutBreeder(pen, horse);
  pen.Put(Conv::TK_KKBN(entry.Text("Koryu")));
}

// Writes nine cells, in the order of the headings in `kBestRun`.
void PutBestRun(GridPen& pen, const DataRow& run) {
  pen.Put(RaceTime(run.Text("Time")), Align::Centre);
  pen.Put(LastFurlongsText(run), Align::Centre);
  pen.Put(YMD2(RaceDay(run)), Align::Centre);
  pen.Put(MeetingText(run));
  pen.Put(RaceLabel(run)).LinkTo("RA", run.Text("KeyCord"));
  PutRank(pen, run.Number("KakuteiJyuni"));
  pen.Put(Conv::IJKB1(run.Text("IJyoCD")));
  pen.Put(Conv::BabaGrid(run), Align::Centre);
  pen.Put(FutanText(run), Align::Centre);
}

const RunColumns kBestRun{.headings = {{" タイム "},
                                       {" 上り ", "後3ハロン"},
                                       {"　年月日　"},
                                       {" 回場日 ", "第何回＋競馬場＋何日目"},
                                       {"レース名"},
                                       {"着順", "着順", Align::Right},
                                       {"特記", "特記事項", Align::Left},
                                       {"馬場", "馬場状態", Align::Left},
                                       {"負担", "負担重量", Align::Right}},
                          .put = PutBestRun,
                          .racecourseCaption = "%1競馬場　",
                          .courseCaption = "%1コース　%2ｍ"};

}  // namespace

clsGridData RegisteredHorsesGrid(const Entrants& horses) {
  clsGridData grid;
  GridPen pen(grid);
  PutHeadings(pen, kHorseHeadings);
  for (const Entrant& horse : horses) {
    pen.NextRow();
    PutRegistered(pen, horse);
  }
  return grid;
}

clsGridData RegisteredPedigreeGrid(const Entrants& horses) {
  clsGridData grid = PedigreeGrid(horses, {kLead.headings, PutLeadWithTip});
  // Row 0 is the heading row; this replaces the alignment that `PedigreeGrid` gave it.
  for (int col = 0; col < grid.Cols(); ++col) grid.Item(0, col).align = Align::Centre;
  return grid;
}

clsGridData RegisteredPastRunsGrid(const DataRow& race, const Entrants& horses, int count) {
  clsGridData grid = PastRunsGrid(race, horses, count, kLead);
  // Starts a second pen in the heading row, just after the number and the name, and writes over
  // the headings there. If `kLead` gets another column, `kRegisteredLeadColumns` must grow with
  // it.
  GridPen pen(grid, 0, kRegisteredLeadColumns);
  for (int n = 1; n <= count; ++n) {
    pen.Put(n == 1 ? "前　走" : ToFullWidth(QString::number(n)) + "走前", Align::Centre);
  }
  return grid;
}

clsGridData RegisteredConditionsGrid(const DataRow& race, const Entrants& horses) {
  // Has a lead of its own instead of `kLead`, because the number's heading differs here and the
  // name carries a tip.
  return ConditionsGrid(race, horses, {{{"No", "番号", Align::Right}, {"馬　名"}}, PutLeadWithTip});
}

clsGridData RegisteredBestTimesGrid(const DataRow& race, const Entrants& horses) {
  return BestTimesGrid(race, horses, kLead, kBestRun);
}
