#pragma once

#include <initializer_list>
#include <map>
#include <utility>

#include "core/database/Database.h"
#include "core/database/Schema.h"
#include "support/TempFolder.h"

/// A temporary folder with the four database files, their tables empty.
class TestDatabase {
public:
  TestDatabase();

  const std::filesystem::path& Folder() const { return mFolder.Path(); }
  std::filesystem::path File(DatabaseFile file = DatabaseFile::Main) const;
  /// A connection for writing, opened when it is first asked for.
  Database& Writer(DatabaseFile file = DatabaseFile::Main);

  /// Adds a row to a table of any of the files; columns that are not named stay NULL.
  void Insert(std::string_view table,
              std::initializer_list<std::pair<std::string_view, std::string_view>> values);
  /// All rows of a table of any of the files, in the order of its key.
  Rows Read(std::string_view table);

private:
  TempFolder mFolder;
  std::map<DatabaseFile, Database> mWriters;
};
