/*
 * Runs whole imports, both setup and normal, over a folder of small record files that JvFolder
 * serves as the link. The fixture writes one schedule, payouts of 2005 and 2024 and one breeding
 * horse; the tests then add, break or remove files. Run builds a new ImportDriver each time, so
 * what carries over between runs is the database, the settings with their stamps and the report.
 * Tests with several runs depend on their order for this reason.
 */
#include "builder/import/ImportDriver.h"

#include <gmock/gmock.h>

#include "core/database/SearchIndexes.h"
#include "core/link/JvFolder.h"
#include "core/records/PayoutRecord.h"
#include "core/records/PedigreeRecords.h"
#include "core/records/ScheduleRecord.h"
#include "core/records/SpecialRaceRecord.h"
#include "samples/RecordBytes.h"
#include "support/RecordingReport.h"
#include "support/TestDatabase.h"

using namespace std::chrono_literals;
using testing::EndsWith;
using testing::HasSubstr;
using testing::Not;

namespace {

// Returns the record still open, so that callers can set further fields before they take its
// bytes.
RecordBytes OfYear(const RecordType& type, std::string_view year) {
  return RecordBytes(type).Set("Year", year).Set("MonthDay", "0106").Set("JyoCD", "06");
}

std::string Payout(std::string_view year, int race) {
  return OfYear(kPayoutRecord, year).SetNumber("RaceNum", race).Bytes();
}

class ImportDriverTest : public testing::Test {
protected:
  ImportDriverTest() : mSettings(mDatabase.Folder()) {
    // mContext is declared last but can be used here, since all members are initialised before the
    // constructor's body runs.
    mSettings.WriteDefaults(mContext.today);
    // Six folders are made but only YSCH, RACE and BLOD get files; the others stand for specs
    // without data.
    for (const char* spec : {"YSCH", "DIFF", "RACE", "BLOD", "TOKU", "SLOP"}) {
      std::filesystem::create_directories(mService / spec);
    }
    // The name of a file is its time. The import compares it with the stamp of the spec, and it
    // becomes the new stamp once the file is in.
    mService.Write("YSCH/20240105120000.jvd", OfYear(kScheduleRecord, "2024").Bytes());
    mService.Write("RACE/20240106120000.jvd", Payout("2024", 1));
    // Pedigrees are set up from the beginning, races from the chosen time on.
    mService.Write("RACE/20050106120000.jvd", Payout("2005", 1));
    mService.Write("BLOD/20050106120000.jvd",
                   RecordBytes(kBreedingHorseRecord).Set("HansyokuNum", "0123456789").Bytes());
  }

  Outcome Run(ImportKind kind) { return ImportDriver(mContext, mReport).Run(kind); }
  std::string Setting(std::string_view section, std::string_view key) const {
    return mSettings.File().Read(section, key);
  }
  // SQLite keeps no SQL text for the indexes that it makes by itself for keys, so the condition
  // leaves just those made by CREATE INDEX.
  size_t IndexCount() {
    Database main(mDatabase.File(), Access::Read);
    return main.Query("SELECT 1 FROM sqlite_master WHERE type = 'index' AND sql IS NOT NULL").Size();
  }

  TestDatabase mDatabase;
  TempFolder mService;
  BuilderSettings mSettings;
  RecordingReport mReport;
  // Each call makes a new link over the same folder, so files written between two runs are found.
  // Tests may also change today between runs.
  ImportContext mContext{.programFolder = mDatabase.Folder(),
                         .databaseFolder = mDatabase.Folder(),
                         .makeLink = [this] { return std::make_unique<JvFolder>(mService.Path()); },
                         .today = 2024y / 1 / 8};
};

}  // namespace

