#pragma once

#include <vector>

#include "Race.h"

/// What the service's own calculation expects of a runner.
struct Forecast {
  int time = 0;  ///< hundredths of a second
  int rank = 0;
  int errorUp = 0;
  int errorDown = 0;
  int score = 0;  ///< against the other runners
};

/// One for each runner of the race.
std::vector<Forecast> ForecastsOf(uint64_t seed, const Race& race);

/// Minutes, seconds and hundredths.
int ForecastClock(int hundredths);
