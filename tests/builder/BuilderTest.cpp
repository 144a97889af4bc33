#include <gtest/gtest.h>

#include <QTest>

#include "core/settings/BuilderSettings.h"
#include "core/settings/Display.h"
#include "support/RunProgram.h"
#include "support/TempFolder.h"

TEST(BuilderTest, SaysThatItsWindowNeedsADisplay) {
  const TempFolder folder;
  const ProgramRun run = RunWithoutDisplay(BUILDER " data", folder.Path());
  EXPECT_EQ(run.status, 1);
  EXPECT_EQ(run.errors, std::string(kNoDisplayText) + "\n");
  EXPECT_TRUE(std::filesystem::exists(folder / "Ranikadb.ini"));
}

TEST(BuilderTest, StartsTheProgramThatTheSettingsNameInPlaceOfItsWindow) {
  const TempFolder folder;
  const std::filesystem::path script = folder.Write("tool", "#!/bin/sh\ntouch started\n");
  std::filesystem::permissions(script, std::filesystem::perms::owner_all);
  const BuilderSettings settings(folder.Path());
  settings.WriteDefaults(std::chrono::year(2024) / 1 / 8);
  settings.File().Write("StartProgram", "StartProgram", "tool");
  const ProgramRun run = RunWithoutDisplay(BUILDER, folder.Path());
  EXPECT_EQ(run.status, 0) << run.errors;
  EXPECT_TRUE(QTest::qWaitFor([&] { return std::filesystem::exists(folder / "started"); }, 30'000));
}
