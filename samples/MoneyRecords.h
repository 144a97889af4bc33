#pragma once

#include <string>

#include "Betting.h"
#include "Days.h"

/// Writes what a race pays and draws as the service's records.
class MoneyRecords {
public:
  explicit MoneyRecords(uint64_t seed) : mSeed(seed) {}

  /// Empty for a race that was cancelled, like all others.
  std::string Payouts(const Race& race, char stage, Day made) const;

  /// The odds record of a number from 1 (win, place, bracket quinella) to 6 (trifecta). `time` is mmddhhmm;
  /// `sales` is the part of the final votes that is cast already.
  std::string Odds(const Race& race, int number, char stage, Day made, std::string_view time = "00000000",
                   double sales = 1) const;
  /// All kinds of bets but the trifecta, and the trifecta.
  std::string Votes(const Race& race, char stage, Day made, double sales = 1) const;
  std::string TrifectaVotes(const Race& race, char stage, Day made, double sales = 1) const;

private:
  uint64_t mSeed;
};
