/*
 * Runs the import of one data spec and turns whatever happens into an Outcome. Run opens the
 * session and hands it to Import, which has RecordImport store and commit the records and then
 * notes the service's timestamp in the settings. Exceptions from the link or the database end in
 * Run, where Fail logs them and keeps the line for Failure.
 */
#include "builder/import/BatchImport.h"

#include <sqlite3.h>

#include "builder/import/RecordImport.h"
#include "core/jobs/ErrorLog.h"
#include "core/jobs/LocalTime.h"
#include "core/settings/BuilderSettings.h"

Outcome BatchImport::Run(std::string_view fromTime) {
  if (mReport.CancelAsked()) return Outcome::Cancelled;
  mReport.Total(mPlan.bar.start, kWholeBar);
  try {
    JvSession session(mContext.makeLink());
    const JvLink::Opened opened = session.Open(
        mPlan.spec, fromTime, mKind == ImportKind::Setup ? JvLink::kSetupData : JvLink::kNormalData);
    if (opened.result == JvResult::kOk) return Import(session, opened);
    mReport.Log(ClockText() + std::string(mPlan.noDataText));
    mReport.Total(mPlan.bar.noData, kWholeBar);
    return Outcome::NoData;
  } catch (const SQLite::Exception& error) {
    // A wait for a locked database that ended because the user cancelled is no failure, so it
    // leaves no error log.
    const bool stoppedWaiting = error.getErrorCode() == SQLITE_BUSY && mReport.CancelAsked();
    if (stoppedWaiting) return Outcome::Cancelled;
    return Fail(error.getErrorCode(), ReasonText(error));
  } catch (const JvError& error) {
    Tell(error);
    return Fail(error.code, error.what());
  } catch (const std::exception& error) {
    return Fail(0, error.what());
  }
}

Outcome BatchImport::Import(JvSession& session, const JvLink::Opened& opened) {
  // Anything but a whole stamp would stop every later import.
  const std::string timestamp = IsTimestamp(opened.lastFileTimestamp) ? opened.lastFileTimestamp : "";
  RecordImport records(mContext, mPlan, mKind, mReport);
  // Returning before Commit leaves the open transaction to be rolled back. Without files there is
  // nothing to read, but the timestamp is still recorded.
  if (opened.fileCount > 0 && records.ReadAll(session, opened.fileCount) == Outcome::Cancelled) {
    return Outcome::Cancelled;
  }
  records.Commit(timestamp);
  const BuilderSettings builderSettings(mContext.programFolder);
  const Profile& settings = builderSettings.File();
  // The database comes first: if this write fails, the settings keep the older stamp, and the next
  // normal import starts from the earlier of the two.
  if (!timestamp.empty() && !settings.Write("TimeStamp", mPlan.spec, timestamp)) {
    return Fail(0, "設定ファイルに書き込めません。" + settings.File().string());
  }
  return Outcome::Done;
}

void BatchImport::Tell(const JvError& error) {
  if (error.call == "JVOpen" && mPlan.tellsOpenErrors) mReport.Message(error.what());
  if (error.call != "JVGets" || !mPlan.tellsMissedCalls) return;
  if (error.code == JvResult::kNotReady) mReport.Message("JVOpenが行われていません。");
  if (error.code == JvResult::kNotOpen) mReport.Message("JVInitが行われていません。");
}

Outcome BatchImport::Fail(int number, const std::string& reason) {
  mFailure = ClockText() + "　[" + std::string(mPlan.spec) + "] 取込みに失敗しました。" + reason;
  mReport.Log(mFailure, LogStyle::Alarm);
  if (!WriteErrorLog(mContext.programFolder, number, mPlan.errorPlace, reason)) {
    mReport.Message("エラーログを作成中にエラーが発生しました。");
  }
  return Outcome::Failed;
}
