#pragma once

#include <filesystem>
#include <functional>

#include "core/database/Schema.h"

/// Makes the four database files in the folder and all tables that they lack; what is there stays as it is.
/// Calls `created` after each table, whether it was missing or not. A failure throws std::runtime_error with
/// a message for the user; what was made before it stays.
void CreateDatabases(
    const std::filesystem::path& folder,
    const std::function<void(const Table&)>& created = [](const Table&) {});
