#include "core/settings/FileUpdate.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <fstream>

namespace {

/// A link stays a link: what it leads to is replaced.
std::filesystem::path Target(const std::filesystem::path& file) {
  std::error_code missing;
  const std::filesystem::path target = std::filesystem::canonical(file, missing);
  return missing ? std::filesystem::absolute(file) : target;
}

bool WriteAll(int file, std::string_view content) {
  while (!content.empty()) {
    const ssize_t written = write(file, content.data(), content.size());
    if (written < 0 && errno != EINTR) return false;
    if (written > 0) content.remove_prefix(written);
  }
  return fsync(file) == 0;
}

}  // namespace

std::optional<std::string> ReadWholeFile(const std::filesystem::path& file) {
  std::error_code error;
  if (!std::filesystem::exists(file, error)) return error ? std::nullopt : std::optional<std::string>("");
  std::ifstream in(file, std::ios::binary);
  std::string content;
  // Through the stream, which notes an error of reading; its buffer would throw it.
  char block[4096];
  while (in.read(block, sizeof block).gcount() > 0) content.append(block, in.gcount());
  if (!in.is_open() || in.bad()) return std::nullopt;
  return content;
}

FileUpdate::FileUpdate(const std::filesystem::path& file)
    : mFile(Target(file)), mFolder(open(mFile.parent_path().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {
  // The folder is locked, since the file itself is replaced. Where a file system can't lock, the change is
  // still made.
  while (flock(mFolder, LOCK_EX) != 0 && errno == EINTR) {
  }
}

FileUpdate::~FileUpdate() {
  if (mFolder >= 0) close(mFolder);
}

bool FileUpdate::Replace(std::string_view content) const {
  struct stat old {};
  const bool exists = stat(mFile.c_str(), &old) == 0;
  const std::string next = mFile.string() + ".new";
  const int file = open(next.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0666);
  if (file < 0) return false;
  const bool written = (!exists || fchmod(file, old.st_mode & 07777) == 0) && WriteAll(file, content);
  if (close(file) != 0 || !written || rename(next.c_str(), mFile.c_str()) != 0) {
    unlink(next.c_str());
    return false;
  }
  fsync(mFolder);
  return true;
}
