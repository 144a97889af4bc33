#include "core/database/CreateDatabases.h"

#include <sqlite3.h>

#include <ranges>
#include <stdexcept>

#include "core/database/Database.h"

namespace {

void CreateFile(const std::filesystem::path& folder, DatabaseFile file,
                const std::function<void(const Table&)>& created) {
  const auto tables = std::views::filter([file](const Table& table) { return table.file == file; });
  const std::string name(FileName(file));
  const Table* current = &(AllTables() | tables).front();
  try {
    Database database(folder / name, Access::Create);
    // Measured with the long texts of odds and votes: a third quicker to write and to read than small pages.
    database.Query("PRAGMA page_size = 16384");
    database.Query("PRAGMA journal_mode = WAL");
    for (const Table& table : AllTables() | tables) {
      current = &table;
      database.Execute(table.CreateStatement());
      created(table);
    }
  } catch (const SQLite::Exception& failure) {
    // A file that is no database opens well and fails at its first statement.
    const bool cannotOpen = failure.getErrorCode() == SQLITE_CANTOPEN;
    throw std::runtime_error((cannotOpen ? name + " " : current->Caption()) + "の作成に失敗しました。");
  }
}

}  // namespace

void CreateDatabases(const std::filesystem::path& folder, const std::function<void(const Table&)>& created) {
  for (const DatabaseFile file : kDatabaseFiles) CreateFile(folder, file, created);
}
