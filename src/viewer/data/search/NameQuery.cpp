#include "viewer/data/search/NameQuery.h"

#include <sqlite3.h>

namespace {

/// With more horses than this it is quicker to go through them in the list's order, and to stop at its end,
/// than to read and sort them all.
constexpr size_t kMostSorted = 2 * kMostListed;

/// Lets statements ask `Fits(name)`, until the next pattern takes its place. The engine then tests the names
/// in an index, and reads only the rows that are listed; what was typed is never part of a statement.
void DefineFits(Database& database, const NamePattern& pattern) {
  const auto fits = [](sqlite3_context* call, int, sqlite3_value** values) {
    const auto* name = reinterpret_cast<const char*>(sqlite3_value_text(values[0]));
    const auto size = static_cast<size_t>(sqlite3_value_bytes(values[0]));
    sqlite3_result_int(call, static_cast<const NamePattern*>(sqlite3_user_data(call))->Fits({name, size}));
  };
  database.Raw().createFunction("Fits", 1, false, new NamePattern(pattern), fits, nullptr, nullptr,
                                [](void* kept) { delete static_cast<NamePattern*>(kept); });
}

std::vector<std::string> NamesToTest(const NameList& list, const NamePattern& pattern) {
  std::vector<std::string> names(list.names.begin(), list.names.end());
  if (pattern.IsLatin()) names.insert(names.begin(), list.englishName);
  return names;
}

/// The row ids of all horses that fit, as a JSON array; nothing when there are more than `kMostSorted`. It
/// reads only the indexes of the names.
std::optional<QString> FindFewHorses(Database& database, const NameList& list, const NamePattern& pattern) {
  QStringList ids;
  for (const std::string& name : NamesToTest(list, pattern)) {
    const std::string sql = "SELECT rowid AS id FROM " + std::string(list.table) + " WHERE " + name +
                            " COLLATE NOCASE BETWEEN ?1 AND ?1 || char(0x10FFFF) AND Fits(" + name +
                            ") LIMIT " + std::to_string(kMostSorted + 1);
    for (const QString& beginning : pattern.Beginnings()) {
      for (const DataRow& row : ReadRows(database, sql, {beginning})) ids << row.Text("id");
      if (std::cmp_greater(ids.size(), kMostSorted)) return std::nullopt;
    }
  }
  return u'[' + ids.join(u',') + u']';
}

std::string Select(const NameList& list, const std::string& condition) {
  std::string sql = std::string("SELECT ") + list.keyField;
  for (const NameColumn& column : list.columns) {
    if (column.field) sql += std::string(", ") + column.field;
  }
  sql += std::string(" FROM ") + list.table + " WHERE " + condition + " ORDER BY " + list.order;
  return list.limitText ? sql + " LIMIT " + std::to_string(kMostListed) : sql;
}

}  // namespace

DataRows ReadFitting(Database& database, const NameList& list, const NamePattern& pattern) {
  DefineFits(database, pattern);
  if (list.limitText) {
    if (const std::optional<QString> ids = FindFewHorses(database, list, pattern)) {
      return ReadRows(database, Select(list, "rowid IN (SELECT value FROM json_each(?))"), {*ids});
    }
  }
  std::string anyFits;
  for (const std::string& name : NamesToTest(list, pattern)) {
    anyFits += (anyFits.empty() ? "Fits(" : " OR Fits(") + name + ")";
  }
  return ReadRows(database, Select(list, anyFits));
}
