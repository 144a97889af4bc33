/*
 * Wraps a data service link so that a job gets sound records or an exception. The constructor
 * initialises the link, an open comes next, and Read is called until it gives kEnd; the destructor
 * closes. Both public opens go through the private one, which retries and sorts the answers. They
 * also set how long Read may wait for a download. The folder and the record count are kept to tell
 * the user where damage lies.
 */
#include "core/link/JvSession.h"

#include <thread>

#include "core/records/RecordDamage.h"

using namespace std::chrono_literals;

namespace {

constexpr std::string_view kSoftwareId = "UNKNOWN";
constexpr int kOpenTries = 5;
constexpr auto kDownloadPause = 100ms;
// Race-day files are small, and the next fetch of them is never far.
constexpr auto kPatience = 10min;
constexpr auto kRaceDayPatience = 30s;

// Runs while mLink is being initialised. If it throws, no session exists and its destructor
// doesn't call JVClose; the link is just freed.
std::unique_ptr<JvLink> Initialised(std::unique_ptr<JvLink> link) {
  const int result = link->JVInit(kSoftwareId);
  if (result == JvResult::kOk) return link;
  if (result != JvResult::kNoService) throw JvError("JVInit", result);
  throw JvError(
      "JVInit", result,
      "データのフォルダ " + link->Folder().string() +
          " がありません。フォルダを用意するか、JVLink.ini の [Service] Folder に場所を指定してください。");
}

}  // namespace

// Without advice the message reads like "JVLink - JVOpenエラー:-111"; advice is appended behind a
// wide space.
JvError::JvError(std::string_view failedCall, int result, std::string_view adviceText)
    : runtime_error("JVLink - " + std::string(failedCall) + "エラー:" + std::to_string(result) +
                    (adviceText.empty() ? "" : "　" + std::string(adviceText))),
      call(failedCall),
      code(result),
      advice(adviceText) {}

JvSession::JvSession(std::unique_ptr<JvLink> link) : mLink(Initialised(std::move(link))) {}

JvLink::Opened JvSession::Open(std::string_view dataSpec, std::string_view fromTime, int option) {
  mPatience = kPatience;
  JvLink::Opened opened;
  Open("JVOpen", dataSpec, [&] {
    opened = mLink->JVOpen(dataSpec, fromTime, option);
    return opened.result;
  });
  return opened;
}

bool JvSession::OpenRaceDay(std::string_view dataSpec, std::string_view key) {
  mPatience = kRaceDayPatience;
  // The private Open returns nothing but kOk or kNoData, so false can only mean that there is no
  // data.
  return Open("JVRTOpen", dataSpec, [&] { return mLink->JVRTOpen(dataSpec, key); }) == JvResult::kOk;
}

int JvSession::Open(std::string_view call, std::string_view dataSpec, const std::function<int()>& open) {
  mSpecFolder = mLink->Folder() / dataSpec;
  int result = open();
  // Closes what an earlier open left behind and tries again: five opens at most, with four closes
  // between them.
  for (int tries = 1; result == JvResult::kOpenBefore && tries < kOpenTries; ++tries) {
    mLink->JVClose();
    result = open();
  }
  if (result == JvResult::kFileDamaged) {
    throw JvError(call, result,
                  "フォルダ " + mSpecFolder.string() + " を読めません。アクセス権を確認してください。");
  }
  if (result != JvResult::kOk && result != JvResult::kNoData) throw JvError(call, result);
  return result;
}

int JvSession::Read(std::string_view& record, std::string& fileName, const JobReport& report) {
  int result = mLink->JVGets(record, fileName);
  // Only the pauses are counted, not the time spent in JVGets: 10 minutes allow 6000 further
  // calls, 30 seconds 300. When patience runs out the result is still kDownloading and is thrown
  // below as an error.
  for (auto waited = 0ms; result == JvResult::kDownloading && waited < mPatience; waited += kDownloadPause) {
    if (report.CancelAsked()) return result;
    std::this_thread::sleep_for(kDownloadPause);
    result = mLink->JVGets(record, fileName);
  }
  if (result > 0) {
    // Counted before the check, so a damaged record is reported under its own number and the
    // caller can read on behind it.
    ++mRecords;
    const std::optional<std::string> damage = RecordDamage(RecordView(record));
    if (damage) throw DamagedRecord(DamageText(fileName, mRecords, *damage));
  } else if (result == JvResult::kFileEnd) {
    mRecords = 0;
  } else if (result == JvResult::kFileDamaged) {
    // The unreadable record wasn't counted: after three good ones the message names the fourth. It
    // has the same code as DamagedRecord but not its type, so callers can tell that here the file
    // itself can't be read further.
    throw JvError("JVGets", result, DamageText(fileName, mRecords + 1, "読み込めないか、行末がありません。"));
  } else if (result != JvResult::kEnd) {
    throw JvError("JVGets", result, fileName.empty() ? "" : (mSpecFolder / fileName).string());
  }
  return result;
}

void JvSession::SkipFile() {
  mLink->JVSkip();
  // The count belongs to the current file; left standing, it would give wrong record numbers for
  // the next one.
  mRecords = 0;
}

std::string JvSession::DamageText(const std::string& fileName, int record, std::string_view damage) const {
  return (mSpecFolder / fileName).string() + " の " + std::to_string(record) + "件目：" +
         std::string(damage) + "このファイルを修復するか削除するまで、" + mSpecFolder.filename().string() +
         " の取込みは失敗します。";
}
