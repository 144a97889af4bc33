#include "viewer/shell/Programs.h"

#include <QCoreApplication>
#include <QLockFile>
#include <QProcess>

#include "core/settings/LockFiles.h"

QString StartBuilder(const std::filesystem::path& programFolder, const QString& word) {
  {
    QLockFile lock(QString::fromStdString((programFolder / kBuilderLockFile).string()));
    lock.setStaleLockTime(0);
    if (!lock.tryLock()) return "「DAVadu」は既に起動しています。";
  }
  const QString program = QCoreApplication::applicationDirPath() + "/" + kBuilderProgram;
  if (QProcess::startDetached(program, {word})) return {};
  return "「DAVadu」を起動できませんでした。\n" + program;
}
