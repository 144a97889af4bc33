#pragma once

#include "Race.h"

/// Draws up the races of some meetings: who runs where, at which number, with which jockey and weight.
std::vector<Race> DrawRaces(uint64_t seed, const std::vector<Meeting>& meetings,
                            std::vector<Racehorse*> horses);

/// The one race of a meeting in local racing or abroad; nothing while there are too few horses for it.
std::vector<Race> DrawAwayRace(uint64_t seed, const Meeting& meeting, std::vector<Racehorse*> horses);

/// Its runners and some more that have raced, by name. On all days but Saturdays one race draws over a
/// hundred.
std::vector<const Racehorse*> RegisteredFor(const Race& race, const std::vector<Racehorse*>& horses);

/// The weight that a horse carries, in tenths of a kilogram.
int WeightToCarry(const Terms& terms, const Racehorse& horse, Day day);
