#pragma once

#include "viewer/data/runs/RunnerCells.h"
#include "viewer/grid/clsGridData.h"

/// The grids about the horses of a race, each a function of what was read before. They serve the race page
/// and that of a special registration, which differ in the columns that say which horse it is. `race` is a
/// row of RACE or TOKU_RACE.

/// Eight rows for each horse, equal cells below each other, to be merged down the columns.
clsGridData PedigreeGrid(const Entrants& entrants, const LeadColumns& lead = RunnerLead());
/// The ancestors in eight rows of three columns.
void PutAncestors(clsGridData& grid, int firstRow, int firstCol, const Ancestors& ancestors);

/// How often the horses were placed under the race's conditions, six columns for each of them. Two header
/// rows, of which the first is to be merged across.
clsGridData ConditionsGrid(const DataRow& race, const Entrants& entrants,
                           const LeadColumns& lead = RunnerLead());

/// The last `count` runs before the race, a cell of six lines each.
clsGridData PastRunsGrid(const DataRow& race, const Entrants& entrants, int count,
                         const LeadColumns& lead = RunnerLead());
QString PastRunText(const DataRow& run);

/// What a grid shows about each horse's best run, next to each other.
struct RunColumns {
  std::vector<Heading> headings;
  void (*put)(GridPen& pen, const DataRow& run);
};
/// Time, last furlongs, date, meeting, place, remark, going and weight.
const RunColumns& BestRunColumns();
/// The fastest earlier runs over the race's distance and surface: on its racecourse, and on any. Two header
/// rows, of which the first is to be merged across.
clsGridData BestTimesGrid(const DataRow& race, const Entrants& entrants,
                          const LeadColumns& lead = RunnerLead(),
                          const RunColumns& columns = BestRunColumns());
