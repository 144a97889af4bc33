/*
 * Works out race meetings by rule from the date alone. Each day maps to the week of its Saturday;
 * MeetingsOn uses that week to pick a row of kCourses and to number the meetings and their days,
 * and AwayMeeting uses it to pick from its own list. The course numbers they give are what
 * CourseCode turns into text.
 */
#include "Calendar.h"

#include <algorithm>
#include <array>

namespace {

/// The racecourses of every four weeks by rank; 0 for none.
constexpr std::array<std::array<int, 3>, 13> kCourses = {{{6, 8, 7},
                                                          {5, 8, 10},
                                                          {6, 9, 0},
                                                          {6, 9, 3},
                                                          {5, 8, 4},
                                                          {5, 9, 2},
                                                          {3, 7, 2},
                                                          {4, 10, 1},
                                                          {6, 9, 1},
                                                          {5, 8, 0},
                                                          {5, 8, 3},
                                                          {5, 8, 7},
                                                          {6, 9, 0}}};

/// By surface.
using Tracks = std::array<std::vector<int>, 3>;

// One row for each of the courses 1 to 10, in that order, and in it one list for each value of
// Surface.
const std::array<Tracks, 10> kTracks = {
    {{{{1200, 1500, 1800, 2000, 2600}, {1000, 1700, 2400}, {2800}}},
     {{{1200, 1800, 2000, 2600}, {1000, 1700, 2400}, {2800}}},
     {{{1200, 1800, 2000, 2600}, {1150, 1700, 2400}, {2750}}},
     {{{1200, 1400, 1600, 1800, 2000, 2200}, {1200, 1800}, {2850}}},
     {{{1400, 1600, 1800, 2000, 2400}, {1300, 1400, 1600, 2100}, {3000}}},
     {{{1200, 1600, 1800, 2000, 2200, 2500}, {1200, 1800, 2400}, {2880}}},
     {{{1200, 1400, 1600, 2000, 2200}, {1200, 1400, 1800, 1900}, {3000}}},
     {{{1200, 1400, 1600, 1800, 2000, 2200, 2400}, {1200, 1400, 1800, 1900}, {2910}}},
     {{{1200, 1400, 1600, 1800, 2000, 2400}, {1200, 1400, 1800, 2000}, {2970}}},
     {{{1200, 1800, 2000, 2600}, {1000, 1700, 2400}, {2860}}}}};

}  // namespace

int RacingWeek(Day day) {
  // Monday plus five days is Saturday, so all days from Monday to Sunday get the same week, even
  // across New Year.
  return DayOfYear(MondayOf(day) + days(5)) / 7;
}

std::vector<Meeting> MeetingsOn(Day day) {
  const int week = RacingWeek(day);
  // Weeks 0 and 52 stay free, which also keeps the block below within the 13 rows: week 51 gives
  // row 12.
  if (WeekdayOf(day) < 6 || week % 52 == 0) return {};
  const int block = week / 4;
  // Week 0 has no racing, so the first block counts from week 1. Sunday of week 6 is 2 weeks after
  // the start of block 1 and becomes day 2 * 2 + 7 - 5 = 6 of the meeting.
  const int weeksBefore = week - std::max(1, 4 * block);
  std::vector<Meeting> meetings;
  for (const int course : kCourses[static_cast<size_t>(block)]) {
    // Counts the blocks up to this one that hold the course: in block 3, course 6 has been in rows
    // 0, 2 and 3 and gets the number 3.
    const auto number =
        std::count_if(kCourses.begin(), kCourses.begin() + block + 1, [&](const auto& courses) {
          return std::find(courses.begin(), courses.end(), course) != courses.end();
        });
    const int rank = static_cast<int>(meetings.size());
    if (course != 0)
      meetings.push_back({day, course, static_cast<int>(number), 2 * weeksBefore + WeekdayOf(day) - 5, rank});
  }
  return meetings;
}

std::vector<Meeting> ExtraMeetingsOn(Day day) {
  // No course of the calendar has nine meetings a year.
  return {{day, 6, 9, MonthOf(day), 0}, {day, 9, 9, MonthOf(day), 1}};
}

Meeting AwayMeeting(Day monday) {
  constexpr int kAway[] = {104, 44, 45, 43, 160, 35, 50, 48, 108, 44, 30, 55};
  const int week = RacingWeek(monday);
  Meeting meeting{
      .day = monday + days(2), .course = kAway[static_cast<size_t>(week) % std::size(kAway)], .rank = 2};
  // Foreign meetings have no numbers.
  if (meeting.IsAbroad()) return meeting;
  meeting.number = MonthOf(meeting.day);
  meeting.dayOfMeeting = 3;
  return meeting;
}

std::string CourseCode(int course) {
  // Tens above 9 become letters: 45 stays 45, 104 gives A4 and 160 gives G0. The highest course
  // that fits is 169.
  return {"0123456789ABCDEFG"[course / 10], static_cast<char>('0' + course % 10)};
}

const std::vector<int>& DistancesOf(int course, Surface surface) {
  // The course has to be from 1 to 10; those of AwayMeeting have no distances here.
  return kTracks[static_cast<size_t>(course) - 1][static_cast<size_t>(surface)];
}

bool IsLeftHanded(int course) {
  return course == 4 || course == 5 || course == 7;
}
