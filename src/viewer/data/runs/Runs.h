#pragma once

#include "viewer/data/access/DataRow.h"

/// A run is a row of UMA_RACE with the columns of its race beside it, under their own names. The race may be
/// missing: then those columns are NULL.

/// The runs of a horse up to a day (yyyymmdd), newest first.
DataRows ReadRuns(Database& database, const QString& kettoNum, const QString& lastDay = "9999");
DataRow ReadRun(Database& database, const QString& raceKey, const QString& kettoNum);
DataRow ReadRide(Database& database, const QString& raceKey, const QString& kisyuCode);

/// yyyymmdd, of a run or of a race.
QString RaceDay(const DataRow& run);
bool HasRace(const DataRow& run);
/// The race was called off.
bool IsCancelled(const DataRow& run);
