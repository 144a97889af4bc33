/*
 * Runs the SQLite wrapper against a real file in a temporary folder and checks how values come
 * back, which access modes create files and how connections to one file affect each other. The
 * fixture supplies an empty table T in a WAL database and the connection that made it. Tests about
 * concurrency open a second connection on the same path, which an in-memory database would not
 * allow in this way.
 */
#include "core/database/Database.h"

#include <gtest/gtest.h>

#include <optional>

#include "support/TempFolder.h"

namespace {

class DatabaseTest : public testing::Test {
protected:
  DatabaseTest() : mFile(mFolder / "test.db"), mWriter(mFile, Access::Create) {
    mWriter.Query("PRAGMA journal_mode = WAL");
    mWriter.Execute("CREATE TABLE T(KeyCord CHAR(2) PRIMARY KEY, Name CHAR(9))");
  }

  // Members are built in this order and destroyed in reverse: the path needs the folder, and the
  // connection closes before the folder goes.
  TempFolder mFolder;
  std::filesystem::path mFile;
  Database mWriter;
};

}  // namespace

TEST_F(DatabaseTest, KeepsNullEmptyAndZeroApart) {
  mWriter.Execute("INSERT INTO T VALUES('1', NULL), ('2', ''), ('3', '0')");
  const Rows rows = mWriter.Query("SELECT * FROM T WHERE KeyCord >= ? ORDER BY KeyCord", {"1"});
  ASSERT_EQ(rows.Size(), 3u);
  // The three spellings NAME, name and Name reach the same column, so lookup ignores case; a mere
  // prefix such as "Nam" throws.
  EXPECT_EQ(rows[0].Get("NAME"), std::nullopt);
  EXPECT_EQ(rows[1].Get("name"), "");
  EXPECT_EQ(rows[2].Get("Name"), "0");
  EXPECT_EQ(rows[0].Text("Name", "?"), "?");
  EXPECT_THROW(rows[0].Get("Nam"), std::out_of_range);
}

TEST_F(DatabaseTest, OnlyTheCreatorMakesFiles) {
  EXPECT_THROW(Database(mFolder / "missing.db", Access::Read), SQLite::Exception);
  EXPECT_THROW(Database(mFolder / "missing.db", Access::Write), SQLite::Exception);
  EXPECT_FALSE(std::filesystem::exists(mFolder / "missing.db"));
}

TEST_F(DatabaseTest, ReaderSeesTheLastCommitDuringAWrite) {
  Database reader(mFile, Access::Read);
  {
    WriteTransaction transaction(mWriter);
    mWriter.Execute("INSERT INTO T VALUES('1', 'a')");
    EXPECT_TRUE(reader.Query("SELECT * FROM T").Empty());
  }
  EXPECT_TRUE(reader.Query("SELECT * FROM T").Empty()) << "a transaction left without Commit is undone";
  EXPECT_THROW(reader.Execute("INSERT INTO T VALUES('1', 'a')"), SQLite::Exception);
}

TEST_F(DatabaseTest, AWriterWaitsForAnother) {
  Database other(mFile, Access::Write);
  std::optional<WriteTransaction> first(mWriter);
  // Both connections live on one thread, so only this callback can release the first lock while
  // the other waits. Returning false lets the wait go on.
  other.WaitUnless([&] {
    first.reset();
    return false;
  });
  WriteTransaction second(other);
  other.Execute("INSERT INTO T VALUES('1', 'a')");
  second.Commit();
  EXPECT_EQ(mWriter.Query("SELECT * FROM T").Size(), 1u);
}

TEST_F(DatabaseTest, CancelEndsARunningQuery) {
  // The flag is set before the query starts. The recursion has no end and max(i) can't yield a row
  // before it, so only the flag can stop it; clearing it makes the connection usable again.
  std::atomic<bool> cancelled = true;
  mWriter.CancelWith(&cancelled);
  const std::string endless =
      "WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n) SELECT max(i) FROM n";
  EXPECT_THROW(mWriter.Query(endless), SQLite::Exception);
  cancelled = false;
  EXPECT_TRUE(mWriter.Query("SELECT * FROM T").Empty());
}
