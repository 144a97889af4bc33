#pragma once

#include <filesystem>

#include "core/jobs/JobReport.h"

/// Makes the search indexes of the main database file. All of them are made in one transaction, so that
/// readers keep the old ones until the new ones stand.
class IndexJob {
public:
  IndexJob(std::filesystem::path databaseFolder, JobReport& report)
      : mFolder(std::move(databaseFolder)), mReport(report) {}

  /// Those that are missing.
  Outcome CreateAll();
  /// Only those without which pages are unbearably slow.
  Outcome CreateEssential();
  /// The same without a word when nothing is missing or all goes well.
  Outcome EnsureEssential();
  /// Removes and makes all of them.
  Outcome Rebuild();

private:
  enum class Speak { Yes, OnFailure };
  Outcome Run(bool removeFirst, bool essentialOnly, Speak speak);
  void Remove(class Database& database);
  void Create(class Database& database, bool essentialOnly, Speak speak);

  std::filesystem::path mFolder;
  JobReport& mReport;
};
