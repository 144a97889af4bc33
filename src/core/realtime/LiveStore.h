#pragma once

#include <map>
#include <string>
#include <vector>

#include "core/writers/MasterNames.h"
#include "core/writers/RaceWriter.h"
#include "core/writers/RecentRuns.h"
#include "core/writers/RunnerWriter.h"
#include "core/writers/WrittenFiles.h"

/// Writes the records of race days. Races and runners are brought up to date if they are stored; payouts,
/// odds and vote counts are also added.
class LiveStore {
public:
  /// Trifecta odds and vote counts are passed over unless `settings` want them and their files are there.
  LiveStore(const std::filesystem::path& databaseFolder, const BuilderSettings& settings);

  bool Writes(DatabaseFile file) { return mFiles.Find(file) != nullptr; }

  struct Stored {
    int records = 0;  ///< whose race or runner is known
    int damaged = 0;  ///< cut short, and therefore passed over
  };

  /// Holds each database file only while it writes these records. Errors of the database are thrown: the file
  /// is then as it was before, and this object is to be dropped.
  Stored Store(const std::vector<std::string>& records);

private:
  struct Target;
  static const Target* FindTarget(std::string_view recordType);
  bool Write(const Target& target, const RecordView& record);

  WrittenFiles mFiles;
  MasterNames mNames{mFiles.Main()};
  RecentRuns mRecentRuns{mFiles.Main()};
  RaceWriter mRaces;
  RunnerWriter mRunners;
  std::map<const FieldTable*, TableWriter> mTables;  ///< of payouts, odds and vote counts
};
