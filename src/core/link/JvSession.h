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
  /// `fileName`: the one being read, if any.
  JvError(std::string_view failedCall, int result, std::string_view fileName = "");
  std::string call;  ///< "JVOpen"
  int code;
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

  /// Above 0: `record` is the next one. Else `kFileEnd`, `kEnd`, or `kDownloading` when the job was cancelled
  /// while it waited for a file.
  int Read(std::string_view& record, std::string& fileName, const JobReport& report);
  void SkipFile() { mLink->JVSkip(); }

private:
  int Open(std::string_view call, const std::function<int()>& open);

  std::unique_ptr<JvLink> mLink;
  std::chrono::seconds mPatience{};  ///< with a file on its way
};
