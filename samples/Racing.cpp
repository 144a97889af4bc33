/*
 * Steps a simulated world of racing from week to week. Advance first books the races of the ending
 * week through Conclude, Career::Add, TakeTime and Return; only then does it move mMonday, let
 * horses go and come, and draw and run new races. Races point to horses that this class owns, so
 * their results have to be booked before ChangeHorses and DrawWeek. Dice are keyed by seed, letter
 * and number, which makes the draws repeatable.
 */
#include "Racing.h"

#include <algorithm>

#include "Dice.h"
#include "RaceOffice.h"
#include "RaceRun.h"

namespace {

/// Whoever finds no race for so long gives up.
constexpr days kPatience(42);

Feat FeatOf(const Race& race, const Runner& runner) {
  // The id is kept apart because the horse behind runner.horse may be deleted the week after it
  // leaves, while a Feat stays.
  Feat feat{race, runner, runner.horse->id, race.Starters()};
  feat.race.runners.clear();
  return feat;
}

Racing::Contest ContestOf(const Race& race, int special) {
  return {special, race.meeting.course, race.terms.surface, race.terms.distance, race.terms.oldest == 2};
}

bool IsFamous(const Racehorse& horse) {
  const RaceClass least = horse.id.IsFilly() ? RaceClass::TwoWins : RaceClass::Maiden;
  return horse.holdsRecord || (GoesToStud(horse.id.number) && horse.raceClass >= least);
}

/// The runners won't look for another race at once.
void Rest(const std::vector<Race>& races, int leastDays) {
  // Set at the draw, before anything is run. With leastDays 12, a Saturday runner is ready twelve
  // days on at the earliest, a Thursday, and so misses the next weekend.
  for (const Race& race : races) {
    for (const Runner& runner : race.runners)
      runner.horse->ready =
          race.meeting.day + days(leastDays + 7 * Dice(race.seed, 'N', runner.number).Below(4));
  }
}

}  // namespace

void Career::Add(const Race& race, const Runner& runner) {
  if (const int now = YearOf(race.meeting.day); now != year) {
    // A gap of more than a year leaves lastYear empty: with year 2001, a race in 2003 finds no
    // results for 2002.
    lastYear = now == year + 1 ? thisYear : Results();
    thisYear = {};
    year = now;
  }
  thisYear.Add(race, runner);
  total.Add(race, runner);

  const size_t kind = race.terms.IsJump();
  if (firstRides[kind].starters == 0) firstRides[kind] = FeatOf(race, runner);
  if (runner.place != 1) return;
  if (firstWins[kind].starters == 0) firstWins[kind] = FeatOf(race, runner);
  if (!race.terms.IsGraded()) return;
  // Moves the oldest win to the front, where the next line overwrites it: a, b, c becomes c, a, b
  // and then new, a, b.
  std::rotate(gradedWins.begin(), gradedWins.end() - 1, gradedWins.end());
  gradedWins[0] = FeatOf(race, runner);
}

Racing::Racing(uint64_t seed)
    : mSeed(seed),
      mMonday(MondayOf(DayOf(kFirstYear, 1, 1)) - days(7)),
      mOwners(kOwners),
      mBreeders(kBreeders) {}

void Racing::Advance() {
  for (const Race& race : mRaces) Conclude(race);
  for (const Race& race : mAwayRaces) {
    for (const Runner& runner : race.runners) runner.horse->away[runner.PlaceIndex()] += runner.Starts();
  }
  mMonday += days(7);
  // Sunday decides the year, so a week from 30 December to 5 January already has the new year's
  // people.
  const int year = YearOf(mMonday + days(6));
  mJockeys.resize(static_cast<size_t>(kJockeys.Newest(year)) + 1);
  mTrainers.resize(static_cast<size_t>(kTrainers.Newest(year)) + 1);
  ChangeHorses();
  DrawWeek();
  for (Race& race : mAwayRaces) RunRace(race);
  for (Race& race : mRaces) {
    if (EventOf(race) == Event::Visitor) {
      // TakeIn gives out numbers below kFoals only, so the visitor can't be mistaken for a foal.
      mVisitor = {.id = {year - race.terms.youngest, kFoals + race.terms.fillies}, .ability = 2};
      race.runners.front().horse = &mVisitor;
    }
    RunRace(race);
    // mFastestWins still holds only the times of earlier weeks here, and the first winner of a
    // contest isn't flagged as a record.
    const auto best = mFastestWins.find(ContestOf(race, 0));
    race.record = !race.cancelled && best != mFastestWins.end() &&
                  Tenths(race.Placed().front()->time) < Tenths(best->second.back().runner.time);
  }
}

void Racing::ChangeHorses() {
  const int youngest = YearOf(mMonday) - (MonthOf(mMonday) >= 6 ? 2 : 3);
  // mHorses stays in order of birth year, since TakeIn appends and erase keeps the order, so the
  // last horse tells whether this crop is in.
  if (mHorses.empty() || mHorses.back()->id.year < youngest) TakeIn(youngest);
  mLeft.clear();
  for (auto& horse : mHorses) {
    if (horse->ready + kPatience < mMonday) horse->leaves = mMonday;
    if (horse->leaves > mMonday) continue;
    if (IsFamous(*horse)) mFamous.push_back(*horse);
    // The moved-from pointer is null, which the erase below relies on; the horse itself lives on
    // in mLeft for one more week.
    mLeft.push_back(std::move(horse));
  }
  std::erase(mHorses, nullptr);
}

