#include "ServiceFiles.h"

#include <fstream>
#include <set>
#include <stdexcept>

namespace {

/// A reader never finds half a file.
void Replace(const std::filesystem::path& path, std::string_view records) {
  std::filesystem::create_directories(path.parent_path());
  std::filesystem::path part = path;
  part += ".part";
  std::ofstream file(part, std::ios::binary);
  file.write(records.data(), static_cast<std::streamsize>(records.size()));
  file.close();
  if (!file) throw std::runtime_error("can't write " + part.string());
  std::filesystem::rename(part, path);
}

}  // namespace

std::filesystem::path ServiceFiles::PathOf(std::string_view dataSpec, Day day, int hour,
                                           std::string_view what) const {
  const std::string stamp = DateText(day) + std::to_string(100 + hour).substr(1) + "0000";
  return mFolder / dataSpec / (stamp + std::string(what) + ".jvd");
}

void ServiceFiles::Write(std::string_view dataSpec, Day day, int hour, std::string_view what,
                         std::string_view records) const {
  if (!records.empty()) Replace(PathOf(dataSpec, day, hour, what), records);
}

bool ServiceFiles::Has(std::string_view dataSpec, Day day, int hour, std::string_view what) const {
  return std::filesystem::exists(PathOf(dataSpec, day, hour, what));
}

void ServiceFiles::ReplaceLive(const std::string& date, const LiveRecords& records) const {
  std::set<std::filesystem::path> written;
  for (const auto& [name, bytes] : records) {
    if (bytes.empty()) continue;
    const std::filesystem::path path = mFolder / name.first / (name.second + ".jvd");
    Replace(path, bytes);
    written.insert(path);
  }
  // What is not known yet at this time: an earlier call may have told more.
  for (const auto& folder : std::filesystem::directory_iterator(mFolder)) {
    if (!folder.is_directory() || !folder.path().filename().string().starts_with("0B")) continue;
    for (const auto& file : std::filesystem::directory_iterator(folder)) {
      if (file.path().filename().string().starts_with(date) && !written.contains(file.path()))
        std::filesystem::remove(file);
    }
  }
}
