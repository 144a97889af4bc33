#pragma once

/// Whether windows can be opened. Ask before making the application object: without a display Qt ends the
/// whole program. An invisible platform chosen by QT_QPA_PLATFORM, such as "offscreen", counts as a display.
bool HasDisplay();

/// What to say instead.
inline constexpr const char* kNoDisplayText =
    "画面に接続できないため、ウインドウを表示できません。\n"
    "デスクトップで起動するか、環境変数 DISPLAY に画面を指定してください。";
