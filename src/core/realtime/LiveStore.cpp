#include "core/realtime/LiveStore.h"

#include <algorithm>
#include <stdexcept>

#include "core/jobs/LocalTime.h"
#include "core/realtime/RaceDayChanges.h"
#include "core/writers/MoneyTables.h"

/// What happens to the records of a type: a change of stored rows, a row of their own, or both.
struct LiveStore::Target {
  std::string_view recordType;
  DatabaseFile file;
  RaceDayChange* change = nullptr;
  const FieldTable* table = nullptr;
};

const LiveStore::Target* LiveStore::FindTarget(std::string_view recordType) {
  constexpr DatabaseFile kMain = DatabaseFile::Main;
  static const std::vector<Target> kTargets = {
      {"RA", kMain},
      {"SE", kMain},
      {"WH", kMain, ChangeWeights},
      {"DM", kMain, ChangeTimeForecasts},
      {"TM", kMain, ChangeMatchForecasts},
      {"WE", kMain, ChangeWeather},
      {"AV", kMain, ChangeScratched},
      {"JC", kMain, ChangeJockey},
      {"TC", kMain, ChangeStartTime},
      {"HR", kMain, nullptr, &HaraiFields()},
      {"O1", kMain, ChangeRunnerOdds, &OddsFields("O1")},
      {"O2", kMain, nullptr, &OddsFields("O2")},
      {"O3", kMain, nullptr, &OddsFields("O3")},
      {"O4", kMain, nullptr, &OddsFields("O4")},
      {"O5", kMain, nullptr, &OddsFields("O5")},
      {"O6", DatabaseFile::Trifecta, nullptr, &OddsFields("O6")},
      {"H1", DatabaseFile::Votes, nullptr, &VoteFields("H1")},
      {"H6", DatabaseFile::Votes, nullptr, &VoteFields("H6")},
  };
  const auto found = std::ranges::find(kTargets, recordType, &Target::recordType);
  return found == kTargets.end() ? nullptr : &*found;
}

LiveStore::LiveStore(const std::filesystem::path& databaseFolder, const BuilderSettings& settings)
    : mFiles(databaseFolder, settings),
      mRaces(mFiles.Main(), RaceDataOptions(Today())),
      mRunners(mFiles.Main(), RaceDataOptions(Today()), mNames, mRecentRuns) {
  mFiles.BeforeCommit([this](DatabaseFile file) {
    if (file == DatabaseFile::Main) mRecentRuns.Flush();
  });
}

LiveStore::Stored LiveStore::Store(const std::vector<std::string>& records) {
  Stored stored;
  for (const std::string& bytes : records) {
    const RecordView record(bytes);
    const Target* target = FindTarget(record.Type());
    if (!target || !mFiles.Find(target->file)) continue;
    mFiles.WriteTo(target->file);
    try {
      stored.records += Write(*target, record);
    } catch (const std::invalid_argument&) {
      // The service delivers it again each time: it must not keep the others out.
      ++stored.damaged;
    }
  }
  mFiles.Commit();
  return stored;
}

bool LiveStore::Write(const Target& target, const RecordView& record) {
  if (target.recordType == "RA") return mRaces.Refresh(record);
  if (target.recordType == "SE") return mRunners.Refresh(record);
  if (!target.table) return target.change(mFiles.Main(), mNames, record);

  if (target.change) target.change(mFiles.Main(), mNames, record);
  mTables.try_emplace(target.table, *mFiles.Find(target.file), *target.table).first->second.Store(record);
  if (target.recordType == "O1") mNames.PlaceOddsChanged();
  return true;
}
