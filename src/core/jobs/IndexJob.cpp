#include "core/jobs/IndexJob.h"

#include <sqlite3.h>

#include "core/database/Database.h"
#include "core/database/Schema.h"
#include "core/database/SearchIndexes.h"
#include "core/jobs/LocalTime.h"

namespace {

constexpr int kOverallStart = 980;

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

Outcome IndexJob::Run(bool removeFirst, bool essentialOnly, Speak speak) {
  try {
    Database database(mFolder / FileName(DatabaseFile::Main), Access::Write);
    database.CancelWith(mReport.EndFlag());
    database.WaitUnless([this] { return mReport.CancelAsked(); });
    WriteTransaction transaction(database);
    if (removeFirst) Remove(database);
    Create(database, essentialOnly, speak);
    transaction.Commit();
    database.Checkpoint();
  } catch (const SQLite::Exception& error) {
    if (error.getErrorCode() == SQLITE_INTERRUPT) return Outcome::Cancelled;
    mReport.Log(ClockText() + "　INDEXの作成に失敗しました。" + ReasonText(error), LogStyle::Alarm);
    return Outcome::Failed;
  }
  if (speak == Speak::Yes) {
    mReport.Total(kWholeBar, kWholeBar);
    mReport.Step(kWholeBar, kWholeBar);
    mReport.Log("INDEXは正常に作成されました。");
  }
  return Outcome::Done;
}

void IndexJob::Remove(Database& database) {
  mReport.Log("INDEX を削除しています。");
  mReport.Step(0, kWholeBar);
  for (const SearchIndex& index : SearchIndexes()) {
    if (!index.removalBar) continue;
    database.Execute(index.DropStatement());
    mReport.Step(*index.removalBar, kWholeBar);
  }
  mReport.Log("INDEX の削除を終了しました。");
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
