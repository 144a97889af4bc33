#include <QApplication>
#include <QLibraryInfo>
#include <QLockFile>
#include <QTranslator>
#include <iostream>

#include "core/settings/BuilderSettings.h"
#include "core/settings/Display.h"
#include "core/settings/LockFiles.h"
#include "core/text/TerminalText.h"
#include "viewer/grid/Fonts.h"
#include "viewer/shell/Messages.h"
#include "viewer/shell/StartUp.h"
#include "viewer/shell/clsApp.h"

namespace {

std::chrono::year_month_day Today() {
  const QDate today = QDate::currentDate();
  return std::chrono::year(today.year()) / today.month() / today.day();
}

}  // namespace

int main(int argc, char** argv) {
  if (!HasDisplay()) {
    std::cerr << TerminalText(kNoDisplayText) << std::endl;
    return 1;
  }
  QApplication application(argc, argv);
  QApplication::setApplicationName("Korvane");
  QApplication::setApplicationVersion("1.0");
  QApplication::setFont(LabelFont());
  // Qt's own dialogs and buttons; they stay English where the translations are not installed.
  QTranslator japanese;
  if (japanese.load("qtbase_ja", QLibraryInfo::path(QLibraryInfo::TranslationsPath)))
    QApplication::installTranslator(&japanese);

  const std::filesystem::path programFolder = ProgramFolder();
  QLockFile lock(QString::fromStdString((programFolder / kViewerLockFile).string()));
  lock.setStaleLockTime(0);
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
