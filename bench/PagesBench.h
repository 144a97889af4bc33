#pragma once

#include <filesystem>

/// Opens the source of every page for a few hundred keys of a database, and prints how long it took from the
/// request to the first and to the last grid.
int BenchPages(const std::filesystem::path& databaseFolder);
