#pragma once

#include <QMessageBox>

/// Shows a message over a window, or alone, and returns at once.
void ShowMessage(QWidget* window, QMessageBox::Icon icon, const QString& title, const QString& text);
