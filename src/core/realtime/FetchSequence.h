#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "core/jobs/JobReport.h"
#include "core/link/JvLink.h"
#include "core/realtime/FetchMode.h"

/// One race-day fetch of the viewer: the data specs of a mode, read and stored one after the other.
struct FetchSequence {
  /// The message begins so when the service refuses a data spec.
  static constexpr const char* kNoConnection = "JV-Linkへ接続失敗しました。";

  /// Logs the text of each step before it runs, and tells whatever fails as a message. After a file that
  /// can't be read it goes on with the next step; after any other failure it ends. Finished steps stay
  /// stored.
  Outcome Run(JobReport& report) const;

  FetchMode mode;
  /// A race key or a day yyyymmdd; for `Dates`, days separated by ",".
  std::string key;
  std::filesystem::path programFolder;
  std::filesystem::path databaseFolder;
  std::function<std::unique_ptr<JvLink>()> makeLink;
};
