#pragma once

#include <QColor>
#include <QString>

/// Black that is not taken for a cell's default colour: a link keeps it.
inline constexpr QColor kNearBlack(1, 1, 1);
inline constexpr QColor kWhite(255, 255, 255);
/// Mares, and odds below 10.
inline constexpr QColor kRed(255, 1, 1);
/// Sundays and holidays, and races of the second grade.
inline constexpr QColor kDarkRed(112, 0, 0);
/// Every other row of a calendar.
inline constexpr QColor kShadedRow(242, 242, 242);

/// The colour of a bracket, 1 to 8.
QColor GetWakubanColor(int bracket);
/// The background of a place or of a rank; white from the 6th on.
QColor GetChakujyunColor(int place);
/// Of a date, by the code of its weekday; invalid but for Sundays and holidays.
QColor WeekdayColor(int weekday);
/// Of a grade in the calendars, by its code; invalid below the second grade.
QColor GradeColor(const QString& grade);
/// White for text on a dark background, else black.
QColor ContrastTextColor(QColor background);
/// The colour of odds by the length of their text: red below 10, blue below 100. Of a range "1.2～1.5" the
/// lower end counts.
QColor OddsColor(const QString& odds);
