#pragma once

#include <filesystem>
#include <string>
#include <string_view>

/// A new empty folder, removed with everything in it when the test ends.
class TempFolder {
public:
  TempFolder();
  ~TempFolder();
  TempFolder(const TempFolder&) = delete;
  TempFolder& operator=(const TempFolder&) = delete;

  const std::filesystem::path& Path() const { return mPath; }
  std::filesystem::path operator/(const std::string& name) const { return mPath / name; }

  /// Writes a file, which may lie in folders that aren't there yet.
  std::filesystem::path Write(const std::string& name, std::string_view content) const;

private:
  std::filesystem::path mPath;
};
