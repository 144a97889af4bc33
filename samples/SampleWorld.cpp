#include "SampleWorld.h"

#include <algorithm>
#include <stdexcept>

#include "LiveDay.h"
#include "Records.h"
#include "ServiceFiles.h"

namespace {

const Day kBegin = DayOf(2000, 1, 3);

/// Special registrations and training are large, and nobody looks them up later.
constexpr days kPlans(60);

/// Hours of the files' time stamps. Whatever a later last day adds is later than all that was there before:
/// who has read the files of an earlier one misses nothing.
constexpr int kDawn = 5;
constexpr int kMorning = 10;
constexpr int kEvening = 18;

void Check(const SampleOptions& options) {
  if (options.until < kBegin) throw std::invalid_argument("there are no races before " + DateText(kBegin));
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
        mFirst(std::max(options.until - days(options.days - 1), kBegin)),
        mFiles(folder),
        mRacing(options.seed) {}

  void Write() {
    WriteSchedules();
    WriteStudbook();
    do {
      mRacing.Advance();
      if (mRacing.Monday() + days(6) >= mFirst) WriteWeek();
    } while (mRacing.Monday() + days(7) <= mOptions.until);
    WriteMasters();
  }

private:
  void WriteSchedules();
  void WriteStudbook();
  void WriteWeek();
  void WriteDay(Day day);
  void WriteRaces(std::string_view dataSpec, Day made, int hour, const std::string& what,
                  const std::vector<Race>& races, char stage);
  void WriteResults(Day day, const std::vector<Race>& races);
  template <typename Horses>
  void WriteHorses(const std::string& what, const Horses& horses);
  void WriteMasters();

  SampleOptions mOptions;
  Day mFirst;
  ServiceFiles mFiles;
  Racing mRacing;
};

/// Every month tells half a year ahead.
void WorldFiles::WriteSchedules() {
  for (Day month = FirstOfMonth(mFirst); month <= mOptions.until; month = FirstOfMonth(month + days(31))) {
    std::vector<Meeting> meetings;
    for (Day day = month; day < month + days(183); day += days(1)) {
      for (const Meeting& meeting : MeetingsOn(day)) meetings.push_back(meeting);
    }
    mFiles.Write("YSCH", month, kDawn, "YS", meetings,
                 [&](const Meeting& meeting) { return ScheduleRecord(meeting, month); });
  }
}

/// Three generations back from the oldest horses that have raced, to the parents of this year's youngest.
void WorldFiles::WriteStudbook() {
  const Day made = DayOf(YearOf(mOptions.until), 1, 1);
  std::vector<HorseId> horses;
  for (int year = 1915; year <= YearOf(made) - 12; ++year) {
    for (int number = 0; number < kFoals; ++number) {
      if (GoesToStud(number)) horses.push_back({year, number});
    }
  }
  mFiles.Write("BLOD", made, kDawn, "HN", horses, [&](HorseId id) { return BreedingHorseRecord(id, made); });
}

void WorldFiles::WriteWeek() {
  const Day monday = mRacing.Monday();
  if (monday >= mFirst) WriteHorses("-left", mRacing.Left());
  for (Day day = std::max(monday, mFirst); day < monday + days(7); day += days(1)) WriteDay(day);
  if (monday <= mOptions.until - kPlans) return;
  const std::vector<Race> races = OfSomeCourses(mRacing.Races(), mOptions.racecourses);
  mFiles.Write("TOKU", monday, kMorning, "TK", races,
               [&](const Race& race) { return SpecialRaceRecord(race, monday); });
  for (Day day = monday + days(1); day < monday + days(5) && day <= mOptions.until; day += days(1))
    mFiles.Write("SLOP", day, kEvening, "HC", races,
                 [&](const Race& race) { return TrainingRecords(race, day); });
}

void WorldFiles::WriteDay(Day day) {
  const Day until = mOptions.until;
  std::vector<Race> races = mRacing.RacesOn(day);
  // The last day has races whatever the calendar says. An earlier world's last day has run them since.
  if (races.empty() &&
      (day == until || (day < until && mFiles.Has("RACE", day - days(1), kMorning, "RA-card")))) {
    races = mRacing.ExtraRaces(day);
    mFiles.Write("YSCH", day - days(1), kMorning, "YS", ExtraMeetingsOn(day),
                 [&](const Meeting& meeting) { return ScheduleRecord(meeting, day - days(1)); });
  }
  races = OfSomeCourses(std::move(races), mOptions.racecourses);
  if (day > until + days(1)) {
    WriteRaces("RACE", mRacing.Monday(), kDawn, "-entries" + std::to_string(WeekdayOf(day)), races,
               Stage::kEntries);
  } else if (day >= until) {
    WriteRaces("RACE", day - days(1), kMorning, "-card", races, Stage::kCard);
  } else {
    WriteResults(day, races);
  }
}

void WorldFiles::WriteRaces(std::string_view dataSpec, Day made, int hour, const std::string& what,
                            const std::vector<Race>& races, char stage) {
  mFiles.Write(dataSpec, made, hour, "RA" + what, races,
               [&](const Race& race) { return RaceRecord(race, stage, made); });
  mFiles.Write(dataSpec, made, hour, "SE" + what, races,
               [&](const Race& race) { return RunnerRecords(race, stage, made); });
}

void WorldFiles::WriteResults(Day day, const std::vector<Race>& races) {
  const auto write = [&](const std::string& type, auto recordOf) {
    mFiles.Write("RACE", day, kEvening, type, races, recordOf);
  };
  // Odds come first in name order: runners take theirs from them.
  if (day > mOptions.until - days(mOptions.oddsDays)) {
    for (int number = 1; number <= 6; ++number)
      write("O" + std::to_string(number),
            [&](const Race& race) { return OddsRecord(race, number, '4', day); });
    write("H1", [&](const Race& race) { return VotesRecord(race, false, '4', day); });
    write("H6", [&](const Race& race) { return VotesRecord(race, true, '4', day); });
  }
  write("HR", [&](const Race& race) { return PayoutRecord(race, '2', day); });
  WriteRaces("RACE", day, kEvening, "", races, Stage::kResult);

  // Every Monday puts one of Saturday's races right.
  const Day monday = day + days(2);
  if (WeekdayOf(day) != 6 || monday > mOptions.until || races.empty()) return;
  Race corrected = races.front();
  corrected.weather.sky = corrected.weather.sky % 3 + 1;
  WriteRaces("DIFF", monday, kMorning, "", {corrected}, Stage::kResult);
}

template <typename Horses>
void WorldFiles::WriteHorses(const std::string& what, const Horses& horses) {
  const Day monday = mRacing.Monday();
  mFiles.Write("DIFF", monday, kDawn, "UM" + what, horses,
               [&](const auto& horse) { return HorseRecord(*horse, monday); });
  mFiles.Write("BLOD", monday, kDawn, "SK" + what, horses,
               [&](const auto& horse) { return FoalRecord(horse->id, monday); });
}

/// All that was not told before: the horses that race now or will soon, all people, and the records.
void WorldFiles::WriteMasters() {
  const Day monday = mRacing.Monday();
  std::vector<const Racehorse*> horses;
  for (const auto& horse : mRacing.InTraining()) {
    if (horse->lastStart != Day{} || horse->ready < monday + days(60)) horses.push_back(horse.get());
  }
  WriteHorses("", horses);
  const auto write = [&](const char* type, const std::vector<Career>& careers, auto recordOf) {
    mFiles.Write("DIFF", monday, kDawn, type, careers, [&, number = 0](const Career& career) mutable {
      return recordOf(number++, career, monday);
    });
  };
  write("KS", mRacing.Jockeys(), JockeyRecord);
  write("CH", mRacing.Trainers(), TrainerRecord);
  write("BN", mRacing.Owners(), OwnerRecord);
  write("BR", mRacing.Breeders(), BreederRecord);
  mFiles.Write("DIFF", monday, kDawn, "RC", mRacing.FastestWins(), [&](const auto& win) {
    const bool isOfTopRace = std::get<0>(win.first) != 0;
    return BestTimeRecord(win.second, isOfTopRace, monday);
  });
}

}  // namespace

void WriteSampleWorld(const std::filesystem::path& folder, const SampleOptions& options) {
  Check(options);
  WorldFiles(folder, options).Write();
}

void WriteSampleRaceDay(const std::filesystem::path& folder, const SampleOptions& options, int time) {
  Check(options);
  Racing racing(options.seed);
  do {
    racing.Advance();
  } while (racing.Monday() + days(7) <= options.until);
  std::vector<Race> races = racing.RacesOn(options.until);
  if (races.empty()) races = racing.ExtraRaces(options.until);
  races = OfSomeCourses(std::move(races), options.racecourses);

  std::filesystem::create_directories(folder);
  ServiceFiles(folder).ReplaceLive(DateText(options.until), LiveRecordsOf(races, time));
}
