/*
 * Sorts starts into tallies by place for horses, people and houses, most finely for horses. Track,
 * going, distance, course and style are turned into array indices, so their ranges have to fit the
 * sizes in the header.
 */
#include "Results.h"

#include <numeric>

namespace {

/// Turf up to 1600 m, up to 2200 m, beyond; the same on dirt. None for jumps.
int DistanceGroup(const Terms& terms) {
  if (terms.IsJump()) return -1;
  // Dirt over 1800 m gives 3 + 1 = 4.
  const int distance = terms.track->distance;
  return (terms.track->Ground() == Surface::Dirt ? 3 : 0) + (distance <= 1600 ? 0 : distance <= 2200 ? 1 : 2);
}

}  // namespace

int HorseResults::Starts() const {
  return std::accumulate(all.begin(), all.end(), 0);
}

void HorseResults::Add(const Start& start) {
  const Terms& terms = *start.terms;
  const size_t place = PlaceIndex(start.place);
  const auto surface = static_cast<size_t>(terms.track->Ground());
  ++all[place];
  // Flat races use 0 to 5, three turns for each of two surfaces; jumps share 6.
  ++byTrack[terms.IsJump() ? 6 : surface * 3 + static_cast<size_t>(terms.track->Turn())][place];
  // Going starts at 1: surface 1 with going 4 lands at 1 * 4 + 4 - 1 = 7.
  ++byGoing[surface * 4 + static_cast<size_t>(start.going) - 1][place];
  if (const int group = DistanceGroup(terms); group >= 0) ++byDistance[static_cast<size_t>(group)][place];
  ++styles[static_cast<size_t>(start.style) - 1];
  const size_t kind = terms.IsJump();
  prize[kind] += start.prize;
  added[kind] += start.added;
  if (start.place == 1) earned[kind] += terms.Earned();
}

void PersonResults::Add(const Start& start) {
  const Terms& terms = *start.terms;
  const size_t place = PlaceIndex(start.place);
  const size_t kind = terms.IsJump();
  prize[kind] += start.prize;
  added[kind] += start.added;
  ++byKind[kind][place];
  // Two slots for a course: course 5 over jumps gives 4 * 2 + 1 = 9.
  ++byCourse[static_cast<size_t>(terms.track->course - 1) * 2 + kind][place];
  if (const int group = DistanceGroup(terms); group >= 0) ++byDistance[static_cast<size_t>(group)][place];
}

void HouseResults::Add(const Start& start) {
  prize += start.prize;
  added += start.added;
  ++places[PlaceIndex(start.place)];
}
