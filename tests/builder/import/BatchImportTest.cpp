/*
 * Checks the import of a single spec, from the opening of the link to the stored rows, the stamp
 * and the log. Run builds a BatchImport whose link is a ScriptedJvLink, filled by the test's
 * lambda with files and results. Database, settings and report belong to the fixture and outlive a
 * run, so rows and log lines add up when a test calls Run again. Several tests look for the same
 * rule: a run that fails or is cancelled leaves neither rows nor a new stamp.
 */
#include "builder/import/BatchImport.h"

#include <gmock/gmock.h>

#include "core/records/HorseRecord.h"
#include "core/records/OddsRecords.h"
#include "core/records/PayoutRecord.h"
#include "core/records/RaceRecord.h"
#include "core/records/RunnerRecord.h"
#include "core/records/VoteRecords.h"
#include "core/settings/BuilderSettings.h"
#include "core/settings/FileUpdate.h"
#include "samples/RecordBytes.h"
#include "support/RecordingReport.h"
#include "support/ScriptedJvLink.h"
#include "support/TestDatabase.h"

using namespace std::chrono_literals;
using testing::HasSubstr;
using testing::Not;

namespace {

// Each run starts from this stamp, so finding it again afterwards shows that the import didn't
// move it.
constexpr std::string_view kOldStamp = "20240101000000";

// Day and JyoCD are fixed, so type, race number and kind are all that tells two of these records
// apart.
std::string Record(const RecordType& type, int race, std::string_view kind = "7") {
  RecordBytes bytes(type);
  bytes.Set("Year", "2024").Set("MonthDay", "0106").Set("JyoCD", "06").SetNumber("RaceNum", race);
  return bytes.Set("DataKubun", kind).Bytes();
}

// Like Record for a runner, with KettoNum added so that one race can have several of them.
std::string Runner(int race, std::string_view kettoNum, std::string_view kind = "7") {
  RecordBytes bytes(kRunnerRecord);
  bytes.Set("Year", "2024").Set("MonthDay", "0106").Set("JyoCD", "06").SetNumber("RaceNum", race);
  return bytes.Set("DataKubun", kind).Set("KettoNum", kettoNum).Bytes();
}

class BatchImportTest : public testing::Test {
protected:
  BatchImportTest() : mSettings(mDatabase.Folder()) {
    mSettings.WriteDefaults(2024y / 1 / 8);
    // The stamp goes into the settings too, because Stamp reads it from there while Run passes it
    // on as an argument.
    mSettings.File().Write("TimeStamp", "RACE", kOldStamp);
  }

  Outcome Run(std::function<void(ScriptedJvLink&)> script, std::string_view spec = "RACE") {
    const ImportContext context{.programFolder = mDatabase.Folder(),
                                .databaseFolder = mDatabase.Folder(),
                                .makeLink =
                                    [&] {
                                      // The script is run when the import asks for its link, not
                                      // when the test calls Run; an import that makes a second
                                      // link would run it again.
                                      auto link = std::make_unique<ScriptedJvLink>();
                                      script(*link);
                                      return link;
                                    },
                                .today = 2024y / 1 / 8};
    for (const SpecPlan& plan : SpecPlans()) {
      if (plan.spec == spec) return BatchImport(context, plan, ImportKind::Normal, mReport).Run(kOldStamp);
    }
    // Reached when no plan has this name, so a misspelt spec shows up as a failed outcome.
    return Outcome::Failed;
  }

  size_t Count(std::string_view table) { return mDatabase.Read(table).Size(); }
  // Reads the stamp of RACE whatever spec was run, so it says nothing about a run of DIFF.
  std::string Stamp() const { return mSettings.File().Read("TimeStamp", "RACE"); }

  // Has to stand before mSettings, which is built from the folder of this database.
  TestDatabase mDatabase;
  BuilderSettings mSettings;
  RecordingReport mReport;
};

}  // namespace

