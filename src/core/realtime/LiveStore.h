#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "core/realtime/RaceDayChanges.h"
#include "core/writers/RecentRuns.h"
#include "core/writers/TableWriter.h"
#include "core/writers/WrittenFiles.h"

/// Writes the records of race days. Races and runners are brought up to date if they are stored; payouts,
/// odds and vote counts are also added.
class LiveStore {
public:
  /// What becomes of the results of runners that are only known from the list of entries.
  enum class Entries { WaitForImport, Refresh };

  /// Trifecta odds and vote counts are passed over unless `settings` want them and their files are there.
  LiveStore(const std::filesystem::path& databaseFolder, const BuilderSettings& settings,
            Entries entries = Entries::WaitForImport);

  /// See Database::WaitUnless.
  void WaitUnless(const std::function<bool()>& givesUp) { mFiles.WaitUnless(givesUp); }

  bool Writes(DatabaseFile file) { return mFiles.Find(file) != nullptr; }

  /// Takes the records of a RealtimeFetch, and tells how many of them found their race or runner.
  ///
  /// Holds each database file only while it writes. Errors of the database are thrown: the file is then as it
  /// was before, and this object is to be dropped.
  int Store(const std::vector<std::string>& records);

private:
  /// What becomes of the records of a type: a change of stored rows, a row of their own, or both.
  struct Target {
    RaceDayChange* change = nullptr;
    std::unique_ptr<TableWriter> writer = nullptr;
    DatabaseFile file = DatabaseFile::Main;
  };

  bool Write(const Target& target, const RecordView& record);

  WrittenFiles mFiles;
  MasterNames mNames{mFiles.Main()};
  RecentRuns mRecentRuns{mFiles.Main()};
  std::map<std::string_view, Target> mTargets;  ///< by record type
};
