#pragma once

#include "viewer/data/access/DataRow.h"
#include "viewer/grid/Heading.h"

/// What the slope-training list of a day and that of a horse both show about a workout, a row of HANRO.

/// Both lists have two rows of heads; equal neighbours of the upper one are to be merged.
inline constexpr int kWorkoutHeadRows = 2;

/// Time of day and training centre. The pen stands in the lower row of heads, as for any other heading.
void PutTimeAndCentreHeadings(GridPen& pen);
void PutTimeAndCentre(GridPen& pen, const DataRow& workout);

/// Total and lap of the last four, three and two furlongs, and the last lap. The pen stands in the lower row
/// of heads; the furlongs are written above it.
void PutFurlongHeadings(clsGridData& grid, GridPen& pen);
void PutFurlongTimes(GridPen& pen, const DataRow& workout);
