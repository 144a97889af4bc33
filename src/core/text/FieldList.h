#pragma once

#include <string>
#include <string_view>
#include <vector>

struct NamedWidth {
  std::string name;
  int width;
};

/// Expands the notation in which record layouts and table columns are written: "Name width" pairs in order.
///
/// "25{ LapTime# 3 }" repeats its contents; "#" stands for the counter of the innermost repetition, "@" for
/// that of the one around it: "7{ 6{ Ba@Chakukaisu# 3 } }". Throws std::invalid_argument when it is
/// malformed.
std::vector<NamedWidth> ExpandFields(std::string_view notation);

/// The sum of all widths, for pinning a layout's length at compile time.
constexpr int TotalWidth(std::string_view notation) {
  const auto isDigit = [](char c) { return c >= '0' && c <= '9'; };
  const auto isBlank = [](char c) { return c == ' ' || c == '\n'; };
  int factors[8] = {1};
  int depth = 0;
  int total = 0;
  bool afterName = false;
  for (size_t i = 0; i < notation.size();) {
    if (isBlank(notation[i])) {
      ++i;
    } else if (notation[i] == '}') {
      --depth;
      ++i;
    } else if (isDigit(notation[i])) {
      int number = 0;
      for (; i < notation.size() && isDigit(notation[i]); ++i) number = number * 10 + (notation[i] - '0');
      if (afterName) {
        total += number * factors[depth];
        afterName = false;
      } else {
        factors[depth + 1] = factors[depth] * number;
        ++depth;
        ++i;  // the brace
      }
    } else {
      for (; i < notation.size() && !isBlank(notation[i]); ++i) {
      }
      afterName = true;
    }
  }
  return total;
}
