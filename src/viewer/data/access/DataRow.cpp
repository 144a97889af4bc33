/*
 * Turns database rows into DataRow values, and their fields into texts and numbers. Column access
 * goes through Get, which fills in the number and makes a missing row look like NULL. The readers
 * bind their values in order to the query's question marks; ReadRows collects everything,
 * ReadBatches goes in portions, and ReadRowsIf filters on top of it.
 */
#include "viewer/data/access/DataRow.h"

#include <algorithm>
#include <limits>

#include "core/text/FieldText.h"

namespace {

/// Half-width blanks stay unless they are mixed into the padding: in codes and packed blocks they count.
std::string_view WithoutPadding(std::string_view text) {
  constexpr std::string_view kWideBlank = "　";
  const auto withoutBlanks = [](std::string_view part) {
    return part.substr(0, part.find_last_not_of(' ') + 1);
  };
  for (std::string_view rest = withoutBlanks(text); rest.ends_with(kWideBlank); text = rest) {
    rest = withoutBlanks(rest.substr(0, rest.size() - kWideBlank.size()));
  }
  return text;
}

SQLite::Statement& Bound(Database& database, const std::string& sql, std::initializer_list<QString> values) {
  SQLite::Statement& statement = database.Prepared(sql);
  int index = 0;
  for (const QString& value : values) statement.bind(++index, value.toStdString());
  return statement;
}

}  // namespace

std::optional<std::string_view> DataRow::Get(std::string_view column, int n) const {
  if (!mRow) return std::nullopt;
  const size_t mark = column.find('#');
  if (mark == std::string_view::npos) return mRow->Get(column);
  std::string name(column);
  return mRow->Get(name.replace(mark, 1, std::to_string(n)));
}

QString DataRow::Text(std::string_view column, int n) const {
  const std::string_view text = WithoutPadding(Get(column, n).value_or(""));
  return QString::fromUtf8(text.data(), static_cast<qsizetype>(text.size()));
}

QString DataRow::TextOr(std::string_view column, const char* null) const {
  return IsNull(column) ? QString(null) : Text(column);
}

bool DataRow::IsNull(std::string_view column, int n) const {
  return !Get(column, n);
}

int DataRow::Number(std::string_view column, int n) const {
  // An amount above the range of int ends at its maximum instead of wrapping round.
  return static_cast<int>(std::min<qint64>(Amount(column, n), std::numeric_limits<int>::max()));
}

qint64 DataRow::Amount(std::string_view column, int n) const {
  return Val(Get(column, n).value_or(""));
}

DataRows ReadRows(Database& database, const std::string& sql, std::initializer_list<QString> values) {
  DataRows rows;
  for (const Row& row : Rows(Bound(database, sql, values))) rows.emplace_back(row);
  return rows;
}

void ReadBatches(Database& database, const std::string& sql, std::initializer_list<QString> values,
                 size_t size, const std::function<bool(const DataRows&)>& take) {
  SQLite::Statement& statement = Bound(database, sql, values);
  for (bool more = true; more;) {
    DataRows batch;
    for (const Row& row : Rows(statement, size)) batch.emplace_back(row);
    // A portion smaller than the size shows the end. With 128 rows and a size of 64, take gets 64,
    // 64 and then an empty batch, so it must cope with no rows.
    more = take(batch) && batch.size() == size;
  }
  // Matters when take stopped early: the query would otherwise stay open in the middle of its
  // rows.
  statement.reset();
}

DataRows ReadRowsIf(Database& database, const std::string& sql, std::initializer_list<QString> values,
                    const std::function<bool(const DataRow&)>& keep, size_t most) {
  // A few at a time share their memory and the names of their columns.
  constexpr size_t kBatch = 64;
  DataRows kept;
  ReadBatches(database, sql, values, kBatch, [&](const DataRows& batch) {
    for (const DataRow& row : batch) {
      if (kept.size() < most && keep(row)) kept.push_back(row);
    }
    // Ends the query once enough rows are kept; the rest of the current batch is passed over
    // without asking keep.
    return kept.size() < most;
  });
  return kept;
}

DataRow ReadRow(Database& database, const std::string& sql, std::initializer_list<QString> values) {
  // Reads all matches before it takes the first, so it suits queries that find one row or few.
  const DataRows rows = ReadRows(database, sql, values);
  return rows.empty() ? DataRow() : rows.front();
}
