#pragma once

#include <unordered_map>

#include "People.h"
#include "Racing.h"

/// Names behind the numbers of the racing world, each made once: what the records' writers ask for.
class Register {
public:
  Register(uint64_t seed, const Racing& racing) : mSeed(seed), mRacing(racing), mStudbook(seed) {}

  uint64_t Seed() const { return mSeed; }
  const Racing& World() const { return mRacing; }
  const Studbook& Horses() const { return mStudbook; }

  const Person& JockeyOf(const Career& career);
  const Person& TrainerOf(const Career& career);
  /// Who holds the place now.
  const Person& JockeyAt(int place) { return JockeyOf(mRacing.Jockeys()[static_cast<size_t>(place)].career); }
  const Person& TrainerAt(int place) {
    return TrainerOf(mRacing.Trainers()[static_cast<size_t>(place)].career);
  }
  const House& OwnerAt(int number);
  const House& BreederAt(int number);

  int SexOf(const Racehorse& horse, int year) const;

private:
  uint64_t mSeed;
  const Racing& mRacing;
  Studbook mStudbook;
  std::unordered_map<int, Person> mJockeys, mTrainers;
  std::unordered_map<int, House> mOwners, mBreeders;
};
