#pragma once

#include <QString>
#include <functional>
#include <initializer_list>
#include <optional>
#include <vector>

#include "core/database/Database.h"

/// A row as the pages read it: texts as QString, NULL as the empty text. A row that was looked for and not
/// found reads as NULL in every column. The full-width blanks with which the service fills its fields are
/// dropped from a text's end, here and nowhere else.
///
/// "#" in a column's name stands for the number that follows: `Text("LapTime#", 3)`.
class DataRow {
public:
  DataRow() = default;
  explicit DataRow(Row row) : mRow(std::move(row)) {}

  bool Found() const { return mRow.has_value(); }

  QString Text(std::string_view column, int n = 0) const;
  /// The text, or `null` for NULL.
  QString TextOr(std::string_view column, const char* null) const;
  bool IsNull(std::string_view column, int n = 0) const;
  /// The number that the text begins with; 0 when there is none. Numbers are stored with and without leading
  /// zeros: compare them by this value.
  int Number(std::string_view column, int n = 0) const;
  qint64 Amount(std::string_view column, int n = 0) const;

private:
  std::optional<std::string_view> Get(std::string_view column, int n) const;

  std::optional<Row> mRow;
};

using DataRows = std::vector<DataRow>;

DataRows ReadRows(Database& database, const std::string& sql, std::initializer_list<QString> values = {});
/// Hands the rows to `take` as they come, `size` at a time, for as long as it returns true.
void ReadBatches(Database& database, const std::string& sql, std::initializer_list<QString> values,
                 size_t size, const std::function<bool(const DataRows&)>& take);
/// The first `most` rows that `keep` accepts; the query is not run any further.
DataRows ReadRowsIf(Database& database, const std::string& sql, std::initializer_list<QString> values,
                    const std::function<bool(const DataRow&)>& keep, size_t most);
/// The first row.
DataRow ReadRow(Database& database, const std::string& sql, std::initializer_list<QString> values = {});