TEST_F(BatchImportTest, StoresEveryFileAndRemembersTheStamp) {
  // While a viewer has the file open, closing it doesn't empty the log.
  mDatabase.Read("HARAI");
  const Outcome outcome = Run([](ScriptedJvLink& link) {
    // The first scripted result of opening isn't kOk, yet the run still has to end as Done.
    link.Opens({JvResult::kOpenBefore, JvResult::kOk});
    link.File("a.jvd", {Record(kPayoutRecord, 1), Record(kVotesRecord, 1), Record(kPayoutRecord, 2)});
    link.File("b.jvd", {Record(kTrifectaOddsRecord, 1)});
    link.lastFileTimestamp = "20240107120000";
  });
  EXPECT_EQ(outcome, Outcome::Done) << mReport.log;
  EXPECT_EQ(Count("HARAI"), 2u);
  EXPECT_EQ(Count("HYOSU1"), 1u);
  EXPECT_EQ(Count("ODDS_SANRENTAN"), 1u);
  EXPECT_EQ(Stamp(), "20240107120000");
  // Size 0 means that SQLite's write-ahead log was not only copied into the database but also cut
  // to nothing.
  EXPECT_EQ(std::filesystem::file_size(mDatabase.File().string() + "-wal"), 0u) << "the log is written back";
  // The stamp is kept twice, in the settings and in this table of the database itself. MakeDate is
  // the context's today.
  const Rows bookkeeping = mDatabase.Read("SETUP_TIME");
  ASSERT_EQ(bookkeeping.Size(), 1u);
  EXPECT_EQ(bookkeeping[0].Text("RACE"), "20240107120000");
  EXPECT_EQ(bookkeeping[0].Text("MakeDate"), "20240108");
  EXPECT_THAT(mReport.log, HasSubstr("　b.jvd　(2/2)　終了"));
  // The two files move the total in equal steps, 400 to 600 to 800, and the last value is reported
  // twice.
  EXPECT_EQ(mReport.totals, (std::vector<int>{400, 600, 800, 800}));
}

TEST_F(BatchImportTest, ErrorInTheMiddleUndoesAndKeepsTheStamp) {
  const Outcome outcome = Run([](ScriptedJvLink& link) {
    // A whole record comes before the error, so the empty table below shows that its row was
    // undone.
    link.File("a.jvd", {Record(kPayoutRecord, 1)}).Fails(JvResult::kFileDamaged);
  });
  EXPECT_EQ(outcome, Outcome::Failed);
  EXPECT_EQ(Count("HARAI"), 0u);
  EXPECT_EQ(Stamp(), kOldStamp);
  EXPECT_THAT(mReport.log, HasSubstr("-502"));
  EXPECT_THAT(ReadWholeFile(mDatabase.Folder() / "ErrorLog.txt").value(), HasSubstr(":-502"));
}

TEST_F(BatchImportTest, CancelUndoesAndKeepsTheStamp) {
  // The cancel comes after two of the three records, when there is already something to undo.
  mReport.cancelAfter = 2;
  const Outcome outcome = Run([](ScriptedJvLink& link) {
    link.File("a.jvd", {Record(kPayoutRecord, 1), Record(kPayoutRecord, 2), Record(kPayoutRecord, 3)});
  });
  EXPECT_EQ(outcome, Outcome::Cancelled);
  EXPECT_EQ(Count("HARAI"), 0u);
  EXPECT_EQ(Stamp(), kOldStamp);
}

TEST_F(BatchImportTest, CancelEndsTheWaitForAnotherWriter) {
  mReport.cancelAfter = 1;
  // The test holds the write lock until it ends, so the import can't get it and has to leave its
  // wait by the cancel.
  const WriteTransaction lock(mDatabase.Writer());
  const auto start = std::chrono::steady_clock::now();
  EXPECT_EQ(Run([](ScriptedJvLink& link) { link.File("a.jvd", {Record(kPayoutRecord, 1)}); }),
            Outcome::Cancelled);
  EXPECT_LT(std::chrono::steady_clock::now() - start, 10s) << "the wait that it ends";
  // The run was cancelled while it waited, before it had logged anything.
  EXPECT_EQ(mReport.log, "");
}

TEST_F(BatchImportTest, ADamagedRecordFailsTheSpecAndIsNamed) {
  const std::string other = "JG1 a type that is not stored\r\n";
  // Records are counted anew behind a file, however that one has ended.
  const std::pair<std::string, std::string> filesBefore[] = {{Record(kPayoutRecord, 1), "終了"},
                                                             {other, "Skip"}};
  for (const auto& [record, end] : filesBefore) {
    mReport.log.clear();
    const Outcome outcome = Run([&, &record = record](ScriptedJvLink& link) {
      link.File("a.jvd", {Record(kPayoutRecord, 1)}).File("b.jvd", {record, record});
      // The second record of c.jvd is cut to 300 bytes, and the message must call it number 2. A
      // count that ran on from the two records of b.jvd would make it 4.
      link.File("c.jvd", {Record(kPayoutRecord, 2), Record(kPayoutRecord, 3).substr(0, 300)});
    });
    EXPECT_EQ(outcome, Outcome::Failed);
    EXPECT_EQ(Count("HARAI"), 0u);
    EXPECT_EQ(Stamp(), kOldStamp);
    EXPECT_THAT(mReport.log, HasSubstr("　b.jvd　(2/3)　" + end));
    EXPECT_THAT(mReport.log,
                HasSubstr("/service/RACE/c.jvd の 2件目：レコード HR が途中で切れています。（300バイト）"
                          "このファイルを修復するか削除するまで、RACE の取込みは失敗します。"));
  }
}

