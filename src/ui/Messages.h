#pragma once

#include <QMessageBox>

/// Shows a message over a window, or alone, and returns at once.
void ShowMessage(QWidget* window, QMessageBox::Icon icon, const QString& title, const QString& text);

/// The same for a box with buttons of its own, which is deleted when it closes.
void OpenMessage(QMessageBox* box);
