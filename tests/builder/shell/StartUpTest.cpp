/*
 * Covers the start of the program: which task the command-line words choose, how the program
 * folder and its settings are made ready, which program is started besides, and when the start is
 * refused. The tests work on temporary folders and read the settings back through Setting, so they
 * check what was really written to the file. The date is passed in, which keeps the results
 * independent of the clock.
 */
#include "builder/shell/StartUp.h"

#include <gtest/gtest.h>

#include "support/OrdinaryUser.h"
#include "support/TempFolder.h"

using namespace std::chrono_literals;

namespace {

constexpr std::chrono::year_month_day kToday = 2024y / 1 / 5;

std::string Setting(const TempFolder& folder, std::string_view section, std::string_view key) {
  return BuilderSettings(folder.Path()).File().Read(section, key);
}

}  // namespace

TEST(StartUpTest, KnowsItsWords) {
  // The first word decides and has to match exactly: "data setup" is a normal import, while a
  // leading space, a capital letter or an extra "s" falls back to Task::Open.
  const std::pair<const char*, Task> kCases[] = {
      {"", Task::Open},
      {"setup", Task::SetupImport},
      {"data", Task::NormalImport},
      {"data setup", Task::NormalImport},
      {" data", Task::Open},
      {"Data", Task::Open},
      {"sokuho", Task::FetchRaceDay},
      {"bataijyu now", Task::FetchWeights},
      {"shutdown", Task::PowerOff},
      {"shutdowns", Task::Open},
  };
  for (const auto& [words, task] : kCases) EXPECT_EQ(TaskFor(words), task) << words;
}

TEST(StartUpTest, MakesANewProgramFolderReady) {
  const TempFolder folder;
  PrepareProgramFolder(folder.Path(), kToday);
  EXPECT_EQ(Setting(folder, "TimeStamp", "MakeDate"), "00000000");
  EXPECT_EQ(Setting(folder, "DataBase", "DataBasePath"), folder.Path());
  EXPECT_EQ(Setting(folder, "Odds_DIR", "Odds_DIR"), folder / "Odds");
  EXPECT_TRUE(std::filesystem::is_directory(folder / "Odds/2024"));
  EXPECT_TRUE(std::filesystem::is_directory(folder / "Odds/JI_2024"));
  EXPECT_EQ(ProgramToStart(folder.Path(), "/nowhere"), std::nullopt);
}

TEST(StartUpTest, KeepsTheFoldersThatTheUserChose) {
  const TempFolder folder;
  const BuilderSettings settings(folder.Path());
  settings.WriteDefaults(kToday);
  settings.File().Write("DataBase", "DataBasePath", "/races//");
  settings.File().Write("Odds_DIR", "Odds_DIR", (folder / "no/parent").string());
  settings.File().Write("StartProgram", "StartProgram", "tool");
  PrepareProgramFolder(folder.Path(), kToday);
  // Each preparation takes off one trailing slash: "/races//" becomes "/races/", then "/races",
  // and the third run changes nothing more.
  EXPECT_EQ(Setting(folder, "DataBase", "DataBasePath"), "/races/");
  PrepareProgramFolder(folder.Path(), kToday);
  PrepareProgramFolder(folder.Path(), kToday);
  EXPECT_EQ(Setting(folder, "DataBase", "DataBasePath"), "/races");
  // A folder that cannot be made ends up in the error log and does not stop the start.
  EXPECT_TRUE(std::filesystem::exists(folder / "ErrorLog.txt")) << "the odds folder has no parent";
  // The file exists in neither place, and the answer is then the path in the program folder.
  EXPECT_EQ(ProgramToStart(folder.Path(), "/nowhere"), folder / "tool");
}

TEST(StartUpTest, LooksForTheProgramToStartBesideItselfToo) {
  const TempFolder folder;
  const TempFolder executables;
  BuilderSettings(folder.Path()).File().Write("StartProgram", "StartProgram", "Korvane");
  executables.Write("Korvane", "");
  EXPECT_EQ(ProgramToStart(folder.Path(), executables.Path()), executables / "Korvane");
  folder.Write("Korvane", "");
  // With the file in both places, the program folder wins.
  EXPECT_EQ(ProgramToStart(folder.Path(), executables.Path()), folder / "Korvane");
}

TEST(StartUpTest, RefusesSettingsThatItMayNotReadOrMake) {
  // Permission bits do not hold back root, so the expectations below need an ordinary user.
  const OrdinaryUser user;
  const TempFolder folder;
  // With 0000 the folder cannot even be entered; with 0500 it can be read, but no settings file
  // can be made in it.
  for (const int mode : {0000, 0500}) {
    const Permitted only(folder.Path(), mode);
    EXPECT_THROW(PrepareProgramFolder(folder.Path(), kToday), StartError) << mode;
  }
  // Here the folder is usable and the existing settings file is what cannot be read.
  const Permitted only(folder.Write("Ranikadb.ini", ""), 0000);
  EXPECT_THROW(PrepareProgramFolder(folder.Path(), kToday), StartError);
}

TEST(StartUpTest, RefusesAClockThatIsYearsBehind) {
  const TempFolder folder;
  try {
    PrepareProgramFolder(folder.Path(), 2017y / 12 / 31);
    FAIL();
  } catch (const StartError& error) {
    EXPECT_EQ(error.title, "日付設定異常");
  }
  // The refusal comes after the settings have been written and before the odds folders are made.
  EXPECT_EQ(Setting(folder, "DataBase", "DataBasePath"), folder.Path());
  EXPECT_FALSE(std::filesystem::exists(folder / "Odds"));
}
