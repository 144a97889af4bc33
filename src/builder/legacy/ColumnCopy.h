#pragma once

#include <optional>
#include <string>
#include <vector>

#include "builder/legacy/LegacyReader.h"
#include "builder/legacy/LegacyTables.h"
#include "core/writers/RowValues.h"

/// Fills the values of some columns from the row on which a reader stands.
class ColumnCopy {
public:
  /// Appends the columns to `columns`, whose order the values of `Fill` have. Throws when the reader's table
  /// lacks a column that is read.
  ColumnCopy(const std::vector<LegacyField>& fields, LegacyReader& source, std::vector<std::string>& columns);

  /// For a new row or for a stored one; what gets no value is left as it is. False when that is all of them.
  bool Fill(bool isNew, RowValues& values) const;

private:
  const std::vector<LegacyField>& mFields;
  LegacyReader& mSource;
  std::vector<std::optional<size_t>> mSourceColumns;
  size_t mFirstValue;
};
