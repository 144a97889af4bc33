#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <vector>

#include "core/link/JvLink.h"
#include "core/link/RecordFile.h"

/// The data service played from a folder: `<SPEC>/<yyyymmddhhmmss>*.jvd` holds accumulated data,
/// `<0Bxx>/<key>.jvd` that of a race day or a race.
///
/// A file that can't be read stays the current one, and JVGets says so again, until JVSkip or JVClose.
class JvFolder : public JvLink {
public:
  explicit JvFolder(std::filesystem::path folder) : mFolder(std::move(folder)) {}

  int JVInit(std::string_view softwareId) override;
  Opened JVOpen(std::string_view dataSpec, std::string_view fromTime, int option) override;
  int JVRTOpen(std::string_view dataSpec, std::string_view key) override;
  int JVGets(std::string_view& record, std::string& fileName) override;
  void JVSkip() override;
  void JVClose() override;
  std::string Version() const override { return "1.0"; }
  std::filesystem::path Folder() const override { return mFolder; }
  std::vector<std::string> MisnamedFiles(std::string_view dataSpec) const override;

private:
  std::filesystem::path mFolder;
  std::filesystem::path mSpecFolder;
  std::vector<std::string> mFiles;  ///< by name; none when nothing is open
  size_t mAt = 0;                   ///< the current file, or the one to come
  bool mBegun = false;              ///< whether JVGets has asked for the current file
  RecordFile mReader;
};

inline constexpr const char* kUsualServiceFolder = "JV-Data";

/// The folder that plays the service: JVLink.ini in the program folder names it, else it is the usual one
/// there.
std::filesystem::path ServiceFolder(const std::filesystem::path& programFolder);
bool SetServiceFolder(const std::filesystem::path& programFolder, const std::filesystem::path& folder);

std::unique_ptr<JvLink> MakeJvLink(const std::filesystem::path& programFolder);
