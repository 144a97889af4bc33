/*
 * Runs a program through the shell and gathers its exit status and both output streams by way of
 * files in a temporary folder.
 */
#include "support/RunProgram.h"

#include <sys/wait.h>

#include <cstdlib>

#include "core/settings/FileUpdate.h"
#include "support/TempFolder.h"

ProgramRun RunWithoutDisplay(const std::string& program, const std::string& arguments,
                             const std::filesystem::path& folder) {
  const TempFolder output;
  // The single quotes keep paths with spaces together, so no path may contain a single quote
  // itself. `arguments` stays bare for the shell to split.
  const std::string command = "cd '" + folder.string() + "' && env -u DISPLAY -u WAYLAND_DISPLAY " +
                              "-u QT_QPA_PLATFORM LC_ALL=C.UTF-8 RANIKA_HOME=. '" + program + "' " +
                              arguments + " >'" + (output / "out").string() + "' 2>'" +
                              (output / "err").string() + "'";
  const int status = WEXITSTATUS(std::system(command.c_str()));
  return {status, ReadWholeFile(output / "out").value_or(""), ReadWholeFile(output / "err").value_or("")};
}
