/*
 * Runs a simulated racing history forward week by week and writes what falls into the wanted span
 * of days as time-stamped record files. Racing holds the state of the current week, so the writers
 * called from the weekly loop describe just that week, and the master data come last, from the
 * state the final week leaves. A day's place relative to the last day decides what it gets:
 * results before it, cards on it and the day after, bare entries later in the same week.
 * WriteSampleRaceDay runs through the same history but writes only the live records of the last
 * day.
 */
#include "SampleWorld.h"

#include <algorithm>
#include <stdexcept>

#include "Betting.h"
#include "LiveDay.h"
#include "Records.h"
#include "ServiceFiles.h"

namespace {

// A Monday, like the start of each simulated week.
const Day kBegin = DayOf(2000, 1, 3);

/// Special registrations and training are large, and nobody looks them up later.
constexpr days kPlans(60);

/// Hours of the files' time stamps. Whatever a later last day adds is later than all that was there before:
/// who has read the files of an earlier one misses nothing.
constexpr int kDawn = 5;
constexpr int kMorning = 10;
constexpr int kEvening = 18;

// Both entry points call this before they touch the disk, so a refused date leaves no files
// behind.
void Check(const SampleOptions& options) {
  if (options.until < kBegin) throw std::invalid_argument("there are no races before " + DateText(kBegin));
}

// Keeps the ranks below the limit: with 3 racecourses, ranks 0, 1 and 2 stay. The races are made
// before this filter runs, so a smaller world holds a subset of the larger one's races.
std::vector<Race> OfSomeCourses(std::vector<Race> races, int racecourses) {
  std::erase_if(races, [&](const Race& race) { return race.meeting.rank >= racecourses; });
  return races;
}

/// Decides which files of which days belong to a world.
class WorldFiles {
public:
  // The last day counts as one of the days, hence the minus one: until June 10 with 2 days starts
  // on June 9. The span is cut off at kBegin, however many days are asked for.
  WorldFiles(const std::filesystem::path& folder, const SampleOptions& options)
      : mOptions(options),
        mFirst(std::max(options.until - days(options.days - 1), kBegin)),
        mFiles(folder),
        mRacing(options.seed) {}

