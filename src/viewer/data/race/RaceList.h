#pragma once

#include <QStringList>

#include "core/database/Database.h"

/// The keys of the races in a table (RACE or TOKU_RACE) on the same day and racecourse as a race.
QStringList ReadRacesBeside(Database& database, const char* table, const QString& raceKey);
