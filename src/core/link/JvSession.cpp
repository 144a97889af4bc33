#include "core/link/JvSession.h"

#include <thread>

using namespace std::chrono_literals;

namespace {

constexpr std::string_view kSoftwareId = "UNKNOWN";
constexpr int kOpenTries = 5;
constexpr auto kDownloadPause = 100ms;
// Race-day files are small, and the next fetch of them is never far.
constexpr auto kPatience = 10min;
constexpr auto kRaceDayPatience = 30s;

std::unique_ptr<JvLink> Initialised(std::unique_ptr<JvLink> link) {
  if (const int result = link->JVInit(kSoftwareId); result != JvResult::kOk) throw JvError("JVInit", result);
  return link;
}

}  // namespace

JvError::JvError(std::string_view failedCall, int result, std::string_view fileName)
    : runtime_error("JVLink - " + std::string(failedCall) + "エラー:" + std::to_string(result) +
                    (fileName.empty() ? "" : "　" + std::string(fileName))),
      call(failedCall),
      code(result) {}

JvSession::JvSession(std::unique_ptr<JvLink> link) : mLink(Initialised(std::move(link))) {}

JvLink::Opened JvSession::Open(std::string_view dataSpec, std::string_view fromTime, int option) {
  mPatience = kPatience;
  JvLink::Opened opened;
  Open("JVOpen", [&] {
    opened = mLink->JVOpen(dataSpec, fromTime, option);
    return opened.result;
  });
  return opened;
}

bool JvSession::OpenRaceDay(std::string_view dataSpec, std::string_view key) {
  mPatience = kRaceDayPatience;
  return Open("JVRTOpen", [&] { return mLink->JVRTOpen(dataSpec, key); }) == JvResult::kOk;
}

int JvSession::Open(std::string_view call, const std::function<int()>& open) {
  int result = open();
  for (int tries = 1; result == JvResult::kOpenBefore && tries < kOpenTries; ++tries) {
    mLink->JVClose();
    result = open();
  }
  if (result != JvResult::kOk && result != JvResult::kNoData) throw JvError(call, result);
  return result;
}

int JvSession::Read(std::string_view& record, std::string& fileName, const JobReport& report) {
  int result = mLink->JVGets(record, fileName);
  for (auto waited = 0ms; result == JvResult::kDownloading && waited < mPatience; waited += kDownloadPause) {
    if (report.CancelAsked()) return result;
    std::this_thread::sleep_for(kDownloadPause);
    result = mLink->JVGets(record, fileName);
  }
  if (result < 0 && result != JvResult::kFileEnd) throw JvError("JVGets", result, fileName);
  return result;
}
