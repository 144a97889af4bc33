#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/database/Database.h"
#include "core/writers/RowValues.h"

/// Stores rows of one table by key: inserts a row, or updates the columns that have a value.
///
/// An update reads `coalesce(?, column)`, so that one prepared statement serves every record. The key columns
/// stay out of it: naming them would rewrite their index entries.
class RowUpsert {
public:
  /// `columns` must hold the key columns.
  RowUpsert(Database& database, const std::string& table, const std::vector<std::string>& keyColumns,
            const std::vector<std::string>& columns);

  bool Exists(const RowValues& values);
  void Insert(const RowValues& values);
  /// Returns how many rows had the key.
  int Update(const RowValues& values);

private:
  void Bind(SQLite::Statement& statement, int parameter, const RowValues& values, size_t index);
  void BindKey(SQLite::Statement& statement, int firstParameter, const RowValues& values);

  std::vector<size_t> mKeys;    ///< places of the key columns among the values
  std::vector<size_t> mOthers;  ///< places of all others
  SQLite::Statement mExists;
  SQLite::Statement mInsert;
  SQLite::Statement mUpdate;
};
