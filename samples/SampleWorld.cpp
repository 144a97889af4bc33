#include "SampleWorld.h"

#include <algorithm>
#include <iterator>
#include <stdexcept>

#include "LiveFiles.h"
#include "MasterFiles.h"
#include "RaceFiles.h"

namespace {

/// A horse that does not run for so long has left. Whoever wants all active horses needs the master data of
/// this time; what is older is told by those that left.
constexpr days kRecent(190);

std::vector<Race> OfDay(const std::vector<Race>& races, Day day) {
  std::vector<Race> ofDay;
  std::copy_if(races.begin(), races.end(), std::back_inserter(ofDay),
               [&](const Race& race) { return race.meeting.day == day; });
  return ofDay;
}

std::vector<Race> OfSomeCourses(std::vector<Race> races, int racecourses) {
  std::erase_if(races, [&](const Race& race) { return race.meeting.rank >= racecourses; });
  return races;
}

/// Decides which files of which days belong to a world.
class WorldFiles {
public:
  WorldFiles(const std::filesystem::path& folder, const SampleOptions& options)
      : mOptions(options),
        mFirst(std::max(options.until - days(options.days - 1), Racing::Begin())),
        mFiles(folder),
        mRacing(options.seed),
        mNames(options.seed, mRacing),
        mMasters(mFiles, mNames),
        mRaces(mFiles, mNames) {}

  void Write();

private:
  bool IsRecent(Day day) const { return day > mOptions.until - kRecent; }
  /// A short world takes the ancestors of its horses, a long one the whole studbook.
  bool IsShort() const { return days(mOptions.days) < kRecent; }

  void WriteSchedules();
  void WriteMasters(Day monday, const std::vector<Race>& races);
  void WriteDay(Day day, Day monday, const std::vector<Race>& races);
  void WriteExtraDay(Day day);

  SampleOptions mOptions;
  Day mFirst;
  ServiceFiles mFiles;
  Racing mRacing;
  Register mNames;
  MasterFiles mMasters;
  RaceFiles mRaces;
  Circle mRan;  ///< in the week before
};

void WorldFiles::Write() {
  WriteSchedules();
  if (!IsShort()) {
    // Three generations back from the oldest horses that race this year.
    const int year = YearOf(mFirst);
    mMasters.WriteStudbook(MondayOf(DayOf(year, 1, 7)), "studbook", year - 72, year - 7);
  }
  Day monday;
  do {
    const RaceWeek& week = mRacing.Advance();
    monday = week.monday;
    if (monday + days(6) < mFirst) continue;
    const std::vector<Race> races = OfSomeCourses(week.races, mOptions.racecourses);
    WriteMasters(monday, races);
    if (IsRecent(monday)) mRaces.WriteRegistrations(monday, races);
    mRan = {};
    for (Day day = std::max(monday, mFirst); day < monday + days(7); day += days(1)) {
      const std::vector<Race> ofDay = OfDay(races, day);
      for (const Race& race : ofDay) mRan.Add(race);
      WriteDay(day, monday, ofDay);
      const bool trains = WeekdayOf(day) >= 2 && WeekdayOf(day) <= 5;
      if (trains && day <= mOptions.until && IsRecent(day)) mRaces.WriteTraining(day, races);
    }
  } while (monday + days(7) <= mOptions.until);
}

/// Every month says what is left of the year; December adds the next.
void WorldFiles::WriteSchedules() {
  const auto begin = [](Day day) { return DayOf(YearOf(day), static_cast<unsigned>(MonthOf(day)), 1); };
  for (Day month = begin(mFirst); month <= mOptions.until; month = begin(month + days(31)))
    mRaces.WriteSchedule(month);
}

void WorldFiles::WriteMasters(Day monday, const std::vector<Race>& races) {
  if (monday >= mFirst) {
    Circle left;
    for (const auto& horse : mRacing.AllStables().Left()) {
      // The people around those that ran are told of with the runs.
      if (horse->lastStart == Day{})
        left.Add(*horse);
      else
        left.horses.push_back(horse.get());
    }
    mMasters.Write(monday, "left", left, IsShort());
    std::erase_if(mRan.horses, [&](const Racehorse* horse) { return horse->leaves <= monday; });
    if (IsRecent(monday)) mMasters.Write(monday, "ran", mRan, IsShort());
    if (DayOfYear(monday) < 7) mMasters.WriteFormerPeople(monday);
    if (DayOfYear(monday) % 182 < 7) mMasters.WriteRegister(monday);
  }
  // A year's mares have foals at the races from their eighth year on.
  const int year = YearOf(monday);
  if (!IsShort() && DayOfYear(monday) < 7) mMasters.WriteStudbook(monday, "new", year - 7, year - 7);
  if (monday + days(7) <= mOptions.until) return;
  Circle entered;
  for (const Race& race : races) entered.Add(race);
  mMasters.Write(monday, "entered", entered, IsShort());
  mMasters.WriteCourseRecords(monday);
}

void WorldFiles::WriteDay(Day day, Day monday, const std::vector<Race>& races) {
  if (races.empty()) {
    WriteExtraDay(day);
  } else if (day < mOptions.until) {
    mRaces.WriteResults(races, day > mOptions.until - days(mOptions.oddsDays));
    // Every week the first race day has a race that is put right on Monday.
    if (WeekdayOf(day) == 6 && monday + days(7) <= mOptions.until)
      mRaces.WriteCorrection(monday + days(7), races);
  } else if (day <= mOptions.until + days(1)) {
    mRaces.WriteCard(races);
  } else {
    mRaces.WriteEntries(monday, races);
  }
}

/// The last day has races whatever the calendar says. Where an earlier world ended, they have been run since.
void WorldFiles::WriteExtraDay(Day day) {
  const bool past = day < mOptions.until;
  if (day > mOptions.until || (past && !mRaces.HasExtraCard(day))) return;
  const std::vector<Race> races = mRacing.ExtraRaces(day);
  if (past) {
    mRaces.WriteResults(races, day > mOptions.until - days(mOptions.oddsDays));
    return;
  }
  Circle entered;
  for (const Race& race : races) entered.Add(race);
  mMasters.Write(day, "extra", entered, IsShort());
  mRaces.WriteExtraMeetings(day);
  mRaces.WriteExtraCard(races);
}

void Check(const SampleOptions& options) {
  if (options.until >= Racing::Begin()) return;
  throw std::invalid_argument("there are no races before " + DateText(Racing::Begin()));
}

}  // namespace

void WriteSampleWorld(const std::filesystem::path& folder, const SampleOptions& options) {
  Check(options);
  WorldFiles(folder, options).Write();
}

void WriteSampleRaceDay(const std::filesystem::path& folder, const SampleOptions& options, int time) {
  Check(options);
  Racing racing(options.seed);
  const RaceWeek* week = &racing.Advance();
  while (week->monday + days(7) <= options.until) week = &racing.Advance();
  std::vector<Race> races = OfDay(week->races, options.until);
  if (races.empty()) races = racing.ExtraRaces(options.until);
  races = OfSomeCourses(std::move(races), options.racecourses);

  std::filesystem::create_directories(folder);
  const ServiceFiles files(folder);
  Register names(options.seed, racing);
  LiveFiles(files, names).Write(races, time);
}
