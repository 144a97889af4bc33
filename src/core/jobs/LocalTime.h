#pragma once

#include <chrono>
#include <string>

/// The machine's clock in local time. Jobs take the date as an argument, so that tests choose it.

std::chrono::year_month_day Today();

/// hh:mm:ss, with which the lines of a job's log begin.
std::string ClockText();

/// yyyymmdd
std::string DateText(std::chrono::year_month_day date);

/// The first day of the month three months before `today`: older runs and workouts are left out in places.
std::chrono::year_month_day ThreeMonthsBefore(std::chrono::year_month_day today);
