/*
 * Runs an import from the command line: it checks the arguments and folders, readies the settings,
 * and passes an ImportContext to ImportDriver. The exit code is 0 when the import is done, 1 for
 * any failure and 2 for a wrong call.
 */
#include <cstdio>
#include <exception>
#include <optional>
#include <string>
#include <vector>

#include "builder/import/ImportDriver.h"
#include "builder/import/TerminalReport.h"
#include "core/jobs/LocalTime.h"
#include "core/link/JvFolder.h"
#include "core/settings/StartError.h"
#include "core/text/TerminalText.h"

namespace {

struct Arguments {
  std::filesystem::path serviceFolder;
  std::filesystem::path databaseFolder;
  ImportKind kind;
  std::string from;  ///< yyyymmdd, or empty
};

std::optional<Arguments> Parse(const std::vector<std::string>& words) {
  // Three words, or five with --from and its date; the words are told apart by position alone.
  if (words.size() != 3 && words.size() != 5) return std::nullopt;
  if (words[2] != "setup" && words[2] != "data") return std::nullopt;
  Arguments arguments{words[0], words[1], words[2] == "setup" ? ImportKind::Setup : ImportKind::Normal, ""};
  if (words.size() == 5) {
    arguments.from = words[4];
    if (words[3] != "--from" || arguments.from.size() != 8) return std::nullopt;
  }
  return arguments;
}

int Complain(const std::string& subject, const char* what) {
  std::fprintf(stderr, "%s: %s\n", subject.c_str(), what);
  return 1;
}

}  // namespace

/// The import without a window. The database folder is the program folder, too: its settings file lies there.
int main(int argc, char** argv) try {
  const std::optional<Arguments> arguments = Parse({argv + 1, argv + argc});
  if (!arguments) {
    std::fputs("usage: ranika-import <service-folder> <database-folder> setup|data [--from yyyymmdd]\n",
               stderr);
    return 2;
  }
  const auto& [service, folder, kind, from] = *arguments;
  // Parse has checked only the length, so 20240231 gets as far as this.
  if (!from.empty() && !DateOfText(from)) return Complain("--from " + from, "no such date");
  for (const std::filesystem::path& path : {service, folder}) {
    std::error_code error;
    // With the error code a folder that can't be reached gives false instead of an exception.
    if (!std::filesystem::is_directory(path, error)) return Complain(path, "no such folder");
  }
  const BuilderSettings settings(folder);
  RequireSettings(
      settings.File(), [&] { return settings.WriteDefaults(Today()); }, "");
  // Six zeros make the date a whole stamp at midnight. It must be written before the driver reads
  // the settings, and it stays there for later runs.
  if (!from.empty() && !settings.File().Write("SetupTime", "SetupTime", from + "000000")) {
    return Complain(settings.File().File(), "cannot be written");
  }

  const ImportContext context{
      .programFolder = folder,
      .databaseFolder = folder,
      .makeLink = [&service = service] { return std::make_unique<JvFolder>(service); },
      .today = Today()};
  TerminalReport report;
  return ImportDriver(context, report).Run(kind) == Outcome::Done ? 0 : 1;
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", TerminalText(error.what()).c_str());
  return 1;
}
