/*
 * Gives each object a new folder under the system's temporary one and removes it with the object,
 * ignoring errors of the removal.
 */
#include "support/TempFolder.h"

#include <stdlib.h>

#include <fstream>
#include <stdexcept>

TempFolder::TempFolder() {
  std::string pattern = (std::filesystem::temp_directory_path() / "ranika-test-XXXXXX").string();
  // mkdtemp replaces the six X in place, so it needs a writable buffer, and `pattern` holds the
  // real path afterwards.
  if (!mkdtemp(pattern.data())) throw std::runtime_error("cannot make a temporary folder");
  mPath = pattern;
}

TempFolder::~TempFolder() {
  std::error_code ignored;
  std::filesystem::remove_all(mPath, ignored);
}

std::filesystem::path TempFolder::Write(const std::string& name, std::string_view content) const {
  const std::filesystem::path file = mPath / name;
  std::filesystem::create_directories(file.parent_path());
  std::ofstream out(file, std::ios::binary);
  out << content;
  // Flushing here brings a failed write to light, which the stream's destructor would swallow.
  if (!out.flush()) throw std::runtime_error("cannot write " + file.string());
  return file;
}
