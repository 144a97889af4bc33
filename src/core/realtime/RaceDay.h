#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <set>
#include <string>

#include "core/link/JvLink.h"
#include "core/realtime/LiveStore.h"
#include "core/realtime/RaceDayFetch.h"

/// Brings the races of a day up to date, and remembers for as long as it lives which of them are final.
///
/// Whatever fails is logged as an alarm and is an outcome; nothing is thrown. What could not be stored comes
/// again with the next fetch.
class RaceDay : public RaceDayFetch {
public:
  using MakeLink = std::function<std::unique_ptr<JvLink>()>;

  RaceDay(std::filesystem::path programFolder, MakeLink makeLink)
      : mProgramFolder(std::move(programFolder)), mMakeLink(std::move(makeLink)) {}

  Outcome Fetch(Data data, std::string_view date, JobReport& report) override;
  Refreshed RefreshRaces(Races which, std::string_view date, JobReport& report) override;

private:
  struct Race;

  /// False when an error ended the work.
  bool WithStore(JobReport& report, const std::function<void(LiveStore&)>& work);
  Outcome Fetch(std::string_view dataSpec, std::string_view key, LiveStore& store, JobReport& report);
  Refreshed Refresh(const Race& race, bool logsSteps, LiveStore& store, JobReport& report);

  std::filesystem::path mProgramFolder;
  MakeLink mMakeLink;
  std::string mDate;
  std::set<std::string> mFinalRaces;  ///< of that date, by race key
};
