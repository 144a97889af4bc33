#pragma once

#include "viewer/data/people/Person.h"
#include "viewer/grid/GridLook.h"
#include "viewer/grid/clsGridData.h"

/// The races that the master row of a jockey or trainer singles out. It says all that is shown about them,
/// for they may be older than the database.

/// The last three wins of graded races; the two pages word them differently.
clsGridData JockeysGradedWinsGrid(Database& database, const Person& jockey);
clsGridData TrainersGradedWinsGrid(Database& database, const Person& trainer);

/// The first ride and the first win, on the flat and over obstacles.
clsGridData FirstRidesGrid(Database& database, const Person& jockey);
inline const GridLook kFirstRidesLook{.fixedCols = 2, .mergeRows = {0}};
