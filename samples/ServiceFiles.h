#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <utility>

#include "Days.h"

/// The folder that the service is played from.
class ServiceFiles {
public:
  explicit ServiceFiles(std::filesystem::path folder) : mFolder(std::move(folder)) {}

  /// Accumulated data: one file with the record of each thing, named by its time stamp, made of the day and
  /// `hour`, and by what it holds. No records make no file.
  template <typename Things, typename RecordOf>
  void Write(std::string_view dataSpec, Day day, int hour, std::string_view name, const Things& things,
             RecordOf recordOf) const {
    std::string records;
    for (const auto& thing : things) records += recordOf(thing);
    if (!records.empty()) Replace(PathOf(dataSpec, day, hour, name), records);
  }
  bool Has(std::string_view dataSpec, Day day, int hour, std::string_view name) const {
    return std::filesystem::exists(PathOf(dataSpec, day, hour, name));
  }

  /// The data of a race day by data spec and key, in place of all that is there of this date.
  using LiveRecords = std::map<std::pair<std::string, std::string>, std::string>;
  void ReplaceLive(const std::string& date, const LiveRecords& records) const;

private:
  std::filesystem::path PathOf(std::string_view dataSpec, Day day, int hour, std::string_view name) const;
  static void Replace(const std::filesystem::path& path, std::string_view records);

  std::filesystem::path mFolder;
};
