#include <cstdio>
#include <cstring>
#include <string>

#include "builder/import/ImportDriver.h"
#include "builder/import/TerminalReport.h"
#include "core/jobs/LocalTime.h"
#include "core/link/JvFolder.h"

namespace {

int Usage() {
  std::fputs("usage: ranika-import <service-folder> <database-folder> setup|data [--from yyyymmdd]\n",
             stderr);
  return 2;
}

}  // namespace

/// The import without a window. The database folder is the program folder, too: its settings file lies there.
int main(int argc, char** argv) {
  const bool hasFrom = argc == 6 && std::strcmp(argv[4], "--from") == 0;
  if (argc != 4 && !hasFrom) return Usage();
  const std::filesystem::path service = argv[1];
  const std::filesystem::path folder = argv[2];
  const std::string kind = argv[3];
  if (kind != "setup" && kind != "data") return Usage();

  const BuilderSettings settings(folder);
  if (!settings.File().Exists() && !settings.WriteDefaults(Today())) {
    std::fprintf(stderr, "%s: cannot be written\n", settings.File().File().c_str());
    return 1;
  }
  if (hasFrom) {
    const std::string from = argv[5];
    if (from.size() != 8 || from.find_first_not_of("0123456789") != std::string::npos) return Usage();
    settings.File().Write("SetupTime", "SetupTime", from + "000000");
  }

  const ImportPlace place{.programFolder = folder,
                          .databaseFolder = folder,
                          .makeLink = [&] { return std::make_unique<JvFolder>(service); },
                          .today = Today()};
  TerminalReport report;
  const Outcome outcome =
      ImportDriver(place, report).Run(kind == "setup" ? ImportKind::Setup : ImportKind::Normal);
  return outcome == Outcome::Done ? 0 : 1;
}
