/*
 * Reads the local clock and converts between calendar dates and their eight-digit text.
 */
#include "core/jobs/LocalTime.h"

#include <cstdio>
#include <ctime>

using namespace std::chrono;

namespace {

std::tm Now() {
  const std::time_t now = std::time(nullptr);
  std::tm local{};
  localtime_r(&now, &local);
  return local;
}

}  // namespace

year_month_day Today() {
  // tm_year counts from 1900 and tm_mon from 0, hence the two corrections.
  const std::tm now = Now();
  return year(now.tm_year + 1900) / month(static_cast<unsigned>(now.tm_mon + 1)) /
         day(static_cast<unsigned>(now.tm_mday));
}

std::string ClockText() {
  const std::tm now = Now();
  char text[16];
  std::strftime(text, sizeof text, "%H:%M:%S", &now);
  return text;
}

std::string DateText(year_month_day date) {
  char text[32];
  std::snprintf(text, sizeof text, "%04d%02u%02u", static_cast<int>(date.year()),
                static_cast<unsigned>(date.month()), static_cast<unsigned>(date.day()));
  return text;
}

std::optional<year_month_day> DateOfText(std::string_view text) {
  if (text.size() != 8 || text.find_first_not_of("0123456789") != text.npos) return std::nullopt;
  const int number = std::stoi(std::string(text));
  // 20240229 splits into 2024, 2 and 29. 20230229 splits just as well but is no real day, which
  // only ok() finds out.
  const year_month_day date = year(number / 10000) / (number / 100 % 100) / (number % 100);
  return date.ok() ? std::optional(date) : std::nullopt;
}

year_month_day ThreeMonthsBefore(year_month_day today) {
  // Counting in whole months avoids days that don't exist: 31 May gives 1 February, and January
  // goes back to October of the year before.
  const year_month month = today.year() / today.month() - months(3);
  return month / day(1);
}
