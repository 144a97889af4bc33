#pragma once

#include <QObject>
#include <QUrl>
#include <functional>
#include <optional>

#include "viewer/dialogs/betting/LoginPage.h"

/// What the betting login needs of the user's desktop: its secret store, its browser, a private folder.
/// The store may ask the user first: it answers later, and only while `asker` lives.
struct LoginDesktop {
  /// The desktop that the viewer runs on. The secret goes to its store or nowhere.
  static LoginDesktop Real();

  /// Answers "" when the store holds no login yet, and nothing when there is no store or it refuses.
  std::function<void(QObject* asker, std::function<void(std::optional<QString>)> answer)> readSecret;
  std::function<void(const QString& secret, QObject* asker, std::function<void(bool isKept)> answer)>
      keepSecret;
  /// False when no browser can be started.
  std::function<bool(const QUrl&)> openInBrowser;
  QString pageFolder;
  std::chrono::milliseconds pageLifetime = LoginPage::kLifetime;
};
