#pragma once

#include <chrono>
#include <string>

/// What differs between the two data specs that deliver races and runners.
struct RaceSpecOptions {
  /// An update whose former track is "00" keeps the stored one.
  bool keepsFormerTrack;
  bool updatesForecastMark;
  /// Results enter the recent runs of breeder, owner, jockey and trainer.
  bool entersRecentRuns;
  /// yyyymmdd: runners that are stored for the first time enter them only from this day on. Empty: always.
  std::string recentRunsFrom;
  /// The day's schedule follows the update of a race only when the race's year is later.
  std::string scheduleAfter;
  /// Updates keep the breeder of horses registered in earlier years.
  int breederFrom;
  /// On race days, results also reach runners that are only known from the list of entries.
  bool refreshesEntries = false;
};

RaceSpecOptions AccumulatedDataOptions(std::chrono::year_month_day today);

/// `recentRunsFrom` spares a setup import the lists of runs that later ones would push out.
RaceSpecOptions RaceDataOptions(std::chrono::year_month_day today, std::string recentRunsFrom = "");
