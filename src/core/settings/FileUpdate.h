#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

/// Empty for a missing file, nothing for one that can't be read.
std::optional<std::string> ReadWholeFile(const std::filesystem::path& file);

/// A change to a small file that several programs write: while it lives, the others' changes wait.
class FileUpdate {
public:
  explicit FileUpdate(const std::filesystem::path& file);
  ~FileUpdate();
  FileUpdate(const FileUpdate&) = delete;
  FileUpdate& operator=(const FileUpdate&) = delete;

  /// Puts a new file in place of the old one, so that readers and a power failure meet one of the two whole.
  bool Replace(std::string_view content) const;

private:
  std::filesystem::path mFile;
  int mFolder;
};
