/*
 * Draws the races of a day from the horses that are ready. The main races choose first and take
 * the best horses; the others queue in order of waiting and are grouped by the kind of race they
 * need, and these fields are spread over the meetings. Chance comes from dice seeded with the
 * world's seed, the day and the race, so the same input draws the same races. Runners point to the
 * caller's horses, which must outlive them.
 */
#include "RaceOffice.h"

#include <algorithm>
#include <map>
#include <tuple>
#include <utility>

#include "Dice.h"
#include "People.h"

namespace {

constexpr size_t kFewestRunners = 4;
/// On every day this race has too few horses for some bets: the fewest at the first racecourse, seven at the
/// second.
constexpr int kSmallRace = 8;

using Horses = std::vector<Racehorse*>;

/// Eight brackets as even as can be, the fuller ones last.
int BracketOf(int number, int count) {
  // With 18 runners the size is 2 and the first 12 numbers fill brackets 1 to 6 in pairs; 13 to 15
  // go to bracket 7 and 16 to 18 to bracket 8.
  if (count <= 8) return number;
  const int size = count / 8;
  const int inSmaller = (8 - count % 8) * size;
  return number <= inSmaller ? (number - 1) / size + 1 : 8 - (count - number) / (size + 1);
}

/// The kind of race that a horse needs, over any distance.
Terms Suiting(const Racehorse& horse, Day day) {
  const int age = horse.AgeOn(day);
  const bool spring = MonthOf(day) < 6;
  Terms terms;
  terms.raceClass = horse.raceClass;
  // From April on, a horse of three or more that has not yet left the newcomers looks for a maiden
  // race instead.
  if (horse.raceClass == RaceClass::Newcomers && age > 2 && MonthOf(day) > 3)
    terms.raceClass = RaceClass::Maiden;
  terms.youngest = spring ? 4 : 3;
  // The horse's number decides, so it keeps to the same surface all its life unless it turns to
  // jumping.
  terms.surface = horse.id.number % 4 > 1 ? Surface::Dirt : Surface::Turf;
  if (horse.jumper) {
    terms.surface = Surface::Jumps;
  } else if (age == 2 || (age == 3 && (spring || terms.raceClass <= RaceClass::Maiden))) {
    // The young run among themselves: until June of their third year, or until they win.
    terms.youngest = terms.oldest = age;
  }
  // The distance stays unset, because FieldsOf groups horses by equal terms; DrawRaces fills it in
  // later.
  return terms;
}

// A horse may run above its class but never below it, and jumpers and flat horses never meet.
bool MayRun(const Terms& terms, const Racehorse& horse, Day day) {
  const int age = horse.AgeOn(day);
  return horse.jumper == terms.IsJump() && horse.raceClass <= terms.raceClass && age >= terms.youngest &&
         age <= terms.oldest && (horse.id.IsFilly() || !terms.fillies);
}

/// Takes the best that may run.
Horses FieldOfMainRace(const Terms& terms, Day day, Horses& horses) {
  const auto end = std::partition(horses.begin(), horses.end(),
                                  [&](const Racehorse* horse) { return MayRun(terms, *horse, day); });
  const auto last =
      horses.begin() + std::min(end - horses.begin(), static_cast<ptrdiff_t>(terms.MostRunners()));
  // Class counts first, then prize money. The id breaks ties, so the choice does not depend on the
  // order that partition leaves behind.
  std::partial_sort(horses.begin(), last, end, [](const Racehorse* a, const Racehorse* b) {
    return std::tie(a->raceClass, a->results.prize, a->id) > std::tie(b->raceClass, b->results.prize, b->id);
  });
  Horses field(horses.begin(), last);
  // Those chosen leave the caller's list, which keeps them out of a second race that day.
  horses.erase(horses.begin(), last);
  return field;
}

Race RaceOf(uint64_t seed, const Meeting& meeting, int number, const Terms& terms, const Horses& field) {
  Race race{.meeting = meeting, .number = number, .terms = terms};
  // The seed depends on day, course and number alone, so a change in one race leaves the chances
  // of the others as they were.
  race.seed = Dice(seed, Number(meeting.day), meeting.course, number).Next();
  // Courses start five minutes apart, and a longer break follows the fourth race. Race 5 at rank 0
  // starts at 590 + 120 + 30 = 740 minutes, or 12:20.
  race.plannedStart = race.startTime =
      9 * 60 + 50 + 5 * meeting.rank + (number - 1) * 30 + (number > 4 ? 30 : 0);

  Dice dice(race.seed, 'D');
  for (Racehorse* horse : field) {
    // Each horse is put in at a random place among those before it. Numbers can only be given
    // afterwards, as every insertion shifts the runners behind it.
    const auto place = race.runners.begin() + dice.Below(static_cast<int>(race.runners.size()) + 1);
    race.runners.insert(place, {.horse = horse});
  }
  const int count = static_cast<int>(race.runners.size());
  for (int i = 0; i < count; ++i) {
    Runner& runner = race.runners[static_cast<size_t>(i)];
    runner.number = i + 1;
    runner.bracket = BracketOf(i + 1, count);
    // A horse has the same few jockeys again and again.
    runner.jockey = runner.bookedJockey = race.FreeJockey(runner.horse->id.number);
    runner.carried = WeightToCarry(terms, *runner.horse, meeting.day);
    // The allowance is in kilograms and the load in tenths, hence the factor: two kilograms turn
    // 560 into 540. It needs the jockey chosen above and does not apply in special races.
    if (terms.special == 0) runner.carried -= 10 * Allowance(runner.jockey, YearOf(meeting.day));
  }
  return race;
}

/// In the order of waiting, each horse takes a place in the next race that suits it. Those that are full come
/// first, then what is left.
std::vector<std::pair<Terms, Horses>> FieldsOf(Horses horses, Day day, size_t count, Dice& dice) {
  std::sort(horses.begin(), horses.end(), [](const Racehorse* a, const Racehorse* b) {
    return std::tie(a->ready, a->id) < std::tie(b->ready, b->id);
  });
  std::vector<std::pair<Terms, Horses>> fields;
  std::map<Terms, Horses> open;
  for (Racehorse* horse : horses) {
    const Terms terms = Suiting(*horse, day);
    Horses& field = open[terms];
    field.push_back(horse);
    // A field closes when it is full, or by chance from nine runners on, so that sizes vary. The
    // exchange leaves an empty field open for the next horses of this kind.
    if (field.size() == terms.MostRunners() || (field.size() > 8 && dice.Chance(0.14)))
      fields.emplace_back(terms, std::exchange(field, {}));
  }
  // Some of these may be empty or very small; DrawRaces drops them in the end.
  fields.insert(fields.end(), open.begin(), open.end());
  // Fields beyond the day's races are cut off, and their horses go on waiting.
  fields.resize(std::min(fields.size(), count));
  return fields;
}

}  // namespace

