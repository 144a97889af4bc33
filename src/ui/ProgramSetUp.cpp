/*
 * Brings up the QApplication under a message handler of its own, so that a missing display ends in
 * a readable text. StartApplication sets what the handler prints, installs it just for the
 * constructor, then sets font and translation; TellFailure takes the same path for a single
 * message box.
 */
#include "ui/ProgramSetUp.h"

#include <QLibraryInfo>
#include <QTranslator>
#include <cstdlib>
#include <iostream>

#include "core/text/TerminalText.h"
#include "ui/Fonts.h"

namespace {

std::string_view gWithoutDisplay;
std::string gWarnings;

/// Qt aborts when it gets no display, whatever the reason: only trying tells whether it does.
void EndInsteadOfAborting(QtMsgType type, const QMessageLogContext&, const QString& text) {
  // Held back until the outcome is known; StartApplication prints them when the start succeeds.
  if (type != QtFatalMsg) {
    gWarnings += text.toStdString() + "\n";
    return;
  }
  // They say why a display that is named is of no use.
  if (!qEnvironmentVariableIsEmpty("DISPLAY")) std::cerr << gWarnings;
  std::cerr << TerminalText(gWithoutDisplay) << std::endl;
  // Leaves without running destructors or exit handlers, as the application object is only half
  // built.
  std::_Exit(1);
}

}  // namespace

std::unique_ptr<QApplication> StartApplication(int& argc, char** argv, const QFont& font,
                                               std::string_view withoutDisplay) {
  gWithoutDisplay = withoutDisplay;
  const QtMessageHandler usual = qInstallMessageHandler(EndInsteadOfAborting);
  auto application = std::make_unique<QApplication>(argc, argv);
  qInstallMessageHandler(usual);
  std::cerr << gWarnings;

  QApplication::setFont(font);
  auto* japanese = new QTranslator(qApp);
  if (japanese->load("qtbase_ja", QLibraryInfo::path(QLibraryInfo::TranslationsPath))) {
    QApplication::installTranslator(japanese);
  }
  return application;
}

void TellFailure(int& argc, char** argv, QMessageBox::Icon icon, const QString& title, const char* text) {
  const auto application = StartApplication(argc, argv, LabelFont(), text);
  QMessageBox(icon, title, text, QMessageBox::Ok).exec();
}

ProgramLock::ProgramLock(const std::filesystem::path& programFolder, const char* lockFile)
    : QLockFile(QString::fromStdString((programFolder / lockFile).string())) {
  // Zero turns off ageing; by Qt's default a lock counts as stale after 30 seconds.
  setStaleLockTime(0);
}
