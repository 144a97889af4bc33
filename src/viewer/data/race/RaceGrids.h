#pragma once

#include "viewer/data/race/RaceHead.h"
#include "viewer/data/runs/Entrants.h"
#include "viewer/grid/clsGridData.h"

/// The grids of the race page about this race alone, each a function of rows that were read before.

/// One row for each runner. Before the race day the column of body weights is missing: 26 columns in place
/// of 27.
clsGridData RaceCardGrid(const RaceHead& head, const Entrants& runners);
clsGridData MiningGrid(const Entrants& runners);

/// In the order of finish. Column 0 holds what the rows are ordered by and is hidden.
clsGridData ResultsGrid(const RaceHead& head, const Entrants& runners);
/// Empty for a race without payouts.
clsGridData PayoutGrid(const DataRow& payouts);
clsGridData LapGrid(const DataRow& race);
/// The first of four rows with the order of the runners at a corner, in column 0.
inline constexpr int kFirstCornerRow = 6;

/// What a grid of a day's races says about a meeting and a race, and where a race leads.
struct DayStyle {
  QString (*meeting)(const DataRow& race);
  QString (*race)(const DataRow& race);
  const char* viewerName;
};
const DayStyle& RaceDayStyle();
/// A column for each racecourse, at least three. Empty without races.
clsGridData DaysRacesGrid(const DataRows& races, const DayStyle& style = RaceDayStyle());