TEST_F(ImportDriverTest, SetupFillsIndexesAndRemembersThatItIsDone) {
  EXPECT_EQ(Run(ImportKind::Setup), Outcome::Done) << mReport.log;
  EXPECT_EQ(mDatabase.Read("SCHEDULE").Size(), 1u);
  EXPECT_EQ(mDatabase.Read("HANSYOKU").Size(), 1u);
  // One row from two files: the payout of 2005 lies before the chosen start for races, while the
  // breeding horse of 2005 was taken.
  EXPECT_EQ(mDatabase.Read("HARAI").Size(), 1u);
  EXPECT_EQ(IndexCount(), SearchIndexes().size());
  EXPECT_EQ(Setting("TimeStamp", "MakeDate"), "20240108");
  EXPECT_THAT(mReport.log, HasSubstr("\n+データの取込みは正常に終了しました。\n"));
  EXPECT_THAT(mReport.log, Not(HasSubstr("!")));
  EXPECT_EQ(mReport.totals.back(), 1000);
}

TEST_F(ImportDriverTest, NormalImportTakesOnlyWhatIsNew) {
  ASSERT_EQ(Run(ImportKind::Setup), Outcome::Done) << mReport.log;
  mReport.log.clear();
  // A day later than the setup, so MakeDate would read 20240109 below if a normal import wrote it.
  mContext.today = 2024y / 1 / 9;
  mService.Write("RACE/20240107120000.jvd", Payout("2024", 2));
  EXPECT_EQ(Run(ImportKind::Normal), Outcome::Done) << mReport.log;
  EXPECT_EQ(mDatabase.Read("HARAI").Size(), 2u);
  EXPECT_THAT(mReport.log, HasSubstr("スケジュール（YSCH）に取込データはありません。"));
  EXPECT_THAT(mReport.log, HasSubstr("　20240107120000.jvd　(1/1)　終了"));
  EXPECT_EQ(Setting("TimeStamp", "RACE"), "20240107120000");
  EXPECT_EQ(Setting("TimeStamp", "MakeDate"), "20240108") << "the day of the setup";
  EXPECT_THAT(mReport.log, Not(HasSubstr("!")));
}

TEST_F(ImportDriverTest, ARestoredDatabaseCatchesUp) {
  ASSERT_EQ(Run(ImportKind::Setup), Outcome::Done) << mReport.log;
  const TempFolder backup;
  // The copy is made before race 2 arrives, so the stamp inside it is older than the one that the
  // settings get from the next run.
  std::filesystem::copy(mDatabase.File(), backup / "main");
  mService.Write("RACE/20240107120000.jvd", Payout("2024", 2));
  // The copy has no stamp of this spec at all.
  mService.Write("TOKU/20240107120000.jvd", OfYear(kSpecialRaceRecord, "2024").Set("RaceNum", "11").Bytes());
  ASSERT_EQ(Run(ImportKind::Normal), Outcome::Done) << mReport.log;

  // Now the settings say 20240107120000 while the database knows only what came before. An import
  // that went by the settings alone would never bring race 2 back.
  std::filesystem::copy(backup / "main", mDatabase.File(), std::filesystem::copy_options::overwrite_existing);
  mReport.log.clear();
  EXPECT_EQ(Run(ImportKind::Normal), Outcome::Done) << mReport.log;
  EXPECT_EQ(mDatabase.Read("HARAI").Size(), 2u);
  EXPECT_EQ(mDatabase.Read("TOKU_RACE").Size(), 1u);
  EXPECT_THAT(mReport.log, Not(HasSubstr("20240106120000.jvd"))) << "the copy has it";

  // This time lies before the payout of 2005, so that file is read now and joins races 1 and 2 of
  // 2024 as the third row.
  mSettings.File().Write("TimeStamp", "RACE", "20050101000000");
  Run(ImportKind::Normal);
  EXPECT_EQ(mDatabase.Read("HARAI").Size(), 3u) << "an earlier time in the settings is the user's wish";
}

