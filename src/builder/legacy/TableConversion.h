#pragma once

#include <filesystem>
#include <string>

#include "builder/legacy/LegacyTables.h"
#include "builder/legacy/RowIndex.h"
#include "core/jobs/JobReport.h"

/// The file of the older database that holds the table of this name.
std::filesystem::path LegacyFile(const std::filesystem::path& folder, std::string_view name);

/// Converts one table of the older database, row by row in the order of its key, and tells how far it is.
class TableConversion {
public:
  /// Thrown when the user has asked for a stop.
  struct Stopped {};

  TableConversion(const LegacyTable& table, JobReport& report) : mTable(table), mReport(report) {}

  /// Commits what it wrote. When it throws, only the batches that were complete stay.
  void Run(const std::filesystem::path& legacyFolder, Database& main);

  /// Of the row that is being converted; empty before the first and after the last.
  const std::string& Key() const { return mKey; }

private:
  void CheckCount(std::string_view name, const LegacyReader& reader, const RowIndex& rows) const;
  void LogStart(size_t rows) const;
  void ShowRow(LegacyReader& source) const;
  void StopIfAsked() const;

  const LegacyTable& mTable;
  JobReport& mReport;
  std::string mKey;
};
