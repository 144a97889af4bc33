#pragma once

#include <array>
#include <map>
#include <vector>

#include "RaceRun.h"
#include "Stables.h"

/// What the records of jockeys and trainers tell about a career.
struct PersonFile {
  Career career;
  History<PersonResults> results;
  /// The first ride and win in flat races, then in jumps.
  std::array<Milestone, 2> firstRides, firstWins;
  std::array<Milestone, 3> gradedWins;  ///< newest first

  void Add(const Race& race, const Runner& runner);
};

/// The fastest time of a racecourse and distance, or of a race of the highest grade.
struct BestTime {
  double time = 0;
  Race race;  ///< without its runners
  HorseId horse;
  Career jockey, trainer;
  int carried = 0;
  int sex = 1;
};

/// The races of one week, from the draw on Monday to the results on Sunday.
struct RaceWeek {
  Day monday;
  std::vector<Race> races;
};

/// The whole world of racing. It always begins at the same day and goes on week by week, so that a day is the
/// same whenever it is looked at.
class Racing {
public:
  explicit Racing(uint64_t seed);

  /// The first week whose races may be shown.
  static Day Begin() { return DayOf(2000, 1, 3); }

  /// Draws and runs the next week's races; what they change shows after the next call.
  const RaceWeek& Advance();
  /// Races on a day of the current week that the calendar leaves free. They change nothing.
  std::vector<Race> ExtraRaces(Day day);

  const Stables& AllStables() const { return mStables; }
  const std::array<PersonFile, kJockeys>& Jockeys() const { return mJockeys; }
  const std::array<PersonFile, kTrainers>& Trainers() const { return mTrainers; }
  const std::vector<History<HouseResults>>& Owners() const { return mOwners; }
  const std::vector<History<HouseResults>>& Breeders() const { return mBreeders; }
  /// People whose career ended at the turn of the year.
  const std::vector<PersonFile>& FormerJockeys() const { return mFormerJockeys; }
  const std::vector<PersonFile>& FormerTrainers() const { return mFormerTrainers; }
  /// By track and, for two-year-olds, apart; by the number of the race for those of the highest grade.
  const std::map<std::pair<int, bool>, BestTime>& CourseRecords() const { return mCourseRecords; }
  const std::map<int, BestTime>& TopRaceRecords() const { return mTopRaceRecords; }

private:
  void BeginYear(int year);
  void Conclude(const Race& race);
  void TakeTime(const Race& race);
  void RunAll(std::vector<Race>& races);
  void InviteVisitor(Race& race);

  uint64_t mSeed;
  Stables mStables;
  std::array<Rider, kJockeys> mRiders{};
  RaceWeek mWeek;
  std::vector<Meeting> mMeetings;  ///< of the year
  std::vector<std::unique_ptr<Racehorse>> mVisitors;

  std::array<PersonFile, kJockeys> mJockeys;
  std::array<PersonFile, kTrainers> mTrainers;
  std::vector<PersonFile> mFormerJockeys;
  std::vector<PersonFile> mFormerTrainers;
  std::vector<History<HouseResults>> mOwners;
  std::vector<History<HouseResults>> mBreeders;
  std::map<std::pair<int, bool>, BestTime> mCourseRecords;
  std::map<int, BestTime> mTopRaceRecords;
};
