#pragma once

#include "viewer/data/runs/Entrants.h"
#include "viewer/grid/clsGridData.h"

/// The grids about the horses of a special registration. All but the first are the race page's, begun with a
/// running number and the name. `race` is a row of TOKU_RACE.

/// Each entry has the column "TrainerKey": NULL when its trainer has no page.
clsGridData RegisteredHorsesGrid(const Entrants& horses);
clsGridData RegisteredPedigreeGrid(const Entrants& horses);
clsGridData RegisteredPastRunsGrid(const DataRow& race, const Entrants& horses, int count);
clsGridData RegisteredConditionsGrid(const DataRow& race, const Entrants& horses);
clsGridData RegisteredBestTimesGrid(const DataRow& race, const Entrants& horses);

/// The columns before the first past run.
inline constexpr int kRegisteredLeadColumns = 2;
