#pragma once

#include <string>
#include <string_view>

/// The forms in which fields of the service's records are stored. " ", "" and "0" are three different
/// results. All take and give UTF-8. Blanks are half-width blanks only: U+3000 pads names and stays.

std::string_view Trim(std::string_view text);

/// Numbers of fixed width without their leading zeros; "0" when there is nothing else.
std::string_view TrimZero3(std::string_view text);
std::string_view TrimZero6(std::string_view text);

/// Numbers of any width; "0" for zeros only and for the empty text.
std::string_view TrimZero(std::string_view text);

/// Payout amounts: " " for a blank one, the empty text for nine zeros.
std::string_view TrimZero9(std::string_view text);

/// " " for a blank field, "0" for zeros only, else trimmed.
std::string_view TrimBlank(std::string_view text);

/// Trimmed and without apostrophes; " " when nothing is left.
std::string TrimQuote(std::string_view text);

/// Readings of names: half-width katakana widened, long runs of blanks turned into full-width ones.
std::string ToZenkakuKana(std::string_view text);

/// The leading digits as a number, blanks skipped; 0 when there are none.
long long Val(std::string_view text);

/// Up to `count` characters from the `first` one on, counted from 1.
std::string_view Characters(std::string_view text, size_t first, size_t count);

std::string ReplaceAll(std::string_view text, std::string_view from, std::string_view to);
