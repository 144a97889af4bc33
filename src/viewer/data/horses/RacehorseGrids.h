#pragma once

#include "viewer/data/access/DataRow.h"
#include "viewer/grid/clsGridData.h"

/// The grids of the racehorse page, each a function of what was read before. Runs and workouts come newest
/// first.

/// A row for each run.
clsGridData HistoryGrid(const DataRows& runs);

/// The fastest run over each surface and distance: turf, dirt, sand, obstacles, and each by distance.
clsGridData OwnBestTimesGrid(const DataRows& runs);

/// A row for each run on the training slope, below two rows of heads.
clsGridData WorkoutsGrid(const DataRows& workouts);

/// How often a horse was placed, by the counts in its row of UMA. Each has two columns of heads.
struct PlacingGrids {
  clsGridData byCourse;
  clsGridData byGoing;
  clsGridData byDistance;
};
PlacingGrids PlacingsByCondition(const DataRow& horse);
