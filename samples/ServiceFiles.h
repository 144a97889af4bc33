#pragma once

#include <filesystem>
#include <string>
#include <string_view>

#include "Days.h"

/// The folder that the service is played from.
class ServiceFiles {
public:
  explicit ServiceFiles(std::filesystem::path folder) : mFolder(std::move(folder)) {}

  /// Accumulated data: a file named by its time stamp, made of the day and `hour`, and by what it holds. No
  /// records make no file.
  void Write(std::string_view dataSpec, Day day, int hour, std::string_view what,
             std::string_view records) const;
  bool Has(std::string_view dataSpec, Day day, int hour, std::string_view what) const;
  /// Data of a race day, replaced when it is there.
  void WriteLive(std::string_view dataSpec, std::string_view key, std::string_view records) const;

private:
  std::filesystem::path PathOf(std::string_view dataSpec, Day day, int hour, std::string_view what) const;

  std::filesystem::path mFolder;
};
