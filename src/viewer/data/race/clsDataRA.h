#pragma once

#include <QList>
#include <functional>

#include "viewer/data/race/RaceHead.h"
#include "viewer/data/runs/Entrants.h"
#include "viewer/grid/clsGridData.h"

/// The tabs of the race page, in their order.
enum class RaceTab { Card, Pedigrees, PastRuns, Mining, Conditions, BestTimes, Results, DaysRaces };

/// The race page's source: reads everything behind the head and hands over each tab's grids as they get
/// ready.
class clsDataRA {
public:
  /// The results tab gets three grids: results, payouts and laps; the others one.
  using Show = std::function<void(RaceTab, const QList<clsGridData>&)>;

  /// Returns the runners, of which `PastRunsGrid` makes the past runs for any number of them: that tab is the
  /// page's own. No runners: nothing was shown, and the page has no data.
  static Entrants Fetch(Database& database, const RaceHead& head, const Show& show);
};
