#pragma once

#include "viewer/data/access/DataRow.h"
#include "viewer/grid/clsGridData.h"

/// The source of a record's page: one course record or G1 record.
struct clsDataRC {
  /// Nothing when there is no such record.
  static std::optional<clsDataRC> Fetch(Database& database, const QString& key);

  QString title;
  QString madeOn;
  /// Day, number, weather and going of the race in which it was set.
  QString race;
  /// Links to its neighbours; without a key where there is none.
  clsGridItem next;
  clsGridItem previous;
  /// A column of captions, and one for each holder: a dead heat has up to three.
  clsGridData holders;
};
