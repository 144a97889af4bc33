#pragma once

#include <memory>
#include <vector>

#include "Dice.h"
#include "Race.h"

/// All horses in training: who comes, who looks for a race, who leaves.
class Stables {
public:
  explicit Stables(uint64_t seed) : mSeed(seed), mStudbook(seed) {}

  /// Takes in the horses that turn two, and lets go whose time is over.
  void Begin(Day monday);
  /// What a start does to a horse's career.
  void Return(const Race& race, const Runner& runner);

  /// Horses that look for a race on a weekend, and when they are few for so many places, others that could
  /// run.
  std::vector<Racehorse*> Ready(Day saturday, size_t places);
  /// Horses that could run on a day between the weekends, others on every day.
  std::vector<Racehorse*> Rested(Day day);
  const std::vector<std::unique_ptr<Racehorse>>& Horses() const { return mHorses; }
  /// Those that left at the last Begin.
  const std::vector<std::unique_ptr<Racehorse>>& Left() const { return mLeft; }

private:
  void TakeIn(int year);
  /// Whether a horse goes on after a race, changes to jumps or leaves.
  void Decide(Racehorse& horse, Day day, Dice& dice) const;

  uint64_t mSeed;
  Studbook mStudbook;
  std::vector<std::unique_ptr<Racehorse>> mHorses;
  std::vector<std::unique_ptr<Racehorse>> mLeft;
  int mYoungest = 0;     ///< the last year of birth taken in
  double mCrowding = 1;  ///< horses that look for a race, by those that find one
};
