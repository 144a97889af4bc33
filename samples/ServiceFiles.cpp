/*
 * Names and replaces the files of the service's folder. Each write goes through Replace, and
 * ReplaceLive then removes what an earlier call told of the same date and this one does not.
 */
#include "ServiceFiles.h"

#include <fstream>
#include <stdexcept>

std::filesystem::path ServiceFiles::PathOf(std::string_view dataSpec, Day day, int hour,
                                           std::string_view name) const {
  // Adding 100 keeps the leading zero: hour 5 becomes 105, then "05".
  const std::string stamp = DateText(day) + std::to_string(100 + hour).substr(1) + "0000";
  return mFolder / dataSpec / (stamp + std::string(name) + ".jvd");
}

/// A reader never finds half a file.
void ServiceFiles::Replace(const std::filesystem::path& path, std::string_view records) {
  std::filesystem::create_directories(path.parent_path());
  std::filesystem::path part = path;
  part += ".part";
  std::ofstream file(part, std::ios::binary);
  file.write(records.data(), static_cast<std::streamsize>(records.size()));
  // Closing flushes the last bytes, so the check must follow it; after a failure the rename is not
  // reached and the old file stays.
  file.close();
  if (!file) throw std::runtime_error("can't write " + part.string());
  std::filesystem::rename(part, path);
}

void ServiceFiles::ReplaceLive(const std::string& date, const LiveRecords& records) const {
  for (const auto& [name, bytes] : records) Replace(mFolder / name.first / (name.second + ".jvd"), bytes);
  // What is not known yet at this time: an earlier call may have told more.
  for (const auto& file : std::filesystem::recursive_directory_iterator(mFolder)) {
    const std::string dataSpec = file.path().parent_path().filename();
    // Other dates and folders not starting with "0B" are left alone.
    const std::string key = file.path().stem();
    if (dataSpec.starts_with("0B") && key.starts_with(date) && !records.contains({dataSpec, key}))
      std::filesystem::remove(file);
  }
}
