#pragma once

#include "Race.h"

/// What is rare comes once in seven weeks, always in a race of the main racecourse on a Sunday.
enum class Event { None, DeadHeat, Fog, Demotion, SickStable, Visitor };
Event EventOf(const Race& race);

/// Decides who stays away or falls, times, places and prizes.
void RunRace(Race& race);