TEST_F(ImportDriverTest, ANormalImportAsksForTheSetupUntilOneHasEnded) {
  // The settings claim a finished setup that this database never had; the import must ask for one
  // all the same.
  mSettings.SetSetUp(2023y / 1 / 1);  // of a database that is gone
  // Each call is a real normal import that also stores rows, and the check of HARAI after the
  // first call relies on it. The log is emptied first, so an earlier request can't be taken for a
  // new one.
  const auto asksForSetup = [&] {
    mReport.log.clear();
    EXPECT_EQ(Run(ImportKind::Normal), Outcome::Done);
    return mReport.log.find("\n!セットアップが完了していないため") != std::string::npos;
  };
  EXPECT_TRUE(asksForSetup());
  EXPECT_EQ(mDatabase.Read("HARAI").Size(), 1u) << "it runs all the same";
  EXPECT_TRUE(asksForSetup());
  Run(ImportKind::Setup);
  EXPECT_FALSE(asksForSetup());

  // records goes on counting over the runs, so the limit is set from its present value. The -1
  // further down lets the next runs go to their end.
  mReport.cancelAfter = mReport.records + 2;  // behind the schedule
  ASSERT_EQ(Run(ImportKind::Setup), Outcome::Cancelled);
  mReport.cancelAfter = -1;
  EXPECT_TRUE(asksForSetup()) << "a repeated one counts, too";
  Run(ImportKind::Setup);
  EXPECT_FALSE(asksForSetup());
}

TEST_F(ImportDriverTest, ASetupWithoutAnyFileFailsAndNamesTheFolder) {
  // The other three folders are empty anyway, so without these the link has no file to offer.
  for (const char* spec : {"YSCH", "RACE", "BLOD"}) std::filesystem::remove_all(mService / spec);
  EXPECT_EQ(Run(ImportKind::Setup), Outcome::Failed);
  EXPECT_THAT(mReport.log, HasSubstr(mService.Path().string() + " に取り込むファイルがありません。"));
  EXPECT_FALSE(mSettings.IsSetUp());
}

TEST_F(ImportDriverTest, NamesAtItsEndTheFilesThatItPassedOverForTheirNames) {
  // Two of these four names are reported, the one with the upper-case ending and plan.jvd. The
  // hidden file and the one in 0B12 aren't counted.
  for (const char* name : {"RACE/20240107120000.JVD", "RACE/.hidden", "YSCH/plan.jvd", "0B12/20240106.jvd"})
    mService.Write(name, Payout("2024", 2));
  EXPECT_EQ(Run(ImportKind::Setup), Outcome::Done);
  EXPECT_THAT(mReport.log,
              HasSubstr("正常に終了しました。\n!名前が正しくないファイル 2件を取り込んでいません："
                        "YSCH/plan.jvd、RACE/20240107120000.JVD\n!名前は日時 yyyymmddhhmmss"));

  // Three more wrong names make 2 + 3 = 5. The message spells out three of them, YSCH before RACE,
  // and ends with ほか for the rest.
  for (const char* name : {"RACE/2024.jvd", "TOKU/a", "SLOP/b"}) mService.Write(name, "");
  EXPECT_EQ(Run(ImportKind::Normal), Outcome::Done);
  EXPECT_THAT(mReport.log, HasSubstr("5件を取り込んでいません："
                                     "YSCH/plan.jvd、RACE/2024.jvd、RACE/20240107120000.JVD ほか\n"));
}

TEST_F(ImportDriverTest, OnlyASetupSaysAtItsEndThatItFoundNoRaces) {
  // The folder is still there but in lower case, which a case-sensitive file system takes for
  // another name.
  std::filesystem::rename(mService / "RACE", mService / "race");
  EXPECT_EQ(Run(ImportKind::Setup), Outcome::Done);
  EXPECT_THAT(mReport.log, HasSubstr("正常に終了しました。\n!レースが欠けています。フォルダ " +
                                     (mService / "RACE").string() + " に、20170101000000 より後"));
  // The folder is still misnamed for the second run, which must end without any warning line.
  mReport.log.clear();
  EXPECT_EQ(Run(ImportKind::Normal), Outcome::Done);
  EXPECT_THAT(mReport.log, Not(HasSubstr("!")));
}

