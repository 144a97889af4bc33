#pragma once

#include <QString>
#include <array>

#include "viewer/data/access/DataRow.h"

/// Numbers, times, dates and amounts of the records as the pages show them. What holds no value gives the
/// empty text unless said otherwise.

/// Without leading zeros; "0" for zeros only.
QString ValStr(const QString& number);
/// Right-aligned; blanks for 0.
QString FitSpaceNum(qint64 number, int width);
QString FitSpaceNum(const QString& number, int width);
/// Right-aligned in two characters, 0 as " 0".
QString TwoWide(qint64 number);
/// With leading zeros: 5 in two characters is "05".
QString ZeroPadded(qint64 number, int width);
/// With commas: "1,234,567".
QString Grouped(qint64 number);
/// Tenths as "12.3", 0 as "0.0".
QString Tenths(qint64 tenths);

/// Tenths of a second: 345 as "34.5".
QString SSSs(const QString& time);
/// A forecast time with hundredths: "13456" as "1.34.56".
QString MSSss(const QString& time);
/// A finishing time: "1345" as "1.34.5".
QString RaceTime(const QString& time);

/// Dates yyyymmdd.
QString YMD1(const QString& date);  ///< "2019年 3月 5日"
QString YMD2(const QString& date);  ///< "2019/ 3/ 5"
QString YMD3(const QString& date);  ///< "19/03/05"
QString YMD4(const QString& date);  ///< "2019年 3月 5日(火)"
/// "2019年 3月 5日作成": when the service made the record of a row.
QString MadeOn(const DataRow& row);
/// mmddhhnn as "12月 1日16時10分".
QString MDHM(const QString& time);
/// Times hhnn.
QString HHNN1(const QString& time);  ///< "16時 5分"
QString HHNN2(const QString& time);  ///< " 9:05"
QString HHNN3(const QString& time);  ///< " 9：05"
/// Number and day of a meeting, two characters each, as " 2回 8日".
QString KN1(const QString& meeting);
/// The difference of two dates' years, right-aligned in two characters.
QString Age(const QString& date, const QString& birthDate);

/// An amount in units of 100 yen, in units of 10,000 yen: "12,345.6", and "120" for a whole number.
QString TenThousands(qint64 amount);
/// An amount in units of 100 yen as " 1,234.5万" or "1億 2,345万".
QString Money4(qint64 amount);

/// First to fifth places, and worse ones.
using PlaceCounts = std::array<qint64, 6>;
/// The columns `pattern` 1 to 6, as in "Ba3Chakukaisu#".
PlaceCounts ReadPlaceCounts(const DataRow& row, std::string_view pattern);
/// One of the 13 texts about six counts: 0 to 5 a count, 6 their sum, 7 to 11 the share of the first one to
/// five places, 12 that of the worse ones.
QString Chakukaisu2(const PlaceCounts& counts, int option);
inline constexpr int kPlaceFigures = 13;
