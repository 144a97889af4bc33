#include "builder/legacy/RowIndex.h"

namespace {

/// Without a name, the engine puts it among the temporary files and removes it however the program ends.
Database MakeIndex() {
  Database database("", Access::Create);
  database.Raw().exec(
      "PRAGMA cache_size = -4096;"
      "CREATE TABLE Rows(Key TEXT, Position INTEGER, PRIMARY KEY (Key, Position)) WITHOUT ROWID");
  return database;
}

/// One text that sorts as the columns do one after the other.
std::string SortKey(LegacyReader& row, const std::vector<std::string>& columns) {
  std::string key;
  for (const std::string& column : columns) key.append(row.Text(column)).push_back('\1');
  return key;
}

}  // namespace

RowIndex::RowIndex(LegacyReader& reader, const std::vector<std::string>& columns,
                   const std::function<void()>& afterRow)
    : mReader(reader),
      mDatabase(MakeIndex()),
      mInOrder(mDatabase.Raw(), "SELECT Position FROM Rows ORDER BY Key, Position") {
  WriteTransaction transaction(mDatabase);
  mReader.ForEachRow([&](LegacyReader::Position position) {
    mDatabase.Execute("INSERT INTO Rows VALUES(?, ?)", {SortKey(mReader, columns), std::to_string(position)});
    ++mSize;
    afterRow();
  });
  transaction.Commit();
}

bool RowIndex::MoveToNext() {
  if (!mInOrder.executeStep()) return false;
  mReader.MoveTo(mInOrder.getColumn(0).getInt64());
  return true;
}

bool RowIndex::MoveToMatch(LegacyReader& other, const std::vector<std::string>& columns) {
  SQLite::Statement& match = mDatabase.Prepared("SELECT Position FROM Rows WHERE Key = ? ORDER BY Position");
  match.bind(1, SortKey(other, columns));
  if (!match.executeStep()) return false;
  mReader.MoveTo(match.getColumn(0).getInt64());
  return true;
}
