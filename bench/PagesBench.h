#pragma once

#include <filesystem>
#include <string_view>

/// Opens every page for many keys of a database, without a display, and prints how long it took from the
/// request until the page was painted with all its tabs filled. With `only`, the race page and the lines
/// whose names hold that text.
int BenchPages(const std::filesystem::path& databaseFolder, std::string_view only);
