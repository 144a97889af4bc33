#include "ui/ProgramSetUp.h"

#include <QApplication>
#include <QLibraryInfo>
#include <QTranslator>

void SetUpApplication(const QFont& font) {
  QApplication::setFont(font);
  auto* japanese = new QTranslator(qApp);
  if (japanese->load("qtbase_ja", QLibraryInfo::path(QLibraryInfo::TranslationsPath))) {
    QApplication::installTranslator(japanese);
  }
}

ProgramLock::ProgramLock(const std::filesystem::path& programFolder, const char* lockFile)
    : QLockFile(QString::fromStdString((programFolder / lockFile).string())) {
  setStaleLockTime(0);
}
