/*
 * Sets the switches for the two data specs, so that the writers of races and runners can serve
 * both without knowing which one they store.
 */
#include "core/writers/RaceSpecOptions.h"

namespace {

int BreederFrom(std::chrono::year_month_day today) {
  constexpr int kYears = 21;
  // In 2024 this gives 2003: updates then keep the breeder of horses registered up to 2002.
  return static_cast<int>(today.year()) - kYears;
}

}  // namespace

RaceSpecOptions AccumulatedDataOptions(std::chrono::year_month_day today) {
  return {.keepsFormerTrack = true,
          .updatesForecastMark = false,
          .entersRecentRuns = false,
          .recentRunsFrom = "",
          .scheduleAfter = "1985",
          .breederFrom = BreederFrom(today)};
}

RaceSpecOptions RaceDataOptions(std::chrono::year_month_day today, std::string recentRunsFrom) {
  return {.keepsFormerTrack = false,
          .updatesForecastMark = true,
          .entersRecentRuns = true,
          .recentRunsFrom = std::move(recentRunsFrom),
          .scheduleAfter = "2000",
          .breederFrom = BreederFrom(today)};
}
