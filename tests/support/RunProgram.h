#pragma once

#include <filesystem>
#include <string>

struct ProgramRun {
  int status;
  std::string output;
  std::string errors;
};

/// Runs a program to its end, without a display. The arguments are written as for a shell; the folder is its
/// current and its program folder.
ProgramRun RunWithoutDisplay(const std::string& program, const std::string& arguments,
                             const std::filesystem::path& folder);
