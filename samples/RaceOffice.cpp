#include "RaceOffice.h"

#include <algorithm>
#include <bitset>
#include <tuple>

#include "Dice.h"
#include "People.h"

namespace {

constexpr size_t kSmallestField = 5;
constexpr size_t kEnoughWaiting = 40;

/// The ages that have races of their own at this time of the year.
std::vector<std::pair<int, int>> AgesOf(RaceClass raceClass, Day day) {
  const int month = MonthOf(day);
  const bool spring = month <= 5;
  if (raceClass == RaceClass::Newcomers) return {spring ? std::pair(3, 3) : std::pair(2, 2)};
  if (raceClass == RaceClass::Maiden) {
    if (spring) return {{3, 3}};
    if (month >= 9) return {{2, 2}};
    return {{2, 2}, {3, 3}};
  }
  if (raceClass != RaceClass::OneWin) return {{spring ? 4 : 3, 99}};
  if (spring) return {{3, 3}, {4, 99}};
  if (month >= 9) return {{3, 99}, {2, 2}};
  return {{3, 99}};
}

int Gates(const Race& race, Dice& dice) {
  const int gates = race.terms.track->gates;
  if (race.terms.IsGraded()) return gates - std::max(0, dice.Between(-6, 4));
  return std::max(std::min(gates, 16) - std::max(0, dice.Between(-7, 6)), 8);
}

/// Eight brackets as even as can be, the fuller ones last.
int BracketOf(int number, int count) {
  if (count <= 8) return number;
  const int single = count / 8;
  const int fuller = 8 - count % 8;
  const int inSingle = single * fuller;
  return number <= inSingle ? (number - 1) / single + 1 : fuller + (number - inSingle - 1) / (single + 1) + 1;
}

}  // namespace

std::vector<Race> RaceOffice::Draw(const std::vector<Meeting>& meetings,
                                   const std::vector<Racehorse*>& ready) const {
  std::vector<Race> races;
  if (meetings.empty()) return races;
  WaitingList waiting(ready, meetings.front().day);

  std::vector<std::vector<int>> riders;
  for (const Meeting& meeting : meetings) riders.push_back(RidersAt(meeting));
  // The top races choose first, whatever the time of the day.
  for (const int number : {11, 10, 9, 5, 4, 8, 12, 7, 6, 3, 2, 1}) {
    for (size_t i = 0; i < meetings.size(); ++i) {
      const Meeting& meeting = meetings[i];
      Race race;
      race.meeting = meeting;
      race.number = number;
      race.terms = number == kMainRace ? MainRace(meeting) : Choose(meeting, number, waiting);
      race.startTime = race.plannedStart =
          9 * 60 + 50 + 5 * meeting.rank + (number - 1) * 30 + (number > 4 ? 35 : 0) + (number > 10 ? 10 : 0);
      Fill(race, waiting);
      Mount(race, riders[i]);
      races.push_back(std::move(race));
    }
  }
  std::sort(races.begin(), races.end(), [](const Race& a, const Race& b) {
    return std::tie(a.meeting.day, a.meeting.course, a.number) <
           std::tie(b.meeting.day, b.meeting.course, b.number);
  });
  return races;
}

Terms RaceOffice::Choose(const Meeting& meeting, int number, const WaitingList& list) const {
  Dice dice(mSeed, 'P', Number(meeting.day), meeting.course, number);
  Terms terms;
  if (number == 4 && meeting.course > 2) {
    if (const auto graded = GradedJumpRace(meeting)) return *graded;
    // One course a day has a jump race, the others when it has none.
    if (meeting.rank == (Number(meeting.day) / 7 + WeekdayOf(meeting.day)) % 3) {
      const auto tracks = TracksFor(meeting.course, Surface::Jumps, 0, 3500);
      terms.track = tracks[static_cast<size_t>(dice.Below(static_cast<int>(tracks.size())))];
      terms.raceClass = dice.Chance(0.6) ? RaceClass::Maiden : RaceClass::Open;
      terms.youngest = MonthOf(meeting.day) <= 5 ? 4 : 3;
      return terms;
    }
  }

  // The first class with enough horses has the race, else the one with most.
  size_t most = 0;
  for (const RaceClass raceClass : ClassesOf(number, meeting.day)) {
    if (most >= kEnoughWaiting) break;
    for (const auto& [youngest, oldest] : AgesOf(raceClass, meeting.day)) {
      const size_t waiting = list.Count(raceClass, youngest, oldest);
      if (waiting < most) continue;
      most = waiting;
      terms.raceClass = raceClass;
      terms.youngest = youngest;
      terms.oldest = oldest;
    }
  }
  const bool young = terms.youngest == 2;
  const Surface surface =
      dice.Chance(terms.raceClass == RaceClass::Newcomers ? 0.35 : 0.48) ? Surface::Dirt : Surface::Turf;
  const auto tracks = TracksFor(meeting.course, surface, 1000, young ? 2000 : 2600);
  terms.track = tracks[static_cast<size_t>(dice.Below(static_cast<int>(tracks.size())))];
  terms.fillies = !young && dice.Chance(0.1);
  terms.weightRule = terms.oldest <= 3 ? '3' : '4';
  if (number == 9 || number == 10) {
    terms.special = SpecialNumber(meeting, number);
    terms.grade = 'E';
    if (terms.raceClass >= RaceClass::TwoWins && dice.Chance(0.3)) terms.weightRule = '1';
  }
  return terms;
}