  void Write() {
    WriteSchedules();
    WriteStudbook();
    // Weeks before the span are simulated but not written, since later weeks build on them. With
    // June 9 and 10, 2001 as the span, the week of May 28 ends on June 3 and is skipped, that of
    // June 4 is written, and the loop stops there because June 11 is past the last day.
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
  void WriteMeetings(Day made, int hour, const std::vector<Meeting>& meetings, bool areRun);
  void WriteRegistrations(Day made, int hour, const std::vector<Race>& races);
  void WriteCards(Day day, std::vector<Race> races);
  void WriteBets(Day day, const std::vector<Race>& races, bool areFinal);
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
  // Adding 31 days to the first of a month lands early in the next month, whatever its length, and
  // FirstOfMonth takes it back to the first.
  for (Day month = FirstOfMonth(mFirst); month <= mOptions.until; month = FirstOfMonth(month + days(31))) {
    std::vector<Meeting> meetings;
    for (Day day = month; day < month + days(183); day += days(1)) {
      for (const Meeting& meeting : MeetingsOn(day)) meetings.push_back(meeting);
    }
    WriteMeetings(month, kDawn, meetings, false);
  }
}

void WorldFiles::WriteMeetings(Day made, int hour, const std::vector<Meeting>& meetings, bool areRun) {
  mFiles.Write("YSCH", made, hour, "YS", meetings,
               [&](const Meeting& meeting) { return ScheduleRecord(meeting, areRun, made); });
}

/// The foals of the last two years, most of which are no racehorses yet, and all sires and mares: from their
/// parents to three generations before the oldest horses that have raced.
void WorldFiles::WriteStudbook() {
  // Dated January 1 of the last day's year, so all worlds that end in the same year write the book
  // under the same names.
  const Day made = DayOf(YearOf(mOptions.until), 1, 1);
  std::vector<HorseId> parents, foals;
  for (int year = 1915; year < YearOf(made); ++year) {
    for (int number = 0; number < kFoals; ++number) {
      // For a book made in 2001, parents are those born from 1915 to 1990, and foals those of 1999
      // and 2000.
      if (year <= YearOf(made) - 11 && GoesToStud(number)) parents.push_back({year, number});
      if (year >= YearOf(made) - 2) foals.push_back({year, number});
    }
  }
  mFiles.Write("BLOD", made, kDawn, "HN", parents, [&](HorseId id) { return BreedingHorseRecord(id, made); });
  mFiles.Write("BLOD", made, kDawn, "SK-young", foals, [&](HorseId id) { return FoalRecord(id, made); });
}

void WorldFiles::WriteWeek() {
  const Day monday = mRacing.Monday();
  // Those that left are stamped with this Monday, so a week that begins before the span leaves
  // them out.
  if (monday >= mFirst) WriteHorses("-left", mRacing.Left());
  for (Day day = std::max(monday, mFirst); day < monday + days(7); day += days(1)) WriteDay(day);
  for (const Race& race : mRacing.AwayRaces()) {
    const Day day = race.meeting.day;
    // Away races are written with their results, so those on the last day itself, which is not run
    // yet, are left out.
    if (day >= mFirst && day < mOptions.until)
      WriteRaces("DIFF", day, kEvening, "-away", {race},
                 race.meeting.IsAbroad() ? Stage::kAbroad : Stage::kLocal);
  }
  // Everything below is large and wanted for recent weeks only; an early return here must not come
  // before the days and away races above.
  if (monday <= mOptions.until - kPlans) return;
  WriteRegistrations(monday, kDawn, OfSomeCourses(mRacing.Races(), mOptions.racecourses));
  // Work is told up to and including the last day, while the day loop above goes on to Sunday
  // because cards and entries look ahead.
  for (Day day = std::max(monday, mFirst); day < monday + days(7) && day <= mOptions.until; day += days(1))
    mFiles.Write("SLOP", day, kEvening, "HC", mRacing.InTraining(),
                 [&](const Racehorse* horse) { return TrainingRecord(mOptions.seed, *horse, day); });
}

void WorldFiles::WriteDay(Day day) {
  const Day until = mOptions.until;
  const Day eve = day - days(1);
  std::vector<Race> races = mRacing.RacesOn(day);
  // The last day has races whatever the calendar says. An earlier world's last day has run them since.
  const bool isExtra =
      races.empty() && (day == until || (day < until && mFiles.Has("RACE", eve, kMorning, "RA-card")));
  // Whether the day is extra was settled before this filter, so a calendar day whose races are all
  // filtered out does not get extra ones.
  races = OfSomeCourses(isExtra ? mRacing.ExtraRaces(day) : std::move(races), mOptions.racecourses);
  if (isExtra) {
    // Extra meetings are announced the morning before, with the same stamp as their cards.
    WriteMeetings(eve, kMorning, ExtraMeetingsOn(day), false);
    WriteRegistrations(eve, kMorning, races);
  }
  // With a Thursday as the last day, Thursday and Friday get cards, Saturday and Sunday entries.
  // The entries of all days share Monday's stamp, so the weekday in the name keeps one day from
  // replacing another.
  if (day > until + days(1)) {
    WriteRaces("RACE", mRacing.Monday(), kDawn, "-entries" + std::to_string(WeekdayOf(day)), races,
               Stage::kEntries);
  } else if (day >= until) {
    WriteCards(day, std::move(races));
  } else {
    WriteMeetings(day, kEvening, isExtra ? ExtraMeetingsOn(day) : MeetingsOn(day), true);
    WriteResults(day, races);
  }
}

void WorldFiles::WriteRegistrations(Day made, int hour, const std::vector<Race>& races) {
  const std::vector<Racehorse*> horses = mRacing.InTraining();
  mFiles.Write("TOKU", made, hour, "TK", races,
               [&](const Race& race) { return SpecialRaceRecord(race, horses, made); });
}

void WorldFiles::WriteCards(Day day, std::vector<Race> races) {
  // Racing has already run these races, so the copies are taken back to what is known beforehand,
  // and a cancellation is cleared because the card is dated a day earlier.
  for (Race& race : races) {
    race = race.AsKnown(false, 0);
    race.cancelled = false;
  }
  WriteBets(day, races, false);
  WriteRaces("RACE", day - days(1), kMorning, "-card", races, Stage::kCard);
}

/// Final odds and votes, or those of the day before. They come before the runners in name order, who take
/// their place odds from them.
void WorldFiles::WriteBets(Day day, const std::vector<Race>& races, bool areFinal) {
  // Days after the last one count as the last. With 14 days and June 10 as the last day, May 27
  // has no odds and May 28 is the first that does; 0 turns odds and votes off altogether.
  if (std::min(day, mOptions.until) <= mOptions.until - days(mOptions.oddsDays)) return;
  const Day made = areFinal ? day : day - days(1);
  const char kind = areFinal ? '4' : '2';
  const double sales = areFinal ? 1 : kEarlySales;
  const auto write = [&](const std::string& type, auto recordOf) {
    mFiles.Write("RACE", made, areFinal ? kEvening : kMorning, type, races, recordOf);
  };
  for (int number = 1; number <= 6; ++number)
    write("O" + std::to_string(number),
          [&](const Race& race) { return OddsRecord(race, number, kind, made, "00000000", sales); });
  write("H1", [&](const Race& race) { return VotesRecord(race, false, kind, made, sales); });
  write("H6", [&](const Race& race) { return VotesRecord(race, true, kind, made, sales); });
}

void WorldFiles::WriteRaces(std::string_view dataSpec, Day made, int hour, const std::string& what,
                            const std::vector<Race>& races, char stage) {
  mFiles.Write(dataSpec, made, hour, "RA" + what, races,
               [&](const Race& race) { return RaceRecord(race, stage, made); });
  mFiles.Write(dataSpec, made, hour, "SE" + what, races,
               [&](const Race& race) { return RunnerRecords(race, stage, made); });
}

void WorldFiles::WriteResults(Day day, const std::vector<Race>& races) {
  WriteBets(day, races, true);
  mFiles.Write("RACE", day, kEvening, "HR", races,
               [&](const Race& race) { return PayoutRecord(race, '2', day); });
  WriteRaces("RACE", day, kEvening, "", races, Stage::kResult);

  // Every Monday puts one of Saturday's races right.
  const Day monday = day + days(2);
  // Only a Saturday with races has a correction, and only once its Monday has come within the
  // world; otherwise the files would tell the future.
  if (WeekdayOf(day) != 6 || monday > mOptions.until || races.empty()) return;
  Race corrected = races.front();
  // Moves on to another value in the range 1 to 3 (1 to 2, 2 to 3, 3 to 1), so the corrected
  // record differs from the first one.
  corrected.weather.sky = corrected.weather.sky % 3 + 1;
  WriteRaces("DIFF", monday, kMorning, "", {corrected}, Stage::kResult);
}

// A template because the horses come either as owning pointers, from Left, or as plain ones, from
// WriteMasters; both are only dereferenced.
template <typename Horses>
void WorldFiles::WriteHorses(const std::string& what, const Horses& horses) {
  const Day monday = mRacing.Monday();
  mFiles.Write("DIFF", monday, kDawn, "UM" + what, horses,
               [&](const auto& horse) { return HorseRecord(*horse, monday); });
  mFiles.Write("BLOD", monday, kDawn, "SK" + what, horses,
               [&](const auto& horse) { return FoalRecord(horse->id, monday); });
}

/// All that was not told before: the horses that race now or will soon, the famous ones, all people, and the
/// records.
void WorldFiles::WriteMasters() {
  // Stamped like the files of horses that left this week; only the "-left" in those names keeps
  // the two apart.
  const Day monday = mRacing.Monday();
  std::vector<const Racehorse*> horses;
  for (const Racehorse& horse : mRacing.Famous()) horses.push_back(&horse);
  for (const Racehorse* horse : mRacing.InTraining()) {
    if (horse->IsRegisteredOn(monday)) horses.push_back(horse);
  }
  WriteHorses("", horses);
  const auto write = [&](const char* type, const std::vector<Career>& careers, auto recordOf) {
    // The counter hands each record function the position of the career in its list. It lives in
    // the lambda, so it starts again at 0 for each type.
    mFiles.Write("DIFF", monday, kDawn, type, careers, [&, number = 0](const Career& career) mutable {
      return recordOf(number++, career, monday);
    });
  };
  write("KS", mRacing.Jockeys(), JockeyRecord);
  write("CH", mRacing.Trainers(), TrainerRecord);
  write("BN", mRacing.Owners(), OwnerRecord);
  write("BR", mRacing.Breeders(), BreederRecord);
  // The first part of the key tells top races from others: anything but 0 is a top race.
  mFiles.Write("DIFF", monday, kDawn, "RC", mRacing.FastestWins(), [&](const auto& win) {
    const bool isOfTopRace = std::get<0>(win.first) != 0;
    return BestTimeRecords(win.second, isOfTopRace);
  });
}

}  // namespace

void WriteSampleWorld(const std::filesystem::path& folder, const SampleOptions& options) {
  Check(options);
  WorldFiles(folder, options).Write();
}

void WriteSampleRaceDay(const std::filesystem::path& folder, const SampleOptions& options, int time) {
  Check(options);
  // The history can't be entered midway, so it is run from its start up to the week that holds the
  // last day.
  Racing racing(options.seed);
  do {
    racing.Advance();
  } while (racing.Monday() + days(7) <= options.until);
  std::vector<Race> races = racing.RacesOn(options.until);
  // The same choice and the same filter as in WriteDay, so the live data speak of the races on the
  // cards.
  if (races.empty()) races = racing.ExtraRaces(options.until);
  races = OfSomeCourses(std::move(races), options.racecourses);

  // ReplaceLive walks through the folder even when there are no records to write, and the walk
  // throws if the folder doesn't exist.
  std::filesystem::create_directories(folder);
  ServiceFiles(folder).ReplaceLive(DateText(options.until), LiveRecordsOf(races, time));
}
