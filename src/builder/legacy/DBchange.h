#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "core/jobs/JobReport.h"

struct LegacyTable;

/// Converts the older form of the database, one Access file "sub<TABLE>.mdb" for each table, into the main
/// database file, which must be there. No menu and no command word starts it.
///
/// A failure or a stop is logged in red and ends the work. The tables that were complete by then stay, and so
/// do the complete batches of a large one; another run takes up the rest.
class DBchange {
public:
  DBchange(std::filesystem::path legacyFolder, std::filesystem::path databaseFolder, JobReport& report)
      : mLegacyFolder(std::move(legacyFolder)), mDatabaseFolder(std::move(databaseFolder)), mReport(report) {}

  /// Converts the files that are present, and logs those that are not. `NoData` when none is.
  Outcome DB_Change();
  /// Converts the race-meet selection, which `DB_Change` leaves out. It fails unless somebody has added its
  /// table to the database; `NoData` when its file is missing.
  Outcome RAKaiSel();

private:
  /// Logs a file that is missing.
  bool IsPresent(const std::string& name);
  Outcome Convert(const std::vector<std::string>& names, const LegacyTable* (*tableOf)(std::string_view));

  std::filesystem::path mLegacyFolder;
  std::filesystem::path mDatabaseFolder;
  JobReport& mReport;
};
