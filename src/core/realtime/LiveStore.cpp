/*
 * Sends each record to the target of its type, which may change stored rows, write a row through a
 * TableWriter, or do both. The constructor fills the table of targets once; Store looks up each
 * record there, announces the file to mFiles and commits after the last record. Types without a
 * target are passed over.
 */
#include "core/realtime/LiveStore.h"

#include "core/jobs/LocalTime.h"
#include "core/writers/MoneyWriter.h"
#include "core/writers/RaceWriter.h"
#include "core/writers/RunnerWriter.h"

namespace {

constexpr std::pair<std::string_view, RaceDayChange*> kChanges[] = {
    {"WH", ChangeWeights},    {"DM", ChangeTimeForecasts}, {"TM", ChangeMatchForecasts},
    {"O1", ChangeRunnerOdds}, {"WE", ChangeWeather},       {"AV", ChangeScratched},
    {"JC", ChangeJockey},     {"TC", ChangeStartTime},
};

}  // namespace

LiveStore::LiveStore(const std::filesystem::path& databaseFolder, const BuilderSettings& settings,
                     Entries entries)
    : mFiles(databaseFolder, settings) {
  // Only a commit of the main file needs the flush, since mRecentRuns works on that file alone.
  mFiles.BeforeCommit([this](DatabaseFile file) {
    if (file == DatabaseFile::Main) mRecentRuns.Flush();
  });

  RaceSpecOptions options = RaceDataOptions(Today());
  options.refreshesEntries = entries == Entries::Refresh;
  mTargets["RA"].writer = std::make_unique<RaceWriter>(mFiles.Main(), options);
  mTargets["SE"].writer = std::make_unique<RunnerWriter>(mFiles.Main(), options, mNames, mRecentRuns);
  for (const std::string_view type : kMoneyRecords) {
    const DatabaseFile file = MoneyFile(type);
    if (Database* database = mFiles.Find(file)) {
      mTargets[type] = {.writer = std::make_unique<MoneyWriter>(*database, LiveMoneyFields(type), mNames),
                        .file = file};
    }
  }
  // This has to follow the loop above, which replaces whole targets: a type in both lists would
  // otherwise lose its change.
  for (const auto& [type, change] : kChanges) mTargets[type].change = change;
}

int LiveStore::Store(const std::vector<std::string>& records) {
  int stored = 0;
  for (const std::string& bytes : records) {
    const RecordView record(bytes);
    const auto target = mTargets.find(record.Type());
    if (target == mTargets.end()) continue;
    mFiles.WriteTo(target->second.file);
    stored += Write(target->second, record);
  }
  mFiles.Commit();
  return stored;
}

bool LiveStore::Write(const Target& target, const RecordView& record) {
  // Both results are worked out before they are joined, so a successful change does not keep the
  // writer from running.
  const bool changes = target.change && target.change(mFiles.Main(), mNames, record);
  const bool stores = target.writer && target.writer->Refresh(record);
  return changes || stores;
}
