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

/// The first record of the same category among the keys between two texts. Within a category the order of
/// the keys is that of the races.
QString FirstBetween(Database& database, const QString& key, const QString& low, const QString& high,
                     Qt::SortOrder order) {
  if (!key.startsWith('1') && !key.startsWith('2')) return "";
  const std::string query = "SELECT KeyCord FROM RECORD WHERE KeyCord > ? AND KeyCord < ? ORDER BY KeyCord";
  const QString category = Category(key);
  const DataRows found = ReadRowsIf(
      database, order == Qt::DescendingOrder ? query + " DESC" : query, {low, high},
      [&](const DataRow& record) { return Category(record.Text("KeyCord")) == category; }, 1);
  return found.empty() ? "" : found.front().Text("KeyCord");
}

}  // namespace

QString FindRecord(Database& database, const QString& key) {
  return FirstBetween(database, key, key.left(1), key.left(kUpToDay) + "~", Qt::DescendingOrder);
}

QString PreviousRecordKey(Database& database, const QString& key) {
  return FirstBetween(database, key, key.left(1), key, Qt::DescendingOrder);
}

QString NextRecordKey(Database& database, const QString& key) {
  return FirstBetween(database, key, key, key.left(1) + "~", Qt::AscendingOrder);
}

QString RecordDay(const QString& key) {
  return key.left(kUpToDay).mid(1);
}

int RecordRace(const QString& key) {
  return key.mid(11, 2).toInt();
}
