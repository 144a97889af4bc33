#pragma once

#include <QStringList>

#include "core/database/Database.h"

/// The years from 2000 up to the next one that have rows in a table whose keys begin with their day
/// (SCHEDULE, TOKU_RACE), newest first.
QStringList ReadMeetingYears(Database& database, const char* table, int thisYear);
