#pragma once

#include <cstdint>
#include <string>
#include <string_view>

/// A name as the records give it: written, read in half-width katakana where that differs, and in Latin
/// letters.
struct Name {
  std::string text;
  std::string kana;
  std::string latin;
};

/// Names of horses by a running number. A name comes back after 43 years.
Name HorseName(uint64_t seed, int number);

/// A family name and a given name, a full-width blank between them. Close numbers have different names.
Name PersonName(uint64_t seed, uint64_t number, bool woman);
/// A rider from abroad: initial and family name.
Name VisitorName(uint64_t number);

/// What a stable, a stud farm or a race is called after: two characters of nature.
Name PlaceName(int number);
constexpr int kPlaceNames = 40 * 26;

/// Full-width katakana as half-width ones.
std::string ToHalfWidthKana(std::string_view text);
