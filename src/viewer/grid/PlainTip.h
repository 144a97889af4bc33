#pragma once

#include <QString>

/// Tool tips guess whether a text is rich text; names from records never are.
inline QString PlainTip(const QString& text) {
  return text.isEmpty() ? text : "<p style='white-space:pre'>" + text.toHtmlEscaped() + "</p>";
}
