#pragma once

#include "viewer/data/people/Person.h"
#include "viewer/grid/clsGridData.h"
#include "viewer/settings/ViewerValues.h"

/// Whose horses a list shows. It has a column for each of the two others. Owners' lists know all orders, the
/// others only those by birth: they take any other one for "oldest first".
enum class HorsesOf { Trainer, Owner, Breeder };

/// The columns of the list whose heads can be clicked.
struct HorseColumn {
  enum : int {
    Number = 0,
    Name = 2,
    Age,
    Coat,
    StruckOff,
    InStable,
    Counts,
    Trainer = 9,
    Breeder,
    Origin = 13,
    BirthDate
  };
};

/// The heads, and a row for each horse.
clsGridData HorseListGrid(Database& database, const Person& person, HorsesOf role, HorseOrder order);

/// Sorts the rows as a click on a column's head asks, and numbers them anew; some heads change the `order` of
/// all later lists. False for a head that sorts nothing.
bool SortHorseList(clsGridData& grid, int col, HorsesOf role, HorseOrder& order);
