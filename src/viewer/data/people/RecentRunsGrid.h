#pragma once

#include "viewer/data/people/Person.h"
#include "viewer/grid/clsGridData.h"

/// How the pages differ in their list of recent runs.
struct RunListRules {
  /// An entry names only the race, and the runner is the one that the person rode.
  bool byJockey = false;
  /// Always 31 rows, however many runs there are; else as many as there are entries, up to 32.
  bool fixedRows = false;
  /// An entry whose run is not stored leaves an empty row.
  bool keepsGaps = true;
  bool tellsCalledOff = false;
};

/// The runs that the master row names in Maesou1 to Maesou32, newest first.
clsGridData RecentRunsGrid(Database& database, const Person& person, const RunListRules& rules);
