/*
 * Counts finished runs into the tables of Results and answers questions about one race: who
 * started, who was placed, what was known at an earlier moment, and which jockey is still free.
 * Results are only ever added to, so a runner must be counted once for each owner of a table.
 */
#include "Race.h"

#include <algorithm>
#include <numeric>
#include <tuple>

#include "People.h"

void Results::Add(const Race& race, const Runner& runner) {
  const Terms& terms = race.terms;
  const size_t place = runner.PlaceIndex();
  const size_t kind = terms.IsJump();
  const auto surface = static_cast<size_t>(terms.surface);
  prize[kind] += runner.prize;
  added[kind] += runner.added;
  ++byKind[kind][place];
  // Two columns for each racecourse: jumps at course 5 go to 4 * 2 + 1 = 9.
  ++byCourse[static_cast<size_t>(race.meeting.course - 1) * 2 + kind][place];
  ++byTrack[terms.IsJump() ? 6 : surface * 3 + (IsLeftHanded(race.meeting.course) ? 2 : 1)][place];
  ++byGoing[surface * 4 + static_cast<size_t>(race.weather.going) - 1][place];
  const size_t length = terms.distance <= 1600 ? 0 : terms.distance <= 2200 ? 1 : 2;
  // The table has only turf and dirt rows, so a jump race would fall outside it.
  if (!terms.IsJump()) ++byDistance[surface * 3 + length][place];
  ++styles[static_cast<size_t>(runner.style) - 1];
}

Places Results::All() const {
  Places all = byKind[0];
  for (size_t place = 0; place < all.size(); ++place) all[place] += byKind[1][place];
  return all;
}

int Results::Starts() const {
  const Places all = All();
  return std::accumulate(all.begin(), all.end(), 0);
}

int Race::Starters() const {
  return static_cast<int>(
      std::count_if(runners.begin(), runners.end(), [](const Runner& runner) { return runner.Starts(); }));
}

std::vector<const Runner*> Race::Placed() const {
  std::vector<const Runner*> placed;
  // The pointers lead into this race's runners and hold only while that vector is unchanged.
  for (const Runner& runner : runners) {
    if (runner.place != 0) placed.push_back(&runner);
  }
  // Runners in a dead heat share a place, so the number settles their order.
  std::sort(placed.begin(), placed.end(), [](const Runner* a, const Runner* b) {
    return std::tie(a->place, a->number) < std::tie(b->place, b->number);
  });
  return placed;
}

Race Race::AsKnown(bool changesAreKnown, int places) const {
  Race known = *this;
  if (!changesAreKnown) known.startTime = plannedStart;
  for (Runner& runner : known.runners) {
    if (!changesAreKnown) runner.jockey = runner.bookedJockey;
    // Scratchings date from the day before and stay visible. Other withdrawals wait for the day's
    // changes, and what happened to a starter waits for the first places.
    const bool fateIsKnown =
        runner.Starts() ? places > 0 : changesAreKnown || runner.fate == Fate::kScratched;
    if (!fateIsKnown) runner.fate = Fate::kNone;
    if (runner.place > places) runner.place = runner.arrival = runner.prize = runner.added = 0;
  }
  return known;
}

int Race::FreeJockey(int seat) const {
  // A third of the jockeys rides at each of the day's racecourses.
  const int third = (RacingWeek(meeting.day) + meeting.rank) % 3;
  while (true) {
    // Seats wrap round within a third of the places: with 150 places, seat 52 and third 1 give
    // place 2 * 3 + 1 = 7. The loop ends only if somebody in that third is free.
    const int jockey = kJockeys.Holder(seat++ % (kJockeys.Places() / 3) * 3 + third, YearOf(meeting.day));
    if (std::none_of(runners.begin(), runners.end(), [&](const Runner& runner) {
          return runner.jockey == jockey || runner.bookedJockey == jockey;
        }))
      return jockey;
  }
}