void RaceOffice::Fill(Race& race, WaitingList& waiting) const {
  Dice dice(mSeed, 'G', race.Key());
  const auto count = static_cast<size_t>(Gates(race, dice));
  std::vector<Racehorse*> field;
  waiting.Take(race, count, true, field);
  if (field.size() < count * 15 / 16) waiting.Take(race, count * 15 / 16, false, field);
  if (field.size() < kSmallestField) Replace(race, waiting, field);
  Place(race, field);
}

/// When the horses are missing, the class and age with most of them gets the race.
void RaceOffice::Replace(Race& race, WaitingList& list, std::vector<Racehorse*>& field) const {
  list.GiveBack(field);
  field.clear();
  Terms terms;
  size_t most = 0;
  for (const RaceClass raceClass : {RaceClass::Maiden, RaceClass::OneWin, RaceClass::TwoWins}) {
    for (const auto& [youngest, oldest] : AgesOf(raceClass, race.meeting.day)) {
      const size_t waiting = list.Count(raceClass, youngest, oldest);
      if (waiting <= most) continue;
      most = waiting;
      terms.raceClass = raceClass;
      terms.youngest = youngest;
      terms.oldest = oldest;
    }
  }
  terms.track = TracksFor(race.meeting.course, Surface::Turf, 1600, 1800).front();
  race.terms = terms;
  list.Take(race, 10, false, field);
}

void RaceOffice::Place(Race& race, const std::vector<Racehorse*>& field) const {
  Dice dice(mSeed, 'D', race.Key());
  std::vector<std::pair<uint64_t, Racehorse*>> lots;
  for (Racehorse* horse : field) lots.emplace_back(dice.Next(), horse);
  std::sort(lots.begin(), lots.end(), [](const auto& a, const auto& b) { return a.first < b.first; });

  const int count = static_cast<int>(lots.size());
  for (int number = 1; number <= count; ++number) {
    Runner runner;
    runner.horse = lots[static_cast<size_t>(number) - 1].second;
    runner.number = number;
    runner.bracket = BracketOf(number, count);
    runner.carried = WeightToCarry(race.terms, *runner.horse, race.meeting.day);
    race.runners.push_back(runner);
  }
}

std::vector<int> RaceOffice::RidersAt(const Meeting& meeting) const {
  std::vector<int> riders;
  for (int jockey = 0; jockey < kJockeys; ++jockey) {
    const bool away = Dice(mSeed, 'A', Number(meeting.day), jockey).Chance(0.3);
    if (meeting.rank == 2 ? away : !away && IsWest(jockey) == (meeting.rank == 1)) riders.push_back(jockey);
  }
  return riders;
}

void RaceOffice::Mount(Race& race, const std::vector<int>& riders) const {
  Dice dice(mSeed, 'M', race.Key());
  const bool jump = race.terms.IsJump();
  std::bitset<kJockeys> free;
  for (const int jockey : riders) free.set(static_cast<size_t>(jockey), !jump);
  for (int jockey = 0; jump && jockey < kJockeys; ++jockey)
    free.set(static_cast<size_t>(jockey), Jumps(jockey));

  for (Runner& runner : race.runners) {
    int chosen = runner.horse->jockey;
    if (chosen < 0 || !free[static_cast<size_t>(chosen)] || dice.Chance(0.25)) {
      chosen = -1;
      // Good horses find good jockeys.
      int choices = runner.horse->form > 0.6 || race.terms.IsGraded() ? 4 : 2;
      for (int i = dice.Below(kJockeys), end = i + kJockeys; i < end && choices > 0; ++i) {
        const int jockey = i * 37 % kJockeys;
        if (!free[static_cast<size_t>(jockey)]) continue;
        --choices;
        if (chosen < 0 ||
            mRiders[static_cast<size_t>(jockey)].skill > mRiders[static_cast<size_t>(chosen)].skill)
          chosen = jockey;
      }
    }
    free.reset(static_cast<size_t>(chosen));
    runner.jockey = chosen;
    const Rider& rider = mRiders[static_cast<size_t>(chosen)];
    if (!rider.apprentice || race.terms.special != 0 || jump || rider.wins > 100) continue;
    runner.allowance = rider.wins <= 30 ? 3 : rider.wins <= 50 ? 2 : 1;
    runner.carried -= 10 * runner.allowance;
  }
}

int WeightToCarry(const Terms& terms, const Racehorse& horse, Day day) {
  const int age = horse.AgeOn(day);
  const int mare = horse.foal.filly ? 20 : 0;
  if (terms.IsJump()) return (age == 3 ? 580 : 600) - mare;
  if (terms.weightRule == '1') {
    const int earned = horse.results.earned[0];
    return std::clamp(530 + earned / 30000 * 5 + static_cast<int>(horse.form * 4) * 5 - mare, 480, 590);
  }
  if (age == 2) return 550 - mare / 2;
  if (terms.oldest == 3) return 560 - mare;
  const int base = age == 3 ? (MonthOf(day) < 10 ? 540 : 560) : 570;
  const int penalty = terms.weightRule == '2' ? std::min(20, horse.results.earned[0] / 400000 * 10) : 0;
  return base + penalty - mare;
}