void Racing::DrawWeek() {
  const Meeting away = AwayMeeting(mMonday);
  mAwayRaces = DrawAwayRace(mSeed, away, ReadyOn(away.day));
  // Puts ready past Saturday, so that ReadyOn below leaves the away runners out.
  Rest(mAwayRaces, 17);

  const Day saturday = mMonday + days(5);
  std::vector<Meeting> meetings = MeetingsOn(saturday);
  for (const Meeting& meeting : MeetingsOn(saturday + days(1))) meetings.push_back(meeting);
  mRaces = DrawRaces(mSeed, meetings, ReadyOn(saturday));
  Rest(mRaces, 12);
}

std::vector<Racehorse*> Racing::ReadyOn(Day day) const {
  std::vector<Racehorse*> horses;
  for (const auto& horse : mHorses) {
    if (horse->ready <= day) horses.push_back(horse.get());
  }
  return horses;
}

std::vector<Racehorse*> Racing::InTraining() const {
  return ReadyOn(Day::max());
}

std::vector<Race> Racing::RacesOn(Day day) const {
  std::vector<Race> races;
  std::copy_if(mRaces.begin(), mRaces.end(), std::back_inserter(races),
               [&](const Race& race) { return race.meeting.day == day; });
  return races;
}

std::vector<Race> Racing::ExtraRaces(Day day) const {
  std::vector<Racehorse*> horses;
  // The draw for Saturday puts ready at mMonday + 5 + 12 days or later, so the limit of 17 days
  // excludes this weekend's runners.
  for (const auto& horse : mHorses) {
    // Whoever runs this weekend needs a longer rest after it.
    const bool isFree = horse->ready < mMonday + days(17) && horse->lastStart < mMonday - days(7);
    // Others on every day: nobody runs twice in a week.
    if (isFree && horse->id.number / 4 % 5 == WeekdayOf(day) % 5) horses.push_back(horse.get());
  }
  std::vector<Race> races = DrawRaces(mSeed, ExtraMeetingsOn(day), std::move(horses));
  for (Race& race : races) RunRace(race);
  return races;
}

void Racing::TakeIn(int year) {
  for (int number = 0; number < kFoals; ++number) {
    // Two Units of 0.5 make a foal ready 325 days after 1 June. Another order of the rolls would
    // make other foals.
    Dice dice(mSeed, 'F', year, number);
    // Most begin early; who isn't ready when the races for maidens end never runs.
    const int age = static_cast<int>(dice.Unit() * dice.Unit() * 1300);
    mHorses.push_back(std::make_unique<Racehorse>(Racehorse{.id = {year, number},
                                                            .ability = dice.Bell(),
                                                            .ready = DayOf(year + 2, 6, 1) + days(age),
                                                            .leaves = DayOf(year + 3, 9, 8)}));
  }
}

void Racing::Conclude(const Race& race) {
  if (race.cancelled) return;
  const int year = YearOf(race.meeting.day);
  for (const Runner& runner : race.runners) {
    if (!runner.Starts()) continue;
    const HorseId horse = runner.horse->id;
    mJockeys[static_cast<size_t>(runner.jockey)].Add(race, runner);
    mTrainers[static_cast<size_t>(kTrainers.Holder(horse.Stable(), year))].Add(race, runner);
    mOwners[static_cast<size_t>(horse.Owner())].Add(race, runner);
    mBreeders[static_cast<size_t>(horse.Breeder())].Add(race, runner);
    Return(race, runner);
  }
  TakeTime(race, 0);
  if (race.terms.grade == 'A') TakeTime(race, race.terms.special);
}

void Racing::TakeTime(const Race& race, int special) {
  const Runner& winner = *race.Placed().front();
  std::vector<Feat>& wins = mFastestWins[ContestOf(race, special)];
  if (!wins.empty() && Tenths(winner.time) >= Tenths(wins.back().runner.time)) return;
  wins.push_back(FeatOf(race, winner));
  winner.horse->holdsRecord = true;
}

void Racing::Return(const Race& race, const Runner& runner) {
  Racehorse& horse = *runner.horse;
  Dice dice(race.seed, 'R', runner.number);
  horse.lastStart = race.meeting.day;
  // Until now weight held that of the previous start, which SetWeight needs for the change it
  // writes.
  horse.weight = runner.weight;
  horse.results.Add(race, runner);
  horse.raceClass = std::max(horse.raceClass, RaceClass::Maiden);
  // In time to go to stud.
  const Day lastDay = DayOf(horse.id.year + 9, 1, 1);
  if (runner.place == 1) {
    horse.leaves = lastDay;
    if (horse.jumper)
      horse.raceClass = RaceClass::Open;
    else if (horse.raceClass != RaceClass::Open)
      horse.raceClass = static_cast<RaceClass>(static_cast<int>(horse.raceClass) + 1);
  }
  if (dice.Chance(0.1)) horse.ready += days(dice.Between(30, 90));
  const int age = horse.AgeOn(race.meeting.day);
  // With 15 starters, places from eighth on count as beaten.
  const bool beaten = runner.place == 0 || runner.place > race.Starters() / 2;
  // A beaten six-year-old stops with a chance of 0.1 + 0.02 * 3 = 0.16. This comes after the win
  // above, so that it overrides lastDay.
  if (dice.Chance((beaten ? 0.1 : 0.02) + 0.02 * std::max(0, age - 3))) {
    horse.leaves = race.meeting.day;
  } else if (beaten && age > 2 && !horse.jumper && dice.Chance(0.01)) {
    horse.jumper = true;
    horse.raceClass = RaceClass::Maiden;
    horse.leaves = lastDay;
  }
}
