/*
 * Calendar helpers on top of std::chrono: a Day counts whole days, so the functions add and
 * subtract days directly and go through the calendar date only for the year, the month and the day
 * of the month.
 */
#pragma once

#include <chrono>

#include "core/jobs/LocalTime.h"

using Day = std::chrono::sys_days;
using std::chrono::days;

inline std::chrono::year_month_day Date(Day day) {
  return std::chrono::year_month_day(day);
}
inline Day DayOf(int year, unsigned month, unsigned day) {
  return std::chrono::year(year) / std::chrono::month(month) / std::chrono::day(day);
}
inline int YearOf(Day day) {
  return static_cast<int>(Date(day).year());
}
inline int MonthOf(Day day) {
  return static_cast<int>(static_cast<unsigned>(Date(day).month()));
}
/// 0 on New Year's Day.
inline int DayOfYear(Day day) {
  return static_cast<int>((day - DayOf(YearOf(day), 1, 1)).count());
}
/// 1 on Mondays to 7 on Sundays.
inline int WeekdayOf(Day day) {
  return static_cast<int>(std::chrono::weekday(day).iso_encoding());
}
/// The service's code.
inline char WeekdayCode(Day day) {
  // Monday is 1 and takes the first character, '4'; Saturday gives '1' and Sunday '2'.
  return "4567812"[WeekdayOf(day) - 1];
}
inline Day MondayOf(Day day) {
  // A Sunday goes back six days, to the Monday before it.
  return day - days(WeekdayOf(day) - 1);
}
inline Day FirstOfMonth(Day day) {
  return day - days(static_cast<unsigned>(Date(day).day()) - 1);
}
inline int Number(Day day) {
  return static_cast<int>(day.time_since_epoch().count());
}
