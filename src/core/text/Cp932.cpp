/*
 * Converts between code page 932 and UTF-8 with tables that iconv fills once, when the first
 * character outside ASCII turns up. Learn stores the UTF-8 form under the code and the code under
 * the character, so one pass over the codes serves both directions. AppendUtf8 puts U+FFFD for
 * what it can't read, while Cp932FromUtf8 gives up with no result. Text that is all ASCII never
 * needs the tables.
 */
#include "core/text/Cp932.h"

#include <iconv.h>

#include <algorithm>
#include <array>
#include <cstdint>
#include <cstring>
#include <stdexcept>
#include <vector>

namespace {

constexpr bool IsAscii(char c) {
  return static_cast<signed char>(c) >= 0;
}

constexpr bool IsLead(uint8_t byte) {
  // The bytes between the two ranges, 0xA0 to 0xDF, are no lead bytes; half-width katakana lie
  // there as single bytes.
  return (byte >= 0x81 && byte <= 0x9F) || (byte >= 0xE0 && byte <= 0xFC);
}

/// The UTF-8 form of one character; no length where the code page has none.
struct Utf8Char {
  std::array<char, 3> bytes;
  uint8_t length;
};

constexpr Utf8Char kNoCharacter = {{'\xEF', '\xBF', '\xBD'}, 3};

/// Both directions as tables, made once: a conversion through iconv for every field would rule an import's
/// time.
class CodePage {
public:
  // mBytes has an entry for each character below 0x10000, which is as far as three bytes of UTF-8
  // reach.
  CodePage() : mDouble((0x100 - kFirstLead) * 0x100), mBytes(0x10000) {
    const Iconv decode("UTF-8", "CP932");
    const Iconv encode("CP932", "UTF-8");
    for (int byte = 0; byte < 0x100; ++byte) {
      if (!IsLead(byte)) mSingle[byte] = Learn(decode, encode, std::string(1, static_cast<char>(byte)));
    }
    for (int lead = kFirstLead; lead < 0x100; ++lead) {
      for (int trail = 0x40; IsLead(lead) && trail < 0xFD; ++trail) {
        const char code[] = {static_cast<char>(lead), static_cast<char>(trail)};
        mDouble[DoubleIndex(lead, trail)] = Learn(decode, encode, {code, 2});
      }
    }
  }

  const Utf8Char& Single(uint8_t byte) const { return mSingle[byte]; }
  const Utf8Char& Double(uint8_t lead, uint8_t trail) const { return mDouble[DoubleIndex(lead, trail)]; }

  /// The one or two bytes of a character, 0 when the code page lacks it.
  uint16_t Bytes(char32_t character) const { return character < mBytes.size() ? mBytes[character] : 0; }

private:
  class Iconv {
  public:
    Iconv(const char* to, const char* from) : mHandle(iconv_open(to, from)) {
      if (mHandle == reinterpret_cast<iconv_t>(-1))
        throw std::runtime_error("code page 932 is not installed");
    }
    ~Iconv() { iconv_close(mHandle); }
    Iconv(const Iconv&) = delete;
    Iconv& operator=(const Iconv&) = delete;

    std::string operator()(std::string text) const {
      std::array<char, 8> result;
      char* in = text.data();
      char* out = result.data();
      size_t inLeft = text.size();
      size_t outLeft = result.size();
      // Clears the state that an earlier failed conversion may have left behind.
      iconv(mHandle, nullptr, nullptr, nullptr, nullptr);
      // A positive result counts characters that were converted in a way that can't be reversed.
      // They are treated like errors.
      if (iconv(mHandle, &in, &inLeft, &out, &outLeft) != 0) return "";
      return {result.data(), out};
    }

  private:
    iconv_t mHandle;
  };

  static constexpr int kFirstLead = 0x81;
  static constexpr size_t DoubleIndex(uint8_t lead, uint8_t trail) {
    // The bytes 0x82 0xA0 have entry 1 * 256 + 160 = 416. A lead byte below 0x81 would give an
    // index outside the table.
    return (lead - kFirstLead) * 0x100 + trail;
  }

  Utf8Char Learn(const Iconv& decode, const Iconv& encode, const std::string& code);

