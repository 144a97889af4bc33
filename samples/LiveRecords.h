#pragma once

#include <string>

#include "Register.h"

/// Writes what the service announces about a race on its day. Times are minutes after midnight.
class LiveRecords {
public:
  explicit LiveRecords(Register& names) : mNames(names) {}

  std::string Weights(const Race& race, int time) const;
  std::string TimeForecast(const Race& race, int time) const;
  std::string MatchForecast(const Race& race, int time) const;
  /// The first weather of a racecourse (`before` is null), or a change of weather, going or both.
  std::string WeatherOf(const Meeting& meeting, const Weather& weather, const Weather* before,
                        int time) const;
  std::string Withdrawal(const Race& race, const Runner& runner, int time) const;
  std::string JockeyChange(const Race& race, const Runner& runner, int time);
  std::string Delay(const Race& race, int time) const;

private:
  Register& mNames;
};

/// Month, day, hour and minute.
std::string AnnouncementTime(Day day, int time);
