#pragma once

#include <functional>

#include "viewer/data/race/RaceHead.h"
#include "viewer/data/runs/Entrants.h"
#include "viewer/grid/clsGridData.h"

/// The tabs of the race page, in their order.
enum class RaceTab { Card, Pedigrees, PastRuns, Mining, Conditions, BestTimes, Results, DaysRaces };

struct ResultGrids {
  clsGridData finish;
  clsGridData payouts;
  clsGridData laps;
};

/// The race page's source: reads everything behind the head and hands over each tab's grids as they get
/// ready.
class clsDataRA {
public:
  /// Who takes the grids: those of the results tab together, and the one of each other tab.
  struct Show {
    std::function<void(RaceTab, const clsGridData&)> grid;
    std::function<void(const ResultGrids&)> results;
  };

  /// Returns the runners, of which `PastRunsGrid` makes the past runs for any number of them: that tab is the
  /// page's own. No runners: nothing was shown, and the page has no data.
  static Entrants Fetch(Database& database, const RaceHead& head, const Show& show);
};
