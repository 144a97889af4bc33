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
    std::string order;  ///< the horses' numbers, "-" and "=" for the larger gaps between them
  };
  struct Way {
    std::array<int, 4> corners{};  ///< positions, 0 where the race has no such corner
    int last3 = 0;                 ///< the last 600 metres
  };

  explicit RaceStory(const Race& race);

  /// Of the leader, one for every 200 metres; they add up to the winner's time.
  std::vector<int> laps;
  std::vector<Corner> corners;
  std::vector<Way> runners;  ///< as in the race
};

/// The service's code of the distance between two arrivals.
std::string MarginCode(const Runner& ahead, const Runner& behind);
