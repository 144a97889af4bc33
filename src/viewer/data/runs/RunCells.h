#pragma once

#include "viewer/data/format/Figures.h"
#include "viewer/data/runs/Runs.h"
#include "viewer/grid/Heading.h"

/// Lists of runs, as the pages of horses, owners, breeders, trainers and jockeys show them: a row for each
/// run. Each list begins in its own way and has its own column between the two groups here, for the horse or
/// the jockey.

/// Name with the link to the race, type, course and going.
std::span<const Heading> RaceHeadings();
void PutRace(GridPen& pen, const DataRow& run);

/// How the lists differ about a race that nobody started in.
struct OutcomeRules {
  /// The remark says that it was called off.
  bool tellsCalledOff = false;
  /// The size of the field is then the number of horses entered.
  bool countsEntered = true;
};

/// From the weight carried to the body weight.
std::span<const Heading> OutcomeHeadings();
void PutOutcome(GridPen& pen, const DataRow& run, OutcomeRules rules = {});

/// The winner, or the second behind this winner, in brackets.
void PutOpponent(GridPen& pen, const DataRow& run);

/// "有馬記念　　　(ＧⅠ)", "高尾特別　　　1000万下", or the condition alone for a race without a name.
QString RaceLabel(const DataRow& run);

/// The 13 figures about six counts of places.
std::span<const Heading> PlaceFigureHeadings();
void PutPlaceFigures(GridPen& pen, const PlaceCounts& counts);
