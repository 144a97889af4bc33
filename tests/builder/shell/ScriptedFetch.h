#pragma once

#include <set>
#include <string>
#include <thread>

#include "core/realtime/RaceDayFetch.h"

/// Race-day fetches that write down what was asked for, and fail where a test wants it.
class ScriptedFetch : public RaceDayFetch {
public:
  Outcome Fetch(Data data, std::string_view date, JobReport&) override {
    constexpr const char* kNames[] = {"changes", "weights", "times", "matches", "results"};
    return Answer(kNames[static_cast<int>(data)], date);
  }
  Refreshed RefreshRaces(Races which, std::string_view date, JobReport& report) override {
    while (isSlow && !report.CancelAsked()) std::this_thread::yield();
    if (report.CancelAsked()) return {.results = Outcome::Cancelled};
    return {.results = Answer(which == Races::All ? "all" : "open", date),
            .odds = failing.contains("odds") ? Outcome::Failed : Outcome::Done};
  }

  /// "all 20240106, weights 20240106 …", and forgets them.
  std::string TakeCalls() { return std::exchange(mCalls, ""); }

  std::set<std::string> failing;
  bool isSlow = false;  ///< the races take until they are cancelled

private:
  Outcome Answer(const std::string& name, std::string_view date) {
    mCalls += (mCalls.empty() ? "" : ", ") + name + " " + std::string(date);
    return failing.contains(name) ? Outcome::Failed : Outcome::Done;
  }

  std::string mCalls;
};
