#pragma once

#include <functional>
#include <string>
#include <vector>

#include "core/database/Database.h"

/// Runs `work` and returns those of its statements on the connection that read a whole table, with their
/// plans. For a database that has the search indexes.
std::vector<std::string> WholeTableReads(Database& database, const std::function<void()>& work);

/// Creates the indexes that pages can't do without: a database may lack the others for a while.
void CreateEssentialIndexes(Database& database);
