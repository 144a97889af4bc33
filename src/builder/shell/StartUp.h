#pragma once

#include <chrono>
#include <filesystem>
#include <optional>
#include <string_view>

#include "core/settings/BuilderSettings.h"
#include "core/settings/StartError.h"

/// What a start of the program is for.
enum class Task {
  Open,          ///< the program that the settings name, else the window
  SetupImport,   ///< the window with that import chosen
  NormalImport,  ///< likewise
  FetchRaceDay,  ///< all of today's race-day data, without a window
  FetchWeights,  ///< today's horse weights, without a window
  PowerOff,
};

/// Of the first word of the command line, which ends at a blank. An unknown word is none.
Task TaskFor(std::string_view commandLine);

/// Writes the settings file when it is missing, fills in its folders and makes those for odds.
/// Throws StartError.
void PrepareProgramFolder(const std::filesystem::path& programFolder, std::chrono::year_month_day today);

/// The program that the settings want started in place of the window: in the program folder, or else among
/// the `executables`.
std::optional<std::filesystem::path> ProgramToStart(const std::filesystem::path& programFolder,
                                                    const std::filesystem::path& executables);
