#pragma once

#include <functional>

#include "viewer/data/access/PageReader.h"
#include "viewer/data/race/RaceHead.h"
#include "viewer/data/runs/Entrants.h"
#include "viewer/grid/clsGridData.h"

/// The tabs of a special race's page, in their order.
enum class SpecialTab { Horses, Pedigrees, PastRuns, Conditions, BestTimes };

/// The source of the page about the horses that are registered for a special race.
class clsDataTK {
public:
  /// Nothing when there is no such race.
  static std::optional<RaceHead> ReadHead(Database& database, const QString& key);

  /// Hands over each tab's grid as it gets ready. Returns the horses, of which `RegisteredPastRunsGrid` makes
  /// the past runs for any number of them. No horses: nothing was shown.
  static Entrants Fetch(PageReader& reader, const RaceHead& head,
                        const std::function<void(SpecialTab, const clsGridData&)>& show);
};
