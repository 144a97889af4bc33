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
  /// Those that came before an error, too; none of a cancelled fetch.
  std::vector<std::string> records = {};
  std::optional<JvError> error = {};  ///< of a failed fetch
};

/// Reads everything that the service has for a date, yyyymmdd, or a race, and closes it: whoever stores the
/// records then never keeps the database waiting for a download.
Fetched RealtimeFetch(std::unique_ptr<JvLink> link, std::string_view dataSpec, std::string_view key,
                      JobReport& report);
