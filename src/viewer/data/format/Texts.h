#pragma once

#include <QString>

#include "core/text/FieldText.h"

/// Texts as the grids lay them out: in a fixed-pitch font, where a full-width character is as wide as two
/// half-width ones. Only half-width blanks are trimmed: full-width ones line texts up.

QString Trim(QStringView text);

/// The number that the text begins with, blanks skipped; 0 when there is none.
qint64 Val(QStringView text);

/// True for an empty text, for blanks only and for zeros only.
bool Emp(const QString& text);

/// Blanks in front, up to `width` characters. Never cuts: a number with a digit less would be another number.
QString PadLeft(const QString& text, int width);

/// Trimmed, then exactly `width` characters: cut, or filled with full-width blanks.
QString FitSpaceStr(const QString& text, int width);

/// Exactly `width` half-width places: cut, or filled with blanks.
QString FitWidth(const QString& text, int width);

/// Letters, digits and blanks at full width.
QString ToFullWidth(const QString& text);

/// A reading "surname given-name" with three blanks between the two, however many and wide they were.
QString CTrim(const QString& text);
