#pragma once

#include <string_view>

#include "core/jobs/JobReport.h"

/// The single fetches of race-day data, from the service into the database. `date`: yyyymmdd.
/// Nothing to fetch is a success, too. One object serves the program as long as it runs.
class RaceDayFetch {
public:
  enum class Data { Changes, Weights, TimeForecasts, MatchForecasts, Results };
  enum class Races {
    All,       ///< each step is logged
    NotFinal,  ///< without those that were seen final before; nothing is logged
  };

  virtual ~RaceDayFetch() = default;

  virtual Outcome Fetch(Data data, std::string_view date, JobReport& report) = 0;
  /// Odds and results of the date's races, in the order of their start. A date without a race is a failure.
  virtual Outcome RefreshRaces(Races which, std::string_view date, JobReport& report) = 0;
};
