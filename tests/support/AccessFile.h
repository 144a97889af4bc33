#pragma once

#include <optional>
#include <string>
#include <vector>

/// An Access file with one table, as much of it as libmdb needs: no indexes, no properties.
struct AccessFile {
  enum Type : char { kInteger = 3, kLong = 4, kText = 10 };
  struct Column {
    std::string name;
    Type type = kText;
  };
  /// Texts in UTF-8 and numbers in decimal; nothing is NULL.
  using Row = std::vector<std::optional<std::string>>;

  std::string table;
  std::vector<Column> columns;
  std::vector<Row> rows;
  /// Access 97 has Shift-JIS and smaller pages; its rows must stay under 256 bytes here.
  bool isAccess97 = false;
  int moreRowsInHeader = 0;
  size_t deletedRows = 0;  ///< so many of the first rows are marked as deleted

  std::string Bytes() const;
};
