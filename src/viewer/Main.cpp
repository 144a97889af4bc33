/*
 * Starts the viewer: application object, lock, databases, then clsApp and the event loop. The
 * application comes first because the message box for a StartError needs it; a second instance on
 * the same folder leaves quietly with status 0.
 */
#include "core/jobs/LocalTime.h"
#include "core/settings/BuilderSettings.h"
#include "core/settings/ProgramFiles.h"
#include "ui/Fonts.h"
#include "ui/ProgramSetUp.h"
#include "viewer/ViewerMessages.h"
#include "viewer/dialogs/betting/LoginPage.h"
#include "viewer/shell/StartUp.h"
#include "viewer/shell/clsApp.h"
#include "viewer/views/base/Icons.h"

int main(int argc, char** argv) {
  const auto application = StartApplication(argc, argv, LabelFont());
  QApplication::setApplicationName("Korvane");
  QApplication::setApplicationVersion("1.0");
  QApplication::setWindowIcon(ViewerIcon());

  const std::filesystem::path programFolder = ProgramFolder();
  ProgramLock lock(programFolder, kViewerLockFile);
  // Only a lock held by another instance ends the start. Other lock errors, such as a folder
  // without write access, let it go on.
  if (!lock.tryLock() && lock.error() == QLockFile::LockFailedError) return 0;

  try {
    const std::filesystem::path databases = PrepareStart(programFolder, ExecutableFolder(), Today());
    LoginPage::RemoveLeftovers(LoginPage::RuntimeFolder());
    clsApp app(programFolder, databases);
    app.Start();
    return QApplication::exec();
  } catch (const StartError& error) {
    QMessageBox::critical(nullptr, QString::fromStdString(error.title), error.what());
    return 1;
  }
}
