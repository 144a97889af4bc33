#include <QApplication>
#include <iostream>

#include "core/jobs/LocalTime.h"
#include "core/settings/BuilderSettings.h"
#include "core/settings/Display.h"
#include "core/settings/LockFiles.h"
#include "core/text/TerminalText.h"
#include "ui/Fonts.h"
#include "ui/ProgramSetUp.h"
#include "viewer/dialogs/ViewerMessages.h"
#include "viewer/shell/StartUp.h"
#include "viewer/shell/clsApp.h"

int main(int argc, char** argv) {
  if (!HasDisplay()) {
    std::cerr << TerminalText(kNoDisplayText) << std::endl;
    return 1;
  }
  QApplication application(argc, argv);
  QApplication::setApplicationName("Korvane");
  QApplication::setApplicationVersion("1.0");
  SetUpApplication(LabelFont());

  const std::filesystem::path programFolder = ProgramFolder();
  ProgramLock lock(programFolder, kViewerLockFile);
  if (!lock.tryLock() && lock.error() == QLockFile::LockFailedError) return 0;

  try {
    const std::filesystem::path databases =
        PrepareStart(programFolder, QApplication::applicationDirPath().toStdString(), Today());
    clsApp app(programFolder, databases);
    app.Start();
    return QApplication::exec();
  } catch (const StartError& error) {
    QMessageBox::critical(nullptr, QString::fromStdString(error.title), error.what());
    return 1;
  }
}
