#pragma once

#include <string_view>

#include "core/jobs/JobReport.h"

/// The single fetches of race-day data, from the service into the database. `date`: yyyymmdd.
class RaceDayFetch {
public:
  enum class Data { Changes, Weights, TimeForecasts, MatchForecasts, Results };
  enum class Races {
    All,       ///< each step is logged
    NotFinal,  ///< without those that were seen final before; only failures are logged
  };

  /// How the refresh of the races went. `NoData`: the date has none.
  struct Refreshed {
    Outcome results = Outcome::Done;  ///< the first that failed ended it
    Outcome odds = Outcome::Done;     ///< the worst of them
  };

  virtual ~RaceDayFetch() = default;

  virtual Outcome Fetch(Data data, std::string_view date, JobReport& report) = 0;
  /// Odds and results of the date's races, in the order of their start.
  virtual Refreshed RefreshRaces(Races which, std::string_view date, JobReport& report) = 0;
};
