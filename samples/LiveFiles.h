#pragma once

#include <string>
#include <vector>

#include "LiveRecords.h"
#include "MoneyRecords.h"
#include "RaceRecords.h"
#include "ServiceFiles.h"

/// Writes the race-day data of one day as they stand at a time: one file a day for announcements, weights and
/// forecasts, one a race for odds and votes, both for results.
class LiveFiles {
public:
  LiveFiles(const ServiceFiles& files, Register& names)
      : mFiles(files), mNames(names), mAnnouncements(names), mRaces(names), mMoney(names.Seed()) {}

  /// `time` is in minutes after midnight.
  void Write(const std::vector<Race>& races, int time);

private:
  void Announce(const Race& race, int time);
  void Forecast(const Race& known, int time);
  void Sell(const Race& known, int time);
  void Report(const Race& known, char stage);
  void TellWeather(const std::vector<Race>& races, int time);

  std::string& DayFile(std::string_view dataSpec) { return mRecords[{std::string(dataSpec), mDate}]; }
  std::string& RaceFile(std::string_view dataSpec, const Race& race);

  const ServiceFiles& mFiles;
  Register& mNames;
  LiveRecords mAnnouncements;
  RaceRecords mRaces;
  MoneyRecords mMoney;
  std::string mDate;
  ServiceFiles::LiveRecords mRecords;
};
