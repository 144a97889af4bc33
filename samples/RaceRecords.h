#pragma once

#include <string>

#include "Betting.h"
#include "RaceStory.h"
#include "Register.h"
#include "core/records/RecordBytes.h"

/// How much of a race is told, by the service's data kinds.
namespace Stage {
constexpr char kEntries = '1';
constexpr char kCard = '2';
constexpr char kTopThree = '3';
constexpr char kTopFive = '4';
constexpr char kAllPlaces = '5';
constexpr char kAllTimes = '6';
constexpr char kResult = '7';
constexpr char kCancelled = '9';
}  // namespace Stage

/// Writes races and their runners as the service's records.
class RaceRecords {
public:
  explicit RaceRecords(Register& names) : mNames(names) {}

  std::string RaceOf(const Race& race, char stage, Day made);
  std::string RunnersOf(const Race& race, char stage, Day made);

private:
  struct Forecast {
    int time = 0;
    int rank = 0;
  };
  std::vector<Forecast> Forecasts(const Race& race) const;
  void SetEntry(RecordBytes& record, const Race& race, const Runner& runner);
  void SetResult(RecordBytes& record, const Race& race, const Runner& runner);

  Register& mNames;
};
