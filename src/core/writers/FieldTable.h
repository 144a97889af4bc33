#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

#include "core/records/RecordType.h"
#include "core/writers/Rule.h"

/// Why a record is stored: as a new row, over a stored row, or over a stored row on a race day.
enum class Purpose { Insert, Update, Live };

/// The rules of some columns. `columns` names them with blanks between and may use the shell's wildcards:
/// "LapTime*", "Jyuni[1-4]c".
struct ColumnRules {
  std::string_view columns;
  Rule insert;
  Rule update;
  Rule live = kKeep;
};

/// A text that a column holds in every new row; updates leave it alone.
struct FirstText {
  std::string_view column;
  std::string_view text;
};

/// One column with its place in the record and what each purpose stores.
struct Field {
  std::string column;
  int position;
  int length;
  Rule insert;
  Rule update;
  Rule live;

  const Rule& For(Purpose purpose) const {
    return purpose == Purpose::Insert ? insert : purpose == Purpose::Update ? update : live;
  }
};

/// How the records of one type become rows of one table: a column for every field of the record (not of
/// its blocks), stored as delivered unless `rules` say otherwise (the last line that names a column decides),
/// then the columns that the writer computes, then those that begin with a fixed text.
struct FieldTable {
  FieldTable(std::string_view table, std::initializer_list<std::string_view> keyColumns,
             const RecordType& record, std::initializer_list<ColumnRules> rules,
             std::initializer_list<std::string_view> computed = {},
             std::initializer_list<FirstText> firstTexts = {});

  /// More rules, which hold over those that the columns have.
  void Apply(std::initializer_list<ColumnRules> rules);

  /// The place of a column among the values of a row; throws std::out_of_range for a name that is not there.
  size_t IndexOf(std::string_view column) const;

  std::string table;
  std::vector<std::string> keyColumns;
  std::vector<Field> fields;
  std::vector<std::string> columns;     ///< those of `fields`, the computed ones, those of `firstTexts`
  std::vector<std::string> firstTexts;  ///< for the last columns
};
