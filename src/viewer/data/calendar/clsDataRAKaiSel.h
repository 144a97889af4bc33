#pragma once

#include "viewer/data/access/DataRow.h"
#include "viewer/grid/clsGridData.h"
#include "viewer/settings/ViewerValues.h"

/// The source of the race-meet calendar.
class clsDataRAKaiSel {
public:
  /// The meeting days of a year on one racecourse, "00" for all central ones.
  static DataRows ReadDays(Database& database, const QString& year, const QString& racecourse);
  /// One row for each day and racecourse, with links to its races.
  static clsGridData Grid(const DataRows& days, MeetingOrder order);
};
