/*
 * Checks the maintenance job, which deletes old years and dead rows and rebuilds the search
 * indexes. The fixture fills tables with the same seven rows and creates all indexes; a test then
 * runs the job with a fixed current day and compares rows, indexes and log. Failure and sudden
 * death of the process must both leave rows and indexes as they were.
 */
#include "core/jobs/Maintenance.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <csignal>
#include <sstream>

#include "core/database/SearchIndexes.h"
#include "core/jobs/IndexJob.h"
#include "support/RecordingReport.h"
#include "support/TestDatabase.h"

using namespace std::chrono_literals;
using testing::EndsWith;
using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;

namespace {

// The tables the job clears. The first test tells by the ending "RACE" which of them also lose
// their rows of kind 1, so the names matter there.
constexpr const char* kRaceTables[] = {"SCHEDULE",         "RACE",      "UMA_RACE",    "HARAI",
                                       "ODDS_TANPUKUWAKU", "ODDS_WIDE", "ODDS_UMAREN", "ODDS_UMATAN",
                                       "ODDS_SANREN"};
// Filled like the others, to show that the job leaves their rows alone.
constexpr const char* kOtherTables[] = {"ODDS_SANRENTAN", "HYOSU1", "HYOSU6"};
/// Year and data kind.
constexpr const char* kAllRows = "2009-7 2010-7 2011-7 2025-0 2025-9 2026-1 2026-2 ";

class MaintenanceTest : public testing::Test {
protected:
  MaintenanceTest() {
    for (const char* table : kRaceTables) Fill(table);
    for (const char* table : kOtherTables) Fill(table);
    // The days surround the fixed current day, 5 March 2026: two before it, that day itself and
    // one in the following year.
    for (const std::string day : {"20251228", "20260304", "20260305", "20270104"})
      mData.Insert("TOKU_RACE", {{"KeyCord", day}, {"Year", day.substr(0, 4)}, {"MonthDay", day.substr(4)}});
    // Logged to a separate report, so that mReport holds only what the tested run says.
    RecordingReport unheard;
    IndexJob(mData.Folder(), unheard).CreateAll();
  }

  // Cuts each entry into its columns: "2009-7" gives the Year 2009 and the DataKubun 7, while the
  // whole text serves as a unique key.
  void Fill(const char* table) {
    std::istringstream rows(kAllRows);
    for (std::string row; rows >> row;)
      mData.Insert(table, {{"KeyCord", row}, {"Year", row.substr(0, 4)}, {"DataKubun", row.substr(5)}});
  }

  std::string Keys(const char* table) {
    std::string keys;
    for (const Row row : mData.Read(table)) keys += row.Text("KeyCord") + " ";
    return keys;
  }

  size_t Indexes() {
    return mData.Writer().Query("SELECT 1 FROM sqlite_master WHERE type = 'index' AND sql NOT NULL").Size();
  }

  // An empty lastDeleted means that no rows are deleted and only the indexes are rebuilt. The
  // fixed day keeps the results independent of the clock.
  Outcome Run(std::optional<std::chrono::year> lastDeleted, JobReport& report) {
    return Maintenance{mData.Folder(), lastDeleted, 2026y / 3 / 5}.Run(report);
  }

  std::string LogWithoutTimes() {
    std::string log = mReport.log;
    // Starts two characters before the colon and replaces eight, so "12:34:56" becomes "T" and
    // takes its second colon along. The loop ends when no colon is left; it suits only logs whose
    // colons all belong to such times.
    for (size_t colon; (colon = log.find(':')) != std::string::npos;) log.replace(colon - 2, 8, "T");
    return log;
  }

  TestDatabase mData;
  RecordingReport mReport;
};

/// Kills the program when the job logs a text.
class DeadlyReport : public RecordingReport {
public:
  explicit DeadlyReport(std::string_view text) : mText(text) {}
  void Log(std::string_view line, LogStyle) override {
    // SIGKILL can't be caught and no destructor runs, so no open transaction is rolled back on the
    // way out.
    if (line.find(mText) != std::string_view::npos) std::raise(SIGKILL);
  }

private:
  // Only a view: the text must outlive the report, as the literals in the test do.
  std::string_view mText;
};

}  // namespace

