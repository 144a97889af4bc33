#pragma once

#include <optional>
#include <string>
#include <string_view>

/// Code page 932 (Shift-JIS as the data service and the settings files use it) and UTF-8.

/// Appends the text of `bytes` to `text`. Half a double-byte character at the end is dropped; bytes that
/// are no character become U+FFFD.
void AppendUtf8(std::string& text, std::string_view bytes);

std::string Utf8FromCp932(std::string_view bytes);

/// Nothing when the text holds a character that the code page lacks.
std::optional<std::string> Cp932FromUtf8(std::string_view text);
