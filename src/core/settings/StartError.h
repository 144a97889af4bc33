#pragma once

#include <chrono>
#include <functional>
#include <stdexcept>
#include <string>

#include "core/settings/Profile.h"

/// Why a program can't start, and what to do about it; made for the user.
struct StartError : std::runtime_error {
  StartError(std::string title, const std::string& text) : runtime_error(text), title(std::move(title)) {}
  std::string title;
};

/// Times and dates of a clock that is years behind would spoil the database. Throws StartError.
void RequireSetClock(std::chrono::year_month_day today);

/// Sees to it that a settings file is there and can be read; else throws StartError with this title.
void RequireSettings(const Profile& settings, const std::function<bool()>& writeDefaults,
                     const std::string& title);
