#pragma once

#include "viewer/data/access/DataRow.h"
#include "viewer/data/search/NameLists.h"

/// The rows whose names fit, in the list's order and up to its end, with its key and the fields of its
/// columns.
DataRows ReadFitting(Database& database, const NameList& list, const NamePattern& pattern);
