#include "RaceRun.h"

#include <algorithm>

#include "Dice.h"

namespace {

constexpr size_t kFewestFinishers = 3;

/// What every fourth weekend brings at some racecourse, so that a month holds everything that can happen.
enum class Event { None, Fog, DeadHeat, Demotion, EmptyGates };

Event EventOf(const Race& race) {
  const int week = Number(race.meeting.day) / 7 % 4;
  const bool sunday = WeekdayOf(race.meeting.day) == 7;
  if (race.meeting.rank == 0 && race.number == 9 && sunday && week == 1) return Event::DeadHeat;
  if (race.meeting.rank == 1 && race.number == 8 && sunday && week == 2) return Event::Demotion;
  if (race.meeting.rank == 1 && race.number == 2 && !sunday && week == 3) return Event::EmptyGates;
  if (race.meeting.rank == 1 && race.number == 12 && sunday && week == 0) return Event::Fog;
  return Event::None;
}

/// How far from its best a horse is at an age.
double Growth(const Foal& foal, double age) {
  if (age < 4.3) return -foal.growth * (4.3 - age);
  return age > 6 ? -0.2 * (age - 6) : 0;
}

/// Somebody from the same stables without a ride in this race.
int FreeJockey(const Race& race, int like) {
  const auto rides = [&](int jockey) {
    return std::any_of(race.runners.begin(), race.runners.end(), [&](const Runner& runner) {
      return runner.jockey == jockey || runner.formerJockey == jockey;
    });
  };
  int jockey = like;
  while (rides(jockey)) jockey = (jockey + 2) % (kJockeys - kVisitors);
  return jockey;
}

char FateOf(const Race& race, Dice& dice) {
  const double unit = dice.Unit();
  if (unit < 0.004) return Fate::kScratched;
  if (unit < 0.0055) return Fate::kExcluded;
  if (unit < 0.007) return Fate::kWithdrawn;
  if (unit < (race.terms.IsJump() ? 0.06 : 0.0095)) return Fate::kStopped;
  if (race.terms.IsJump() && unit < 0.063) return Fate::kRemounted;
  if (unit > 0.9999) return Fate::kDisqualified;
  return Fate::kNone;
}

}  // namespace

Weather WeatherAt(uint64_t seed, const Meeting& meeting, int raceNumber) {
  Dice dice(seed, 'W', Number(meeting.day), meeting.course);
  const bool wetEve = dice.Chance(0.2);
  const bool rain = dice.Chance(0.25);
  const int from = dice.Between(1, 14);
  const bool now = rain && raceNumber >= from;
  const bool snow = now && MonthOf(meeting.day) <= 2 && dice.Chance(0.4);
  const int wet = (wetEve ? dice.Between(1, 2) : 0) + (now ? std::min(3, 1 + (raceNumber - from) / 4) : 0);
  Weather weather;
  weather.sky = snow ? 6 : now ? (raceNumber - from < 2 ? 4 : 3) : dice.Chance(0.45) || rain ? 2 : 1;
  weather.turf = std::clamp(wet, 1, 4);
  weather.dirt = wet == 0 ? 1 : std::min(wet + 1, 4);
  return weather;
}

void RaceRun::Run(Race& race) const {
  const Event event = EventOf(race);
  race.weather = WeatherAt(mSeed, race.meeting, race.number);
  race.cancelled = event == Event::Fog || race.runners.size() < kFewestFinishers;
  Dice dice(mSeed, 'E', race.Key());
  if (dice.Chance(0.02)) race.startTime += dice.Between(1, 2) * 5;
  for (Runner& runner : race.runners) Judge(race, runner);
  if (race.cancelled) return;

  // A sick stable: so few are left that not every bet can stand.
  for (size_t i = 4; event == Event::EmptyGates && i < race.runners.size(); ++i)
    race.runners[i].fate = Fate::kWithdrawn;

  std::vector<Runner*> arriving;
  for (size_t i = 0; i < race.runners.size(); ++i) {
    Runner& runner = race.runners[i];
    // Somebody has to come home.
    if (arriving.size() + race.runners.size() - i <= kFewestFinishers) runner.fate = Fate::kNone;
    if (runner.Starts() && runner.fate != Fate::kStopped)
      arriving.push_back(&runner);
    else
      runner.time = 0;
  }
  std::sort(arriving.begin(), arriving.end(),
            [](const Runner* a, const Runner* b) { return a->time < b->time; });
  if (event == Event::DeadHeat) arriving[1]->time = arriving[0]->time;
  if (event == Event::Demotion) arriving[1]->fate = Fate::kDemoted;
  for (size_t i = 0; i < arriving.size(); ++i) arriving[i]->arrival = static_cast<int>(i) + 1;
  Finish(race);
}

