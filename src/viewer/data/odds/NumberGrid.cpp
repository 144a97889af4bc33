#include <algorithm>
#include <numeric>

#include "viewer/data/format/Colours.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/odds/OddsCells.h"
#include "viewer/data/odds/OddsGrids.h"
#include "viewer/data/runs/RunnerCells.h"

namespace {

constexpr QColor kChangedJockey(255, 0, 0);

/// A matrix gives each first member of a pair two columns: its head, and below it the partners with their
/// figures. Where the order does not count, later members have fewer partners; they are folded back from the
/// right, into the room below the earlier ones.
struct Shape {
  enum class Partners { All, Later, ItselfAndLater };

  int members;
  Partners partners;
  /// So many heads stand in the first row.
  int across;
  /// The row of a folded head, less its position (from 0).
  int foldShift = 0;
};

constexpr Shape kBrackets{8, Shape::Partners::ItselfAndLater, 4, 3};
constexpr Shape kFolded{kMostHorses, Shape::Partners::Later, 10};
constexpr Shape kFull{kMostHorses, Shape::Partners::All, kMostHorses};

/// 0 for a horse that is not in the race.
int BracketOf(const Entrants& runners, int horse) {
  const auto runner = std::ranges::find(
      runners, horse, [](const Entrant& entrant) { return entrant.entry.Number("Umaban"); });
  return runner == runners.end() ? 0 : runner->entry.Number("Wakuban");
}

/// The axis horse belongs to every combination, and has neither row nor column; 0 for a bet on pairs.
void PutMatrix(clsGridData& grid, int top, int left, const BetFigures& bet, const Entrants& runners,
               int axis = 0) {
  const bool ofBrackets = bet.Type().memberDigits == 1;
  const Shape& shape = ofBrackets ? kBrackets : bet.Type().ordered ? kFull : kFolded;
  std::vector<int> members(shape.members);
  std::iota(members.begin(), members.end(), 1);
  std::erase(members, axis);

  for (int position = 0; position < std::ssize(members); ++position) {
    const int first = members[position];
    const int skipped = shape.partners == Shape::Partners::All     ? 0
                        : shape.partners == Shape::Partners::Later ? position + 1
                                                                   : position;
    const std::span partners = std::span(members).subspan(skipped);
    if (partners.empty()) continue;

    const bool folded = position >= shape.across;
    GridPen pen(grid, top + (folded ? position + shape.foldShift : 0),
                left + 2 * (folded ? 2 * shape.across - 1 - position : position));
    const QColor colour = GetWakubanColor(ofBrackets ? first : BracketOf(runners, first));
    pen.Skip();
    pen.Put(QString::number(first) + (ofBrackets ? "枠" : ""), Align::Centre)
        .Back(colour)
        .Fore(ContrastTextColor(colour));
    for (const int second : partners) {
      pen.NextRow();
      PutLabel(pen, (ofBrackets ? QString::number(first) + "-" : "") + QString::number(second));
      PutFigure(pen, bet.Text(BetFigures::Combination{axis, first, second}), bet.Mode());
    }
  }
}

/// A change is marked once the race has got beyond its card (DataKubun "2").
void PutCurrentJockey(GridPen& pen, const DataRow& runner) {
  const QString name = Trim(runner.Text("KisyuRyakusyo"));
  clsGridItem& item = pen.Put(name);
  LinkTo(item, "KS", runner.Text("KisyuCode"));
  if (runner.Text("DataKubun") != "2" && runner.Number("KisyuCodeBefore") != 0) {
    item.Fore(kChangedJockey).Tip(Trim(runner.Text("KisyuRyakusyoBefore")) + "→" + name);
  }
}

clsGridData HorseTable(const TabFigures& figures) {
  const BetFigures& win = figures.bets[0];
  const BetFigures& place = figures.bets[1];
  const BetFigures& brackets = figures.bets[2];
  const bool odds = figures.mode == OddsMode::Odds;

  clsGridData grid;
  GridPen pen(grid);
  for (const char* heading : {"枠", "馬", "馬　名", "性齢", "　騎手名　"})
    PutLabel(pen, heading, Align::Centre);
  PutLabel(pen, odds ? " 単勝 " : "単勝票数", Align::Centre);
  PutLabel(pen, odds ? " 複勝 " : "複勝票数", Align::Centre);
  pen.Skip();
  PutMatrix(grid, 1, pen.Col(), brackets, figures.runners);
  PutBetHeading(pen, brackets.Type(), figures.mode, 2 * kBrackets.across);

  for (const Entrant& runner : figures.runners) {
    const BetFigures::Combination horse{0, 0, runner.entry.Number("Umaban")};
    pen.NextRow();
    PutBracket(pen, runner.entry).align = Align::Centre;
    PutNumber(pen, runner.entry);
    PutHorse(pen, runner);
    PutSexAndAge(pen, runner.entry);
    PutCurrentJockey(pen, runner.entry);
    PutFigure(pen, win.Text(horse), figures.mode);
    PutFigure(pen, place.Text(horse), figures.mode, odds ? Align::Centre : Align::Right);
  }
  return grid;
}

}  // namespace

clsGridData NumberGrid(const TabFigures& figures, int axis) {
  if (figures.tab == OddsTab::Horses) return HorseTable(figures);
  const BetFigures& bet = figures.bets.front();
  clsGridData grid;
  PutMatrix(grid, 0, 0, bet, figures.runners, bet.Type().members == 3 ? axis : 0);
  return grid;
}