TEST_F(ImportDriverTest, OneFailedSpecFailsTheImportButNotTheOthers) {
  // Four bytes where a whole payout record is expected, so RACE fails at its first record.
  mService.Write("RACE/20240106120000.jvd", "HR71");
  EXPECT_EQ(Run(ImportKind::Setup), Outcome::Failed);
  EXPECT_EQ(mDatabase.Read("HANSYOKU").Size(), 1u) << "a later spec still has its turn";
  // The zeros stay because a setup that failed doesn't write its day.
  EXPECT_EQ(Setting("TimeStamp", "MakeDate"), "00000000");
  EXPECT_GT(IndexCount(), 0u) << "pages stay quick";
  // Cutting the log at SLOP drops the mention made while RACE was read, so the text has to come
  // again later. If SLOP weren't in the log, substr would throw.
  EXPECT_THAT(mReport.log.substr(mReport.log.find("SLOP")), HasSubstr("RACE/20240106120000.jvd の 1件目"))
      << "the reason stands at the end once more";
  EXPECT_THAT(mReport.log, HasSubstr("\n!データの取込みは失敗しました。\n"));
  EXPECT_THAT(mReport.log, Not(HasSubstr("+")));
}

TEST_F(ImportDriverTest, WithoutTheScheduleNothingElseIsRead) {
  // The schedule is now a broken record. Either kind of import stops there, a setup as Cancelled
  // and a normal one as Failed, and the payouts stay unread.
  mService.Write("YSCH/20240105120000.jvd", "YS1");
  EXPECT_EQ(Run(ImportKind::Setup), Outcome::Cancelled);
  EXPECT_EQ(Run(ImportKind::Normal), Outcome::Failed);
  EXPECT_TRUE(mDatabase.Read("HARAI").Empty());
}

TEST_F(ImportDriverTest, ACancelEndsTheWholeImport) {
  // The cancel comes after the first record, which is the schedule's own, so even that table has
  // to be empty afterwards.
  mReport.cancelAfter = 1;
  EXPECT_EQ(Run(ImportKind::Setup), Outcome::Cancelled);
  EXPECT_TRUE(mDatabase.Read("SCHEDULE").Empty());
  EXPECT_THAT(mReport.log, HasSubstr("\n!データの取込みは強制終了されました。\n"));
  EXPECT_EQ(Setting("TimeStamp", "MakeDate"), "00000000");
}

TEST_F(ImportDriverTest, PutsTheScheduleStampRight) {
  // Today is 2024-01-08 here. A time in the future goes back to the start of the current year, a
  // bare year is filled up to 14 digits, and a time before 2000 is raised to the start of 2000.
  const std::tuple<const char*, const char*> cases[] = {
      {"20310101000000", "20240101000000"}, {"2019", "20190101000000"}, {"19991231000000", "20000101000000"}};
  for (const auto& [stored, corrected] : cases) {
    mSettings.File().Write("TimeStamp", "YSCH", stored);
    // This stamp has 13 digits instead of 14, so each run fails before it reads a spec. The
    // corrected YSCH stamp thus stays as it was put right and isn't moved on by an import.
    mSettings.File().Write("TimeStamp", "RACE", "2024010600000");
    mReport.messages.clear();
    EXPECT_EQ(Run(ImportKind::Normal), Outcome::Failed);
    EXPECT_EQ(Setting("TimeStamp", "YSCH"), corrected) << stored;
    EXPECT_EQ(mReport.messages, (std::vector<std::string>{"Ranikadb.ini の RACE 桁数が不良です。"}));
  }
  EXPECT_TRUE(mDatabase.Read("HARAI").Empty()) << "no spec is read with a malformed stamp";
}
