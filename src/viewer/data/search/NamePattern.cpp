#include "viewer/data/search/NamePattern.h"

#include <QVarLengthArray>
#include <algorithm>

namespace {

/// Each stands right before its large form in the character set.
constexpr std::u16string_view kSmallKana = u"ァィゥェォッャュョヮ";
constexpr char16_t kToFullWidth = u'Ａ' - u'A';

bool IsSmall(char16_t c) {
  return kSmallKana.find(c) != kSmallKana.npos;
}

bool IsAscii(char16_t c) {
  return c < 0x80;
}

/// A name in the one form in which names are compared: full-width katakana, half-width lower-case letters.
class PlainName {
public:
  PlainName(std::string_view utf8, SmallKana smallKana) {
    if (!ReadCommonLetters(utf8)) ReadAnyLetters(utf8);
    if (smallKana == SmallKana::Distinct) return;
    for (char16_t& c : mLetters) c += IsSmall(c);
  }

  std::u16string_view Text() const { return {mLetters.data(), static_cast<size_t>(mLetters.size())}; }

private:
  /// The quick way, for a search reads 200,000 names. It knows ASCII, full-width katakana, kanji and the
  /// padding, and gives up at anything else.
  bool ReadCommonLetters(std::string_view utf8) {
    while (utf8.ends_with("　")) utf8.remove_suffix(3);
    mLetters.resize(static_cast<qsizetype>(utf8.size()));
    char16_t* end = mLetters.data();
    for (size_t i = 0; i < utf8.size();) {
      char16_t c = static_cast<unsigned char>(utf8[i++]);
      if (!IsAscii(c)) {
        if ((c & 0xF0) != 0xE0 || i + 2 > utf8.size()) return false;
        c = static_cast<char16_t>(c << 12 | (utf8[i] & 0x3F) << 6 | (utf8[i + 1] & 0x3F));
        i += 2;
        if (!(c >= u'ァ' && c <= u'ー') && !(c >= u'一' && c <= u'\u9FFF') && c != u'　') return false;
      }
      end = Put(c, end);
    }
    mLetters.resize(end - mLetters.data());
    return true;
  }

  void ReadAnyLetters(std::string_view utf8) {
    QString text = QString::fromUtf8(utf8.data(), static_cast<qsizetype>(utf8.size()));
    // A voicing mark that was typed by itself belongs to the kana before it.
    text.replace(u'゛', u'\u3099').replace(u'゜', u'\u309A').replace(u'’', u'\'').replace(u'−', u'-');
    text = text.normalized(QString::NormalizationForm_KC);
    mLetters.resize(text.size());
    char16_t* end = mLetters.data();
    for (const QChar letter : std::as_const(text)) {
      const char16_t c = letter.unicode();
      end = Put(c >= u'ぁ' && c <= u'ゖ' ? c + (u'ァ' - u'ぁ') : c, end);
    }
    mLetters.resize(end - mLetters.data());
  }

  static char16_t* Put(char16_t c, char16_t* end) {
    *end = c >= u'A' && c <= u'Z' ? c + (u'a' - u'A') : c;
    return end + (c > u' ' && c != u'　' && c != u'\'');
  }

  QVarLengthArray<char16_t, 128> mLetters;
};

}  // namespace

NamePattern::NamePattern(const QString& typed, FindMode mode, SmallKana smallKana)
    : mText(PlainName(typed.toStdString(), smallKana).Text()), mMode(mode), mSmallKana(smallKana) {}

bool NamePattern::Fits(std::string_view name) const {
  const PlainName plain(name, mSmallKana);
  const std::u16string_view text = plain.Text();
  if (mMode == FindMode::Prefix) return text.starts_with(mText);
  if (mMode == FindMode::Suffix) return text.ends_with(mText);
  return text.find(mText) != text.npos;
}

bool NamePattern::IsLatin() const {
  return std::ranges::all_of(mText, IsAscii);
}

bool NamePattern::HasKanaOfTwoSizes() const {
  return std::ranges::any_of(mText, [](char16_t c) { return IsSmall(c) || IsSmall(c - 1); });
}

QStringList NamePattern::Beginnings() const {
  if (mMode != FindMode::Prefix || mText.empty() || QChar::isSurrogate(mText.front())) return {""};
  const char16_t first = mText.front();
  QStringList beginnings{QChar(first)};
  if (mSmallKana == SmallKana::AsLarge && IsSmall(first - 1)) beginnings << QChar(first - 1);
  if (IsAscii(first)) {
    // The indexes ignore the case of half-width letters only.
    const QChar wide(first + kToFullWidth);
    beginnings << wide;
    if (wide.isLower()) beginnings << wide.toUpper();
  }
  return beginnings;
}
