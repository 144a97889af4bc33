/*
 * Measures and breaks text in half-width places, so that layout and painting can agree on what
 * fits without asking the font.
 */
#include "viewer/grid/GridText.h"

#include <algorithm>

namespace {

int CharWidth(QChar c) {
  const char16_t code = c.unicode();
  if (code < 0x80 || (code >= 0xff61 && code <= 0xff9f)) return 1;
  // A surrogate pair counts 2 for its first half and 0 for its second, so `Fitting` does not split
  // it.
  return c.isLowSurrogate() ? 0 : 2;
}

/// How many code units of the text fit.
qsizetype Fitting(QStringView text, int width) {
  qsizetype end = 0;
  while (end < text.size() && (width -= CharWidth(text[end])) >= 0) ++end;
  return end;
}

void Wrap(QStringView line, int width, QStringList& lines) {
  while (TextWidth(line) > width) {
    // One character is taken even where none fits, or the loop would not end. A blank is looked
    // for in the later half only: at width 10, "abc defghijkl" is cut after 10 characters, not
    // after "abc ".
    qsizetype end = std::max<qsizetype>(Fitting(line, width), line.front().isHighSurrogate() ? 2 : 1);
    for (qsizetype blank = end; blank > end / 2; --blank) {
      if (!line[blank - 1].isSpace()) continue;
      end = blank;
      break;
    }
    lines << line.first(end).toString();
    line = line.sliced(end);
  }
  lines << line.toString();
}

}  // namespace

int TextWidth(QStringView text) {
  int width = 0;
  for (const QChar c : text) width += CharWidth(c);
  return width;
}

bool HasLineBreak(const QString& text) {
  return std::ranges::any_of(text, [](QChar c) { return c == u'\n' || c == u'\r'; });
}

QStringList TextLines(const QString& text, int width) {
  QStringList lines;
  const QStringView all(text);
  // With `<=`, an empty text still gives one empty line, and so does the end of a text that closes
  // with a line break.
  for (qsizetype begin = 0; begin <= all.size();) {
    qsizetype end = begin;
    while (end < all.size() && all[end] != u'\r' && all[end] != u'\n') ++end;
    const QStringView line = all.sliced(begin, end - begin);
    if (width > 0) {
      Wrap(line, width, lines);
    } else {
      lines << line.toString();
    }
    begin = end + (all.sliced(end).startsWith(u"\r\n") ? 2 : 1);
  }
  return lines;
}

QString Shortened(const QString& text, int width) {
  if (TextWidth(text) <= width) return text;
  // The "…" takes two places itself.
  return text.first(Fitting(text, width - 2)) + u'…';
}
