/*
 * Shows message boxes that delete themselves when closed, so callers keep no pointer to them.
 */
#include "viewer/shell/Messages.h"

void ShowMessage(QWidget* window, QMessageBox::Icon icon, const QString& title, const QString& text) {
  auto* box = new QMessageBox(icon, title, text, QMessageBox::Ok, window);
  box->setAttribute(Qt::WA_DeleteOnClose);
  // Paths and error texts appear as they are, even if they contain markup.
  box->setTextFormat(Qt::PlainText);
  box->open();
}

void TellNoPage(QWidget* window) {
  ShowMessage(window, QMessageBox::Critical, kErrorTitle, "開けません。");
}
