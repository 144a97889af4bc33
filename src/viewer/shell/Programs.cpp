/*
 * Launches the builder as a detached process that does not depend on the viewer's lifetime.
 */
#include "viewer/shell/Programs.h"

#include <QCoreApplication>
#include <QProcess>

#include "core/settings/ProgramFiles.h"
#include "ui/ProgramSetUp.h"

QString StartBuilder(const std::filesystem::path& programFolder, const QString& word) {
  // The lock is tried here just to learn whether a builder is already running.
  if (!ProgramLock(programFolder, kBuilderLockFile).tryLock()) return "「DAVadu」は既に起動しています。";
  const QString program = QCoreApplication::applicationDirPath() + "/" + kBuilderProgram;
  if (QProcess::startDetached(program, {word})) return {};
  return "「DAVadu」を起動できませんでした。\n" + program;
}
