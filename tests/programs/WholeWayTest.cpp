/*
 * Takes the real programs through a race day: create the databases, import sample data, add live
 * results and open the viewer on a race. They share one temporary folder, and each step needs the
 * files of the steps before it. In between, the test queries today's rows to see that each import
 * had its effect.
 */
#include <gmock/gmock.h>

#include <cstdlib>
#include <ctime>

#include "core/database/Database.h"
#include "core/database/Schema.h"
#include "core/jobs/LocalTime.h"
#include "support/RunProgram.h"
#include "support/TempFolder.h"

namespace {

/// The real programs, one after the other in one folder.
class WholeWay : public testing::Test {
protected:
  /// They all ask the clock for the day. In this time zone it is noon, so no midnight comes between them.
  WholeWay() {
    // Gives the UTC hour minus 12. A POSIX zone offset counts westward, so at 15 UTC "NOON3" makes
    // it 12 o'clock, and at 5 UTC "NOON-7" does.
    const long long hoursPastNoon = std::time(nullptr) / 3600 % 24 - 12;
    // The programs inherit this variable; tzset applies it to the test itself, so that its Today
    // agrees with theirs.
    setenv("TZ", ("NOON" + std::to_string(hoursPastNoon)).c_str(), 1);
    tzset();
  }

  static std::string Program(const std::string& name) { return PROGRAMS "/" + name; }

  testing::AssertionResult Succeeds(const std::string& program, const std::string& arguments) const {
    const ProgramRun run = RunWithoutDisplay(Program(program), arguments, mHome.Path());
    if (run.status == 0) return testing::AssertionSuccess();
    return testing::AssertionFailure() << "status " << run.status << "\n" << run.output << run.errors;
  }

  /// One value of today's rows.
  std::string OfToday(const std::string& select, DatabaseFile file = DatabaseFile::Main) const {
    const std::string day = DateText(Today());
    Database database(mHome.Path() / FileName(file), Access::Read);
    // Keys begin with the date, and "~" sorts after all digits, so the range holds each key of
    // that day.
    const Rows rows = database.Query(select + " WHERE KeyCord BETWEEN ? AND ?", {day, day + "~"});
    // The queries here are aggregates, which give one row even if nothing matches. Their NULL then
    // becomes an empty text.
    return std::string(rows[0].Get(0).value_or(""));
  }

  const TempFolder mHome;
};

}  // namespace

TEST_F(WholeWay, FromAnEmptyFolderToTheViewerOnARaceDay) {
  ASSERT_TRUE(Succeeds("RanikaDAVaduDB", ""));
  ASSERT_TRUE(Succeeds("ranika-sample", "JV-Data --days 2 --odds-days 1"));
  ASSERT_TRUE(Succeeds("ranika-import", "JV-Data . setup"));
  // Lowest and highest value joined: "22" means that each race of today has a 2.
  EXPECT_EQ(OfToday("SELECT min(DataKubun) || max(DataKubun) FROM RACE"), "22") << "Only cards.";
  // Adding 0 turns the text into a number, so a blank weight counts as zero.
  EXPECT_EQ(OfToday("SELECT max(BaTaijyu + 0) > 0 FROM UMA_RACE"), "0");
  const std::string stakes = "SELECT sum(TotalHyosuSanrentan) FROM ODDS_SANRENTAN";
  // With no rows the text is empty and stoll throws, so missing odds fail the test here.
  const long long earlyStakes = std::stoll(OfToday(stakes, DatabaseFile::Trifecta));

  ASSERT_TRUE(Succeeds("ranika-sample", "JV-Data --live 1200"));
  ASSERT_TRUE(Succeeds("DAVadu", "sokuho"));
  EXPECT_EQ(OfToday("SELECT max(DataKubun = '2') || max(DataKubun = '6') FROM RACE"), "11")
      << "The morning's races are run, the afternoon's are not.";
  EXPECT_EQ(OfToday("SELECT max(BaTaijyu + 0) > 0 FROM UMA_RACE"), "1");
  EXPECT_EQ(OfToday("SELECT max(PayTansyoPay1 + 0) >= 100 FROM HARAI"), "1");
  // The live import must replace the stored stakes with the higher ones, not just leave them.
  EXPECT_GT(std::stoll(OfToday(stakes, DatabaseFile::Trifecta)), earlyStakes);

  const std::string race = OfToday("SELECT min(KeyCord) FROM RACE");
  // Makes the viewer start with the first race of the day, so that it shows a grid without any
  // input.
  mHome.Write("KorvaneDB.ini", "[ViewerState]\r\nHomeViewer=RA\r\nHomeKey=" + race + "\r\n");
  // A viewer that never shows a grid is ended, and fails.
  const std::string viewer = "QT_QPA_PLATFORM=offscreen QT_PLUGIN_PATH='" PLUGINS "' timeout 60 '" +
                             Program("Korvane") + "' -plugin Onlooker";
  // Runs env as the program because the arguments begin with settings of variables. The plug-in
  // prints the window's title to the output and closes the window, which ends the viewer.
  const ProgramRun run = RunWithoutDisplay("env", viewer, mHome.Path());
  EXPECT_EQ(run.status, 0) << run.errors;
  EXPECT_THAT(run.output, testing::HasSubstr("１Ｒ")) << "The title names the race.";

  // SQLite removes its -wal and -shm files when the last connection closes properly, so one left
  // behind means that a program didn't close its database.
  for (const auto& file : std::filesystem::directory_iterator(mHome.Path()))
    EXPECT_THAT(file.path().filename().string(),
                testing::Not(testing::ContainsRegex("-wal$|-shm$|lock$|ErrorLog")));
}
