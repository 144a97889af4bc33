#pragma once

#include "core/database/Database.h"
#include "viewer/grid/clsGridData.h"

/// Records name horses and people that have no row of their own, and so no page: guests from abroad and from
/// local racecourses, or those from before the first import. Their links become plain text.

void DropDeadLink(Database& database, clsGridItem& item);
/// Asks once for each horse or person, however often the grid names them. The columns before `firstCol` are
/// left alone: a long list of horses need not ask for the rows that it was made of.
void DropDeadLinks(Database& database, clsGridData& grid, int firstCol = 0);
