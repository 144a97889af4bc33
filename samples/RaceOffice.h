#pragma once

#include <array>
#include <vector>

#include "People.h"
#include "WaitingList.h"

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
  std::vector<Race> Draw(const std::vector<Meeting>& meetings, const std::vector<Racehorse*>& ready) const;

private:
  Terms Choose(const Meeting& meeting, int number, const WaitingList& list) const;
  void Fill(Race& race, WaitingList& waiting) const;
  void Replace(Race& race, WaitingList& list, std::vector<Racehorse*>& field) const;
  void Place(Race& race, const std::vector<Racehorse*>& field) const;
  std::vector<int> RidersAt(const Meeting& meeting) const;
  void Mount(Race& race, const std::vector<int>& riders) const;

  uint64_t mSeed;
  const std::array<Rider, kJockeys>& mRiders;
};

/// The weight that a horse carries in a race, in tenths of a kilogram.
int WeightToCarry(const Terms& terms, const Racehorse& horse, Day day);
