/*
 * Runs the import program as a process of its own and judges it by its exit status, its messages
 * and the rows it leaves in the database. The arguments go in as one command line, and relative
 * folders in it are those of the folder passed along. The last test needs no process: it raises
 * the signal in the test itself and asks the report.
 */
#include <gmock/gmock.h>

#include <csignal>

#include "builder/import/TerminalReport.h"
#include "core/records/ScheduleRecord.h"
#include "samples/RecordBytes.h"
#include "support/RunProgram.h"
#include "support/TestDatabase.h"

using testing::HasSubstr;

TEST(ImportProgram, RefusesWhatItCannotDoAndWritesNothing) {
  const TempFolder folder;
  std::filesystem::create_directories(folder / "service");
  std::filesystem::create_directories(folder / "data");
  // Status 2 goes with a command line of the wrong form, status 1 with a well-formed one that
  // names a day or folder that doesn't exist: 20001341 has month 13, and 2023 has no 29 February.
  const std::tuple<const char*, int, const char*> cases[] = {
      {"", 2, "usage: "},
      {"service data", 2, "usage: "},
      {"service data fill", 2, "usage: "},
      {"service data setup --from", 2, "usage: "},
      {"service data setup --from 2024", 2, "usage: "},
      {"service data setup --since 20240101", 2, "usage: "},
      {"service data setup --from 20001341", 1, "--from 20001341: no such date"},
      {"service data setup --from 20230229", 1, "--from 20230229: no such date"},
      {"nowhere data setup", 1, "nowhere: no such folder"},
      {"service nowhere setup", 1, "nowhere: no such folder"},
  };
  for (const auto& [arguments, status, text] : cases) {
    const ProgramRun run = RunWithoutDisplay(IMPORT, arguments, folder.Path());
    EXPECT_EQ(run.status, status) << arguments;
    EXPECT_THAT(run.errors, HasSubstr(text)) << arguments;
  }
  EXPECT_TRUE(std::filesystem::is_empty(folder / "data"));
}

TEST(ImportProgram, ImportsFromTheGivenDayOn) {
  TestDatabase database;
  const TempFolder service;
  const auto day = [](std::string_view monthDay) {
    return RecordBytes(kScheduleRecord)
        .Set("Year", "2024")
        .Set("MonthDay", monthDay)
        .Set("JyoCD", "06")
        .Bytes();
  };
  // The first file lies before 20240201 both by its name and by its record, the second after it by
  // both, so one row is left.
  service.Write("日 程/YSCH/20240105120000.jvd", day("0106"));
  service.Write("日 程/YSCH/20240205120000.jvd", day("0210"));
  // The quotes keep the path in one argument despite the blank in its last folder.
  const ProgramRun run = RunWithoutDisplay(
      IMPORT, "'" + (service / "日 程").string() + "' . setup --from 20240201", database.Folder());
  EXPECT_EQ(run.status, 0) << run.errors;
  EXPECT_THAT(run.output, HasSubstr("データの取込みは正常に終了しました。\n"));
  const Rows days = database.Read("SCHEDULE");
  ASSERT_EQ(days.Size(), 1u);
  EXPECT_EQ(days[0].Text("MonthDay"), "0210");

  service.Write("日 程/RACE/20240205120000.jvd", "RA without an end");
  EXPECT_EQ(
      RunWithoutDisplay(IMPORT, "'" + (service / "日 程").string() + "' . data", database.Folder()).status,
      1);
}

TEST(TerminalReport, CtrlCCancels) {
  const TerminalReport report;
  EXPECT_FALSE(report.CancelAsked());
  // The report has to exist by now, as an unhandled SIGINT would end the test process.
  std::raise(SIGINT);
  EXPECT_TRUE(report.CancelAsked());
}
