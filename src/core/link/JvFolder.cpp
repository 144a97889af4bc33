#include "core/link/JvFolder.h"

#include <algorithm>

#include "core/settings/Profile.h"
#include "core/settings/ProgramFiles.h"

namespace {

constexpr std::string_view kExtension = ".jvd";
constexpr size_t kTimestampLength = 14;

bool IsDigit(char c) {
  return c >= '0' && c <= '9';
}

/// Data specs and keys become names of files; nothing else may come in with them.
bool IsPlainName(std::string_view name) {
  return !name.empty() && std::ranges::all_of(name, [](char c) {
    return IsDigit(c) || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z');
  });
}

bool IsLaterFile(std::string_view name, std::string_view fromTime) {
  const std::string_view timestamp = name.substr(0, kTimestampLength);
  return IsTimestamp(timestamp) && name.ends_with(kExtension) && timestamp > fromTime;
}

Profile LinkSettings(const std::filesystem::path& programFolder) {
  return Profile(programFolder / kLinkSettingsFile);
}

}  // namespace

int JvFolder::JVInit(std::string_view) {
  std::error_code missing;
  return std::filesystem::is_directory(mFolder, missing) ? JvResult::kOk : JvResult::kNoService;
}

JvLink::Opened JvFolder::JVOpen(std::string_view dataSpec, std::string_view fromTime, int) {
  if (!mFiles.empty()) return {.result = JvResult::kOpenBefore};
  if (!IsPlainName(dataSpec)) return {.result = JvResult::kBadParameter};
  mSpecFolder = mFolder / dataSpec;
  std::vector<std::string> files;
  try {
    if (!std::filesystem::exists(mSpecFolder)) return {.result = JvResult::kNoData};
    for (const auto& entry : std::filesystem::directory_iterator(mSpecFolder)) {
      std::string name = entry.path().filename();
      if (IsLaterFile(name, fromTime)) files.push_back(std::move(name));
    }
  } catch (const std::filesystem::filesystem_error&) {
    return {.result = JvResult::kFileDamaged};
  }
  if (files.empty()) return {.result = JvResult::kNoData};

  std::ranges::sort(files);
  mFiles = std::move(files);
  return {.fileCount = static_cast<int>(mFiles.size()),
          .lastFileTimestamp = mFiles.back().substr(0, kTimestampLength)};
}

int JvFolder::JVRTOpen(std::string_view dataSpec, std::string_view key) {
  if (!mFiles.empty()) return JvResult::kOpenBefore;
  if (!IsPlainName(dataSpec) || !IsPlainName(key)) return JvResult::kBadParameter;
  mSpecFolder = mFolder / dataSpec;
  std::string name = std::string(key).append(kExtension);
  std::error_code unreadable;
  if (!std::filesystem::exists(mSpecFolder / name, unreadable)) {
    return unreadable ? JvResult::kFileDamaged : JvResult::kNoData;
  }
  mFiles.push_back(std::move(name));
  return JvResult::kOk;
}

int JvFolder::JVGets(std::string_view& record, std::string& fileName) {
  if (mFiles.empty()) return JvResult::kNotOpen;
  if (mAt == mFiles.size()) return JvResult::kEnd;
  fileName = mFiles[mAt];
  mBegun = true;
  if (!mReader.IsOpen()) {
    const int result = mReader.Open(mSpecFolder / fileName);
    if (result != JvResult::kOk) return result;
  }
  const int result = mReader.Next(record);
  if (result == JvResult::kFileEnd) JVSkip();
  return result;
}

void JvFolder::JVSkip() {
  if (!mBegun) return;
  mReader.Close();
  mBegun = false;
  ++mAt;
}

void JvFolder::JVClose() {
  mReader.Close();
  mFiles.clear();
  mAt = 0;
  mBegun = false;
}

std::filesystem::path ServiceFolder(const std::filesystem::path& programFolder) {
  const Profile settings = LinkSettings(programFolder);
  if (settings.Read("Service", "Folder").empty()) return programFolder / kUsualServiceFolder;
  return settings.ReadFolder("Service", "Folder", programFolder);
}

bool SetServiceFolder(const std::filesystem::path& programFolder, const std::filesystem::path& folder) {
  return LinkSettings(programFolder).Write("Service", "Folder", folder.string());
}

std::unique_ptr<JvLink> MakeJvLink(const std::filesystem::path& programFolder) {
  return std::make_unique<JvFolder>(ServiceFolder(programFolder));
}
