#include "viewer/data/records/RecordSearch.h"

namespace {

/// The parts of a record's key: kind 1, day 8, racecourse 2, race 2, type 2, distance 4, track 2.
constexpr int kUpToDay = 9;

/// What two records must have in common to succeed each other. A course has one record for all flat races
/// from three years on, and one for all over obstacles.
QString Category(const QString& key) {
  QString type = key.mid(13, 2);
  if (key.startsWith('1') && (type == "13" || type == "14")) type = "12";
  if (key.startsWith('1') && type == "19") type = "18";
  return key.mid(kUpToDay, 2) + type + key.mid(15);
}

}  // namespace

QString FindRecord(Database& database, const QString& key) {
  const DataRows records =
      ReadRows(database, "SELECT KeyCord FROM RECORD WHERE KeyCord > ? AND KeyCord < ? ORDER BY KeyCord DESC",
               {key.left(1), key.left(kUpToDay) + "~"});
  for (const DataRow& record : records) {
    if (Category(record.Text("KeyCord")) == Category(key)) return record.Text("KeyCord");
  }
  return "";
}
