#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "core/jobs/JobReport.h"
#include "core/link/JvSession.h"

/// What the service delivered of one race-day data spec.
struct Fetched {
  Outcome outcome = Outcome::Done;
  /// The sound ones, of a failed fetch too; none of a cancelled one.
  std::vector<std::string> records = {};
  std::optional<JvError> error = {};  ///< the first of a failed fetch; `what()` is the line for the user
};

/// Reads everything that the service has for a date, yyyymmdd, or a race, and closes it: whoever stores the
/// records then never keeps the database waiting for a download.
Fetched RealtimeFetch(std::unique_ptr<JvLink> link, std::string_view dataSpec, std::string_view key,
                      JobReport& report);
