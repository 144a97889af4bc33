#pragma once

#include <cstdint>
#include <filesystem>

#include "Days.h"

struct SampleOptions {
  /// The last day is a race day whatever its weekday: its races are entered, but not run yet.
  Day until = DayOf(2001, 6, 10);
  /// How many days of races there are, the last one included.
  int days = 2;
  uint64_t seed = 1;
  /// Odds and votes are large: only the races of so many last days have them.
  int oddsDays = 14;
  /// Fewer racecourses a day make a smaller world; the races are the same.
  int racecourses = 3;
};

/// Writes a made-up racing world as the files that the data service would deliver: `<folder>/<SPEC>/*.jvd`.
/// Throws when a file can't be written, and for a last day before the year 2000.
///
/// What is told of a day depends on the seed and the day alone, so a later last day only adds files. Days in
/// the first years after 2000 are quick to make: the world's history is run through from its beginning.
void WriteSampleWorld(const std::filesystem::path& folder, const SampleOptions& options);

/// Writes what the service tells on the last day itself, `<folder>/<0Bxx>/*.jvd`, as it stands at a time:
/// minutes after midnight. An earlier time takes back what is not known yet.
void WriteSampleRaceDay(const std::filesystem::path& folder, const SampleOptions& options, int time);
