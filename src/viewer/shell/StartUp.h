#pragma once

#include <chrono>
#include <filesystem>

#include "core/settings/StartError.h"

/// Writes the settings files that are missing, finds the database folder and looks whether there is data to
/// show; returns the folder. The other programs are expected in `executables`. Throws StartError.
std::filesystem::path PrepareStart(const std::filesystem::path& programFolder,
                                   const std::filesystem::path& executables,
                                   std::chrono::year_month_day today);

/// Throws StartError when the folder holds no data to show.
void RequireData(const std::filesystem::path& databaseFolder, const std::filesystem::path& programFolder);

/// Both settings files name the folder from now on; false when one can't be written.
bool StoreDatabaseFolder(const std::filesystem::path& programFolder,
                         const std::filesystem::path& databaseFolder);
