#pragma once

#include <chrono>
#include <filesystem>
#include <optional>

#include "core/jobs/JobReport.h"

/// The upkeep of the main database file: makes its search indexes anew, and deletes old races meanwhile.
///
/// All of it is one transaction: wherever it fails or is killed, the file has its rows and its indexes as
/// before.
struct Maintenance {
  /// Logs what it does, and what failed.
  Outcome Run(JobReport& report) const;

  std::filesystem::path databaseFolder;
  /// Races of this year and before are deleted; so are withdrawn and cancelled ones and lists of entries of
  /// any year, and special registrations before `today`. Without a year nothing is.
  std::optional<std::chrono::year> lastDeleted;
  std::chrono::year_month_day today;
};
