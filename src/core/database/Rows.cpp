/*
 * Copies the result of a statement into one block of memory and finds single cells in it by
 * arithmetic. The Rows constructor fills the block row by row, then shares it as const with the
 * Row objects taken from it, so reading a cell no longer touches SQLite. The views that Get
 * returns point into that block and last only while some Row or Rows still holds it.
 */
#include "core/database/Rows.h"

#include <SQLiteCpp/Column.h>
#include <SQLiteCpp/Statement.h>
#include <strings.h>

/// All values lie one after another in one text; cell i ends where cell i + 1 begins.
struct Row::Data {
  std::vector<std::string> columns;
  std::string text;
  std::vector<size_t> ends;
  std::vector<bool> nulls;
};

std::optional<std::string_view> Row::Get(size_t column) const {
  // With 3 columns, column 1 of row 2 is cell 2 * 3 + 1 = 7, whose text runs from ends[6] to
  // ends[7].
  const size_t cell = mIndex * mData->columns.size() + column;
  if (mData->nulls.at(cell)) return std::nullopt;
  const size_t begin = cell == 0 ? 0 : mData->ends[cell - 1];
  return std::string_view(mData->text).substr(begin, mData->ends[cell] - begin);
}

std::optional<std::string_view> Row::Get(std::string_view column) const {
  for (size_t i = 0; i < mData->columns.size(); ++i) {
    const std::string& name = mData->columns[i];
    // Names of one length mostly differ in their last character; bit 5 is all that case changes.
    if (name.size() != column.size() || (!name.empty() && ((name.back() ^ column.back()) & ~0x20))) continue;
    if (name == column || strncasecmp(name.data(), column.data(), name.size()) == 0) return Get(i);
  }
  throw std::out_of_range("no column " + std::string(column));
}

std::string Row::Text(std::string_view column, std::string_view null) const {
  return std::string(Get(column).value_or(null));
}

Rows::Rows(SQLite::Statement& statement, size_t most) {
  auto data = std::make_shared<Row::Data>();
  const int count = statement.getColumnCount();
  for (int i = 0; i < count; ++i) data->columns.emplace_back(statement.getColumnName(i));
  size_t rows = 0;
  for (; rows < most && statement.executeStep(); ++rows) {
    for (int i = 0; i < count; ++i) {
      const SQLite::Column column = statement.getColumn(i);
      const char* text = column.getText(nullptr);
      data->nulls.push_back(!text);
      if (text) data->text.append(text, static_cast<size_t>(column.getBytes()));
      // Pushed for NULL too, with the end unchanged; otherwise the later cells would shift.
      data->ends.push_back(data->text.size());
    }
  }
  // A result of exactly `most` rows also stays open, since its end has not been seen yet.
  if (rows < most) statement.reset();
  mData = std::move(data);
}

size_t Rows::Size() const {
  return mData->columns.empty() ? 0 : mData->ends.size() / mData->columns.size();
}
