#pragma once

#include <functional>
#include <string>
#include <vector>

#include "core/database/Database.h"

/// Runs `work` and returns those of its statements on the connection that read a whole table, with their
/// plans. For a database that has the search indexes.
std::vector<std::string> WholeTableReads(Database& database, const std::function<void()>& work);

/// Creates the search indexes, as an import does.
void CreateSearchIndexes(Database& database);
