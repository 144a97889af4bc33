#pragma once

#include "viewer/data/odds/clsDataOD.h"
#include "viewer/grid/clsGridData.h"

/// The grids of a tab that has figures.

/// Every matrix has room for so many horses, however many run.
inline constexpr int kMostHorses = 18;

/// By horse number: the horses with win, place and bracket quinella, or the matrix of the tab's bet type.
/// Trio and trifecta show the combinations of one axis horse, the trifecta with that horse first.
clsGridData NumberGrid(const TabFigures& figures, int axis);

/// By popularity: blocks of rank, combination and figure, side by side.
clsGridData PopularityGrid(const TabFigures& figures);

/// The long lists are divided into ranges of so many combinations.
inline constexpr int kRangeLength = 200;
int RangeCount(const clsGridData& list);
/// Where the block with the range's first rank begins; ranges count from 0.
int RangeColumn(const clsGridData& list, int range);
