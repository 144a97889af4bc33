/*
 * Simulates a race from its seed, so that the same race runs the same way again. RunRace settles
 * the event and the weather, lets Prepare give each runner its weight, fate, jockey and time, and
 * then ranks the finishers by time. Dead heats and demotions are worked into that order before
 * places and prizes are given out.
 */
#include "RaceRun.h"

#include <algorithm>

#include "Dice.h"

namespace {

/// The same for a racecourse's whole day, until rain sets in before one of the races.
Weather WeatherOf(const Race& race) {
  // The seed leaves out the race number, so all races of the day draw the same values.
  Dice dice(Number(race.meeting.day), race.meeting.course);
  Weather weather{.sky = dice.Between(1, 2), .going = dice.Chance(0.2) ? 2 : 1};
  // The draw is the last dry race. With 4, races 5 to 7 worsen the going by one step and race 8 by
  // two, up to a going of 4; with 12 or more, a day of twelve races stays dry.
  const int rainyRaces = race.number - dice.Between(0, 50);
  if (rainyRaces > 0) weather = {.sky = 3, .going = std::min(4, weather.going + (rainyRaces + 2) / 3)};
  return weather;
}

char FateOf(const Race& race, const Runner& runner, Dice& dice) {
  // Four horses come home in every race: no bet is without a winner.
  if (runner.number <= 4) return Fate::kNone;
  // Every race day has a horse that is scratched early, and one that is excluded on the day.
  if (race.meeting.rank == 0 && runner.number == 5 && race.number == 9) return Fate::kExcluded;
  if (race.meeting.rank == 0 && runner.number == 5 && race.number == 10) return Fate::kScratched;
  // One draw is split into bands: 0.4% scratched, 0.15% excluded and 0.15% withdrawn. Stopped
  // horses take the rest up to 1% on the flat or 6% over jumps.
  const double unit = dice.Unit();
  if (unit < 0.004) return Fate::kScratched;
  if (unit < 0.0055) return Fate::kExcluded;
  if (unit < 0.007) return Fate::kWithdrawn;
  return unit < (race.terms.IsJump() ? 0.06 : 0.01) ? Fate::kStopped : Fate::kNone;
}

// Needs the weather to be set. Each runner has dice of its own, so its draws do not depend on the
// other runners.
void Prepare(const Race& race, Runner& runner) {
  Dice dice(race.seed, 'X', runner.number);
  const Racehorse& horse = *runner.horse;
  const Terms& terms = race.terms;
  runner.weight = (horse.id.IsFilly() ? 440 : 470) + horse.id.number % 13 * 4 + 2 * dice.Between(-5, 5);
  runner.fate = FateOf(race, runner, dice);
  // This comes before the skill is looked up, so a substitute rides with his own skill.
  if (dice.Chance(0.012)) runner.jockey = race.FreeJockey(runner.jockey);
  runner.style = std::min(4, 1 + (horse.id.number + dice.Below(3)) % 11 / 3);

  // Seeded by the jockey alone, which gives him the same skill in every race.
  const double skill = Dice('k', runner.jockey).Bell();
  // The weight is measured against 55 kilograms: 3 more cost 30 * 0.003 = 0.09 of ability.
  const double ability = horse.ability + 0.25 * skill - (runner.carried - 550) * 0.003;
  // Standing and time share the ability but draw their luck separately, so the horse with the best
  // standing can lose.
  runner.standing = ability + 0.5 * dice.Bell();
  // The tracks get faster over the years, so that records keep falling.
  const double pace = 0.004 * Dice(race.seed, 'Y').Bell() + 0.005 * race.weather.going -
                      0.0005 * (YearOf(race.meeting.day) - 2010);
  runner.time = terms.Par() * (1.01 + pace - 0.0088 * (ability + 0.7 * dice.Bell()));
}

}  // namespace

// Week 8, for example, gives 8 % 7 = 1, which is fog, in race 3 + 8 % 5 = 6.
Event EventOf(const Race& race) {
  const int week = RacingWeek(race.meeting.day);
  constexpr Event kEvents[] = {Event::DeadHeat, Event::Fog,  Event::Demotion, Event::SickStable,
                               Event::Visitor,  Event::None, Event::None};
  const Event event = kEvents[week % 7];
  const int number = event == Event::Visitor ? kMainRace : 3 + week % 5;
  return race.meeting.rank == 0 && WeekdayOf(race.meeting.day) == 7 && race.number == number ? event
                                                                                             : Event::None;
}

void RunRace(Race& race) {
  const Event event = EventOf(race);
  race.weather = WeatherOf(race);
  race.cancelled = event == Event::Fog;
  if (Dice(race.seed, 'E').Chance(0.02)) race.startTime += 5;
  // Cancelled races are prepared too, so their runners still have weights and fates.
  for (Runner& runner : race.runners) Prepare(race, runner);
  if (race.cancelled) return;

  std::vector<Runner*> order;
  for (Runner& runner : race.runners) {
    // So few are left that not every bet can stand.
    if (event == Event::SickStable) runner.fate = runner.number <= 4 ? Fate::kNone : Fate::kWithdrawn;
    if (runner.Starts() && runner.fate != Fate::kStopped) order.push_back(&runner);
  }
  std::sort(order.begin(), order.end(), [](const Runner* a, const Runner* b) { return a->time < b->time; });
  for (int arrival = 1; Runner * runner : order) runner->arrival = arrival++;
  if (event == Event::DeadHeat) {
    order[1]->time = order[0]->time;
    order[0]->deadHeat = order[1]->deadHeat = true;
  }
  // Arrivals are already numbered, so the demoted horse keeps arrival 2 but takes place 3.
  if (event == Event::Demotion) {
    order[1]->fate = Fate::kDemoted;
    std::swap(order[1], order[2]);
  }
  const Terms& terms = race.terms;
  for (int place = 1; Runner * runner : order) {
    // The counter goes on through a dead heat: both horses are first and the next is third. They
    // share the first two prizes, in a maiden race (51000 + 20400) / 2 = 35700 each.
    runner->place = runner->deadHeat ? 1 : place;
    runner->prize = runner->deadHeat ? (terms.Prize(1) + terms.Prize(2)) / 2 : terms.Prize(place);
    if (terms.special != 0 && runner->place <= 3) runner->added = runner->prize / 100;
    ++place;
  }
}
