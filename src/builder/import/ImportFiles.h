#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <optional>

#include "core/database/Database.h"
#include "core/database/Schema.h"

/// The database files that one data spec is written to. At most one of them has uncommitted rows: turning to
/// another file commits what stands in the former.
class ImportFiles {
public:
  explicit ImportFiles(const std::filesystem::path& folder);

  /// Lets records reach one of the other files, when it is there and holds its tables.
  void Open(DatabaseFile file);

  /// Nullptr for a file that was not opened.
  Database* Find(DatabaseFile file);
  Database& Main() { return mFiles.at(DatabaseFile::Main); }

  /// Called with the file whose rows are about to be committed.
  void BeforeCommit(std::function<void(DatabaseFile)> action) { mBeforeCommit = std::move(action); }

  /// The next rows go to this file.
  void WriteTo(DatabaseFile file);
  void Commit();

private:
  std::filesystem::path mFolder;
  std::map<DatabaseFile, Database> mFiles;
  std::function<void(DatabaseFile)> mBeforeCommit;
  DatabaseFile mWritten = DatabaseFile::Main;
  /// Behind the files: whatever is open when an import fails is rolled back before they close.
  std::optional<WriteTransaction> mTransaction;
};
