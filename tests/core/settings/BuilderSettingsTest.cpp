/*
 * Writes the builder's settings into temporary folders and reads them back, both through the
 * settings' own methods and as raw bytes. The day is passed in as an argument, which lets the
 * tests pin down defaults that depend on it. The last test covers the program folder, which an
 * environment variable can override.
 */
#include "core/settings/BuilderSettings.h"

#include <gtest/gtest.h>
#include <stdlib.h>

#include <algorithm>

#include "core/settings/FileUpdate.h"
#include "support/TempFolder.h"

using namespace std::chrono_literals;

TEST(BuilderSettings, DefaultsDependOnTheDay) {
  const TempFolder folder;
  const BuilderSettings settings(folder.Path());
  // On a Saturday or Sunday the race day is today, otherwise it is the Sunday before. The start of
  // the data is 1 January seven years before today's year, not the race day's: 1 January 2024
  // gives race day 31 December 2023 but still 2017. All cases write to one folder, so each call
  // must replace the values of the one before.
  const struct {
    std::chrono::year_month_day today;
    const char* raceYear;
    const char* raceDay;
    const char* from;
  } cases[] = {
      {2024y / 1 / 10, "2024", "0107", "20170101000000"},  // a Wednesday
      {2024y / 1 / 1, "2023", "1231", "20170101000000"},   // a Monday
      {2025y / 3 / 1, "2025", "0301", "20180101000000"},   // a Saturday
      {2025y / 3 / 2, "2025", "0302", "20180101000000"},  {2025y / 3 / 7, "2025", "0302", "20180101000000"},
  };
  for (const auto& [today, raceYear, raceDay, from] : cases) {
    ASSERT_TRUE(settings.WriteDefaults(today));
    EXPECT_EQ(settings.File().Read("RaceYear", "RaceYear"), raceYear);
    EXPECT_EQ(settings.File().Read("RaceDay", "RaceDay"), raceDay);
    EXPECT_EQ(settings.File().Read("SetupTime", "SetupTime"), from);
    EXPECT_EQ(settings.File().Read("TimeStamp", "SLOP"), from);
  }
}

TEST(BuilderSettings, DefaultFileIsShiftJisWithDosLineEnds) {
  const TempFolder folder;
  const BuilderSettings settings(folder.Path());
  ASSERT_TRUE(settings.WriteDefaults(2024y / 1 / 10));
  const std::string bytes = ReadWholeFile(settings.File().File()).value();
  EXPECT_EQ(std::ranges::count(bytes, '\n'), 75);
  EXPECT_EQ(std::ranges::count(bytes, '\r'), 75);
  // The literal is split because a hex escape takes in all hex digits that follow: \x40 and 2024
  // in one piece would be a single escape. Month 1 is written without a leading zero.
  EXPECT_NE(bytes.find("\x8D\xEC\x90\xAC\x81\x40"
                       "2024\x94\x4E"
                       "1\x8C\x8E"
                       "10\x93\xFA\r\n"),
            std::string::npos);
  EXPECT_EQ(bytes.find('{'), std::string::npos);
}

TEST(BuilderSettings, ImportSwitchesAreOnOnlyWhenExactlyOn) {
  const TempFolder folder;
  const BuilderSettings settings(folder.Path());
  EXPECT_FALSE(settings.ImportsVotes());
  ASSERT_TRUE(settings.WriteDefaults(2024y / 1 / 10));
  EXPECT_TRUE(settings.ImportsVotes());
  EXPECT_TRUE(settings.ImportsTrifectaOdds());
  // Lower case doesn't count as on, and the change must not touch the switch for the trifecta
  // odds.
  ASSERT_TRUE(settings.File().Write("Torikomi", "HYOSU", "on"));
  EXPECT_FALSE(settings.ImportsVotes());
  EXPECT_TRUE(settings.ImportsTrifectaOdds());
}

TEST(BuilderSettings, DatabaseLiesInTheProgramFolderUnlessSet) {
  const TempFolder folder;
  const BuilderSettings settings(folder.Path());
  EXPECT_EQ(settings.DatabaseFolder(), folder.Path());
  // The slash at the end has to go, since paths with and without it compare as different.
  ASSERT_TRUE(settings.File().Write("DataBase", "DataBasePath", "/data/keiba/"));
  EXPECT_EQ(settings.DatabaseFolder(), "/data/keiba");
}

TEST(ProgramFolder, IsTheExecutablesUnlessTheEnvironmentNamesOne) {
  const char* before = getenv("RANIKA_HOME");
  // Copied because changing the environment may invalidate the pointer from getenv. The value is
  // put back at the end for the tests that follow.
  const std::string kept = before ? before : "";
  unsetenv("RANIKA_HOME");
  EXPECT_TRUE(std::filesystem::exists(ProgramFolder() / "core-tests"));
  setenv("RANIKA_HOME", "/data/home/", 1);
  EXPECT_EQ(ProgramFolder(), "/data/home");
  if (before) {
    setenv("RANIKA_HOME", kept.c_str(), 1);
  } else {
    unsetenv("RANIKA_HOME");
  }
}
