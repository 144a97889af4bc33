/*
 * Fills the column groups that lists of runs have in common: the race, the outcome, the opponent
 * and the figures about places. Each group pairs a table of headings with a function that puts the
 * cells, and the two must keep the same number and order of columns. Where a value is missing the
 * functions skip or put empty cells, so that the columns after them stay under their headings. The
 * wording of single values comes mostly from RunTexts.
 */
#include "viewer/data/runs/RunCells.h"

#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/runs/RunTexts.h"
#include "viewer/data/runs/RunnerCells.h"

namespace {

constexpr Heading kRace[] = {{"レース名"}, {"条件", "競走条件"}, {"コース"}, {"馬場"}};

constexpr Heading kOutcome[] = {
    {"斤量", "", Align::Left},
    {"頭", "", Align::Left},
    {"枠", "", Align::Left},
    {"番", "", Align::Left},
    {"特記", "特記事項"},
    {"順位", "確定順位", Align::Left},
    {"人気", "単勝人気順位", Align::Left},
    {" タイム ", "", Align::Left},
    {"着差", "", Align::Left},
    {"上り", "", Align::Left},
    {"通過順"},
    {" 単勝 ", "単勝オッズ", Align::Left},
    {" 馬体重 ", "馬体重＋前走との増減", Align::Left},
};

// A heading's position is the option number with which PutPlaceFigures asks for its figure.
constexpr Heading kFigures[kPlaceFigures] = {{"１着"},   {"２着"},   {"３着"},   {"４着"},   {"５着"},
                                             {"着外"},   {"合計"},   {"勝　率"}, {"連対率"}, {"複勝率"},
                                             {"４着内"}, {"５着内"}, {"着外率"}};

void PutNumber(GridPen& pen, int number) {
  pen.Put(FitSpaceNum(number, 0), Align::Right);
}

/// " 480 +4", " 480±0": a place narrower than on the race card.
QString ListedWeight(const DataRow& run) {
  const int weight = run.Number("BaTaijyu");
  // Neither case has a change to shorten; BodyWeightText returns its blank or dashes for them.
  if (weight == 0 || weight == kUnknownFigure) return BodyWeightText(run);
  const QString change = WeightChangeText(run, true);
  // Drops one blank at most: "  +4" becomes " +4", while " +12" becomes "+12" and gives " 480+12".
  return " " + QString::number(weight) + change.sliced(change.startsWith(u' ') ? 1 : 0);
}

}  // namespace

std::span<const Heading> RaceHeadings() {
  return kRace;
}

void PutRace(GridPen& pen, const DataRow& run) {
  // Skips as many cells as the race has headings, so the caller's next column is not shifted.
  if (!HasRace(run)) return pen.Skip(static_cast<int>(std::size(kRace)));
  pen.Put(RaceLabel(run)).LinkTo("RA", run.Text("KeyCord"));
  QString type = Conv::KSSB6(run.Text("SyubetuCD"));
  pen.Put(type.replace("障害", "障"));
  pen.Put(Conv::TRCK5(run.Text("TrackCD")) + FitSpaceNum(run.Number("Kyori"), 0));
  pen.Put(Conv::BabaGrid(run), Align::Centre);
}

std::span<const Heading> OutcomeHeadings() {
  return kOutcome;
}

void PutOutcome(GridPen& pen, const DataRow& run, OutcomeRules rules) {
  const QString remark = Conv::IJKB1(run.Text("IJyoCD"));
  const int starters = run.Number("SyussoTosu");
  const int odds = run.Number("Odds");
  pen.Put(FutanText(run), Align::Centre);
  // With no starters and 16 entered the cell shows 16, or the count of 0 if the rules don't count
  // entries.
  PutNumber(pen, starters == 0 && rules.countsEntered ? run.Number("TorokuTosu") : starters);
  PutNumber(pen, run.Number("Wakuban"));
  PutNumber(pen, run.Number("Umaban"));
  // Either branch puts exactly one cell; the notice replaces both the blinker sign and the remark.
  if (rules.tellsCalledOff && IsCancelled(run)) {
    pen.Put("開催中止", Align::Centre);
  } else {
    pen.Put((Emp(run.Text("Blinker")) ? "" : "B") + remark).Tip(remark);
  }
  PutRank(pen, run.Number("KakuteiJyuni"));
  PutRank(pen, run.Number("Ninki"));
  pen.Put(RaceTime(run.Text("Time")), Align::Centre);
  pen.Put(TimeDiffText(run), Align::Centre);
  pen.Put(LastFurlongsText(run), Align::Right);
  pen.Put(CornersText(run), Align::Right);
  pen.Put(odds == 0 ? "" : Tenths(odds), Align::Right);
  pen.Put(ListedWeight(run));
}

void PutOpponent(GridPen& pen, const DataRow& run) {
  const QString name = Trim(run.Text("Bamei1"));
  if (name.isEmpty()) return pen.Skip();
  // For a run that was won the opponent is the second, which the brackets mark.
  LinkTo(pen.Put(run.Number("KakuteiJyuni") == 1 ? "(" + name + ")" : name), "UM", run.Text("KettoNum1"));
}

QString RaceLabel(const DataRow& run) {
  const QString grade = run.Text("GradeCD");
  const QString name = Trim(run.Text("Ryakusyo6"));
  const QString condition = Conv::KSJK4(run.Text("JyokenCD5"));
  // Grades A to C show the grade instead of the condition. An empty or other code falls through to
  // the condition.
  if (grade >= "A" && grade <= "C") return FitSpaceStr(name, 7) + Conv::GRAD3(grade);
  return name.isEmpty() ? Trim(condition) : FitSpaceStr(name, 7) + condition;
}

std::span<const Heading> PlaceFigureHeadings() {
  return kFigures;
}

void PutPlaceFigures(GridPen& pen, const PlaceCounts& counts) {
  for (int option = 0; option < kPlaceFigures; ++option) pen.Put(Chakukaisu2(counts, option), Align::Right);
}
