#pragma once

#include <QTemporaryFile>
#include <QTimer>
#include <QUrl>
#include <chrono>
#include <optional>

/// The file that carries a login to the browser, so that it stands on no command line. Only the user can read
/// it, and it is removed after its lifetime, or with this object.
class LoginPage {
public:
  /// Long enough for a browser that has to start first.
  static constexpr std::chrono::seconds kLifetime{30};

  /// The user's runtime folder, which ends with the session; "" when there is none that is theirs alone.
  static QString RuntimeFolder();
  /// Removes the pages that a killed viewer has left in a folder.
  static void RemoveLeftovers(const QString& folder);

  LoginPage(const QString& folder, std::chrono::milliseconds lifetime);

  /// In place of the page before. Nothing when it can't be written.
  std::optional<QUrl> Write(const QByteArray& html);
  void Remove() { mFile.reset(); }

private:
  QString mFolder;
  std::optional<QTemporaryFile> mFile;
  QTimer mLifetime;
};
