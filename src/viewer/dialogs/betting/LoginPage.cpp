/*
 * Writes the login page to a temporary file that a timer deletes, where each successful Write
 * replaces the file before and starts the time anew.
 */
#include "viewer/dialogs/betting/LoginPage.h"

#include <QDir>
#include <QStandardPaths>

namespace {

// "*" in the gap finds old pages; "XXXXXX" is what QTemporaryFile replaces to get a unique name.
const QString kName = "Korvane-login-%1.html";

}  // namespace

QString LoginPage::RuntimeFolder() {
  return QStandardPaths::writableLocation(QStandardPaths::RuntimeLocation);
}

void LoginPage::RemoveLeftovers(const QString& folder) {
  // QDir would take an empty path for the current directory.
  if (folder.isEmpty()) return;
  QDir pages(folder, kName.arg("*"));
  for (const QString& name : pages.entryList(QDir::Files)) pages.remove(name);
}

LoginPage::LoginPage(const QString& folder, std::chrono::milliseconds lifetime) : mFolder(folder) {
  mLifetime.setSingleShot(true);
  mLifetime.setInterval(lifetime);
  mLifetime.callOnTimeout([this] { Remove(); });
}

std::optional<QUrl> LoginPage::Write(const QByteArray& html) {
  if (mFolder.isEmpty()) return std::nullopt;
  // A temporary file is its owner's alone from the start.
  mFile.emplace(QDir(mFolder).filePath(kName.arg("XXXXXX")));
  // The browser reads the file while it is still open here, so nothing may be left in the buffer.
  if (!mFile->open() || mFile->write(html) != html.size() || !mFile->flush()) {
    Remove();
    return std::nullopt;
  }
  mLifetime.start();
  return QUrl::fromLocalFile(mFile->fileName());
}
