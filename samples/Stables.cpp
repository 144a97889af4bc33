/*
 * Keeps the horses in training from the year they turn two until they leave. Begin opens each week
 * by taking in and letting go, Ready and Rested offer candidates for races, and Return feeds each
 * run back into form, level, rest and leaving date. Ready also measures the crowding that Decide
 * uses, so the share of leavers follows the number of horses.
 */
#include "Stables.h"

#include <algorithm>

#include "Dice.h"

namespace {

/// Whoever finds no race for so long, leaves. With the longest rest it stays below half a year, so that the
/// master data of half a year hold all active horses.
constexpr days kPatience(42);
// With the 42 days of patience this makes 167, below half a year.
constexpr int kLongestRest = 125;

/// Horses that a weekend's races take.
constexpr double kPlacesAWeek = 1350;

/// There are no races for maidens older than this.
Day LastMaidenRace(HorseId id) {
  return DayOf(id.year + 3, 9, 8);
}

}  // namespace

void Stables::TakeIn(int year) {
  for (int number = 0; number < kFoals; ++number) {
    auto horse = std::make_unique<Racehorse>();
    horse->foal = mStudbook.Look({year, number});
    // Rounds down to an even weight: 471 becomes 470.
    horse->weight = horse->foal.weight / 2 * 2;
    horse->ready = horse->foal.debut;
    horse->leaves = std::min(LastMaidenRace(horse->foal.id), horse->foal.stud);
    if (horse->ready == Day{}) {
      // No debut means never ready. The 1000 days leave room for adding kPatience in Begin without
      // overflow; such a horse goes only when its leaving date comes.
      horse->ready = Day::max() - days(1000);
      horse->leaves = DayOf(year + 2, 10, 1) + days(Dice(mSeed, 'u', year, number).Below(360));
    }
    mHorses.push_back(std::move(horse));
  }
}

void Stables::Begin(Day monday) {
  // The new generation comes in from May 25: on May 21, 2001 the youngest are those of 1998, on
  // May 28 those of 1999.
  const int youngest = YearOf(monday) - (monday >= DayOf(YearOf(monday), 5, 25) ? 2 : 3);
  if (youngest != mYoungest) TakeIn(mYoungest = youngest);

  // Destroys the horses that left a week ago, so pointers to them end here; those that leave now
  // live until the next Begin.
  mLeft.clear();
  for (auto& horse : mHorses) {
    horse->entered = false;
    if (horse->leaves > monday && horse->ready + kPatience >= monday) continue;
    horse->leaves = monday;
    mLeft.push_back(std::move(horse));
  }
  std::erase(mHorses, nullptr);
}

std::vector<Racehorse*> Stables::Ready(Day saturday, size_t places) {
  std::vector<Racehorse*> ready;
  std::vector<Racehorse*> reserve;
  for (const auto& horse : mHorses) {
    if (horse->ready <= saturday)
      ready.push_back(horse.get());
    else if (horse->ready <= saturday + days(14) && horse->lastStart <= saturday - days(12))
      reserve.push_back(horse.get());
  }
  // Measured before the reserve joins: 2700 ready horses give 2, which makes leaving four times as
  // likely in Decide.
  mCrowding = static_cast<double>(ready.size()) / kPlacesAWeek;
  // Not every horse finds a race that suits it.
  if (ready.size() < places * 5 / 4) ready.insert(ready.end(), reserve.begin(), reserve.end());
  return ready;
}

std::vector<Racehorse*> Stables::Rested(Day day) {
  std::vector<Racehorse*> rested;
  for (const auto& horse : mHorses) {
    // Spreads the horses over the weekdays by number: weekday 3 takes numbers ending in 3 or 8.
    const bool itsTurn = horse->foal.id.number % 5 == WeekdayOf(day) % 5;
    if (itsTurn && !horse->entered && horse->ready <= day + days(28) && horse->lastStart < day - days(10))
      rested.push_back(horse.get());
  }
  return rested;
}

void Stables::Return(const Race& race, const Runner& runner) {
  Racehorse& horse = *runner.horse;
  const Day day = race.meeting.day;
  Dice dice(mSeed, 'R', horse.foal.id.year, horse.foal.id.number, Number(day));
  // 12, 19, 26, 33 or 40 days. A runner that doesn't start rests too, but its form and record stay
  // as they are.
  horse.ready = day + days(12 + 7 * dice.Below(5));
  if (!runner.Starts()) return;

  horse.lastStart = day;
  horse.weight = runner.weight;
  horse.jockey = runner.jockey;
  horse.results.Add({&race.terms, race.Going(), runner.place, runner.style, runner.prize, runner.added});
  // Of 10 starters the winner gets 1 and the last 0.1; no place counts as 0.
  const double result = runner.place == 0 ? 0 : 1 - static_cast<double>(runner.place - 1) / race.Starters();
  horse.form = 0.6 * horse.form + 0.4 * result;
  if (runner.place == 1) {
    const RaceClass won = std::max(race.terms.raceClass, RaceClass::Maiden);
    // Only a win at or above its own level lifts a horse, one step at a time.
    if (horse.level <= won && horse.level != RaceClass::Open)
      horse.level = static_cast<RaceClass>(static_cast<int>(horse.level) + 1);
    if (horse.jumper) horse.level = RaceClass::Open;
    // A winner is no longer bound by the last maiden race.
    horse.leaves = horse.foal.stud;
  }
  if (dice.Chance(0.10)) horse.ready = day + days(dice.Between(60, kLongestRest));
  Decide(horse, day, dice);
}

void Stables::Decide(Racehorse& horse, Day day, Dice& dice) const {
  // Those that run behind give way, the sooner the fuller the stables are.
  const int age = horse.AgeOn(day);
  double leaving = (horse.form < 0.35 ? 0.16 : horse.form < 0.55 ? 0.05 : 0.008) * mCrowding * mCrowding;
  if (age >= 6) leaving += 0.03 * (age - 5);
  if (horse.jumper) leaving += 0.04;
  if (horse.results.Starts() <= 2) leaving *= 0.3;
  if (horse.level == RaceClass::Open) leaving *= 0.4;
  // It would be fit again only when its time is over.
  const bool lostCause = horse.ready >= horse.leaves;
  if (!horse.jumper && (lostCause || leaving > 0.1) && dice.Chance(0.06) && age >= 3) {
    horse.jumper = true;
    horse.level = RaceClass::Maiden;
    horse.leaves = horse.foal.stud;
    horse.ready = day + days(dice.Between(50, 110));
  } else if (dice.Chance(leaving) || age >= 10) {
    // The next Begin takes it out.
    horse.leaves = day;
  }
}
