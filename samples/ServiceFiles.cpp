#include "ServiceFiles.h"

#include <fstream>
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

void ServiceFiles::WriteLive(std::string_view dataSpec, std::string_view key,
                             std::string_view records) const {
  Replace(mFolder / dataSpec / (std::string(key) + ".jvd"), records);
}
