#pragma once

#include "viewer/data/access/DataRow.h"
#include "viewer/grid/clsGridData.h"

/// The source of the page that lists one day's special races.
class clsDataTKSel {
public:
  struct Day {
    QString dateLine;  ///< "2024年 1月 6日(土)"; without the weekday when there are no races
    clsGridData races;
  };

  /// The central racecourses of the day yyyymmdd that `key` begins with.
  static Day Fetch(Database& database, const QString& key);
};
