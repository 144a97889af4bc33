#pragma once

#include "viewer/data/access/DataRow.h"

/// The key of the record that held for a course, or for its G1 races, at the end of a day. `key` names course
/// and day as a record's key does. Empty when there was none.
QString FindRecord(Database& database, const QString& key);
