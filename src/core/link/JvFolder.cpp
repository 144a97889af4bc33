/*
 * Plays the data service from files in a folder. An open collects the names to read in mFiles,
 * JVGets goes through them record by record, and JVClose makes the object ready for another open.
 * mFiles is filled only while something is open, so it also serves as the open flag. mAt and
 * mBegun say how far reading has come, and JVSkip is the one place that moves on to the next file.
 */
#include "core/link/JvFolder.h"

#include <algorithm>
#include <functional>
#include <optional>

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
  // all_of is true for an empty name, which would stand for the folder itself, so that case is
  // refused first.
  return !name.empty() && std::ranges::all_of(name, [](char c) {
    return IsDigit(c) || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z');
  });
}

// Further characters may stand between timestamp and extension: "20240101120000AB.jvd" passes,
// "20240101.jvd" doesn't. A name that is too short fails the length check in IsTimestamp.
bool IsWellNamed(std::string_view name) {
  return IsTimestamp(name.substr(0, kTimestampLength)) && name.ends_with(kExtension);
}

/// In name order. A missing folder has none; nothing when it can't be read.
std::optional<std::vector<std::string>> NamesIn(const std::filesystem::path& folder,
                                                const std::function<bool(std::string_view)>& isWanted) {
  std::vector<std::string> names;
  try {
    if (!std::filesystem::exists(folder)) return names;
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
      std::string name = entry.path().filename();
      if (isWanted(name)) names.push_back(std::move(name));
    }
  } catch (const std::filesystem::filesystem_error&) {
    return std::nullopt;
  }
  // A directory is listed in no fixed order. JVOpen relies on this sorting to deliver the oldest
  // file first and to find the newest at the end.
  std::ranges::sort(names);
  return names;
}

Profile LinkSettings(const std::filesystem::path& programFolder) {
  return Profile(programFolder / kLinkSettingsFile);
}

}  // namespace

int JvFolder::JVInit(std::string_view) {
  // With an error code is_directory doesn't throw; a folder that can't be looked at counts as
  // missing.
  std::error_code missing;
  return std::filesystem::is_directory(mFolder, missing) ? JvResult::kOk : JvResult::kNoService;
}

JvLink::Opened JvFolder::JVOpen(std::string_view dataSpec, std::string_view fromTime, int) {
  if (!mFiles.empty()) return {.result = JvResult::kOpenBefore};
  // Slashes and dots are refused, as they could lead out of mFolder; an absolute path would even
  // replace it.
  if (!IsPlainName(dataSpec)) return {.result = JvResult::kBadParameter};
  mSpecFolder = mFolder / dataSpec;
  // Timestamps of equal length sort as text just as they do in time. A file stamped exactly
  // `fromTime` is left out, so passing the last lastFileTimestamp again gives only newer files.
  auto files = NamesIn(mSpecFolder, [&](std::string_view name) {
    return IsWellNamed(name) && name.substr(0, kTimestampLength) > fromTime;
  });
  if (!files) return {.result = JvResult::kFileDamaged};
  // mFiles stays empty here, so another open may follow without JVClose.
  if (files->empty()) return {.result = JvResult::kNoData};

  mFiles = std::move(*files);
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
    // A file that simply isn't there leaves the error code clear; it is set only when the look
    // itself failed.
    return unreadable ? JvResult::kFileDamaged : JvResult::kNoData;
  }
  mFiles.push_back(std::move(name));
  return JvResult::kOk;
}

int JvFolder::JVGets(std::string_view& record, std::string& fileName) {
  if (mFiles.empty()) return JvResult::kNotOpen;
  if (mAt == mFiles.size()) return JvResult::kEnd;
  fileName = mFiles[mAt];
  // Set before the file is opened, so that JVSkip can get past one that won't open.
  mBegun = true;
  if (!mReader.IsOpen()) {
    const int result = mReader.Open(mSpecFolder / fileName);
    if (result != JvResult::kOk) return result;
  }
  const int result = mReader.Next(record);
  // Moves on at once, while `fileName` still names the file that ended. The next call opens the
  // one after it or gives kEnd.
  if (result == JvResult::kFileEnd) JVSkip();
  return result;
}

void JvFolder::JVSkip() {
  // Between two files there is no current one to drop; without this check a second skip would lose
  // a file nobody has asked for.
  if (!mBegun) return;
  mReader.Close();
  mBegun = false;
  ++mAt;
}

void JvFolder::JVClose() {
  mReader.Close();
  mFiles.clear();
  // The opens don't reset mAt themselves; they count on its being 0 whenever mFiles is empty.
  mAt = 0;
  mBegun = false;
}

std::vector<std::string> JvFolder::MisnamedFiles(std::string_view dataSpec) const {
  const auto isMisnamed = [](std::string_view name) { return !IsWellNamed(name) && !name.starts_with('.'); };
  // Of a folder that can't be read JVOpen tells.
  return NamesIn(mFolder / dataSpec, isMisnamed).value_or(std::vector<std::string>());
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
  // The setting is read at each call, so a folder set later counts only for links made after that.
  return std::make_unique<JvFolder>(ServiceFolder(programFolder));
}
