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

  /// False when there is a row with the key, which then stays as it is.
  bool Insert(const RowValues& values);
  /// False when there is none.
  bool Update(const RowValues& values);

private:
  /// A statement whose parameters keep what was bound last.
  ///
  /// Most texts of a row lie where those of the row before lay, and are as long: they need no new binding,
  /// which would cost a third of storing the row.
  class Prepared {
  public:
    Prepared(Database& database, const std::string& sql)
        : mStatement(database.Raw(), sql), mBound(static_cast<size_t>(mStatement.getBindParameterCount())) {}

    void Bind(size_t parameter, const RowValues& values, size_t index);
    /// Whether any row was written.
    bool Run();

  private:
    SQLite::Statement mStatement;
    std::vector<std::string_view> mBound;
  };

  Prepared mInsert;
  Prepared mUpdate;
  std::vector<size_t> mUpdateOrder;  ///< which values the update's parameters take: the key columns come last
};
