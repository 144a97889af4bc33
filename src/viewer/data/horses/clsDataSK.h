#pragma once

#include "viewer/data/horses/HorseProfile.h"

/// The source of the page of a foal, a row of SANKU: it may never become a racehorse, nor get a name.
class clsDataSK {
public:
  /// Nothing when there is no such foal.
  static std::optional<HorseProfile> ReadProfile(Database& database, const QString& key);
};
