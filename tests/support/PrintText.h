#pragma once

#include <QString>
#include <ostream>

/// Lets failed tests show their texts.
inline void PrintTo(const QString& text, std::ostream* out) {
  *out << '"' << text.toStdString() << '"';
}