// All meetings must be on one day, since the first gives the date. The horses are taken by value
// because the main races remove theirs from the list.
std::vector<Race> DrawRaces(uint64_t seed, const std::vector<Meeting>& meetings, Horses horses) {
  std::vector<Race> races;
  if (meetings.empty()) return races;
  const Day day = meetings.front().day;
  for (const Meeting& meeting : meetings) {
    const Terms terms = MainRaceOf(meeting);
    // This has to come before the other fields are formed, or the best horses would already be
    // spoken for.
    races.push_back(RaceOf(seed, meeting, kMainRace, terms, FieldOfMainRace(terms, day, horses)));
  }

  Dice dice(seed, 'P', Number(day));
  auto fields = FieldsOf(std::move(horses), day, meetings.size() * (kRaces - 1), dice);
  // Jump races and beginners run first.
  const auto rank = [](const auto& field) {
    return field.first.IsJump() ? RaceClass::Newcomers : field.first.raceClass;
  };
  // A stable sort keeps full fields ahead of leftovers within a class.
  std::stable_sort(fields.begin(), fields.end(),
                   [&](const auto& a, const auto& b) { return rank(a) < rank(b); });
  for (size_t i = 0; i < fields.size(); ++i) {
    auto& [terms, field] = fields[i];
    // Fields go round the meetings in turn: with three meetings, field 7 becomes the third race at
    // the second one. Sorted by class, the better fields get the later races.
    const Meeting& meeting = meetings[i % meetings.size()];
    const int place = static_cast<int>(i / meetings.size()) + 1;
    // The number of the main race is already taken and is skipped.
    const int number = place < kMainRace ? place : place + 1;
    if ((number == 9 || number == 10) && terms.raceClass > RaceClass::Maiden) {
      terms.special = SpecialNumber(meeting, number);
      terms.grade = 'E';
    }
    if (number == kSmallRace && meeting.rank < 2)
      field.resize(std::min(field.size(), meeting.rank == 0 ? kFewestRunners : 7));
    terms.distance = dice.OneOf(DistancesOf(meeting.course, terms.surface));
    races.push_back(RaceOf(seed, meeting, number, terms, field));
  }
  // In the world's first years some kinds of horses are still missing.
  std::erase_if(races, [](const Race& race) { return race.runners.size() < kFewestRunners; });
  // The main races were added first and find their place in the programme only here.
  std::sort(races.begin(), races.end(), [](const Race& a, const Race& b) {
    return std::tie(a.meeting.day, a.meeting.course, a.number) <
           std::tie(b.meeting.day, b.meeting.course, b.number);
  });
  return races;
}

