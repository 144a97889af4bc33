/*
 * Creates, drops and rebuilds the search indexes, each run inside one write transaction. The four
 * methods that return an Outcome only choose flags for Run, which turns database errors into a log
 * line and a result. RebuildAround goes past Run to InOneTransaction, so its errors reach the
 * caller. Remove and Create do the SQL and move the bars while they walk the shared index table.
 */
#include "core/jobs/IndexJob.h"

#include <sqlite3.h>

#include "core/database/Database.h"
#include "core/database/Schema.h"
#include "core/database/SearchIndexes.h"
#include "core/jobs/LocalTime.h"

namespace {

// Index creation fills the last 20 of the overall bar's 1000: the table's values go from 981 to
// 999, and Run sets the full 1000.
constexpr int kOverallStart = 980;
constexpr std::string_view kSuccess = "INDEXは正常に作成されました。";

}  // namespace

Outcome IndexJob::CreateAll() {
  return Run(false, false, Speak::Yes);
}

Outcome IndexJob::CreateEssential() {
  return Run(false, true, Speak::Yes);
}

Outcome IndexJob::EnsureEssential() {
  return Run(false, true, Speak::OnFailure);
}

Outcome IndexJob::Rebuild() {
  return Run(true, false, Speak::Yes);
}

void IndexJob::RebuildAround(const Change& meanwhile) {
  InOneTransaction([&](Database& database) {
    // The indexes go first, so that the work in between needn't update them for every row it
    // changes.
    Remove(database, true);
    meanwhile(database);
    // Remove left the bar at its end; making the indexes starts it again from 0.
    mReport.Step(0, kWholeBar);
    for (const SearchIndex& index : SearchIndexes()) {
      if (!index.maintenanceBar) continue;
      mReport.Log(ClockText() + std::string(index.logText));
      database.Execute(index.CreateStatement());
      mReport.Step(*index.maintenanceBar, kWholeBar);
    }
    // Makes the essential indexes that have no maintenanceBar and were passed over above. Those
    // that stand already are left alone by IF NOT EXISTS, and OnFailure keeps log and bars still.
    Create(database, true, Speak::OnFailure);
  });
  mReport.Step(kWholeBar, kWholeBar);
  mReport.Log(kSuccess, LogStyle::Success);
}

Outcome IndexJob::Run(bool removeFirst, bool essentialOnly, Speak speak) {
  try {
    InOneTransaction([&](Database& database) {
      if (removeFirst) Remove(database, false);
      Create(database, essentialOnly, speak);
    });
  } catch (const SQLite::Exception& error) {
    // An interrupted statement counts as a cancel, not as a failure, and so leaves no alarm in the
    // log.
    if (error.getErrorCode() == SQLITE_INTERRUPT) return Outcome::Cancelled;
    mReport.Log(ClockText() + "　INDEXの作成に失敗しました。" + ReasonText(error), LogStyle::Alarm);
    return Outcome::Failed;
  }
  // Reached only after the commit. A failure is logged above whatever `speak` says; only success
  // can be silent.
  if (speak == Speak::Yes) {
    mReport.Total(kWholeBar, kWholeBar);
    mReport.Step(kWholeBar, kWholeBar);
    mReport.Log(kSuccess);
  }
  return Outcome::Done;
}

void IndexJob::InOneTransaction(const Change& change) {
  Database database(mFolder / FileName(DatabaseFile::Main), Access::Write);
  // Nothing in the file is secret: pages that become free are not filled with zeros, which would all go
  // through the log.
  database.Query("PRAGMA secure_delete = OFF");
  // Two signals are kept apart: the flag for the program's end, which may be null, goes to
  // CancelWith, and the user's cancel only to the waiting.
  database.CancelWith(mReport.EndFlag());
  database.WaitUnless([this] { return mReport.CancelAsked(); });
  WriteTransaction transaction(database);
  change(database);
  transaction.Commit();
  // Comes after the commit because SQLite can't checkpoint while the same connection has a write
  // transaction open.
  database.Checkpoint();
}

void IndexJob::Remove(Database& database, bool logsTime) {
  const auto log = [&](const std::string& text) { mReport.Log(logsTime ? ClockText() + "　" + text : text); };
  log("INDEX を削除しています。");
  mReport.Step(0, kWholeBar);
  for (const SearchIndex& index : SearchIndexes()) {
    // Rows without a removalBar keep their index even in a full rebuild; Create then finds it in
    // place.
    if (!index.removalBar) continue;
    database.Execute(index.DropStatement());
    mReport.Step(*index.removalBar, kWholeBar);
  }
  log("INDEX の削除を終了しました。");
}

void IndexJob::Create(Database& database, bool essentialOnly, Speak speak) {
  if (speak == Speak::Yes) {
    mReport.Total(kOverallStart, kWholeBar);
    mReport.Step(0, kWholeBar);
  }
  for (const SearchIndex& index : SearchIndexes()) {
    if (essentialOnly && !index.isEssential) continue;
    if (speak == Speak::Yes && !index.logText.empty()) mReport.Log(ClockText() + std::string(index.logText));
    database.Execute(index.CreateStatement());
    if (speak == Speak::Yes && index.overallBar) mReport.Total(*index.overallBar, kWholeBar);
    if (speak == Speak::Yes && index.bar) mReport.Step(*index.bar, kWholeBar);
  }
}
