#include "viewer/data/access/DataRow.h"

#include "core/text/FieldText.h"

std::optional<std::string_view> DataRow::Get(std::string_view column, int n) const {
  if (!mRow) return std::nullopt;
  const size_t mark = column.find('#');
  if (mark == std::string_view::npos) return mRow->Get(column);
  std::string name(column);
  return mRow->Get(name.replace(mark, 1, std::to_string(n)));
}

QString DataRow::Text(std::string_view column, int n) const {
  const std::string_view text = Get(column, n).value_or("");
  return QString::fromUtf8(text.data(), static_cast<qsizetype>(text.size()));
}

QString DataRow::TextOr(std::string_view column, const char* null) const {
  return IsNull(column) ? QString(null) : Text(column);
}

bool DataRow::IsNull(std::string_view column, int n) const {
  return !Get(column, n);
}

int DataRow::Number(std::string_view column, int n) const {
  return static_cast<int>(Amount(column, n));
}

qint64 DataRow::Amount(std::string_view column, int n) const {
  return Val(Get(column, n).value_or(""));
}

DataRows ReadRows(Database& database, const std::string& sql, std::initializer_list<QString> values) {
  SQLite::Statement& statement = database.Prepared(sql);
  int index = 0;
  for (const QString& value : values) statement.bind(++index, value.toStdString());
  DataRows rows;
  for (const Row& row : Rows(statement)) rows.emplace_back(row);
  return rows;
}

DataRow ReadRow(Database& database, const std::string& sql, std::initializer_list<QString> values) {
  const DataRows rows = ReadRows(database, sql, values);
  return rows.empty() ? DataRow() : rows.front();
}
