#pragma once

#include <chrono>
#include <functional>
#include <memory>
#include <stdexcept>
#include <string>

#include "core/jobs/JobReport.h"
#include "core/link/JvLink.h"

/// An answer of the data service that ends what a job was doing.
struct JvError : std::runtime_error {
  JvError(std::string_view failedCall, int result, std::string_view adviceText = "");
  std::string call;  ///< "JVOpen"
  int code;
  std::string advice;  ///< where it went wrong and what to do, if that is known
};

/// The records behind it can still be read.
struct DamagedRecord : JvError {
  explicit DamagedRecord(std::string_view damage) : JvError("JVGets", JvResult::kFileDamaged, damage) {}
};

/// One data spec of the service: opened, read to its end, and closed on every way out. Answers that a job
/// can't go on with are thrown as JvError.
class JvSession {
public:
  explicit JvSession(std::unique_ptr<JvLink> link);
  ~JvSession() { mLink->JVClose(); }
  JvSession(const JvSession&) = delete;
  JvSession& operator=(const JvSession&) = delete;

  /// The result is `kOk` or `kNoData`.
  JvLink::Opened Open(std::string_view dataSpec, std::string_view fromTime, int option);
  /// False when there is no data for the key.
  bool OpenRaceDay(std::string_view dataSpec, std::string_view key);

  /// Above 0: `record` is the next one, and sound. Else `kFileEnd`, `kEnd`, or `kDownloading` when the job
  /// was cancelled while it waited for a file.
  int Read(std::string_view& record, std::string& fileName, const JobReport& report);
  void SkipFile();

private:
  int Open(std::string_view call, std::string_view dataSpec, const std::function<int()>& open);
  std::string DamageText(const std::string& fileName, int record, std::string_view damage) const;

  std::unique_ptr<JvLink> mLink;
  std::chrono::seconds mPatience{};  ///< with a file on its way
  std::filesystem::path mSpecFolder;
  int mRecords = 0;  ///< read from the current file
};
