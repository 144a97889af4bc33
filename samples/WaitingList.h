#pragma once

#include <array>
#include <vector>

#include "Race.h"

/// Horses that look for a race on some days, sorted so that the fields of races are quickly found.
class WaitingList {
public:
  WaitingList(const std::vector<Racehorse*>& ready, Day day);

  /// Horses of a class and of these ages that no race has taken yet.
  size_t Count(RaceClass raceClass, int youngest, int oldest) const;

  /// Fills the field up to `count` horses with those that wait longest, for a graded race with the best.
  /// `strict` looks for surface, distance and a racecourse that suit them.
  void Take(const Race& race, size_t count, bool strict, std::vector<Racehorse*>& field);
  void GiveBack(const std::vector<Racehorse*>& field);

private:
  /// What decides about a race, close together: every race looks at hundreds of horses.
  struct Candidate {
    Racehorse* horse;
    Day ready;
    int bestDistance;
    float dirt;
    bool west;
    bool filly;
    bool maiden;
    bool taken;
  };
  using Pool = std::vector<Candidate>;

  /// What a race asks for, worked out once.
  struct Wanted {
    Wanted(const Race& race, bool strict);
    bool Takes(const Candidate& candidate) const;

    bool fillies, jumpers, maidens, dirt, east, west;
    float strangeness;  ///< how much a horse may prefer the other surface
    int shortest, longest;
  };

  static size_t PoolOf(RaceClass raceClass, int age, bool jumper);

  std::array<Pool, 7 * 3> mPools;
};
