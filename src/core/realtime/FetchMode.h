#pragma once

/// What the viewer's user wants fetched from the service.
enum class FetchMode {
  RaceDay,       ///< all that is new about a race or a day
  Odds,          ///< a race's odds
  OddsAndVotes,  ///< the same, and its vote counts
  Dates,         ///< results, weights and forecasts of several days
};
