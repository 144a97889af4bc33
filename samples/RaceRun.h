#pragma once

#include <array>

#include "RaceOffice.h"

/// Weather and going at a racecourse when a race is run. Both may turn during the day.
Weather WeatherAt(uint64_t seed, const Meeting& meeting, int raceNumber);

/// Runs a race: who stays away or falls, times, places and prizes.
class RaceRun {
public:
  RaceRun(uint64_t seed, const std::array<Rider, kJockeys>& riders) : mSeed(seed), mRiders(riders) {}

  void Run(Race& race) const;

private:
  void Judge(Race& race, Runner& runner) const;
  void Finish(Race& race) const;

  uint64_t mSeed;
  const std::array<Rider, kJockeys>& mRiders;
};
