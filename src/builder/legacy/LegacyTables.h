#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "builder/legacy/FollowUp.h"
#include "builder/legacy/LegacyRule.h"

/// One column of the database, and what a new and a stored row take into it.
struct LegacyField {
  std::string column;
  std::string source;  ///< the column of the older table
  LegacyRule insert;
  LegacyRule update;
  bool mayBeMissing = false;  ///< older files lack the source; the column then gets no value
};

/// How one table of the older database becomes rows of the main database file.
struct LegacyTable {
  using Names = std::vector<std::string>;

  /// What becomes of a row whose key is stored already.
  enum class Stored { Kept, Rewritten, RewrittenUnlessNewer };

  /// A second file with more columns of the same rows.
  struct SecondHalf {
    std::string name;
    Names key;
    Names keyInFirstHalf;
    std::vector<LegacyField> fields;
  };

  std::string name;  ///< "KISHU" is the table of that name in subKISHU.mdb
  std::string target;
  std::string title;  ///< what the texts of log and status call it
  /// The columns by which the rows are read. Joined, they are the `KeyCord` of a target that has one.
  Names order;
  Names key;      ///< of the target
  Names caption;  ///< shown while a row is converted
  Stored stored = Stored::Kept;
  bool commitsBatches = false;
  bool saysPreparing = true;
  bool saysSaving = true;
  bool canBeStopped = true;
  std::vector<LegacyField> fields;  ///< without `KeyCord`
  std::optional<SecondHalf> secondHalf = {};
  FollowUps (*followUps)(Database& main, LegacyReader& source) = nullptr;
};

/// The names of all files of the older database, in the order in which they are converted.
const std::vector<std::string>& LegacyNames();

/// Nothing for a name whose file a conversion of the whole database leaves out.
const LegacyTable* FindLegacyTable(std::string_view name);

/// The race-meet selection, for which the creator makes no table.
const LegacyTable& RaceMeetSelectionTable();

/// The first payouts of each bet type, as a race's row repeats them.
const std::vector<LegacyField>& PayoutSummaryFields();
