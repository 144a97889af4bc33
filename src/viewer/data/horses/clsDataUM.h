#pragma once

#include "viewer/data/horses/HorseProfile.h"
#include "viewer/grid/clsGridData.h"

/// What a horse's runs fill.
struct RunGrids {
  clsGridData history;
  /// The history has a race over obstacles, whose last furlongs mean something else.
  bool hasShogai = false;
  clsGridData bestTimes;
};

/// The racehorse page's source. `horse` is the profile's row, of UMA.
class clsDataUM {
public:
  /// Nothing when there is no such horse. What follows the ten digits of the key is ignored.
  static std::optional<HorseProfile> ReadProfile(Database& database, const QString& key);

  /// Of the races that have been run or called off, not of those that the horse is entered for.
  static RunGrids ReadRunGrids(Database& database, const DataRow& horse);
  /// The newest 999 runs on the training slope.
  static clsGridData ReadWorkouts(Database& database, const DataRow& horse);
};
