#pragma once

#include "viewer/data/runs/RunnerCells.h"
#include "viewer/grid/GridLook.h"
#include "viewer/grid/clsGridData.h"

/// The grids about the horses of a race, each a function of what was read before. They serve the race page
/// and that of a special registration, which differ in the columns that say which horse it is. `race` is a
/// row of RACE or TOKU_RACE.

/// Eight rows for each horse, equal cells below each other merged.
clsGridData PedigreeGrid(const Entrants& entrants, const LeadColumns& lead = RunnerLead());
/// Of one horse, for its own page.
clsGridData PedigreeGrid(const Ancestors& ancestors);
inline const GridLook kPedigreeLook{.hover = Hover::Spread};

/// For the grids with two header rows, of which the first names groups of columns.
inline const GridLook kGroupedLook{.fixedRows = 2, .fitFromRow = 1, .mergeRows = {0}};

/// How often the horses were placed under the race's conditions, six columns for each of them. Two header
/// rows.
clsGridData ConditionsGrid(const DataRow& race, const Entrants& entrants,
                           const LeadColumns& lead = RunnerLead());

/// Bracket, number and name, as they stand before the past runs.
const LeadColumns& PastRunsLead();
/// The last `count` runs before the race, a cell of six lines each.
clsGridData PastRunsGrid(const DataRow& race, const Entrants& entrants, int count,
                         const LeadColumns& lead = PastRunsLead());
QString PastRunText(const DataRow& run);

/// What a grid shows about each horse's best run, next to each other.
struct RunColumns {
  std::vector<Heading> headings;
  void (*put)(GridPen& pen, const DataRow& run);
  /// Above the columns: the racecourse's name, and the course, of its surface and its distance.
  const char* racecourseCaption;
  const char* courseCaption;
};
/// Time, last furlongs, date, meeting, place, remark, going and weight.
const RunColumns& BestRunColumns();
/// The fastest earlier runs over the race's distance and surface: on its racecourse, and on any. Two header
/// rows.
clsGridData BestTimesGrid(const DataRow& race, const Entrants& entrants,
                          const LeadColumns& lead = RunnerLead(),
                          const RunColumns& columns = BestRunColumns());
