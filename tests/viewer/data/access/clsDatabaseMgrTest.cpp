/*
 * Checks that a read follows whatever file lies at the database path: a file renamed over it shows
 * in the next read, and a removed one makes the read throw.
 */
#include "viewer/data/access/clsDatabaseMgr.h"

#include <gtest/gtest.h>

#include "support/TempFolder.h"
#include "viewer/data/access/PageReader.h"

namespace {

// SQLite moves the WAL into the file when the last connection closes, so the finished file can be
// renamed alone.
void MakeFile(const std::filesystem::path& file, const std::string& value) {
  Database database(file, Access::Create);
  database.Query("PRAGMA journal_mode = WAL");
  database.Execute("CREATE TABLE T(Value CHAR(9))");
  database.Execute("INSERT INTO T VALUES(?)", {value});
}

std::string ReadValue(clsDatabaseMgr& databases) {
  return PageReader(databases).Main().Query("SELECT Value FROM T")[0].Text("Value");
}

}  // namespace

TEST(clsDatabaseMgrTest, ReadsTheFileThatLiesThereNow) {
  const TempFolder folder;
  clsDatabaseMgr databases(folder.Path());
  MakeFile(databases.Path(DatabaseFile::Main), "old");
  EXPECT_EQ(ReadValue(databases), "old");

  MakeFile(folder / "new.db", "new");
  std::filesystem::rename(folder / "new.db", databases.Path(DatabaseFile::Main));
  EXPECT_EQ(ReadValue(databases), "new");

  std::filesystem::remove(databases.Path(DatabaseFile::Main));
  EXPECT_THROW(ReadValue(databases), std::exception);
}
