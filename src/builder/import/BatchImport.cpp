#include "builder/import/BatchImport.h"

#include "builder/import/RecordImport.h"
#include "core/jobs/ErrorLog.h"
#include "core/jobs/LocalTime.h"
#include "core/settings/BuilderSettings.h"

namespace {

constexpr int kBarMaximum = 1000;
constexpr int kOpenTries = 5;
constexpr std::string_view kSoftwareId = "UNKNOWN";

/// Ends the service's data spec on every way out.
class LinkCloser {
public:
  explicit LinkCloser(JvLink& link) : mLink(link) {}
  ~LinkCloser() { mLink.JVClose(); }
  LinkCloser(const LinkCloser&) = delete;
  LinkCloser& operator=(const LinkCloser&) = delete;

private:
  JvLink& mLink;
};

bool IsTimestamp(std::string_view text) {
  return text.size() == 14 && text.find_first_not_of("0123456789") == std::string_view::npos;
}

}  // namespace

Outcome BatchImport::Run(std::string_view fromTime) {
  if (mReport.CancelAsked()) return Outcome::Cancelled;
  mReport.Total(mPlan.bar.start, kBarMaximum);
  try {
    const std::unique_ptr<JvLink> link = mPlace.makeLink();
    if (const int result = link->JVInit(kSoftwareId); result != JvResult::kOk) {
      return Fail(result, "JVLink - JVInitエラー:" + std::to_string(result));
    }
    const LinkCloser closer(*link);
    const JvLink::Opened opened = Open(*link, fromTime);
    if (opened.result == JvResult::kOk) return Import(*link, opened);
    if (opened.result == JvResult::kNoData) {
      mReport.Log(ClockText() + std::string(mPlan.noDataText));
      mReport.Total(mPlan.bar.noData, kBarMaximum);
      return Outcome::NoData;
    }
    const std::string text = "JVLink - JVOpenエラー:" + std::to_string(opened.result);
    if (mPlan.tellsOpenErrors) mReport.Message(text);
    return Fail(opened.result, text);
  } catch (const SQLite::Exception& error) {
    return Fail(error.getErrorCode(), error.what());
  } catch (const RecordImport::ReadError& error) {
    return Fail(error.code, error.what());
  } catch (const std::exception& error) {
    return Fail(0, error.what());
  }
}

JvLink::Opened BatchImport::Open(JvLink& link, std::string_view fromTime) {
  const int option = mKind == ImportKind::Setup ? JvLink::kSetupData : JvLink::kNormalData;
  JvLink::Opened opened = link.JVOpen(mPlan.spec, fromTime, option);
  for (int tries = 1; opened.result == JvResult::kOpenBefore && tries < kOpenTries; ++tries) {
    link.JVClose();
    opened = link.JVOpen(mPlan.spec, fromTime, option);
  }
  return opened;
}

Outcome BatchImport::Import(JvLink& link, const JvLink::Opened& opened) {
  // Anything but a whole stamp would stop every later import.
  const std::string timestamp = IsTimestamp(opened.lastFileTimestamp) ? opened.lastFileTimestamp : "";
  RecordImport records(mPlace, mPlan, mKind, mReport);
  if (opened.fileCount > 0 && records.ReadAll(link, opened.fileCount) == Outcome::Cancelled) {
    return Outcome::Cancelled;
  }
  records.Commit(timestamp);
  const BuilderSettings builderSettings(mPlace.programFolder);
  const Profile& settings = builderSettings.File();
  if (!timestamp.empty() && !settings.Write("TimeStamp", mPlan.spec, timestamp)) {
    return Fail(0, "設定ファイルに書き込めません。" + settings.File().string());
  }
  return Outcome::Done;
}

Outcome BatchImport::Fail(int number, const std::string& reason) {
  mReport.Log(ClockText() + "　[" + std::string(mPlan.spec) + "] 取込みに失敗しました。" + reason,
              LogStyle::Alarm);
  if (!WriteErrorLog(mPlace.programFolder, number, mPlan.errorPlace, reason)) {
    mReport.Message("エラーログを作成中にエラーが発生しました。");
  }
  return Outcome::Failed;
}
