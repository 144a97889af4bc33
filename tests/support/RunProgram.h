#pragma once

#include <filesystem>
#include <string>

struct ProgramRun {
  int status;
  std::string output;
  std::string errors;
};

/// Runs a program to its end, without a display. The folder is its current and its program folder.
ProgramRun RunWithoutDisplay(const std::string& commandLine, const std::filesystem::path& folder);
