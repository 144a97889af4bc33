#pragma once

#include <vector>

#include "Days.h"

/// A day of a race meeting at one racecourse.
struct Meeting {
  Day day;
  int course = 0;  ///< the racecourse's code
  int number = 0;  ///< of the racecourse's meetings of the year
  int dayOfMeeting = 0;
  int rank = 0;  ///< 0 and 1 the day's main courses, 2 the local one
};

/// The week of the year by its Saturday, by which races come back every year.
int RacingWeek(Day day);

/// Weekends have two or three meetings of four weeks each, but for the turn of the year; other days have
/// none.
std::vector<Meeting> MeetingsOn(Day day);

/// What a day has that the calendar leaves free.
std::vector<Meeting> ExtraMeetingsOn(Day day);

enum class Surface { Turf, Dirt, Jumps };

/// The distances that a racecourse offers.
const std::vector<int>& DistancesOf(int course, Surface surface);

bool IsLeftHanded(int course);
