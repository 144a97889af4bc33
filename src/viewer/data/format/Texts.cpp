/*
 * Trims, pads, cuts and widens texts for the grids. The functions differ in what they count:
 * PadLeft and FitSpaceStr go by characters, FitWidth by half-width places as IsHalfWidth tells
 * them.
 */
#include "viewer/data/format/Texts.h"

#include <algorithm>

namespace {

constexpr QChar kWideBlank = u'\u3000';

bool IsHalfWidth(QChar c) {
  // The second range holds the half-width katakana and their punctuation.
  return c < u'\u0080' || (c >= u'\uFF61' && c <= u'\uFF9F');
}

}  // namespace

QString Trim(QStringView text) {
  qsizetype begin = 0;
  qsizetype end = text.size();
  while (begin < end && text[begin] == u' ') ++begin;
  while (end > begin && text[end - 1] == u' ') --end;
  return text.sliced(begin, end - begin).toString();
}

qint64 Val(QStringView text) {
  // What is not Latin becomes 0, which ends the number as well.
  std::string latin;
  for (const QChar c : text) latin += c.toLatin1();
  return Val(std::string_view(latin));
}

bool Emp(const QString& text) {
  const auto all = [&](QChar c) {
    return std::ranges::all_of(text, [=](QChar other) { return other == c; });
  };
  // An empty text passes because all_of holds for no characters. A mix such as "0 0" does not
  // pass.
  return all(u' ') || all(u'0');
}

QString PadLeft(const QString& text, int width) {
  return text.rightJustified(width);
}

QString FitSpaceStr(const QString& text, int width) {
  return Trim(text).leftJustified(width, kWideBlank, true);
}

QString FitWidth(const QString& text, int width) {
  QString result;
  for (const QChar c : text) {
    const int places = IsHalfWidth(c) ? 1 : 2;
    if (places > width) break;
    width -= places;
    result += c;
  }
  // A wide character that does not fit leaves one place over, filled here: "東京都" in five places is
  // "東京" and one blank.
  return result + QString(width, u' ');
}

QString ToFullWidth(const QString& text) {
  QString result = text;
  for (QChar& c : result) {
    if (c == u' ') {
      c = kWideBlank;
    } else if (c < u'\u0080' && c.isLetterOrNumber()) {
      // Full-width letters and digits keep the order of ASCII, so one offset serves them all.
      c = QChar(c.unicode() + (u'Ａ' - u'A'));
    }
  }
  return result;
}

QString CTrim(const QString& text) {
  const QString trimmed = Trim(text);
  const qsizetype half = trimmed.indexOf(u' ');
  // A half-width blank takes precedence over a full-width one. Only this first gap separates;
  // later blanks vanish: "A  B C" becomes "A   BC".
  const qsizetype gap = half >= 0 ? half : trimmed.indexOf(kWideBlank);
  if (gap < 0) return trimmed;
  const auto withoutBlanks = [](QString part) { return part.remove(u' ').remove(kWideBlank); };
  return withoutBlanks(trimmed.first(gap)) + "   " + withoutBlanks(trimmed.sliced(gap));
}
