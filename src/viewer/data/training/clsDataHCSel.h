#pragma once

#include "viewer/data/access/DataRow.h"
#include "viewer/grid/clsGridData.h"
#include "viewer/settings/ViewerValues.h"

/// The source of the slope-training list: all workouts of one day.
class clsDataHCSel {
public:
  /// In the order of their digits in the page's key.
  enum class Centre { All, Miho, Ritto };

  /// yyyymmdd; empty when there are no workouts at all.
  static QString NewestDay(Database& database);
  /// A row for each workout, by the time of day.
  static clsGridData Fetch(Database& database, const QString& day, Centre centre);
  /// That list in another order, numbered anew. Rows that have nothing in the column come last.
  static clsGridData Sorted(clsGridData list, WorkoutOrder order);
  /// The order after a click on a column's head.
  static WorkoutOrder OrderAfterClick(WorkoutOrder order, int col);
};
