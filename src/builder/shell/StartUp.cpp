/*
 * Decides what a start is for and gets the program folder ready. The settings file has to be there
 * first, since the folders are read from it and written to it, and the clock is checked before its
 * year names the odds folders. Trouble with those folders is only logged, and the start goes on.
 */
#include "builder/shell/StartUp.h"

#include "builder/shell/Titles.h"
#include "core/jobs/ErrorLog.h"

namespace {

constexpr std::pair<std::string_view, Task> kWords[] = {
    {"setup", Task::SetupImport},     {"data", Task::NormalImport}, {"sokuho", Task::FetchRaceDay},
    {"bataijyu", Task::FetchWeights}, {"shutdown", Task::PowerOff},
};

// A lone separator is the root folder and doesn't count, so the caller never cuts it to nothing.
bool EndsWithSeparator(const std::string& folder) {
  return folder.size() > 1 && (folder.back() == '/' || folder.back() == '\\');
}

/// The program gets on without these folders: nothing of it reads them.
void MakeOddsFolders(const BuilderSettings& settings, const std::filesystem::path& programFolder,
                     std::chrono::year year) {
  const Profile& file = settings.File();
  if (file.Read("Odds_DIR", "Odds_DIR").empty()) {
    file.Write("Odds_DIR", "Odds_DIR", (programFolder / "Odds").string());
  }
  const std::filesystem::path odds = file.ReadFolder("Odds_DIR", "Odds_DIR", programFolder);
  const std::string yearText = std::to_string(static_cast<int>(year));
  try {
    // The parent comes first, because create_directory makes one level only. For 2024 its
    // subfolders are 2024 and JI_2024; folders that exist are left as they are.
    for (const auto& folder : {odds, odds / yearText, odds / ("JI_" + yearText)}) {
      std::filesystem::create_directory(folder);
    }
  } catch (const std::filesystem::filesystem_error& error) {
    WriteErrorLog(programFolder, error.code().value(), "Odds_DIR", error.what());
  }
}

}  // namespace

Task TaskFor(std::string_view commandLine) {
  // Without a blank, find gives npos and the whole line is the word. The match is exact: "setup x"
  // gives SetupImport, "Setup" gives Open.
  const std::string_view first = commandLine.substr(0, commandLine.find(' '));
  for (const auto& [word, task] : kWords) {
    if (word == first) return task;
  }
  return Task::Open;
}

void PrepareProgramFolder(const std::filesystem::path& programFolder, std::chrono::year_month_day today) {
  const BuilderSettings settings(programFolder);
  const Profile& file = settings.File();
  RequireSettings(
      file, [&] { return settings.WriteDefaults(today); }, kMessageTitle);
  std::string databases = file.Read("DataBase", "DataBasePath");
  if (databases.empty()) {
    file.Write("DataBase", "DataBasePath", programFolder.string());
  } else if (EndsWithSeparator(databases)) {
    databases.pop_back();
    file.Write("DataBase", "DataBasePath", databases);
  }
  RequireSetClock(today);
  MakeOddsFolders(settings, programFolder, today.year());
}

std::optional<std::filesystem::path> ProgramToStart(const std::filesystem::path& programFolder,
                                                    const std::filesystem::path& executables) {
  // Held by value, since the BuilderSettings it comes from is gone after this statement.
  const Profile file = BuilderSettings(programFolder).File();
  if (file.Read("StartProgram", "StartProgram").empty()) return std::nullopt;
  const std::filesystem::path own = file.ReadFolder("StartProgram", "StartProgram", programFolder);
  const std::filesystem::path beside = file.ReadFolder("StartProgram", "StartProgram", executables);
  std::error_code unreadable;
  // The path among the executables is taken only when it exists and the other doesn't. With
  // neither, the one in the program folder is returned; an error while looking counts as missing.
  return !exists(own, unreadable) && exists(beside, unreadable) ? beside : own;
}
