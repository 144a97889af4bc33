#pragma once

#include "Race.h"

/// Draws up the races of some meetings: who runs where, at which number, with which jockey and weight.
std::vector<Race> DrawRaces(uint64_t seed, const std::vector<Meeting>& meetings,
                            std::vector<Racehorse*> horses);

/// The weight that a horse carries, in tenths of a kilogram.
int WeightToCarry(const Terms& terms, const Racehorse& horse, Day day);
