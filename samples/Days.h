#pragma once

#include <chrono>
#include <string>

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
inline Day MondayOf(Day day) {
  return day - days(WeekdayOf(day) - 1);
}
inline int Number(Day day) {
  return static_cast<int>(day.time_since_epoch().count());
}

/// yyyymmdd.
inline std::string DateText(Day day) {
  const auto date = Date(day);
  const unsigned number = static_cast<unsigned>(static_cast<int>(date.year())) * 10000 +
                          static_cast<unsigned>(date.month()) * 100 + static_cast<unsigned>(date.day());
  return std::to_string(number);
}
