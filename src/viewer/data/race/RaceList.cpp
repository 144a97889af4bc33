/*
 * Finds the races that share a day and racecourse with a given race, that race included if the
 * table has it, in the order of their keys.
 */
#include "viewer/data/race/RaceList.h"

#include "viewer/data/format/Keys.h"

QStringList ReadRacesBeside(Database& database, const char* table, const QString& raceKey) {
  const std::string meeting = raceKey.left(kMeetingKeyLength).toStdString();
  QStringList keys;
  // A colon sorts directly behind 9, so the range holds the keys that go on with a digit after the
  // meeting's part.
  for (const Row row : database.Query("SELECT KeyCord FROM " + std::string(table) +
                                          " WHERE KeyCord > ? AND KeyCord < ? ORDER BY KeyCord",
                                      {meeting, meeting + ":"})) {
    keys << QString::fromStdString(row.Text("KeyCord"));
  }
  return keys;
}
