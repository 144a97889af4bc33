/*
 * Runs the builder as a separate process and checks its exit status, its error text and what it
 * leaves on disk. The tests cover a start with no display or with one that hangs up, the commands
 * for the race day, and a program from the settings that is started in place of the window. Each
 * test works in a temporary folder or database of its own.
 */
#include <gmock/gmock.h>
#include <netinet/in.h>
#include <unistd.h>

#include <QTest>
#include <fstream>
#include <thread>

#include "core/jobs/LocalTime.h"
#include "core/records/RaceRecord.h"
#include "core/settings/BuilderSettings.h"
#include "samples/RecordBytes.h"
#include "support/Patience.h"
#include "support/RunProgram.h"
#include "support/TestDatabase.h"
#include "ui/ProgramSetUp.h"

TEST(BuilderTest, SaysThatItsWindowNeedsADisplay) {
  const TempFolder folder;
  const ProgramRun run = RunWithoutDisplay(BUILDER, "data", folder.Path());
  EXPECT_EQ(run.status, 1);
  EXPECT_EQ(run.errors, std::string(kNoDisplayText) + "\n");
  // The failed start still leaves a settings file in the folder.
  EXPECT_TRUE(std::filesystem::exists(folder / "Ranikadb.ini"));
}

TEST(BuilderTest, SaysTheSameOfADisplayThatRefusesIt) {
  // A server that answers, and hangs up.
  const int server = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  // The port stays 0 in the zeroed address, so the system picks a free one; getsockname reads it
  // back for the display name.
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t length = sizeof address;
  ASSERT_EQ(bind(server, reinterpret_cast<sockaddr*>(&address), length), 0);
  ASSERT_EQ(getsockname(server, reinterpret_cast<sockaddr*>(&address), &length), 0);
  ASSERT_EQ(listen(server, 1), 0);
  std::thread refuses([server] {
    // Each client is read from once and then closed. The loop ends when accept fails, which the
    // shutdown below brings about.
    for (int client; (client = accept(server, nullptr, nullptr)) >= 0; close(client)) {
      char request[64];
      recv(client, request, sizeof request, 0);
    }
  });
  const TempFolder folder;
  // An X display reached over TCP has port 6000 plus its number, so port 40123 is written as
  // display 34123.
  const std::string display = "DISPLAY=127.0.0.1:" + std::to_string(ntohs(address.sin_port) - 6000);
  const ProgramRun run = RunWithoutDisplay("env", display + " '" BUILDER "' data", folder.Path());
  // The shutdown wakes the blocked accept. The descriptor is closed only after the join, so the
  // thread can't call accept on a closed one.
  shutdown(server, SHUT_RDWR);
  refuses.join();
  close(server);
  EXPECT_EQ(run.status, 1);
  EXPECT_THAT(run.errors, testing::HasSubstr(kNoDisplayText));
}

TEST(BuilderTest, BringsTheRaceDayUpToDateWithoutADisplay) {
  // Tomorrow, too: midnight may pass while the programs run.
  const std::chrono::sys_days today = Today();
  const std::string days[] = {DateText(today), DateText(today + std::chrono::days(1))};
  TestDatabase database;
  for (const std::string& day : days) {
    // The key is made of the same day, JyoCD 06 and RaceNum 11 as the record written further down,
    // so the import meets a row that is already there.
    database.Insert("RACE", {{"KeyCord", day + "0611"}, {"DataKubun", "2"}});
  }
  // The data folder is created only after this loop; until then both commands have to fail and
  // name JVInit.
  for (const char* word : {"sokuho", "bataijyu"}) {
    const ProgramRun run = RunWithoutDisplay(BUILDER, word, database.Folder());
    EXPECT_EQ(run.status, 1) << word;
    EXPECT_THAT(run.errors, testing::HasSubstr("JVInit")) << "the service is away";
  }

  std::filesystem::create_directories(database.Folder() / "JV-Data/0B12");
  for (const std::string& day : days) {
    RecordBytes race(kRaceRecord);
    // A day such as 20240106 is split into Year 2024 and MonthDay 0106.
    race.Set("Year", day.substr(0, 4)).Set("MonthDay", day.substr(4)).Set("JyoCD", "06");
    std::ofstream(database.Folder() / "JV-Data/0B12" / (day + ".jvd"))
        << race.Set("RaceNum", "11").Set("DataKubun", "5").Bytes();
  }
  const ProgramRun run = RunWithoutDisplay(BUILDER, "sokuho", database.Folder());
  EXPECT_EQ(run.status, 0);
  EXPECT_EQ(run.errors, "");
  const Rows races = database.Read("RACE");
  // One row goes from 2 to 5 and the other keeps its 2, so the two joined read 52, or 25 if the
  // second day was the current one. Two updated rows would read 55 and fail.
  EXPECT_THAT(races[0].Text("DataKubun") + races[1].Text("DataKubun"), testing::AnyOf("52", "25"));
}

TEST(BuilderTest, StartsTheProgramThatTheSettingsNameInPlaceOfItsWindow) {
  const TempFolder folder;
  // The script leaves its mark only if RANIKA_HOME begins with a slash, that is, holds an absolute
  // path. It touches a relative name, so the mark appears in the folder only if the script runs
  // there.
  const std::filesystem::path script =
      folder.Write("tool", "#!/bin/sh\ncase $RANIKA_HOME in /*) touch started;; esac\n");
  std::filesystem::permissions(script, std::filesystem::perms::owner_all);
  const BuilderSettings settings(folder.Path());
  settings.WriteDefaults(std::chrono::year(2024) / 1 / 8);
  settings.File().Write("StartProgram", "StartProgram", "tool");
  const ProgramRun run = RunWithoutDisplay(BUILDER, "", folder.Path());
  EXPECT_EQ(run.status, 0) << run.errors;
  // The builder may return before the script has done its work, so the test waits for the mark.
  EXPECT_TRUE(QTest::qWaitFor([&] { return std::filesystem::exists(folder / "started"); }, kPatience));
}
