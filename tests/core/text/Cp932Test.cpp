#include "core/text/Cp932.h"

#include <gtest/gtest.h>

using namespace std::string_literals;

TEST(Cp932, ConvertsBothWays) {
  const struct {
    std::string bytes;
    std::string text;
  } cases[] = {
      {"", ""},
      {"2024 A~\\\r\n", "2024 A~\\\r\n"},
      {"\x93\x8C\x8B\x9E", "東京"},
      {"\x81\x60\x81\x7C\x87\x54\x81\x40", "～－Ⅰ　"},
      {"\xB6\xDE\xB0", "ｶﾞｰ"},
      {"\x83\x5C\x83\x7C'", "ソポ'"},  // second bytes that look like ASCII
      {"1\x88\xC0 2", "1安 2"},
  };
  for (const auto& [bytes, text] : cases) {
    EXPECT_EQ(Utf8FromCp932(bytes), text);
    EXPECT_EQ(Cp932FromUtf8(text), bytes) << text;
  }
}

TEST(Cp932, EveryCharacterSurvivesTheRoundTrip) {
  int characters = 0;
  for (int lead = 0x81; lead < 0xFD; ++lead) {
    if (lead >= 0xA0 && lead < 0xE0) continue;
    for (int trail = 0x40; trail < 0xFD; ++trail) {
      const std::string code{static_cast<char>(lead), static_cast<char>(trail)};
      const std::string text = Utf8FromCp932(code);
      if (text.find("\uFFFD") != std::string::npos) continue;
      ++characters;
      EXPECT_EQ(Utf8FromCp932(Cp932FromUtf8(text).value_or("")), text);
    }
  }
  EXPECT_GT(characters, 7000);
}

TEST(Cp932, BytesThatAreNoCharacter) {
  EXPECT_EQ(Utf8FromCp932("\x93\x8C\x8B"), "東");  // half a character at the end
  EXPECT_EQ(Utf8FromCp932("\x93"), "");
  EXPECT_EQ(Utf8FromCp932("\x81 7"), "\uFFFD 7");
  EXPECT_EQ(Utf8FromCp932("\x85\x9F-"), "\uFFFD-");
  EXPECT_EQ(Utf8FromCp932("a\0b"s), "a\0b"s);
}

TEST(Cp932, RefusesWhatTheCodePageLacks) {
  for (const char* text : {"한", "a😀", "\u301C", "\xE6\x9D", "\xFF", "\xE6z\x9D"}) {
    EXPECT_EQ(Cp932FromUtf8(text), std::nullopt) << text;
  }
}

TEST(Cp932, Appends) {
  std::string text = "R1 ";
  AppendUtf8(text, "\x93\x8C");
  AppendUtf8(text, " x");
  EXPECT_EQ(text, "R1 東 x");
}
