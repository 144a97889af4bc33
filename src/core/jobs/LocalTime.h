#pragma once

#include <chrono>
#include <optional>
#include <string>
#include <string_view>

/// The machine's clock in local time. Jobs take the date as an argument, so that tests choose it.

std::chrono::year_month_day Today();

/// hh:mm:ss, with which the lines of a job's log begin.
std::string ClockText();

/// yyyymmdd
std::string DateText(std::chrono::year_month_day date);
/// The other way; nothing for a text that is no such date.
std::optional<std::chrono::year_month_day> DateOfText(std::string_view text);

/// The first day of the month three months before `today`: older runs and workouts are left out in places.
std::chrono::year_month_day ThreeMonthsBefore(std::chrono::year_month_day today);
