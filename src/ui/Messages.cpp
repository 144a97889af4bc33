#include "ui/Messages.h"

#include <QGridLayout>

namespace {

constexpr int kTitleWidth = 340;

}  // namespace

void ShowMessage(QWidget* window, QMessageBox::Icon icon, const QString& title, const QString& text) {
  OpenMessage(new QMessageBox(icon, title, text, QMessageBox::Ok, window));
}

void OpenMessage(QMessageBox* box) {
  box->setAttribute(Qt::WA_DeleteOnClose);
  box->setTextFormat(Qt::PlainText);
  // A short text leaves room for the title all the same.
  auto* parts = static_cast<QGridLayout*>(box->layout());
  parts->addItem(new QSpacerItem(kTitleWidth, 0), parts->rowCount(), 0, 1, parts->columnCount());
  box->open();
}
