/*
 * Cuts fixed-width UTF-8 fields down to the forms in which they are stored and rewrites some of
 * their characters. The functions that only shorten return views into the caller's text or of a
 * literal such as " ", so the caller's bytes have to outlive the result; those that change
 * characters return a string of their own. The zero trimmers count with CountLeading, and those of
 * fixed width then cut from the right through DropZeros. ToZenkakuKana looks characters up by
 * position in parallel tables, whose order therefore matters. No state is kept between calls.
 */
#include "core/text/FieldText.h"

#include <algorithm>
#include <limits>

namespace {

// The search yields npos when the text holds nothing but `c`, or nothing at all; the minimum turns
// that into the length: "000" gives 3, "" gives 0.
size_t CountLeading(std::string_view text, char c) {
  return std::min(text.find_first_not_of(c), text.size());
}

/// The last `count` characters; the whole text when it has fewer.
std::string_view Last(std::string_view text, size_t count) {
  // Each round steps back one byte and then over continuation bytes (10xxxxxx), so the cut falls
  // on the first byte of a character and not inside one.
  size_t start = text.size();
  for (; count > 0 && start > 0; --count) {
    --start;
    while (start > 0 && (text[start] & 0xC0) == 0x80) --start;
  }
  return text.substr(start);
}

/// What follows up to `most` leading zeros in a number of `width` digits. It is counted from the right end,
/// as the stored data has always been, so a text of another width is cut differently.
std::string_view DropZeros(std::string_view text, size_t width, size_t most) {
  // With width 3 and at most 2, "007" has two zeros to drop and keeps the last 3 - 2 = 1
  // character, "7"; "000" also drops only two and stays "0". `most` must not exceed `width`, or
  // the subtraction wraps.
  const size_t zeros = std::min(CountLeading(text, '0'), most);
  return zeros == 0 ? text : Last(text, width - zeros);
}

/// Half-width katakana from U+FF65 to U+FF9D, in order, at full width.
constexpr char16_t kFirstHalfWidth = u'･';
// The index is the distance from U+FF65, so ｱ (U+FF71) is entry 12. Moving one character would
// shift the meaning of those after it.
constexpr std::u16string_view kFullWidth =
    u"・ヲァィゥェォャュョッー"
    u"アイウエオカキクケコサシスセソタチツテトナニヌネノハヒフヘホマミムメモヤユヨラリルレロワン";
// The two marks come right after the range of kFullWidth, so a mark that joins no character is
// copied unchanged.
constexpr char16_t kVoicedMark = u'ﾞ';
constexpr char16_t kSemiVoicedMark = u'ﾟ';
// Paired with kVoiced by position: カ and ガ are both entry 1.
constexpr std::u16string_view kVoiceable = u"ウカキクケコサシスセソタチツテトハヒフヘホ";
constexpr std::u16string_view kVoiced = u"ヴガギグゲゴザジズゼゾダヂヅデドバビブベボ";
constexpr std::u16string_view kSemiVoiceable = u"ハヒフヘホ";
constexpr std::u16string_view kSemiVoiced = u"パピプペポ";
// These catch a missing or surplus character, but not two that are swapped.
static_assert(kFullWidth.size() == u'ﾝ' - kFirstHalfWidth + 1);
static_assert(kVoiceable.size() == kVoiced.size() && kSemiVoiceable.size() == kSemiVoiced.size());

/// Katakana and its marks, of either width, are three bytes long; 0 for anything else.
char16_t ThreeByteCharacter(std::string_view text) {
  // ｱ is EF BD B1, which gives 0xF000 | 0xF40 | 0x31 = U+FF71. Other three-byte characters, U+3000
  // among them, give their code as well, so callers have to check the range.
  if (text.size() < 3 || (text[0] & 0xF0) != 0xE0) return 0;
  return static_cast<char16_t>((text[0] & 0x0F) << 12 | (text[1] & 0x3F) << 6 | (text[2] & 0x3F));
}

// Right only from U+0800 to U+FFFF, where all the entries of the tables lie: ア (U+30A2) becomes E3
// 82 A2.
void AppendThreeByteCharacter(std::string& text, char16_t character) {
  text += static_cast<char>(0xE0 | character >> 12);
  text += static_cast<char>(0x80 | (character >> 6 & 0x3F));
  text += static_cast<char>(0x80 | (character & 0x3F));
}

/// The character of `from` as its counterpart in `to`; 0 when it isn't there.
char16_t Counterpart(char16_t character, std::u16string_view from, std::u16string_view to) {
  const size_t i = from.find(character);
  return i == std::u16string_view::npos ? 0 : to[i];
}

// ハ with ﾞ gives バ and with ﾟ gives パ. The result is 0 when the character doesn't take the mark or
// when `mark` is no mark at all, which spares the caller a test of its own.
char16_t WithMark(char16_t character, char16_t mark) {
  if (mark == kVoicedMark) return Counterpart(character, kVoiceable, kVoiced);
  if (mark == kSemiVoicedMark) return Counterpart(character, kSemiVoiceable, kSemiVoiced);
  return 0;
}

/// Thirteen half-width blanks become one full-width blank, and so does a rest of six or more.
void AppendBlanks(std::string& text, size_t count) {
  // 20 blanks are 13 and a rest of 7, so two full-width ones; 15 are one full-width and two
  // half-width ones; 5 stay as they are.
  const size_t rest = count % 13;
  for (size_t i = 0; i < count / 13 + (rest >= 6 ? 1 : 0); ++i) text += "　";
  if (rest < 6) text.append(rest, ' ');
}

}  // namespace

