/*
 * Shows the forecasts for a race, one row for each runner: the cells of RunnerLead, then six of
 * forecasts in the order of kForecasts. RunnerLead provides both its headings and its cells, so
 * the two have to be taken together.
 */
#include "viewer/data/format/Figures.h"
#include "viewer/data/race/RaceGrids.h"
#include "viewer/data/runs/RunnerCells.h"

namespace {

constexpr Heading kForecasts[] = {
    {"予想タイム", "", Align::Right}, {"予想誤差＋", "", Align::Right}, {"予想誤差－", "", Align::Right},
    {"順位", "", Align::Right},       {"対戦型点数", "", Align::Right}, {"順位", "", Align::Right},
};

/// Hundredths of a second: "1.23".
QString Hundredths(int hundredths) {
  // The padding keeps the decimals right: 123 gives "1.23" and 5 gives "0.05".
  return QString::number(hundredths / 100) + "." + ZeroPadded(hundredths % 100, 2);
}

}  // namespace

clsGridData MiningGrid(const Entrants& runners) {
  clsGridData grid;
  GridPen pen(grid);
  PutHeadings(pen, RunnerLead().headings);
  PutHeadings(pen, kForecasts);
  for (const Entrant& entrant : runners) {
    const DataRow& runner = entrant.entry;
    pen.NextRow();
    // The heads take row 0, so this passes the runner's position counted from 0.
    RunnerLead().put(pen, entrant, pen.Row() - 1);
    // Without a forecast time all six cells stay empty, the score and its rank included.
    if (runner.Number("DMTime") == 0) continue;
    pen.Put(MSSss(runner.Text("DMTime")), Align::Right);
    pen.Put(Hundredths(runner.Number("DMGosaP")), Align::Right);
    pen.Put(Hundredths(runner.Number("DMGosaM")), Align::Right);
    PutRank(pen, runner.Number("DMJyuni"));
    pen.Put(SSSs(runner.Text("TMScore")), Align::Right);
    PutRank(pen, runner.Number("TMJyuni"));
  }
  return grid;
}
