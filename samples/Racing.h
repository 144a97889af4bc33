#pragma once

#include <map>
#include <memory>
#include <tuple>
#include <vector>

#include "People.h"
#include "Race.h"

/// A start that the records remember.
struct Feat {
  Race race;  ///< without its runners
  Runner runner;
  HorseId horse;
  int starters = 0;  ///< 0 when there is none
};

/// What the records tell of a jockey, a trainer, an owner or a breeder.
struct Career {
  int year = 0;
  Results thisYear, lastYear, total;
  std::array<Feat, 2> firstRides, firstWins;  ///< in flat races and over jumps
  std::array<Feat, 3> gradedWins;             ///< newest first

  void Add(const Race& race, const Runner& runner);
};

/// The whole world of racing. It always begins at the same day and goes on week by week, so that a day is the
/// same whenever it is looked at. The race office draws each week's races; what they do to horses and people
/// is kept here, and Records.h tells it.
class Racing {
public:
  /// Some years before anybody looks, so that horses of all ages and their results are there.
  static constexpr int kFirstYear = 1997;

  explicit Racing(uint64_t seed);

  /// Ends the week and draws and runs the races of the next one. What they change shows when that ends.
  void Advance();
  Day Monday() const { return mMonday; }
  const std::vector<Race>& Races() const { return mRaces; }
  std::vector<Race> RacesOn(Day day) const;
  /// This week's race in local racing or abroad.
  const std::vector<Race>& AwayRaces() const { return mAwayRaces; }
  /// Races on a day of this week that the calendar leaves free. They change nothing.
  std::vector<Race> ExtraRaces(Day day) const;

  using Horses = std::vector<std::unique_ptr<Racehorse>>;
  std::vector<Racehorse*> InTraining() const;
  /// Those that left when this week began.
  const Horses& Left() const { return mLeft; }
  /// Of all that have left, those that are still spoken of: sires, the better mares, holders of records.
  const std::vector<Racehorse>& Famous() const { return mFamous; }
  /// By number.
  const std::vector<Career>& Jockeys() const { return mJockeys; }
  const std::vector<Career>& Trainers() const { return mTrainers; }
  const std::vector<Career>& Owners() const { return mOwners; }
  const std::vector<Career>& Breeders() const { return mBreeders; }

  /// By racecourse, surface and distance, two-year-olds apart; those of the highest grade once more by the
  /// race's special number, which is 0 for all others.
  using Contest = std::tuple<int, int, Surface, int, bool>;
  /// Every win that was the fastest of its time, oldest first.
  const std::map<Contest, std::vector<Feat>>& FastestWins() const { return mFastestWins; }

private:
  void Conclude(const Race& race);
  void Return(const Race& race, const Runner& runner);
  void TakeTime(const Race& race, int special);
  void ChangeHorses();
  void TakeIn(int year);
  void DrawWeek();
  std::vector<Racehorse*> ReadyOn(Day day) const;

  uint64_t mSeed;
  Day mMonday;
  std::vector<Race> mRaces, mAwayRaces;
  Horses mHorses, mLeft;
  std::vector<Racehorse> mFamous;
  Racehorse mVisitor;
  std::vector<Career> mJockeys, mTrainers, mOwners, mBreeders;
  std::map<Contest, std::vector<Feat>> mFastestWins;
};
