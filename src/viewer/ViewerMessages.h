/*
 * Gathers the viewer's window titles and fixed message texts, and opens an error box without
 * holding up the caller.
 */
#pragma once

#include "ui/Messages.h"

inline constexpr const char* kProgramTitle = "Ranikaの「Korvane」";
inline constexpr const char* kErrorTitle = "Ranikaの「Korvane」：エラー";
inline constexpr const char* kNotStoredText =
    "設定ファイルに書き込めませんでした。アクセス権を確認してください。\n"
    "名前に ' や Shift_JIS にない文字を含むフォルダは設定できません。";
inline constexpr const char* kWhereDatesAreSet =
    "日付は［ツール］－［設定］の「速報データの日付」で指定します。";

/// Says that a link can't be followed.
inline void TellNoPage(QWidget* window) {
  ShowMessage(window, QMessageBox::Critical, kErrorTitle, "開けません。");
}
