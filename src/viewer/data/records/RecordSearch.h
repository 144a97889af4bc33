#pragma once

#include "viewer/data/access/DataRow.h"

/// The key of the record that held for a course, or for its G1 races, at the end of a day. `key` names course
/// and day as a record's key does. Empty when there was none.
QString FindRecord(Database& database, const QString& key);

/// The keys of the record that this one beat, and of the one that beat it; empty when there is none. Records
/// of the same day follow each other as their races did.
QString PreviousRecordKey(Database& database, const QString& key);
QString NextRecordKey(Database& database, const QString& key);

/// The day yyyymmdd and the number of the race in which a record was set.
QString RecordDay(const QString& key);
int RecordRace(const QString& key);
