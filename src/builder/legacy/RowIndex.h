#pragma once

#include <functional>
#include <string>
#include <vector>

#include "builder/legacy/LegacyReader.h"
#include "core/database/Database.h"

/// Moves a reader through its rows in the order of some columns, or to the row that has certain values there.
/// The file itself gives rows only as they happen to lie. Rows with equal values keep the order of the file.
///
/// The values and the rows' positions lie in a temporary database, so that no table is too large for memory.
class RowIndex {
public:
  /// Reads the whole table once, and calls `afterRow` for every row; what that throws ends the reading.
  RowIndex(LegacyReader& reader, const std::vector<std::string>& columns,
           const std::function<void()>& afterRow);

  size_t Size() const { return mSize; }

  /// Moves the reader to the next row, beginning with the first. False after the last.
  bool MoveToNext();
  /// Moves the reader to the first row whose columns hold what `columns` of `other` hold. False when there is
  /// none.
  bool MoveToMatch(LegacyReader& other, const std::vector<std::string>& columns);

private:
  LegacyReader& mReader;
  Database mDatabase;
  SQLite::Statement mInOrder;
  size_t mSize = 0;
};
