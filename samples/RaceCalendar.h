#pragma once

#include <vector>

#include "Days.h"

/// A day of a race meeting at one racecourse.
struct Meeting {
  Day day;
  int course = 0;  ///< the racecourse's code
  int number = 0;  ///< of the racecourse's meetings of the year
  int dayOfMeeting = 0;
  int rank = 0;  ///< 0 and 1 the day's main courses in east and west, 2 the local one
};

/// The meetings of one year, by day: weekends at two or three racecourses, four weeks to a meeting, and a
/// short rest over New Year.
std::vector<Meeting> MeetingsOf(int year);

/// The meetings of a day that the calendar leaves free: two racecourses that rest in these weeks.
std::vector<Meeting> ExtraMeetings(Day day);

/// Weeks since New Year, by which races come back every year.
int RacingWeek(Day day);