  std::array<Utf8Char, 0x100> mSingle{};
  std::vector<Utf8Char> mDouble;
  std::vector<uint16_t> mBytes;
};

/// Takes the character at the start of `text` away; U+FFFD when it is malformed.
char32_t TakeCharacter(std::string_view& text) {
  const auto lead = static_cast<uint8_t>(text[0]);
  // A byte from 0x80 to 0xBF can't begin a character, hence 0. The bytes E3 81 82 have length 3,
  // and character grows from 0x03 to 0xC1 to 0x3042.
  const size_t length = lead < 0x80 ? 1 : lead < 0xC0 ? 0 : lead < 0xE0 ? 2 : lead < 0xF0 ? 3 : 4;
  char32_t character = length == 1 ? lead : lead & (0x7F >> length);
  for (size_t i = 1; i < length; ++i) {
    if (i == text.size() || (text[i] & 0xC0) != 0x80) {
      // Only the bytes before the break go; the byte that breaks the sequence starts the next
      // character.
      text.remove_prefix(i);
      return U'\uFFFD';
    }
    character = character << 6 | (text[i] & 0x3F);
  }
  // At least one byte must go, or the loop in Cp932FromUtf8 would not end.
  text.remove_prefix(std::max<size_t>(length, 1));
  return length == 0 ? U'\uFFFD' : character;
}

Utf8Char CodePage::Learn(const Iconv& decode, const Iconv& encode, const std::string& code) {
  const std::string text = decode(code);
  Utf8Char result{};
  if (text.empty() || text.size() > result.bytes.size()) return result;
  std::memcpy(result.bytes.data(), text.data(), text.size());
  result.length = static_cast<uint8_t>(text.size());

  // Some characters have two codes: the way back is the one that iconv prefers.
  const std::string back = encode(text);
  std::string_view rest = text;
  uint16_t bytes = 0;
  for (const char c : back) bytes = static_cast<uint16_t>(bytes << 8 | static_cast<uint8_t>(c));
  // Both codes of such a character store the same bytes here. 0 means that there is no way back.
  mBytes[TakeCharacter(rest)] = bytes;
  return result;
}

// The first call builds the table while other threads wait. If iconv can't be opened, the
// exception leaves through the conversion, and the next call tries again.
const CodePage& Table() {
  static const CodePage table;
  return table;
}

}  // namespace

void AppendUtf8(std::string& text, std::string_view bytes) {
  size_t i = 0;
  // Takes eight bytes at once: the mask meets the top bit of each, whatever the byte order. The
  // loop behind it then finds the exact end of the ASCII run.
  for (uint64_t eight; i + sizeof(eight) <= bytes.size(); i += sizeof(eight)) {
    std::memcpy(&eight, bytes.data() + i, sizeof(eight));
    if (eight & 0x8080808080808080) break;
  }
  while (i < bytes.size() && IsAscii(bytes[i])) ++i;
  text.append(bytes.data(), i);
  if (i == bytes.size()) return;

  const CodePage& table = Table();
  while (i < bytes.size()) {
    const auto byte = static_cast<uint8_t>(bytes[i++]);
    const Utf8Char* character = &table.Single(byte);
    if (IsLead(byte)) {
      if (i == bytes.size()) return;
      // The bytes 82 0A are no character: 82 becomes U+FFFD, and the line feed is read next on its
      // own.
      character = &table.Double(byte, static_cast<uint8_t>(bytes[i]));
      // A byte that can't belong to the lead byte is a character of its own.
      if (character->length != 0 || !IsAscii(bytes[i])) ++i;
    }
    if (character->length == 0) character = &kNoCharacter;
    text.append(character->bytes.data(), character->length);
  }
}

std::string Utf8FromCp932(std::string_view bytes) {
  std::string text;
  AppendUtf8(text, bytes);
  return text;
}

std::optional<std::string> Cp932FromUtf8(std::string_view text) {
  std::string bytes;
  bytes.reserve(text.size());
  while (!text.empty()) {
    if (IsAscii(text[0])) {
      bytes += text[0];
      text.remove_prefix(1);
      continue;
    }
    const uint16_t code = Table().Bytes(TakeCharacter(text));
    // U+FFFD has no code either, so malformed UTF-8 ends here too.
    if (code == 0) return std::nullopt;
    if (code > 0xFF) bytes += static_cast<char>(code >> 8);
    bytes += static_cast<char>(code);
  }
  return bytes;
}
