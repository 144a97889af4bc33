#pragma once

#include <string>
#include <vector>

#include "Days.h"

/// A day of a race meeting at one racecourse.
struct Meeting {
  Day day;
  int course = 0;  ///< the racecourse's number, see CourseCode
  int number = 0;  ///< of the racecourse's meetings of the year
  int dayOfMeeting = 0;
  int rank = 0;  ///< 0 and 1 the day's main courses, 2 the third one

  /// At a racecourse of local racing, or abroad.
  bool IsAway() const { return course > 10; }
  bool IsAbroad() const { return course >= 100; }
};

/// The week of the year by its Saturday, by which races come back every year.
int RacingWeek(Day day);

/// Weekends have two or three meetings of four weeks each, but for the turn of the year; other days have
/// none.
std::vector<Meeting> MeetingsOn(Day day);

/// What a day has that the calendar leaves free.
std::vector<Meeting> ExtraMeetingsOn(Day day);

/// Where some horses go on the Wednesday of a week: to local racing, every fourth week abroad.
Meeting AwayMeeting(Day monday);

/// The service's code. Foreign racecourses have a letter for their tens: 104 is "A4".
std::string CourseCode(int course);

enum class Surface { Turf, Dirt, Jumps };

/// The distances that a racecourse offers.
const std::vector<int>& DistancesOf(int course, Surface surface);

bool IsLeftHanded(int course);
