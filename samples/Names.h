#pragma once

#include <string>
#include <string_view>

/// A name as the records give it: written, read (in katakana of either width), and in Latin letters.
struct Name {
  std::string text;
  std::string kana;
  std::string latin;
};

/// Each function has other names for close numbers. A horse's name comes back after some 340,000 numbers.
Name HorseName(int number);
/// A family name and a given name, a full-width blank between them.
Name PersonName(int number, bool woman);
Name FamilyName(int number);
/// An initial and a name in katakana.
Name ForeignName(int number);
/// What a stud farm or a race is called after: two characters of nature.
Name PlaceName(int number);

/// Katakana at half width, as the service delivers readings.
std::string HalfWidthKana(std::string_view text);
