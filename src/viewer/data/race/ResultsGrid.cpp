/*
 * Builds the grid of a race's results. PutResult writes the cells of one runner in the order of
 * the heads, beginning with a hidden text that encodes the order of finish. The rows are added as
 * the runners come and sorted by that text at the end, so the order of the input doesn't matter.
 */
#include <algorithm>

#include "viewer/data/format/Colours.h"
#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/race/RaceGrids.h"
#include "viewer/data/runs/RunTexts.h"
#include "viewer/data/runs/RunnerCells.h"

namespace {

// The hidden column has to stay first, as the sort in ResultsGrid reads column 0.
constexpr Heading kHeadings[] = {
    {.text = "隠", .tip = "ソート用", .hidden = true},
    {"入", "入線順位", Align::Right},
    {"着", "確定着順", Align::Right},
    {"M1", "印１", Align::Left},
    {"M2", "印２", Align::Left},
    {"M3", "印３", Align::Left},
    {"特記", "特記事項"},
    {"枠", "枠番", Align::Right},
    {"番", "馬番", Align::Right},
    {"馬記号"},
    {.text = "B", .tip = "ブリンカー着用の有無", .width = 210},
    {"馬　名"},
    {"性齢", "性別と年齢", Align::Left},
    {"斤量", "負担重量"},
    {" 馬体重 ", "", Align::Right},
    {"　騎手名　"},
    {" タイム ", "走破タイム", Align::Right},
    {"　着　差　", "前馬との着差"},
    {"ﾀｲﾑ差", "1着馬とのタイム差"},
    {"1C", "1コーナーでの順位", Align::Right},
    {"2C", "2コーナーでの順位", Align::Right},
    {"3C", "3コーナーでの順位", Align::Right},
    {"4C", "4コーナーでの順位", Align::Right},
};
constexpr Heading kLastFurlongs[] = {{" 上り ", "後半3ハロンタイム", Align::Right}};
constexpr Heading kLastFurlong[] = {{" 上1F ", "上1ハロンタイム", Align::Right}};
constexpr Heading kOddsHeadings[] = {
    {" 単勝 ", "単勝オッズ", Align::Right},
    {"人", "単勝人気順", Align::Right},
    {"　複　勝　", "複勝オッズ"},
    {"人", "複勝人気順", Align::Right},
};

// The blanks belong to the code: it is compared with the stored text untrimmed.
constexpr char kDeadHeat[] = "D  ";

/// Final places first, the second of a dead heat behind the first; then those who stopped, were disqualified,
/// excluded or scratched; then the rest.
QString OrderOfFinish(const DataRow& runner) {
  // Each part but the second is padded to a fixed width, so that texts compare like numbers. Horse
  // 7, second of a dead heat for third, gets "03", its sort text, "1" and "07". A place of 0
  // becomes 99 and falls behind all the placed ones, and the horse number settles what is still
  // equal.
  const int place = runner.Number("KakuteiJyuni");
  return ZeroPadded(place == 0 ? 99 : place, 2) + Conv::IJKB_Sort(runner.TextOr("IJyoCD", "0")) +
         (runner.Text("ChakusaCD") == kDeadHeat ? "1" : "0") + ZeroPadded(runner.Number("Umaban"), 2);
}

/// The margins to the horse in front, and to the ones in front of that when they finished together.
QString Margin(const DataRow& runner) {
  QString text;
  // The margin furthest ahead is written first, then the nearer one, then the runner's own, joined
  // by plus signs. The furthest is looked at only when the nearer one exists.
  if (!Trim(runner.Text("ChakusaCDP")).isEmpty()) {
    if (!Trim(runner.Text("ChakusaCDPP")).isEmpty()) text = Conv::CHKS1(runner.Text("ChakusaCDPP")) + "+";
    text += Conv::CHKS1(runner.Text("ChakusaCDP")) + "+";
  }
  return text + Conv::CHKS1(runner.Text("ChakusaCD"));
}

/// " 480  +4", " 480 ±0"; "---" for a weight or a change that can't be told.
QString WeighedText(const DataRow& runner) {
  const int weight = runner.Number("BaTaijyu");
  // A weight of 0 means none was recorded and gives an empty cell, unlike the mark for a weight
  // that is unknown.
  if (weight == 0) return "";
  return weight == kUnknownFigure ? " ---" : " " + QString::number(weight) + WeightChangeText(runner, true);
}

void PutWinOdds(GridPen& pen, const DataRow& runner) {
  const int odds = runner.Number("Odds");
  // Passes over the odds and their rank, so that the place odds behind them stay in their columns.
  if (odds == 0) return pen.Skip(2);
  const QString text = Tenths(odds);
  pen.Put(text, Align::Right).Fore(OddsColor(text));
  PutRank(pen, runner.Number("Ninki"));
}

void PutResult(GridPen& pen, const Entrant& entrant) {
  const DataRow& runner = entrant.entry;
  const int place = runner.Number("KakuteiJyuni");
  pen.Put(OrderOfFinish(runner));
  pen.Put(FitSpaceNum(runner.Number("NyusenJyuni"), 1), Align::Right);
  PutRank(pen, place);
  PutMarks(pen, runner);
  pen.Put(Conv::IJKB1(runner.Text("IJyoCD")), Align::Right);
  PutBracket(pen, runner);
  PutNumber(pen, runner);
  PutHorseSymbol(pen, runner);
  PutBlinker(pen, runner);
  PutRunner(pen, entrant);
  PutSexAndAge(pen, runner);
  pen.Put(FutanText(runner), Align::Centre);
  pen.Put(WeighedText(runner));
  PutJockey(pen, runner);
  pen.Put(RaceTime(runner.Text("Time")), Align::Centre);
  // A winner has no horse in front and so no margin. The second of a dead heat for first also has
  // place 1, but its code marks it, and its margin is shown.
  const bool won = place == 1 && runner.Text("ChakusaCD") != kDeadHeat;
  pen.Put(won ? "" : Margin(runner), Align::Right);
  pen.Put(TimeDiffText(runner), Align::Centre);
  for (int corner = 1; corner <= 4; ++corner) {
    // A 0 means no order at this corner, and the empty cell keeps the columns in step.
    const int order = runner.Number("Jyuni#c", corner);
    pen.Put(order == 0 ? "" : QString::number(order), Align::Right);
  }
  pen.Put(LastFurlongsText(runner), Align::Right);
  PutWinOdds(pen, runner);
  PutPlaceOdds(pen, runner);
}

}  // namespace

clsGridData ResultsGrid(const RaceHead& head, const Entrants& runners) {
  clsGridData grid;
  GridPen pen(grid);
  PutHeadings(pen, kHeadings);
  const bool overObstacles = SurfaceOf(head.race.Text("TrackCD")) == Surface::Obstacle;
  // Both lists have one heading, so the odds begin in the same column either way.
  PutHeadings(pen, overObstacles ? kLastFurlong : kLastFurlongs);
  PutHeadings(pen, kOddsHeadings);

  // The first results know only the first three or five places.
  const QString stage = head.race.Text("DataKubun");
  // At these two stages runners without a final place are left out; at the others they stay, and
  // sort to the end.
  const bool onlyPlaced = stage == "3" || stage == "4";
  for (const Entrant& entrant : runners) {
    if (onlyPlaced && entrant.entry.Number("KakuteiJyuni") == 0) continue;
    pen.NextRow();
    PutResult(pen, entrant);
  }
  // Sorting starts at row 1 to leave the heads in place, and a plain comparison of texts is enough
  // because of how OrderOfFinish pads its parts.
  grid.SortRows(1, [](const clsGridData& data, int left, int right) {
    return data.At(left, 0).text < data.At(right, 0).text;
  });
  return grid;
}