void RaceRun::Judge(Race& race, Runner& runner) const {
  const Racehorse& horse = *runner.horse;
  const Foal& foal = horse.foal;
  const Terms& terms = race.terms;
  Dice dice(mSeed, 'X', race.Key(), runner.number);

  const int usual = foal.weight + 6 * std::min(horse.AgeOn(race.meeting.day) - 2, 3);
  const int drift = horse.results.Starts() == 0 ? 0 : (usual - horse.weight) / 4;
  runner.weight = (horse.weight + drift + static_cast<int>(5 * dice.Bell())) / 2 * 2;
  runner.weightChange = runner.weight - horse.weight;
  runner.fate = FateOf(race, dice);
  if (dice.Chance(0.012)) runner.formerJockey = FreeJockey(race, runner.jockey);

  const double age = horse.AgeOn(race.meeting.day) + DayOfYear(race.meeting.day) / 365.0 - 0.2;
  const double stretch = static_cast<double>(terms.track->distance) / foal.bestDistance;
  const bool dirt = terms.track->Ground() == Surface::Dirt;
  double ability =
      foal.ability + Growth(foal, age) + 0.12 * mRiders[static_cast<size_t>(runner.jockey)].skill;
  ability -=
      1.2 * std::abs(stretch - 1) + (dirt ? std::max(0.0, -foal.dirt) : std::max(0.0, foal.dirt)) * 0.5;
  ability -= (runner.carried - 550) * 0.003;
  runner.standing = ability + (horse.results.Starts() == 0 ? 0.8 : 0.45) * dice.Bell();
  runner.style = std::clamp(foal.style + (dice.Chance(0.25) ? dice.Between(-1, 1) : 0), 1, 4);

  const double performance = ability + 0.7 * dice.Bell();
  const double pace = 0.004 * Dice(mSeed, 'Y', race.Key()).Bell();
  const int going = race.Going() - 1;
  const double ground = dirt ? -0.003 * going : 0.008 * going;
  runner.time = terms.track->Par() * (1 + pace + ground - 0.0088 * (performance - 2.4));
}

void RaceRun::Finish(Race& race) const {
  std::vector<Runner*> order;
  for (Runner& runner : race.runners) {
    if (runner.Finishes() && runner.fate != Fate::kDisqualified) order.push_back(&runner);
  }
  std::sort(order.begin(), order.end(),
            [](const Runner* a, const Runner* b) { return a->arrival < b->arrival; });
  for (size_t i = 0; i + 2 < order.size(); ++i) {
    if (order[i]->fate == Fate::kDemoted && i < 2) std::swap(order[i], order[i + 1]);
  }

  constexpr double kPhoto = 0.0003;
  const auto level = [&](size_t i) {
    return std::abs(order[i]->time - order[i - 1]->time) < kPhoto &&
           order[i]->arrival > order[i - 1]->arrival;
  };
  const int addedPool = race.terms.special == 0 ? 0 : static_cast<int>(race.runners.size()) * 300;
  constexpr int kAddedShares[] = {0, 7, 2, 1, 0, 0};
  for (size_t first = 0, next = 0; first < order.size(); first = next) {
    for (next = first + 1; next < order.size() && level(next);) ++next;
    const int share = static_cast<int>(next - first);
    int prize = 0;
    int added = 0;
    for (size_t i = first; i < next; ++i) {
      prize += race.terms.Prize(static_cast<int>(i) + 1);
      if (i < 5) added += addedPool * kAddedShares[i + 1] / 10;
    }
    for (size_t i = first; i < next; ++i) {
      order[i]->place = static_cast<int>(first) + 1;
      order[i]->level = share;
      order[i]->prize = prize / share;
      order[i]->added = added / share;
    }
  }
}
