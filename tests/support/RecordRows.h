#pragma once

#include "support/TestDatabase.h"

/// Adds a row to RECORD with all that its key tells. `values` is a SET clause for other columns.
inline void InsertRecord(TestDatabase& data, std::string_view key, const std::string& values = {}) {
  data.Insert("RECORD", {{"KeyCord", key},
                         {"RecInfoKubun", key.substr(0, 1)},
                         {"Year", key.substr(1, 4)},
                         {"MonthDay", key.substr(5, 4)},
                         {"JyoCD", key.substr(9, 2)},
                         {"RaceNum", key.substr(11, 2)},
                         {"SyubetuCD", key.substr(13, 2)},
                         {"Kyori", key.substr(15, 4)},
                         {"TrackCD", key.substr(19)}});
  if (!values.empty())
    data.Writer().Execute("UPDATE RECORD SET " + values + " WHERE rowid = last_insert_rowid()");
}
