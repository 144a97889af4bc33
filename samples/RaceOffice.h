#pragma once

#include <array>
#include <memory>
#include <vector>

#include "People.h"
#include "Race.h"

/// A jockey as the race office sees one.
struct Rider {
  double skill = 0;
  int wins = 0;
  bool apprentice = false;  ///< in the first years of the career
};

/// Draws up the races of some days: who runs where, at which number, with which jockey and weight.
class RaceOffice {
public:
  RaceOffice(uint64_t seed, const std::array<Rider, kJockeys>& riders) : mSeed(seed), mRiders(riders) {}

  /// Marks the horses that it takes as entered.
  std::vector<Race> Draw(const std::vector<Meeting>& meetings, const std::vector<Racehorse*>& ready);

private:
  /// Horses that look for a race, by class and age (two, three, older).
  using Pool = std::vector<Racehorse*>;
  Pool& PoolOf(RaceClass raceClass, int age, bool jumper);
  size_t Waiting(RaceClass raceClass, int youngest, int oldest);
  void Sort(const std::vector<Racehorse*>& ready, Day day);

  Terms Choose(const Meeting& meeting, int number);
  void Fill(Race& race);
  void Replace(Race& race, std::vector<Racehorse*>& field);
  void Collect(Race& race, size_t count, bool strict, std::vector<Racehorse*>& field);
  void Place(Race& race, const std::vector<Racehorse*>& field);
  std::vector<int> RidersAt(const Meeting& meeting) const;
  void Mount(Race& race, const std::vector<int>& riders);

  uint64_t mSeed;
  const std::array<Rider, kJockeys>& mRiders;
  std::array<Pool, 7 * 3> mPools;
};

/// The weight that a horse carries in a race, in tenths of a kilogram.
int WeightToCarry(const Terms& terms, const Racehorse& horse, Day day);