TEST_F(MaintenanceTest, DeletesOldYearsAndDeadRowsOfTheNamedTablesOnly) {
  EXPECT_EQ(Run(2010y, mReport), Outcome::Done);
  for (const std::string table : kRaceTables) {
    // 2009 and 2010 fall to the year limit, 2025-0 and 2025-9 to their kinds. Tables ending in
    // RACE lose 2026-1 as well, so RACE keeps two rows and HARAI three.
    EXPECT_EQ(Keys(table.c_str()), table.ends_with("RACE") ? "2011-7 2026-2 " : "2011-7 2026-1 2026-2 ")
        << table;
  }
  for (const char* table : kOtherTables) EXPECT_EQ(Keys(table), kAllRows) << table;
  // Days before the current one go; 20260305 itself stays.
  EXPECT_EQ(Keys("TOKU_RACE"), "20260305 20270104 ");
  EXPECT_EQ(Indexes(), SearchIndexes().size());

  const std::string line(28, '-');
  EXPECT_THAT(LogWithoutTimes(),
              StartsWith(line + " 開始時間 T " + line +
                         "\nT　INDEX を削除しています。\n"
                         "T　INDEX の削除を終了しました。\n"
                         "T　2010年度以前のスケジュールデータを削除しています。\n"
                         "T　2010年度以前のレースデータを削除しています。\n"
                         "T　2010年度以前の馬毎のレースデータ、出走馬データを削除しています。\n"
                         "T　2010年度以前の配当データを削除しています。\n"
                         "T　2010年度以前のオッズデータを削除しています。\n"
                         "+設定年度の削除は正常に終了しました。\n"
                         "T　レース（距離） INDEX を作成しています。\n"));
  EXPECT_THAT(LogWithoutTimes(),
              EndsWith("+INDEXは正常に作成されました。\n" + line + " 終了時間 T " + line + "\n"));
  EXPECT_EQ(mReport.steps.back(), kWholeBar);
}

TEST_F(MaintenanceTest, TheRebuildDeletesNothingAndMakesWhatWasMissing) {
  mData.Writer().Execute("DROP INDEX Kyori");
  // Without a year even the rows of kinds 0 and 9 and the past days of TOKU_RACE remain.
  EXPECT_EQ(Run(std::nullopt, mReport), Outcome::Done);
  EXPECT_EQ(Keys("RACE"), kAllRows);
  EXPECT_EQ(mData.Read("TOKU_RACE").Size(), 4u);
  EXPECT_EQ(Indexes(), SearchIndexes().size());
  // Going by the log of the first test, three lines come before the index lines and two after
  // them; 26 are left for the making of the indexes.
  EXPECT_EQ(std::ranges::count(mReport.log, '\n'), 3 + 26 + 2);
  EXPECT_THAT(mReport.log, Not(HasSubstr("組織名"))) << "that index is the builder's";
}

TEST_F(MaintenanceTest, AFailureIsToldWithItsReasonAndChangesNothing) {
  // The job meets the lack of HARAI only after it has dealt with schedule, races and runners, so
  // UMA_RACE has its rows afterwards only if the earlier deletions are undone too.
  mData.Writer().Execute("DROP TABLE HARAI");
  EXPECT_EQ(Run(2010y, mReport), Outcome::Failed);
  EXPECT_THAT(mReport.log,
              HasSubstr("!データベースの設定年度の変更に失敗しました。\nno such table: HARAI\n"));
  EXPECT_THAT(mReport.log, Not(HasSubstr("+")));
  EXPECT_EQ(Keys("UMA_RACE"), kAllRows);
  EXPECT_EQ(Indexes(), SearchIndexes().size());
}

TEST_F(MaintenanceTest, KilledMidwayItLeavesRowsAndIndexes) {
  // A connection must not cross into the process that dies: it works on a copy of the file.
  mData.Writer().Checkpoint();
  // The first text is logged once the indexes are dropped, the second during the deletion of rows,
  // so the process dies at different stages of the work.
  for (const char* moment : {"削除を終了", "配当データ", "MNum"}) {
    const TempFolder copy;
    const std::filesystem::path file = copy.Path() / FileName(DatabaseFile::Main);
    std::filesystem::copy_file(mData.File(), file);
    DeadlyReport report(moment);
    const Maintenance job{copy.Path(), 2010y, 2026y / 3 / 5};
    // The statement runs in a child process, and the parent survives to open the file that the
    // child left behind.
    EXPECT_EXIT(job.Run(report), testing::KilledBySignal(SIGKILL), "");
    Database left(file, Access::Read);
    // Seven is the number of entries in kAllRows: nothing the dead process had deleted was
    // committed.
    EXPECT_EQ(left.Query("SELECT 1 FROM RACE").Size(), 7u) << moment;
    EXPECT_EQ(left.Query("SELECT 1 FROM sqlite_master WHERE type = 'index' AND sql NOT NULL").Size(),
              Indexes());
  }
}
