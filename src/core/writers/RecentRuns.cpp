/*
 * Keeps the lists of the 32 latest runs in the master rows up to date. Add files a run under the
 * codes of its jockey, owner, trainer and breeder, in memory alone. Flush then reads each list,
 * merges the collected runs in race order, cuts the result to 32 and writes it back if it changed.
 * In memory the oldest run comes first, in the columns the newest.
 */
#include "core/writers/RecentRuns.h"

#include <algorithm>
#include <cstring>

#include "core/records/RunnerRecord.h"

namespace {

constexpr size_t kListLength = 32;
constexpr size_t kRaceKeyLength = 12;

/// What a run and its masters are made of.
struct RunnerFields {
  Layout runner{kRunnerRecord};
  Layout::Slot horse = runner.Find("KettoNum");
  Layout::Slot owner = runner.Find("BanusiCode");
  Layout::Slot jockey = runner.Find("KisyuCode");
  Layout::Slot trainer = runner.Find("ChokyosiCode");
};

}  // namespace

RecentRuns::RecentRuns(Database& main) : mMain(main) {}

RecentRuns::Masters RecentRuns::MastersIn(const std::string& table, const std::string& key) {
  Masters masters{"SELECT ", "UPDATE " + table + " SET ", {}};
  for (size_t i = 1; i <= kListLength; ++i) {
    const std::string column = "Maesou" + std::to_string(i);
    const std::string separator = i < kListLength ? "," : "";
    masters.select += column + separator;
    masters.update += column + "=?" + separator;
  }
  masters.select += " FROM " + table + " WHERE " + key + "=?";
  masters.update += " WHERE " + key + "=?";
  return masters;
}

void RecentRuns::Add(std::string_view raceKey, std::string_view horse, const Codes& codes) {
  Run run{};
  raceKey.copy(run.data(), kRaceKeyLength);
  // Has to come before the horse is copied in, since a jockey's run consists of the race key
  // alone.
  Collect(mJockeys, codes.jockey, run);
  horse.copy(run.data() + kRaceKeyLength, run.size() - kRaceKeyLength);
  Collect(mOwners, codes.owner, run);
  Collect(mTrainers, codes.trainer, run);
  if (codes.breeder.find_first_not_of('0') != std::string_view::npos) Collect(mBreeders, codes.breeder, run);
}

void RecentRuns::Add(const RecordView& runner, std::string_view breederCode) {
  static const RunnerFields kFields;
  Add(runner.RaceKey(), runner.Cut(kFields.horse),
      {.breeder = breederCode,
       .owner = runner.Cut(kFields.owner),
       .jockey = runner.Cut(kFields.jockey),
       .trainer = runner.Cut(kFields.trainer)});
}

void RecentRuns::Collect(Masters& masters, std::string_view code, const Run& run) {
  if (code.empty()) return;
  Runs& runs = masters.newRuns[std::string(code)];
  Enter(runs, run);
  // At 64 runs the older 32 go. They could not stay in a list of 32 anyway, and memory stays
  // bounded.
  if (runs.size() == 2 * kListLength) runs.erase(runs.begin(), runs.begin() + kListLength);
}

/// A run that is there already is passed over.
void RecentRuns::Enter(Runs& runs, const Run& run) {
  const auto compare = [&](const Run& other) {
    return std::memcmp(other.data(), run.data(), kRaceKeyLength);
  };
  auto place = runs.end();
  while (place != runs.begin() && compare(place[-1]) > 0) --place;
  // The place found lies behind the runs of the same race, so a duplicate can only be among those
  // directly before it.
  for (auto same = place; same != runs.begin() && compare(same[-1]) == 0; --same) {
    if (same[-1] == run) return;
  }
  runs.insert(place, run);
}

void RecentRuns::Flush() {
  for (Masters* masters : {&mBreeders, &mOwners, &mJockeys, &mTrainers}) Flush(*masters);
}

void RecentRuns::Flush(Masters& masters) {
  for (const auto& [code, newRuns] : masters.newRuns) {
    SQLite::Statement& select = mMain.Prepared(masters.select);
    select.bindNoCopy(1, code);
    // Without a master row the collected runs are dropped, as the map is cleared at the end.
    if (!select.executeStep()) continue;
    Runs stored(kListLength);
    for (size_t i = 0; i < kListLength; ++i) {
      const SQLite::Column column = select.getColumn(static_cast<int>(i));
      const std::string_view text(column.getText(), static_cast<size_t>(column.getBytes()));
      Run& run = stored[kListLength - 1 - i];
      text.copy(run.data(), run.size());
    }
    select.reset();

    Runs runs = stored;
    for (const Run& run : newRuns) Enter(runs, run);
    // There are at least 32 entries, because the stored list always has that many, empty ones
    // included. Empty entries are NULs and sort first, so they go first: 30 stored runs and 3 new
    // ones make 35 entries, and the two empty ones and the oldest run are cut.
    runs.erase(runs.begin(), runs.end() - kListLength);
    if (runs == stored) continue;
    SQLite::Statement& update = mMain.Prepared(masters.update);
    for (size_t i = 0; i < kListLength; ++i) {
      const Run& run = runs[kListLength - 1 - i];
      // A run with a horse can fill the whole width and then has no terminator, hence the bounded
      // length.
      update.bind(static_cast<int>(i) + 1, std::string(run.data(), strnlen(run.data(), run.size())));
    }
    update.bindNoCopy(kListLength + 1, code);
    update.exec();
    update.reset();
  }
  masters.newRuns.clear();
}
