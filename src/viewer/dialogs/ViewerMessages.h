#pragma once

#include "ui/Messages.h"

inline constexpr const char* kProgramTitle = "Ranikaの「Korvane」";
inline constexpr const char* kErrorTitle = "Ranikaの「Korvane」：エラー";

/// Says that a link can't be followed.
inline void TellNoPage(QWidget* window) {
  ShowMessage(window, QMessageBox::Critical, kErrorTitle, "開けません。");
}
