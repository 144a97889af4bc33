#pragma once

#include <QDate>

#include "viewer/data/horses/HorseProfile.h"
#include "viewer/grid/clsGridData.h"

/// The source of the page of a stallion or mare, a row of HANSYOKU.
class clsDataHN {
public:
  /// Nothing when there is no such breeding horse.
  static std::optional<HorseProfile> ReadProfile(Database& database, const QString& key);

  /// A row for each foal of the profile's row, youngest first, with its career if it became a racehorse.
  static clsGridData ReadProduce(Database& database, const DataRow& parent, QDate today);
};
