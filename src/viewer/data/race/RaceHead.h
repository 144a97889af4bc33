#pragma once

#include <QDate>
#include <optional>

#include "viewer/data/access/DataRow.h"

/// What the pages about one race know of it at once, from its one row.
struct RaceHead {
  QString key;  ///< 12 characters
  DataRow race;

  QString title;
  QString name;  ///< racecourse, number and name
  QString stage;
  QString conditions;
  QString course;
  /// Runners and prizes, in two columns of two lines; the right column is empty before the race.
  QString figures[4];
  QString madeOn;
  QString timeKind;
  QString postTime;

  bool isFuture = false;  ///< later than today: horses are not weighed yet
  bool isG1 = false;
  bool isShougai = false;  ///< over obstacles or on sand: no best times
  bool hasResults = false;

  /// Keys of the records for this course, and for G1 races.
  QString recordKey;
  QString g1RecordKey;
};

/// Nothing when there is no such race.
std::optional<RaceHead> ReadRaceHead(Database& database, const QString& key, QDate today);
RaceHead MakeRaceHead(const DataRow& race, QDate today);

/// Over obstacles or on sand.
bool IsShougai(const DataRow& race);
/// "サラ系３歳以上　オープン (混合) 定量", of a row of RACE or TOKU_RACE.
QString RaceConditions(const DataRow& race);
/// The day of a race key in full-width characters, with one blank behind it, as titles begin.
QString ReadableDay(const QString& key);
