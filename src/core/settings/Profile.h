#pragma once

#include <filesystem>
#include <string>
#include <string_view>

/// A settings file of sections and keys in code page 932, shared with other programs: every call reads the
/// file afresh, and a write keeps unknown lines, comments and order and replaces the file in one step.
/// Sections and keys are found without regard to case.
class Profile {
public:
  explicit Profile(std::filesystem::path file) : mFile(std::move(file)) {}

  /// The value without surrounding blanks and without a remark behind an apostrophe; "" when there is none.
  std::string Read(std::string_view section, std::string_view key) const;

  /// The value as a folder, written with either separator; `programFolder` when it is empty, and a relative
  /// one lies in there.
  std::filesystem::path ReadFolder(std::string_view section, std::string_view key,
                                   const std::filesystem::path& programFolder) const;

  /// False when the file can't be written or can't hold the value: its encoding lacks a character, or there
  /// is a line break or an apostrophe in it. The file is then unchanged.
  bool Write(std::string_view section, std::string_view key, std::string_view value) const;

  /// Makes the whole file anew from lines that end in "\n"; false as above.
  bool WriteFile(std::string_view lines) const;

  /// False in a folder that can't be read, too.
  bool Exists() const;
  const std::filesystem::path& File() const { return mFile; }

private:
  std::filesystem::path mFile;
};
