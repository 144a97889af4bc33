/*
 * Lays out the racing year from a fixed table of four-week blocks. Every function first goes from
 * a day to the Saturday of its week, counted from Monday, so both days of a weekend fall into the
 * same block and the same racing week.
 */
#include "RaceCalendar.h"

#include <algorithm>
#include <array>

namespace {

/// The racecourses of every four weeks: east, west, local; 0 for none.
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

Day Saturday(Day day) {
  return MondayOf(day) + days(5);
}

size_t Block(Day saturday) {
  // The last days of a year would reach a fourteenth block; they stay in the thirteenth.
  return std::min<size_t>(static_cast<size_t>(DayOfYear(saturday)) / 28, kCourses.size() - 1);
}

bool IsNewYearRest(Day saturday) {
  const int day = DayOfYear(saturday);
  return day < 3 || day >= 362;
}

}  // namespace

std::vector<Meeting> MeetingsOf(int year) {
  std::vector<Meeting> meetings;
  // Indexed by course code from 1 to 10; slot 0 collects the blanks of the table and is never
  // read.
  std::array<int, 11> numbers{};
  // Block never returns this value, so the first racing weekend opens a meeting.
  size_t block = kCourses.size();
  int dayOfMeeting = 0;
  for (Day saturday = Saturday(DayOf(year, 1, 1)); YearOf(saturday) <= year; saturday += days(7)) {
    // The first Saturday can still belong to the year before.
    if (YearOf(saturday) < year || IsNewYearRest(saturday)) continue;
    if (Block(saturday) != block) {
      block = Block(saturday);
      dayOfMeeting = 0;
      // A course that returns in a later block gets its next meeting number, while the day count
      // starts again at one.
      for (const int course : kCourses[block]) ++numbers[static_cast<size_t>(course)];
    }
    for (const Day day : {saturday, saturday + days(1)}) {
      ++dayOfMeeting;
      for (int rank = 0; rank < 3; ++rank) {
        const int course = kCourses[block][static_cast<size_t>(rank)];
        if (course != 0)
          meetings.push_back({day, course, numbers[static_cast<size_t>(course)], dayOfMeeting, rank});
      }
    }
  }
  return meetings;
}

std::vector<Meeting> ExtraMeetings(Day day) {
  const auto& busy = kCourses[Block(Saturday(day))];
  std::vector<Meeting> meetings;
  for (const int course : {5, 9, 6, 8}) {
    const int rank = static_cast<int>(meetings.size());
    // Takes the first two courses of the list that are not busy. While 5, 8 and 10 race, 9 gets
    // rank 0 and 6 gets rank 1. No block uses more than two of these four, so two are left.
    if (rank == 2 || std::find(busy.begin(), busy.end(), course) != busy.end()) continue;
    // No course of the calendar has nine meetings a year.
    meetings.push_back({day, course, 9, DayOfYear(day) / 7 + 1, rank});
  }
  return meetings;
}

int RacingWeek(Day day) {
  return DayOfYear(Saturday(day)) / 7;
}
