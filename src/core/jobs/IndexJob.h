#pragma once

#include <filesystem>
#include <functional>

#include "core/jobs/JobReport.h"

class Database;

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

  using Change = std::function<void(Database&)>;
  /// The rebuild of the viewer's maintenance, with its log and bar. `meanwhile` works while the indexes are
  /// away, in their transaction. Errors are thrown: the file is then as it was before.
  void RebuildAround(const Change& meanwhile);

private:
  enum class Speak { Yes, OnFailure };
  Outcome Run(bool removeFirst, bool essentialOnly, Speak speak);
  void InOneTransaction(const Change& change);
  void Remove(Database& database, bool logsTime);
  void Create(Database& database, bool essentialOnly, Speak speak);

  std::filesystem::path mFolder;
  JobReport& mReport;
};
