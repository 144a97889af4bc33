#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <optional>

#include "core/database/Database.h"
#include "core/database/Schema.h"
#include "core/settings/BuilderSettings.h"

/// The database files that service records are written to. At most one of them has uncommitted rows: turning
/// to another file commits what stands in the former.
class WrittenFiles {
public:
  /// Opens the main file, and those of vote counts and trifecta odds if `settings` want them and they are
  /// there with their tables.
  WrittenFiles(const std::filesystem::path& folder, const BuilderSettings& settings);

  /// Nullptr for a file that was not opened.
  Database* Find(DatabaseFile file);
  Database& Main() { return mFiles.at(DatabaseFile::Main); }

  /// See Database::WaitUnless.
  void WaitUnless(const std::function<bool()>& givesUp);

  /// Called with the file whose rows are about to be committed.
  void BeforeCommit(std::function<void(DatabaseFile)> action) { mBeforeCommit = std::move(action); }

  /// The next rows go to this file.
  void WriteTo(DatabaseFile file);
  void Commit();

private:
  void Open(DatabaseFile file);

  std::filesystem::path mFolder;
  std::map<DatabaseFile, Database> mFiles;
  std::function<void(DatabaseFile)> mBeforeCommit;
  DatabaseFile mWritten = DatabaseFile::Main;
  /// Behind the files: whatever is open when a job fails is rolled back before they close.
  std::optional<WriteTransaction> mTransaction;
};
