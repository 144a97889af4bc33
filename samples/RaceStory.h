#pragma once

#include <array>
#include <string>
#include <vector>

#include "Race.h"

/// What happened between start and finish, told so that it ends in the race's result. Times are tenths of a
/// second.
struct RaceStory {
  struct Corner {
    int number;
    int lap;
    std::string order;
  };
  struct Passing {
    std::array<int, 4> corners{};  ///< positions, 0 where the race has no such corner
    int last3 = 0;
    int last4 = 0;
  };

  RaceStory(uint64_t seed, const Race& race);

  /// Of the leader, one for every 200 metres; they add up to the winner's time. None for jumps.
  std::vector<int> laps;
  int first3 = 0, first4 = 0, last3 = 0, last4 = 0;
  std::vector<Corner> corners;
  std::vector<Passing> runners;  ///< as in the race

private:
  void RunLaps(uint64_t seed, const Race& race, int time);
  void PassCorners(uint64_t seed, const Race& race);
};

/// A finishing time in tenths of a second.
int Tenths(double seconds);

/// The service's code of the distance between two arrivals.
std::string MarginCode(const Runner& ahead, const Runner& behind);
