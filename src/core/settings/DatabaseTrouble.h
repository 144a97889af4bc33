#pragma once

#include <filesystem>
#include <optional>
#include <string>

/// What keeps a program from working with the main database file, and what to do about it, for the user:
/// the file is missing, or it or its folder can't be read or written. Nothing when there is no such trouble.
///
/// `programFolder` has the settings, which may still name a folder that was moved.
std::optional<std::string> DatabaseTrouble(const std::filesystem::path& databaseFolder,
                                           const std::filesystem::path& programFolder);