std::vector<Race> DrawAwayRace(uint64_t seed, const Meeting& meeting, Horses horses) {
  const size_t count = meeting.IsAbroad() ? 5 : 10;
  const Terms terms = MainRaceOf(meeting);
  Horses field = FieldOfMainRace(terms, meeting.day, horses);
  // Either a full field travels or there is no race at all; the resize therefore only ever
  // shrinks.
  if (field.size() < count) return {};
  field.resize(count);
  return {RaceOf(seed, meeting, kMainRace, terms, field)};
}

std::vector<const Racehorse*> RegisteredFor(const Race& race, const Horses& horses) {
  Dice dice(race.seed, 'G');
  const Day day = race.meeting.day;
  const bool isCrowded = race.number == kMainRace && race.meeting.rank == 0 && WeekdayOf(day) != 6;
  const size_t count =
      race.runners.size() + static_cast<size_t>(isCrowded ? dice.Between(100, 110) : dice.Between(1, 12));
  std::map<std::string, const Racehorse*> byName;
  // The starters go in first, so they are always among the registered. The map puts the list in
  // order of names.
  for (const Runner& runner : race.runners) byName[runner.horse->id.Names().text] = runner.horse;
  // The search begins at a random horse and goes round once, so the front of the list is not
  // favoured. It may end with fewer than count.
  const auto first = static_cast<size_t>(dice.Below(static_cast<int>(horses.size())));
  for (size_t i = 0; i < horses.size() && byName.size() < count; ++i) {
    const Racehorse* horse = horses[(first + i) % horses.size()];
    if (horse->lastStart != Day{} && MayRun(race.terms, *horse, day)) byName[horse->id.Names().text] = horse;
  }
  std::vector<const Racehorse*> registered;
  for (const auto& [name, horse] : byName) registered.push_back(horse);
  return registered;
}

// In tenths of a kilogram, before a jockey's allowance. Fillies and mares carry two kilograms
// less.
int WeightToCarry(const Terms& terms, const Racehorse& horse, Day day) {
  const int age = horse.AgeOn(day);
  const int mare = horse.id.IsFilly() ? 20 : 0;
  if (terms.IsJump()) return 600 - mare;
  // Prize money of 250000 adds four steps of half a kilogram: 530 + 20 = 550, or 530 for a mare.
  // Her two kilograms come off after the limits, so she can go below 500.
  if (terms.IsHandicap())
    return std::clamp(530 + static_cast<int>(horse.results.prize[0] / 60000) * 5, 500, 590) - mare;
  // Three-year-olds carry 56 kg among themselves, but 54 against older horses, which carry 57.
  return (age == 2 ? 550 : age > 3 ? 570 : terms.oldest == 3 ? 560 : 540) - mare;
}
