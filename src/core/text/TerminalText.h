#pragma once

#include <string>
#include <string_view>

/// The text in the encoding of the user's locale, for standard output and standard error. Characters that the
/// encoding lacks become "?". A locale that says nothing (C, POSIX) gets UTF-8.
std::string TerminalText(std::string_view utf8);

/// The same for a given encoding.
std::string EncodedText(std::string_view utf8, const std::string& encoding);
