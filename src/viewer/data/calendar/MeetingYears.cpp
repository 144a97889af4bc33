/*
 * Tries each year with a query that stops at its first row.
 */
#include "viewer/data/calendar/MeetingYears.h"

#include "viewer/data/access/DataRow.h"

QStringList ReadMeetingYears(Database& database, const char* table, int thisYear) {
  constexpr int kFirstYear = 2000;
  const std::string sql =
      "SELECT 1 FROM " + std::string(table) + " WHERE KeyCord > ? AND KeyCord < ? LIMIT 1";
  QStringList years;
  for (int number = thisYear + 1; number >= kFirstYear; --number) {
    const QString year = QString::number(number);
    // "~" sorts after digits and letters, so "2024" to "2024~" takes in the longer keys that begin
    // with 2024.
    if (ReadRow(database, sql, {year, year + "~"}).Found()) years << year;
  }
  return years;
}
