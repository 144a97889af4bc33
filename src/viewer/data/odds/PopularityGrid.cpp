#include <algorithm>

#include "viewer/data/format/Texts.h"
#include "viewer/data/odds/OddsCells.h"
#include "viewer/data/odds/OddsGrids.h"

namespace {

constexpr int kBlockCols = 3;
constexpr int kBlockRows = 20;
constexpr int kRangeCols = kRangeLength / kBlockRows * kBlockCols;

/// The 36 pairs of brackets.
constexpr int kBracketBlocks = 3;
constexpr int kBracketRows = 12;
/// More than two digits can number: all horses stand in one block.
constexpr int kHorseRows = 100;

/// "7", " 3-12", " 1- 2- 3".
QString CombinationText(const BetFigures::Combination& combination, int members) {
  if (members == 1) return QString::number(combination.back());
  QString text;
  for (const int member : std::span(combination).last(members)) {
    if (!text.isEmpty()) text += u'-';
    text += PadLeft(QString::number(member), 2);
  }
  return text;
}

/// The list runs down a block of three columns, then down the next one to its right.
void PutList(clsGridData& grid, int top, int left, const BetFigures& bet, int blockRows) {
  for (int entry = 0; const BetFigures::Item& item : bet.ByPopularity()) {
    GridPen pen(grid, top + entry % blockRows, left + entry / blockRows * kBlockCols);
    PutLabel(pen, QString::number(item.rank));
    pen.Put(CombinationText(item.combination, bet.Type().members), Align::Right);
    PutFigure(pen, bet.Text(item), bet.Mode());
    ++entry;
  }
}

}  // namespace

clsGridData PopularityGrid(const TabFigures& figures) {
  clsGridData grid;
  if (figures.tab != OddsTab::Horses) {
    PutList(grid, 0, 0, figures.bets.front(), kBlockRows);
    return grid;
  }
  GridPen headings(grid);
  for (const BetFigures& bet : figures.bets) {
    const bool ofBrackets = bet.Type().members == 2;
    PutList(grid, 1, headings.Col(), bet, ofBrackets ? kBracketRows : kHorseRows);
    PutBetHeading(headings, bet.Type(), figures.mode, (ofBrackets ? kBracketBlocks : 1) * kBlockCols);
    headings.Skip();
  }
  return grid;
}

int RangeCount(const clsGridData& list) {
  return std::max(1, (list.Cols() + kRangeCols - 1) / kRangeCols);
}

int RangeColumn(const clsGridData& list, int range) {
  int col = range * kRangeCols;
  // Where ranks are missing, the blocks begin with higher ones than their places say.
  while (col > 0 && Val(list.At(0, col).text) > range * kRangeLength + 1) col -= kBlockCols;
  return col;
}
