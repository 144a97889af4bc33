#pragma once

#include <chrono>
#include <set>
#include <string>

#include "core/realtime/RaceDayFetch.h"

/// What the builder does on race days: which data it fetches, in which order, and what it says about it.
class RaceDayJobs {
public:
  explicit RaceDayJobs(RaceDayFetch& fetch) : mFetch(fetch) {}

  /// Everything of today, before the builder goes to the notification area.
  Outcome Begin(std::chrono::year_month_day today, JobReport& report);
  /// One round of the refresh there: always the races, and the rest every so many rounds. What fails round
  /// after round is told once, and so is its end: a service that is away all day leaves a log to read.
  Outcome Refresh(std::chrono::year_month_day today, JobReport& report);
  /// The data of any date, yyyymmdd, step by step.
  Outcome FetchDate(const std::string& date, JobReport& report);
  /// Everything of today without a word, whatever fails in between.
  Outcome FetchAll(std::chrono::year_month_day today, JobReport& report);

private:
  bool Succeeds(RaceDayFetch::Data data, const std::string& date, JobReport& report);

  RaceDayFetch& mFetch;
  int mRounds = 0;
  bool mIsFailing = false;
  std::set<std::string> mAlarms;  ///< of the last round
};
