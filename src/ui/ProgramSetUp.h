#pragma once

#include <QFont>
#include <QLockFile>
#include <filesystem>

/// Gives the running application its font, and Qt's own dialogs and buttons their Japanese texts; those stay
/// English where the translations are not installed.
void SetUpApplication(const QFont& font);

/// The lock that a program holds in the program folder while it shows a window. It ends with the program,
/// however long that runs.
class ProgramLock : public QLockFile {
public:
  ProgramLock(const std::filesystem::path& programFolder, const char* lockFile);
};
