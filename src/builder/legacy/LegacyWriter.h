#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "builder/legacy/ColumnCopy.h"
#include "builder/legacy/LegacyTables.h"
#include "core/writers/RowUpsert.h"

/// Stores the row on which a reader stands, with all that follows from it, inside a transaction that its
/// caller holds. Errors are thrown; the caller then rolls back and drops the writer.
class LegacyWriter {
public:
  /// `secondHalf` is the reader of the table's second half, if it has one. Throws when a column that the
  /// table needs is missing on either side.
  LegacyWriter(const LegacyTable& table, Database& main, LegacyReader& source, LegacyReader* secondHalf);

  /// The key of the reader's row, for a message: its parts with blanks between.
  std::string KeyText();
  /// `findSecondHalf` moves the second reader to the same row, and tells whether it has one.
  void Store(const std::function<bool()>& findSecondHalf);
  /// Writes what was kept in memory; called before every commit.
  void Flush();

private:
  bool HasKeyCord() const { return mTable.key.front() == "KeyCord"; }
  std::string KeyPart(const std::string& column);
  /// The `MakeDate` of the stored row with the reader's key; nothing when there is no such row.
  std::optional<std::string> FindStored();

  const LegacyTable& mTable;
  LegacyReader& mSource;
  std::vector<std::string> mColumns;
  ColumnCopy mCopy;
  std::optional<ColumnCopy> mSecondCopy;
  SQLite::Statement mLookup;
  RowUpsert mUpsert;
  RowValues mValues;
  FollowUps mFollowUps;
};
