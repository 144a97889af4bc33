/*
 * Sorts horses into pools by class and age, so that filling a race walks only the pools that fit
 * it. Take marks the horses it picks, both in the pool entry and in the horse itself. Count and
 * later calls of Take pass over marked horses until GiveBack clears the marks. The list only
 * points to the horses, which must outlive it.
 */
#include "WaitingList.h"

#include <algorithm>
#include <cmath>

#include "People.h"

WaitingList::WaitingList(const std::vector<Racehorse*>& ready, Day day) {
  const bool newcomersOfThree = MonthOf(day) <= 3;
  const int year = YearOf(day);
  for (Racehorse* horse : ready) {
    const int age = year - horse->foal.id.year;
    // A horse without a start is a newcomer at two in any month, at other ages only up to March.
    // In May an unstarted three-year-old goes by its level instead.
    const bool newcomer = horse->lastStart == Day{} && (age == 2 || newcomersOfThree);
    mPools[PoolOf(newcomer ? RaceClass::Newcomers : horse->level, age, horse->jumper)].push_back(
        {horse, horse->ready, horse->foal.bestDistance, static_cast<float>(horse->foal.dirt),
         IsWest(horse->foal.stable), horse->foal.filly, horse->level == RaceClass::Maiden, false});
  }
}

/// By class and age: two, three, older. Jumpers of all classes stand together.
size_t WaitingList::PoolOf(RaceClass raceClass, int age, bool jumper) {
  constexpr size_t kJumpers = 6;
  // Class number 2 at age four gives 2 * 3 + 2 = 8; jumpers get 18 to 20, so flat classes must
  // stay below 6.
  return (jumper ? kJumpers : static_cast<size_t>(raceClass)) * 3 +
         static_cast<size_t>(std::clamp(age, 2, 4) - 2);
}

size_t WaitingList::Count(RaceClass raceClass, int youngest, int oldest) const {
  size_t count = 0;
  // Ages from four up share one pool; going past 4 would count it again.
  for (int age = youngest; age <= std::min(oldest, 4); ++age) {
    for (const Candidate& candidate : mPools[PoolOf(raceClass, age, false)]) count += !candidate.taken;
  }
  return count;
}

WaitingList::Wanted::Wanted(const Race& race, bool strict) {
  const Terms& terms = race.terms;
  fillies = terms.fillies;
  jumpers = terms.IsJump();
  maidens = terms.raceClass == RaceClass::Maiden;
  dirt = terms.track->Ground() == Surface::Dirt;
  strangeness = strict ? 0.3F : 1.0F;
  // A distance of 1600 admits best distances from 1185 to 2162 when strict, otherwise from 888 to
  // 2909.
  shortest = static_cast<int>(terms.track->distance / (strict ? 1.35 : 1.8));
  longest = static_cast<int>(terms.track->distance / (strict ? 0.74 : 0.55));
  east = !strict || IsHome(race.meeting.course, false);
  west = !strict || IsHome(race.meeting.course, true);
}

bool WaitingList::Wanted::Takes(const Candidate& candidate) const {
  if (candidate.taken || (fillies && !candidate.filly)) return false;
  if (jumpers) return candidate.maiden == maidens;
  return candidate.bestDistance >= shortest && candidate.bestDistance <= longest &&
         ((candidate.dirt > 0) == dirt || std::abs(candidate.dirt) <= strangeness) &&
         (candidate.west ? west : east);
}

void WaitingList::Take(const Race& race, size_t count, bool strict, std::vector<Racehorse*>& field) {
  const Terms& terms = race.terms;
  // Open races for one age alone take winners of any class, and others fill up from the classes below.
  RaceClass lowest = terms.raceClass;
  if (lowest == RaceClass::Open && !terms.IsJump())
    lowest = terms.oldest <= 3 ? RaceClass::OneWin : strict ? lowest : RaceClass::TwoWins;

  const Wanted wanted(race, strict);
  std::vector<Candidate*> candidates;
  for (int age = terms.youngest; age <= std::min(terms.oldest, 4); ++age) {
    for (int level = static_cast<int>(terms.raceClass); level >= static_cast<int>(lowest); --level) {
      Pool& pool = mPools[PoolOf(static_cast<RaceClass>(level), age, terms.IsJump())];
      // The key spreads the races over the pool. With 10 horses and start 7, i = 5 wraps round to
      // 2.
      const size_t start = pool.empty() ? 0 : race.Key() * 7919 % pool.size();
      for (size_t i = 0; i < pool.size(); ++i) {
        Candidate& candidate = pool[start + i < pool.size() ? start + i : start + i - pool.size()];
        if (!wanted.Takes(candidate)) continue;
        candidates.push_back(&candidate);
        // A graded race must see all, as its best earners may stand anywhere. The break leaves
        // this pool only, so the next can still add one.
        if (!terms.IsGraded() && candidates.size() >= 2 * count) break;
      }
    }
  }
  const auto earned = [&](const Candidate* c) { return c->horse->results.earned[terms.IsJump()]; };
  std::stable_sort(candidates.begin(), candidates.end(), [&](const Candidate* a, const Candidate* b) {
    return terms.IsGraded() ? earned(a) > earned(b) : a->ready < b->ready;
  });
  for (Candidate* candidate : candidates) {
    // Horses already in the field count, so a second, looser call can fill what a strict one left
    // open.
    if (field.size() >= count) break;
    candidate->taken = candidate->horse->entered = true;
    field.push_back(candidate->horse);
  }
}

void WaitingList::GiveBack(const std::vector<Racehorse*>& field) {
  for (Pool& pool : mPools) {
    for (Candidate& candidate : pool) {
      if (std::find(field.begin(), field.end(), candidate.horse) != field.end())
        candidate.taken = candidate.horse->entered = false;
    }
  }
}
