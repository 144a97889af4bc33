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

/// A column for each central racecourse, at least three. Empty on a day without central races.
clsGridData DaysRacesGrid(const DataRows& races);
