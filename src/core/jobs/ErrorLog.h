#pragma once

#include <filesystem>
#include <string_view>

/// Appends an entry to "ErrorLog.txt" in the program folder: the error's number, where it arose, and what it
/// says. False when the file can't be written.
bool WriteErrorLog(const std::filesystem::path& programFolder, int number, std::string_view place,
                   std::string_view description);