TEST_F(BatchImportTest, WithdrawnRecordIsPassedOverAlone) {
  const Outcome outcome = Run([](ScriptedJvLink& link) {
    // Of three runners the middle one has kind 0. The other two are stored, and the file isn't
    // logged as skipped.
    link.File("a.jvd", {Runner(1, "2020100001"), Runner(1, "2020100002", "0"), Runner(1, "2020100003")});
  });
  EXPECT_EQ(outcome, Outcome::Done) << mReport.log;
  EXPECT_EQ(Count("UMA_RACE"), 2u);
  EXPECT_THAT(mReport.log, Not(HasSubstr("Skip")));
}

/// The accumulated data leaves cancelled races to the race data.
TEST_F(BatchImportTest, TheDataSpecsPassOverOtherKinds) {
  const std::string horse = RecordBytes(kHorseRecord).Set("DataKubun", "0").Bytes();
  // The cases share one database and depend on their order: stored is the running total of the
  // table, not the gain of a case. For RACE, kind 7 under DIFF makes 1, kind 0 under the RACE spec
  // leaves it at 1, and kind 9 there makes 2.
  const struct {
    const char* spec;
    std::string record;
    const char* table;
    size_t stored;
  } cases[] = {
      {"DIFF", horse, "UMA", 0},
      {"DIFF", Record(kRaceRecord, 1, "0"), "RACE", 0},
      {"DIFF", Record(kRaceRecord, 1, "9"), "RACE", 0},
      {"DIFF", Runner(1, "2020100001", "9"), "UMA_RACE", 0},
      {"DIFF", Record(kRaceRecord, 1, "7"), "RACE", 1},
      {"RACE", Record(kRaceRecord, 2, "0"), "RACE", 1},
      {"RACE", Record(kRaceRecord, 2, "9"), "RACE", 2},
      {"RACE", Runner(2, "2020100001", "9"), "UMA_RACE", 1},
  };
  for (const auto& [spec, record, table, stored] : cases) {
    EXPECT_EQ(Run([&](ScriptedJvLink& link) { link.File("a.jvd", {record}); }, spec), Outcome::Done);
    // The first three characters of the record are printed to tell which type a failed case had.
    EXPECT_EQ(Count(table), stored) << spec << " " << record.substr(0, 3);
  }
}

TEST_F(BatchImportTest, FilesOfSwitchedOffTablesAreSkipped) {
  mSettings.File().Write("Torikomi", "HYOSU", "OFF");
  // Two ways to switch a table off are tried at once: the setting for HYOSU, and the missing
  // database file for the trifecta odds.
  std::filesystem::remove(mDatabase.File(DatabaseFile::Trifecta));
  const Outcome outcome = Run([](ScriptedJvLink& link) {
    link.File("a.jvd", {Record(kVotesRecord, 1), Record(kPayoutRecord, 1)});
    link.File("b.jvd", {Record(kTrifectaOddsRecord, 1)}).File("c.jvd", {Record(kPayoutRecord, 2)});
  });
  EXPECT_EQ(outcome, Outcome::Done) << mReport.log;
  EXPECT_EQ(Count("HYOSU1"), 0u);
  // The payout in a.jvd follows a votes record and is lost with that file, so the single row is
  // the one from c.jvd.
  EXPECT_EQ(Count("HARAI"), 1u) << "the rest of a skipped file goes with it";
  EXPECT_THAT(mReport.log, HasSubstr("　b.jvd　(2/3)　Skip"));
  // The import mustn't create the removed file anew, even though b.jvd holds records for it.
  EXPECT_FALSE(std::filesystem::exists(mDatabase.File(DatabaseFile::Trifecta)));
}

TEST_F(BatchImportTest, OpenErrorsAreToldAndNoDataIsNone) {
  // Having no data is an outcome of its own, neither Done nor Failed.
  EXPECT_EQ(Run([](ScriptedJvLink& link) { link.Opens({JvResult::kNoData}); }), Outcome::NoData);
  EXPECT_THAT(mReport.log, HasSubstr("　レース関係（RACE）に取込データはありません。"));
  EXPECT_EQ(Run([](ScriptedJvLink& link) { link.Opens({-303}); }), Outcome::Failed);
  // One message after two runs: the first, without data, wrote to the log but put up no message.
  EXPECT_EQ(mReport.messages, (std::vector<std::string>{"JVLink - JVOpenエラー:-303"}));
}

TEST_F(BatchImportTest, TheAccumulatedDataTellsOfMissedCalls) {
  // All three results fail the spec, but the three runs together put up just two messages.
  for (const int result : {-201, -203, -503}) {
    EXPECT_EQ(Run([&](ScriptedJvLink& link) { link.File("a.jvd", {}).Fails(result); }, "DIFF"),
              Outcome::Failed);
  }
  EXPECT_THAT(mReport.messages,
              testing::ElementsAre("JVOpenが行われていません。", "JVInitが行われていません。"));
}
