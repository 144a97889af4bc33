#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

/// Reads one table of an Access file. The reader stands on one row at a time and gives its values as UTF-8
/// texts, whatever the types of the columns. Names of tables and columns match without regard to case.
///
/// A file that is missing, damaged or no Access file throws std::runtime_error with words for the user.
class LegacyReader {
public:
  /// Where a row lies in the file; a later row has a greater position.
  using Position = std::int64_t;

  LegacyReader(const std::filesystem::path& file, std::string_view table);
  ~LegacyReader();

  /// Opens and closes a file of which no table is read.
  static void Check(const std::filesystem::path& file);

  std::optional<size_t> FindColumn(std::string_view name) const;
  /// Throws when the table has no such column.
  size_t Column(std::string_view name) const;

  /// How many rows the table's header names. Rows that can't be read are passed over without a word, so only
  /// this tells of them.
  size_t PromisedRows() const;
  /// Stands on every row in turn, in the order of the file.
  void ForEachRow(const std::function<void(Position)>& visit);
  /// Stands on a row that `ForEachRow` has visited.
  void MoveTo(Position position);

  /// Nothing for NULL. Valid until the reader moves.
  std::optional<std::string_view> Get(size_t column);
  /// NULL is the empty text here.
  std::string_view Text(size_t column) { return Get(column).value_or(""); }
  std::string_view Text(std::string_view column) { return Text(Column(column)); }

private:
  class File;
  class Table;

  std::unique_ptr<File> mFile;
  std::unique_ptr<Table> mTable;
};
