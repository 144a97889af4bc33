#pragma once

/// Of the window, and of messages. The べ of the latter is a hiragana, and users know it so.
inline constexpr const char* kWindowTitle = "「Ranikaのデータベース」  DAVadu版　Ver1.17";
inline constexpr const char* kMessageTitle = "「Ranikaのデータべース」";
