#pragma once

#include "viewer/data/access/DataRow.h"
#include "viewer/grid/clsGridData.h"

/// The source of the lists of records: groups under a title, with one record for each distance.
struct clsDataRCSel {
  /// The lists 1 to 10 are those of the racecourses with these codes, and show their newest records. These
  /// show the fastest ones of all racecourses.
  static constexpr int kTurf = 11;
  static constexpr int kDirt = 12;
  static constexpr int kG1 = 13;

  static clsDataRCSel Fetch(Database& database, int list);

  clsGridData grid;
  /// They hold the group's title in every cell.
  QList<int> titleRows;
};
