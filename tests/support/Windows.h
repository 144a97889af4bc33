#pragma once

#include <QAbstractButton>
#include <QApplication>
#include <QMessageBox>
#include <QTest>
#include <stdexcept>

#include "support/Patience.h"

/// What a user sees of the open windows, and does with them.

/// The shown window of a class, or nullptr.
template <typename Window>
Window* Shown() {
  for (QWidget* widget : QApplication::topLevelWidgets()) {
    auto* window = qobject_cast<Window*>(widget);
    if (window && window->isVisible()) return window;
  }
  return nullptr;
}

/// Throws when the window has none whose text begins so.
inline QAbstractButton& Button(const QWidget& window, const QString& text) {
  for (QAbstractButton* button : window.findChildren<QAbstractButton*>()) {
    if (button->text().startsWith(text)) return *button;
  }
  throw std::runtime_error("no button " + text.toStdString());
}

/// Closes the message that is shown, and gives its title and text, a line each; "" when there is none.
inline std::string TakeMessage() {
  QMessageBox* box = Shown<QMessageBox>();
  if (!box) return "";
  const QString said = box->windowTitle() + "\n" + box->text();
  delete box;
  return said.toStdString();
}

/// Lets the windows work until it is so; false when it never is.
inline bool Becomes(const std::function<bool()>& isSo) {
  return QTest::qWaitFor(isSo, kPatience);
}
