/*
 * Builds the race card with one row for each runner. The heads come from three lists, the middle
 * one only when the race is not in the future, and the cells of a row have to follow the same
 * order and the same condition. What belongs to this race is read from the entry; the sums of
 * money and the running styles come from the row of the horse itself.
 */
#include "viewer/data/format/Colours.h"
#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/race/RaceGrids.h"
#include "viewer/data/runs/RunTexts.h"
#include "viewer/data/runs/RunnerCells.h"

namespace {

constexpr Heading kUpToWeight[] = {
    {"枠", "枠番", Align::Right},
    {"番", "馬番", Align::Right},
    {"M1", "印１", Align::Left},
    {"M2", "印２", Align::Left},
    {"M3", "印３", Align::Left},
    {"馬記号"},
    {.text = "B", .tip = "ブリンカー", .width = 210},
    {"馬　名"},
    {"性齢", "", Align::Left},
    {"毛色"},
    {.text = " 　騎手名　 ", .maxWidth = 1380},
    {"斤量", "負担重量（単位kg）"},
};
// Kept apart from the other heads because it is the one column that can be left out.
constexpr Heading kBodyWeight[] = {{" 馬体重 ", "", Align::Right}};
constexpr Heading kFromOdds[] = {
    {" 単勝 "},
    {"人", "人気", Align::Right},
    {" 複勝 "},
    {"人", "人気", Align::Right},
    {" 本賞金 "},
    {"収得賞金"},
    {"調教師名"},
    {.text = "馬主名", .maxWidth = 2070},
    {.text = "生産者名", .maxWidth = 2070},
    {"逃げ", "", Align::Left},
    {"先行", "", Align::Left},
    {"差し", "", Align::Left},
    {"追込", "", Align::Left},
    {"服色", "", Align::Left},
};

// The first cell joins flat and obstacle prizes, while the second shows only the earnings for the
// kind of race on this card. A null there gives an empty cell, which keeps it distinct from a
// stored 0.
void PutMoney(GridPen& pen, const DataRow& horse, bool overObstacles) {
  PutPrizeSum(pen, horse, "RuikeiHonsyoHeiti", "RuikeiHonsyoSyogai");
  const char* earned = overObstacles ? "RuikeiSyutokuSyogai" : "RuikeiSyutokuHeichi";
  pen.Put(horse.IsNull(earned) ? "" : Money4(horse.Amount(earned)), Align::Right);
}

// Writes three cells, each linked by the code of the trainer, owner or breeder. Full-width blanks
// are taken out of the breeder's name for display only.
void PutPeople(GridPen& pen, const DataRow& runner) {
  LinkTo(pen.Put(Conv::TZSZ2(runner.Text("TozaiCD")) + " " + runner.Text("ChokyosiRyakusyo")), "CH",
         runner.Text("ChokyosiCode"));
  LinkTo(pen.Put(runner.Text("BanusiName")), "BN", runner.Text("BanusiCode"));
  LinkTo(pen.Put(runner.Text("BreederName").remove(u'　')), "BR", runner.Text("BreederCode"));
}

}  // namespace

clsGridData RaceCardGrid(const RaceHead& head, const Entrants& runners) {
  clsGridData grid;
  GridPen pen(grid);
  PutHeadings(pen, kUpToWeight);
  if (!head.isFuture) PutHeadings(pen, kBodyWeight);
  PutHeadings(pen, kFromOdds);

  // Depends on the race and not on the horse, so one column of earnings means the same for all
  // runners.
  const bool overObstacles = SurfaceOf(head.race.Text("TrackCD")) == Surface::Obstacle;
  for (const Entrant& entrant : runners) {
    const DataRow& runner = entrant.entry;
    pen.NextRow();
    PutBracket(pen, runner);
    PutNumber(pen, runner);
    PutMarks(pen, runner);
    const QString symbol = runner.Text("UmaKigoCD");
    // The tip shows the stored code itself, and is empty when there is none.
    PutHorseSymbol(pen, runner).Tip(Emp(symbol) ? "" : symbol);
    PutBlinker(pen, runner);
    clsGridItem& name = PutRunner(pen, entrant);
    // The name keeps the cell returned by PutRunner, so only its colour changes for a horse that
    // did not start.
    if (DidNotStart(runner)) name.Fore(kRed);
    PutSexAndAge(pen, runner);
    pen.Put(Conv::KEIR1(runner.Text("KeiroCD")));
    PutJockey(pen, runner);
    pen.Put(FutanText(runner), Align::Centre);
    // Has to test the same condition as the heads; otherwise every cell behind it would stand one
    // column off.
    if (!head.isFuture) pen.Put(BodyWeightText(runner));

    // Odds are stored in tenths, so 35 is shown as 3.5; a 0 means no odds and leaves the cell
    // empty.
    const int odds = runner.Number("Odds");
    pen.Put(odds == 0 ? "" : Tenths(odds), Align::Right);
    PutRank(pen, runner.Number("Ninki"));
    PutPlaceOdds(pen, runner);

    PutMoney(pen, entrant.horse, overObstacles);
    PutPeople(pen, runner);
    // The four numbered columns match the heads 逃げ, 先行, 差し and 追込 in this order.
    for (int style = 1; style <= 4; ++style) {
      pen.Put(ValStr(entrant.horse.Text("Kyakusitu#", style)), Align::Right);
    }
    pen.Put(runner.Text("Fukusyoku"));
  }
  return grid;
}
