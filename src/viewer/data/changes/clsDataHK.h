#pragma once

#include "viewer/data/access/PageReader.h"
#include "viewer/grid/clsGridData.h"

/// The source of the list of race-day changes.
class clsDataHK {
public:
  /// A row for each announcement about the day yyyymmdd, in the order in which they were made. A database
  /// folder without the file of changes has none.
  static clsGridData Fetch(PageReader& reader, const QString& day);
};
