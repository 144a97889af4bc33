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

  /// False when the file can't be written or its encoding lacks a character of the value; it is then
  /// unchanged.
  bool Write(std::string_view section, std::string_view key, std::string_view value) const;

  bool Exists() const { return std::filesystem::exists(mFile); }
  const std::filesystem::path& File() const { return mFile; }

private:
  std::filesystem::path mFile;
};
