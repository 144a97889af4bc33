/*
 * Turns a record's layout into the columns of a table and the rules for storing them. The
 * constructor takes the fields from the layout, applies the rules to them and only then lists the
 * columns, so the index that IndexOf returns follows the order of fields, computed columns and
 * first texts.
 */
#include "core/writers/FieldTable.h"

#include <fnmatch.h>

#include <algorithm>
#include <stdexcept>

FieldTable::FieldTable(std::string_view tableName, std::initializer_list<std::string_view> keys,
                       const RecordType& record, std::initializer_list<ColumnRules> rules,
                       std::initializer_list<std::string_view> computed,
                       std::initializer_list<FirstText> first)
    : table(tableName), keyColumns(keys.begin(), keys.end()) {
  const Layout layout({record.name, record.head, record.fields});
  for (const Layout::Slot& slot : layout.Slots()) {
    // Slots named "-" get no column.
    if (slot.name != "-") fields.push_back({slot.name, slot.position, slot.length, kRaw, kRaw, kKeep});
  }
  Apply(rules);
  for (const Field& field : fields) columns.push_back(field.column);
  columns.insert(columns.end(), computed.begin(), computed.end());
  for (const auto& [column, text] : first) {
    columns.emplace_back(column);
    firstTexts.emplace_back(text);
  }
}

void FieldTable::Apply(std::initializer_list<ColumnRules> rules) {
  for (const ColumnRules& line : rules) {
    for (std::string_view rest = line.columns; !rest.empty();) {
      const std::string pattern(rest.substr(0, rest.find(' ')));
      // Takes the blank after the pattern as well; the last pattern has none, hence the minimum.
      rest.remove_prefix(std::min(pattern.size() + 1, rest.size()));
      bool found = false;
      for (Field& field : fields) {
        if (fnmatch(pattern.c_str(), field.column.c_str(), 0) != 0) continue;
        field.insert = line.insert;
        field.update = line.update;
        field.live = line.live;
        found = true;
      }
      // Only `fields` are searched, so a misspelled name and a computed column both end here.
      if (!found) throw std::invalid_argument(table + ": a rule for the unknown column " + pattern);
    }
  }
  for (Field& field : fields) {
    const bool isKey = std::find(keyColumns.begin(), keyColumns.end(), field.column) != keyColumns.end();
    // Runs after the rules, so a wildcard that also matches a key column can't change it.
    if (isKey) field.insert = field.update = field.live = kRaw;
  }
}

size_t FieldTable::IndexOf(std::string_view column) const {
  const auto found = std::find(columns.begin(), columns.end(), column);
  if (found == columns.end()) throw std::out_of_range(table + " has no column " + std::string(column));
  return static_cast<size_t>(found - columns.begin());
}
