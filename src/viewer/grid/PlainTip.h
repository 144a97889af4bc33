#pragma once

#include <QString>

/// Blanks of either width would show as an empty box.
inline bool IsBlankTip(const QString& text) {
  return QStringView(text).trimmed().isEmpty();
}

/// Tool tips guess whether a text is rich text; names from records never are.
inline QString PlainTip(const QString& text) {
  return IsBlankTip(text) ? QString() : "<p style='white-space:pre'>" + text.toHtmlEscaped() + "</p>";
}
