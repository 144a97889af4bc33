#pragma once

#include <QMessageBox>

inline constexpr const char* kProgramTitle = "Ranikaの「Korvane」";
inline constexpr const char* kErrorTitle = "Ranikaの「Korvane」：エラー";

/// Shows a message over a window, or alone, and returns at once.
void ShowMessage(QWidget* window, QMessageBox::Icon icon, const QString& title, const QString& text);
/// Says that a link can't be followed.
void TellNoPage(QWidget* window);
