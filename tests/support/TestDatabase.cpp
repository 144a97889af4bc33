/*
 * Sets up the database files in a temporary folder and reaches their tables by name. The schema
 * tells which file a table is in, and the connection to that file is opened at first use and kept
 * for later calls.
 */
#include "support/TestDatabase.h"

#include "core/database/CreateDatabases.h"

TestDatabase::TestDatabase() {
  CreateDatabases(Folder());
}

std::filesystem::path TestDatabase::File(DatabaseFile file) const {
  return mFolder / std::string(FileName(file));
}

Database& TestDatabase::Writer(DatabaseFile file) {
  // Builds a connection only when the file has none yet. Entries of a map stay where they are, so
  // references given out earlier remain valid.
  return mWriters.try_emplace(file, File(file), Access::Write).first->second;
}

void TestDatabase::Insert(std::string_view table,
                          std::initializer_list<std::pair<std::string_view, std::string_view>> values) {
  // For the columns A and B of a table T this makes INSERT INTO T([A],[B]) VALUES(?,?).
  std::string columns;
  std::string places;
  for (const auto& [column, value] : values) {
    columns += (columns.empty() ? "[" : ",[") + std::string(column) + "]";
    places += places.empty() ? "?" : ",?";
  }
  SQLite::Statement& insert =
      Writer(FindTable(table).file)
          .Prepared("INSERT INTO " + std::string(table) + "(" + columns + ") VALUES(" + places + ")");
  // SQLite counts parameters from 1, hence the increment before use.
  int index = 0;
  for (const auto& [column, value] : values) insert.bind(++index, std::string(value));
  insert.exec();
  insert.reset();
}

Rows TestDatabase::Read(std::string_view table) {
  const Table& description = FindTable(table);
  std::string order;
  for (const std::string& key : description.keys) order += (order.empty() ? "" : ",") + key;
  return Writer(description.file).Query("SELECT * FROM " + description.name + " ORDER BY " + order);
}
