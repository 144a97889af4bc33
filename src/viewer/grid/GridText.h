#pragma once

#include <QStringList>

/// Texts are measured in half-width characters: ASCII and half-width katakana count one, all others two.
int TextWidth(QStringView text);

bool HasLineBreak(const QString& text);

/// The lines of a cell, after any kind of line break. A line wider than `width` goes on in the next one, from
/// a blank where it has one; 0 leaves lines as they are.
QStringList TextLines(const QString& text, int width = 0);

/// The text, or as much of it as fits with "…" behind it.
QString Shortened(const QString& text, int width);
