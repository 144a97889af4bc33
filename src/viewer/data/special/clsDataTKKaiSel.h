#pragma once

#include "viewer/data/access/DataRow.h"
#include "viewer/grid/clsGridData.h"

/// The source of the calendar of special registrations.
class clsDataTKKaiSel {
public:
  /// The special races of a year on one racecourse, "00" for all central ones; the newest day first.
  static DataRows ReadRaces(Database& database, const QString& year, const QString& racecourse);
  /// One row for each day and racecourse: its last graded race, and the races from the 8th on.
  static clsGridData Grid(const DataRows& races);
};
