#include "core/writers/RowUpsert.h"

#include <algorithm>
#include <functional>

namespace {

using Names = std::vector<std::string>;

std::string Join(const Names& names, const std::string& separator,
                 const std::function<std::string(const std::string&)>& part) {
  std::string text;
  for (const std::string& name : names) text += (text.empty() ? "" : separator) + part(name);
  return text;
}

std::string Where(const Names& keys) {
  return " WHERE " + Join(keys, " AND ", [](const std::string& name) { return "[" + name + "] = ?"; });
}

std::string InsertText(const std::string& table, const Names& columns) {
  return "INSERT INTO " + table + "(" +
         Join(columns, ",", [](const std::string& name) { return "[" + name + "]"; }) + ") VALUES(" +
         Join(columns, ",", [](const std::string&) { return "?"; }) + ")";
}

std::string UpdateText(const std::string& table, const Names& keys, Names columns) {
  std::erase_if(columns, [&](const std::string& name) {
    return std::find(keys.begin(), keys.end(), name) != keys.end();
  });
  return "UPDATE " + table + " SET " +
         Join(columns, ",",
              [](const std::string& name) { return "[" + name + "]=coalesce(?,[" + name + "])"; }) +
         Where(keys);
}

}  // namespace

RowUpsert::RowUpsert(Database& database, const std::string& table, const Names& keyColumns,
                     const Names& columns)
    : mExists(database.Raw(), "SELECT 1 FROM " + table + Where(keyColumns)),
      mInsert(database.Raw(), InsertText(table, columns)),
      mUpdate(database.Raw(), UpdateText(table, keyColumns, columns)) {
  for (const std::string& key : keyColumns) {
    mKeys.push_back(static_cast<size_t>(std::find(columns.begin(), columns.end(), key) - columns.begin()));
  }
  for (size_t i = 0; i < columns.size(); ++i) {
    if (std::find(mKeys.begin(), mKeys.end(), i) == mKeys.end()) mOthers.push_back(i);
  }
}

bool RowUpsert::Exists(const RowValues& values) {
  BindKey(mExists, 1, values);
  const bool exists = mExists.executeStep();
  mExists.reset();
  return exists;
}

void RowUpsert::Insert(const RowValues& values) {
  for (size_t i = 0; i < values.Size(); ++i) Bind(mInsert, static_cast<int>(i) + 1, values, i);
  mInsert.exec();
  mInsert.reset();
}

int RowUpsert::Update(const RowValues& values) {
  int parameter = 0;
  for (const size_t index : mOthers) Bind(mUpdate, ++parameter, values, index);
  BindKey(mUpdate, parameter + 1, values);
  const int changed = mUpdate.exec();
  mUpdate.reset();
  return changed;
}

void RowUpsert::Bind(SQLite::Statement& statement, int parameter, const RowValues& values, size_t index) {
  if (values.IsSet(index)) {
    statement.bindNoCopy(parameter, values.Text(index));
  } else {
    statement.bind(parameter);
  }
}

void RowUpsert::BindKey(SQLite::Statement& statement, int firstParameter, const RowValues& values) {
  for (size_t i = 0; i < mKeys.size(); ++i)
    Bind(statement, firstParameter + static_cast<int>(i), values, mKeys[i]);
}
