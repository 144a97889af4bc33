/*
 * Turns the first command line word into a task and carries it out: powering off, fetching race
 * day data without a window, starting another program, or showing the main window. The program
 * folder is prepared before any of these but the first. A StartError on the way ends the program
 * with 1, told quietly for the silent tasks and in a message box for the others.
 */
#include <unistd.h>

#include <QFile>
#include <QProcess>

#include "builder/shell/QuietReport.h"
#include "builder/shell/StartUp.h"
#include "builder/shell/Titles.h"
#include "builder/shell/frmMain.h"
#include "core/jobs/LocalTime.h"
#include "core/link/JvFolder.h"
#include "core/realtime/RaceDay.h"
#include "core/settings/DatabaseTrouble.h"
#include "core/settings/ProgramFiles.h"
#include "ui/Fonts.h"
#include "ui/ProgramSetUp.h"

namespace {

// A successful execlp replaces this process and doesn't return, so the lines after it run only on
// failure.
int PowerOff() {
  execlp("systemctl", "systemctl", "poweroff", nullptr);
  perror("systemctl");
  return 1;
}

/// Starts a program, or opens a document, and leaves it alone.
int StartDetached(const std::filesystem::path& program, const std::filesystem::path& folder) {
  // It starts in the program folder, from where a relative one would be another.
  if (qEnvironmentVariableIsSet("RANIKA_HOME")) qputenv("RANIKA_HOME", folder.c_str());
  const QString file = QString::fromStdString(program.string());
  const QString here = QString::fromStdString(folder.string());
  // An executable is run directly; any other existing file goes to xdg-open, which picks the
  // application for it. The result tells only whether the start worked.
  const bool started = access(program.c_str(), X_OK) == 0
                           ? QProcess::startDetached(file, {}, here)
                           : QFile::exists(file) && QProcess::startDetached("xdg-open", {file}, here);
  if (!started) QuietReport().Message(program.string() + " を起動できませんでした。");
  return started ? 0 : 1;
}

int RunWithoutWindow(Task task, const std::filesystem::path& folder, RaceDayFetch& fetch) {
  if (const auto trouble = DatabaseTrouble(BuilderSettings(folder).DatabaseFolder(), folder)) {
    throw StartError(kMessageTitle, *trouble);
  }
  QuietReport report;
  const Outcome outcome = task == Task::FetchRaceDay
                              ? RaceDayJobs(fetch).FetchAll(Today(), report)
                              : fetch.Fetch(RaceDayFetch::Data::Weights, DateText(Today()), report);
  // Only a failure gives 1; a run that was cancelled or found no data counts as success for the
  // caller.
  return outcome == Outcome::Failed ? 1 : 0;
}

int ShowWindow(int argc, char** argv, const std::filesystem::path& folder, Task task, RaceDayFetch& fetch) {
  // Qt needs the application before any widget. As locals are destroyed in reverse, the window
  // goes first, then the lock, then the application.
  const auto application = StartApplication(argc, argv, LabelFont(9.75));

  // A second copy may run; the first one holds the lock.
  ProgramLock lock(folder, kBuilderLockFile);
  lock.tryLock();

  frmMain window(folder, fetch);
  std::optional<ImportKind> kind;
  if (task == Task::SetupImport) kind = ImportKind::Setup;
  if (task == Task::NormalImport) kind = ImportKind::Normal;
  // Without a kind the window opens with no import asked for.
  window.Open(kind);
  return QApplication::exec();
}

}  // namespace

int main(int argc, char** argv) {
  const Task task = TaskFor(argc > 1 ? argv[1] : "");
  if (task == Task::PowerOff) return PowerOff();

  const std::filesystem::path folder = ProgramFolder();
  const bool isSilent = task == Task::FetchRaceDay || task == Task::FetchWeights;
  RaceDay fetch(folder, [&] { return MakeJvLink(folder); });
  try {
    PrepareProgramFolder(folder, Today());
    if (isSilent) return RunWithoutWindow(task, folder, fetch);
    const std::optional<std::filesystem::path> program = ProgramToStart(folder, ExecutableFolder());
    // Other tasks, such as an import, go on to the window even when there is a program to start.
    if (task == Task::Open && program) return StartDetached(*program, folder);
  } catch (const StartError& error) {
    if (isSilent) {
      QuietReport().Message(error.what());
    } else {
      TellFailure(argc, argv, QMessageBox::Critical, QString::fromStdString(error.title), error.what());
    }
    return 1;
  }
  return ShowWindow(argc, argv, folder, task, fetch);
}