std::string_view Trim(std::string_view text) {
  text.remove_prefix(CountLeading(text, ' '));
  // For a text of blanks only, nothing is left to search: npos + 1 wraps to 0 and the result is
  // empty.
  return text.substr(0, text.find_last_not_of(' ') + 1);
}

// At most two zeros go, so the last digit survives even when it is a zero.
std::string_view TrimZero3(std::string_view text) {
  return DropZeros(text, 3, 2);
}

// At most five zeros go: "000120" becomes "120", "000000" becomes "0".
std::string_view TrimZero6(std::string_view text) {
  return DropZeros(text, 6, 5);
}

// No width is assumed here: "0012" becomes "12". The empty text has as many zeros as characters,
// namely none, and so gives "0" too.
std::string_view TrimZero(std::string_view text) {
  const size_t zeros = CountLeading(text, '0');
  return zeros == text.size() ? "0" : text.substr(zeros);
}

std::string_view TrimZero9(std::string_view text) {
  // The first character alone decides whether the amount counts as blank. Past this test all nine
  // zeros may go, unlike in the other fixed widths: "000001200" becomes "1200".
  if (text.empty() || text[0] < '0' || text[0] > '9') return " ";
  return DropZeros(text, 9, 9);
}

// The test for blanks has to come first, since an empty text would also pass the one for zeros.
// Zeros are counted in the untrimmed text, so "000" becomes "0", while "00 " is only trimmed to
// "00".
std::string_view TrimBlank(std::string_view text) {
  const std::string_view trimmed = Trim(text);
  if (trimmed.empty()) return " ";
  return CountLeading(text, '0') == text.size() ? "0" : trimmed;
}

// Trimming comes before the apostrophes go, so a blank that stood just inside one stays.
std::string TrimQuote(std::string_view text) {
  std::string result(Trim(text));
  std::erase(result, '\'');
  return result.empty() ? " " : result;
}

// Works from the left; each branch removes from `text` what it has consumed, which is what ends
// the loop.
std::string ToZenkakuKana(std::string_view text) {
  text = Trim(text);
  std::string result;
  while (!text.empty()) {
    if (text[0] == ' ') {
      const size_t blanks = CountLeading(text, ' ');
      AppendBlanks(result, blanks);
      text.remove_prefix(blanks);
      continue;
    }
    // The subtraction is unsigned: 0 and characters below U+FF65 wrap to huge values, so the
    // single comparison below checks both ends of the range.
    const size_t index = static_cast<size_t>(ThreeByteCharacter(text)) - kFirstHalfWidth;
    if (index < kFullWidth.size()) {
      text.remove_prefix(3);
      const char16_t wide = kFullWidth[index];
      // Looks at the next character without consuming it. ｶﾞ becomes ガ and the mark is removed
      // with it; in ｱﾞ the mark stays for the next round. At the end of the text this gives 0.
      const char16_t voiced = WithMark(wide, ThreeByteCharacter(text));
      AppendThreeByteCharacter(result, voiced ? voiced : wide);
      if (voiced) text.remove_prefix(3);
      continue;
    }
    if (text[0] == '.') {
      result += "．";
    } else {
      // Longer characters pass through here byte by byte. Their bytes are all 0x80 or above, so
      // none is mistaken for a blank or a full stop.
      result += text[0];
    }
    text.remove_prefix(1);
  }
  return result;
}

long long Val(std::string_view text) {
  // One below a tenth of the maximum, so that number * 10 + 9 still fits. A longer number stops
  // there with the digits read so far instead of overflowing.
  constexpr long long kMost = std::numeric_limits<long long>::max() / 10 - 1;
  long long number = 0;
  for (const char c : text) {
    // Blanks between digits are skipped too: "12 3a4" gives 123.
    if (c == ' ') continue;
    if (c < '0' || c > '9' || number > kMost) break;
    number = number * 10 + (c - '0');
  }
  return number;
}

// Walks over whole characters, a first byte and its continuation bytes: of "ガア", first 2 and count
// 1 give bytes 3 to 5. A `first` beyond the end gives the empty text.
std::string_view Characters(std::string_view text, size_t first, size_t count) {
  const auto skip = [&](size_t from, size_t characters) {
    for (; characters > 0 && from < text.size(); --characters) {
      do ++from;
      while (from < text.size() && (text[from] & 0xC0) == 0x80);
    }
    return from;
  };
  const size_t begin = skip(0, first - 1);
  return text.substr(begin, skip(begin, count) - begin);
}

// Goes once from left to right and doesn't search what it has inserted: "aa" to "a" turns "aaaa"
// into "aa". An empty `from` would be found again at the same place forever, so it leaves the text
// unchanged.
std::string ReplaceAll(std::string_view text, std::string_view from, std::string_view to) {
  std::string result;
  size_t done = 0;
  for (size_t i = text.find(from); i != std::string_view::npos && !from.empty(); i = text.find(from, done)) {
    result.append(text, done, i - done).append(to);
    done = i + from.size();
  }
  return result.append(text, done);
}
