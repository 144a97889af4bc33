/*
 * Runs the index job on temporary databases and judges it by its outcome, its log and the number
 * of indexes left in the main file. Success, failure and cancellation are covered; a cancelled
 * rebuild must leave the full set that stood before it.
 */
#include "core/jobs/IndexJob.h"

#include <gmock/gmock.h>

#include <algorithm>

#include "core/database/SearchIndexes.h"
#include "support/RecordingReport.h"
#include "support/TestDatabase.h"

using testing::HasSubstr;
using testing::Not;

namespace {

// Primary key indexes have no sql text and are left out, so the count can be compared with
// SearchIndexes().
size_t CountIndexes(TestDatabase& database) {
  return database.Writer()
      .Query("SELECT name FROM sqlite_master WHERE type = 'index' AND sql IS NOT NULL")
      .Size();
}

// Gives the job a flag that a test can raise at a chosen moment, here between two runs of the same
// job.
class EndingReport : public RecordingReport {
public:
  const std::atomic<bool>* EndFlag() const override { return &ends; }
  std::atomic<bool> ends = false;
};

}  // namespace

TEST(IndexJobTest, MakesWhatIsAskedFor) {
  TestDatabase database;
  RecordingReport report;
  IndexJob job(database.Folder(), report);
  EXPECT_EQ(job.EnsureEssential(), Outcome::Done);
  EXPECT_EQ(report.log, "");
  const auto essential = std::ranges::count_if(SearchIndexes(), &SearchIndex::isEssential);
  EXPECT_EQ(CountIndexes(database), static_cast<size_t>(essential));

  // The order matters: CreateAll starts from the essential indexes alone, while Rebuild finds the
  // full set and must end with the same number.
  for (const auto run : {&IndexJob::CreateAll, &IndexJob::Rebuild}) {
    report.log.clear();
    EXPECT_EQ((job.*run)(), Outcome::Done);
    EXPECT_EQ(CountIndexes(database), SearchIndexes().size());
    EXPECT_THAT(report.log, HasSubstr("INDEXは正常に作成されました。\n"));
  }
}

TEST(IndexJobTest, TellsOfAFailure) {
  // The folder holds no database, so the rebuild has nothing to open.
  const TempFolder folder;
  RecordingReport report;
  EXPECT_EQ(IndexJob(folder.Path(), report).Rebuild(), Outcome::Failed);
  EXPECT_THAT(report.log, HasSubstr("INDEXの作成に失敗しました。"));
  EXPECT_THAT(report.log, Not(HasSubstr("正常")));
}

TEST(IndexJobTest, StopsWithTheProgramAndLeavesTheOldIndexes) {
  TestDatabase database;
  // The recursion stops at 5000, which gives the indexes 5000 rows to be built over.
  database.Writer().Execute(
      "INSERT INTO UMA_RACE(KeyCord, KettoNum) "
      "WITH n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < 5000) SELECT i, i FROM n");
  EndingReport report;
  IndexJob job(database.Folder(), report);
  job.CreateAll();
  // Raised only after CreateAll, so that the old indexes are complete when the rebuild is told to
  // end.
  report.ends = true;
  report.log.clear();
  EXPECT_EQ(job.Rebuild(), Outcome::Cancelled);
  EXPECT_THAT(report.log, Not(HasSubstr("!"))) << "the user wanted it";
  EXPECT_EQ(CountIndexes(database), SearchIndexes().size());
}
