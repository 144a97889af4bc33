/*
 * Prepares one INSERT and one UPDATE for a table and runs them with values given in the order of
 * its columns. Insert leaves an existing row untouched, Update never adds one, and both tell
 * whether a row was written. Text is bound without copying, so the values must stay alive while a
 * statement runs.
 */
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
         Join(columns, ",", [](const std::string&) { return "?"; }) + ") ON CONFLICT DO NOTHING";
}

// An unset value is bound as NULL, and coalesce then keeps what the column holds. So an update can
// leave a column out but cannot set it to NULL.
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
    : mInsert(database, InsertText(table, columns)),
      mUpdate(database, UpdateText(table, keyColumns, columns)) {
  std::vector<size_t> keys;
  for (const std::string& key : keyColumns) {
    // Each key has to be among the columns; otherwise the index would point past the last one.
    keys.push_back(static_cast<size_t>(std::find(columns.begin(), columns.end(), key) - columns.begin()));
  }
  // UPDATE takes the SET values first and the keys last. With columns A, K, B and key K the order
  // is 0, 2, 1.
  for (size_t i = 0; i < columns.size(); ++i) {
    if (std::find(keys.begin(), keys.end(), i) == keys.end()) mUpdateOrder.push_back(i);
  }
  mUpdateOrder.insert(mUpdateOrder.end(), keys.begin(), keys.end());
}

bool RowUpsert::Insert(const RowValues& values) {
  for (size_t i = 0; i < values.Size(); ++i) mInsert.Bind(i, values, i);
  return mInsert.Run();
}

bool RowUpsert::Update(const RowValues& values) {
  for (size_t i = 0; i < mUpdateOrder.size(); ++i) mUpdate.Bind(i, values, mUpdateOrder[i]);
  return mUpdate.Run();
}

void RowUpsert::Prepared::Bind(size_t parameter, const RowValues& values, size_t index) {
  const std::string_view text =
      values.IsSet(index) ? std::string_view(values.Text(index)) : std::string_view();
  std::string_view& bound = mBound[parameter];
  // The same address and length need no new binding: SQLite keeps bindings across a reset and
  // reads the bytes that are there when the statement runs. A parameter not bound yet is NULL,
  // which matches the empty view it starts with.
  if (text.data() == bound.data() && text.size() == bound.size()) return;
  bound = text;
  if (text.data()) {
    mStatement.bindNoCopy(static_cast<int>(parameter) + 1, values.Text(index));
  } else {
    mStatement.bind(static_cast<int>(parameter) + 1);
  }
}

bool RowUpsert::Prepared::Run() {
  const int changed = mStatement.exec();
  mStatement.reset();
  return changed > 0;
}
