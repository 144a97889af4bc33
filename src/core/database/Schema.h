#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/text/FieldList.h"

enum class DatabaseFile { Main, Votes, Trifecta, Changes };
constexpr DatabaseFile kDatabaseFiles[] = {DatabaseFile::Main, DatabaseFile::Votes, DatabaseFile::Trifecta,
                                           DatabaseFile::Changes};

std::string_view FileName(DatabaseFile file);

/// One database table. Every column is a text; its width tells what the service delivers and is not enforced.
struct Table {
  DatabaseFile file;
  std::string name;
  std::string label;  ///< what the creator calls it; SETUP_TIME has none
  std::vector<std::string> keys;
  std::vector<NamedWidth> columns;

  std::string CreateStatement() const;
  /// The table as messages to the user name it.
  std::string Caption() const;
};

/// In the order in which they are created.
const std::vector<Table>& AllTables();

/// Throws std::out_of_range for an unknown name.
const Table& FindTable(std::string_view name);
