/*
 * Runs the creator program in a temporary folder and judges it from outside by its exit status,
 * its output and the files it leaves. Run comes first in each test, since Lines and Errors read
 * the result it stored last.
 */
#include <gmock/gmock.h>

#include <fstream>
#include <sstream>

#include "core/database/Database.h"
#include "core/database/Schema.h"
#include "support/RunProgram.h"
#include "support/TempFolder.h"

using testing::ElementsAre;

namespace {

// Reads in binary mode, so that two states of a file can be compared byte by byte.
std::string Content(const std::filesystem::path& file) {
  std::ostringstream content;
  content << std::ifstream(file, std::ios::binary).rdbuf();
  return content.str();
}

class CreatorTest : public testing::Test {
protected:
  /// Returns the exit status.
  int Run() {
    mRun = RunWithoutDisplay(CREATOR, "", mDatabases.Path());
    return mRun.status;
  }

  std::vector<std::string> Lines() {
    std::istringstream output(mRun.output);
    std::vector<std::string> lines;
    for (std::string line; std::getline(output, line);) lines.push_back(line);
    return lines;
  }

  const std::string& Errors() { return mRun.errors; }

  std::vector<std::string> FilesLeft() {
    std::vector<std::string> names;
    for (const auto& entry : std::filesystem::directory_iterator(mDatabases.Path())) {
      names.push_back(entry.path().filename());
    }
    // A directory is listed in no particular order, but the tests expect the names sorted.
    std::ranges::sort(names);
    return names;
  }

  TempFolder mDatabases;
  ProgramRun mRun;
};

}  // namespace

TEST_F(CreatorTest, MakesAllTablesAndASecondRunKeepsWhatIsThere) {
  ASSERT_EQ(Run(), 0) << Errors();
  const std::vector<std::string> lines = Lines();
  ASSERT_EQ(lines.size(), 38u);
  EXPECT_EQ(lines[0], "Ranika.db を作成しています。");
  EXPECT_EQ(lines[1], "SETUP_TIME テーブルを作成しました。");
  EXPECT_EQ(lines[6], "払戻(HARAI)テーブルを作成しました。");
  EXPECT_EQ(lines[35], "速報：データマイニング予想(MINING)テーブルを作成しました。");
  EXPECT_EQ(lines[36], "");
  EXPECT_EQ(lines[37], "データベースの構築とテーブルの作成を終了しました。");
  const auto files = ElementsAre("Ranika.db", "Ranika_Henko.db", "Ranika_Hyosu.db", "Ranika_Sanrentan.db");
  EXPECT_THAT(FilesLeft(), files);

  // The temporary connection closes at the end of this statement, before the file's content is
  // read.
  Database(mDatabases / "Ranika.db", Access::Write)
      .Execute("INSERT INTO RACE(KeyCord) VALUES('202401060601')");
  const std::string before = Content(mDatabases / "Ranika.db");
  EXPECT_EQ(Run(), 0) << Errors();
  // The second run reports the same as the first, although it has nothing to create.
  EXPECT_EQ(Lines(), lines);
  EXPECT_THAT(FilesLeft(), files);
  // Compared with == inside EXPECT_TRUE, so that a failure doesn't print two whole binary files.
  EXPECT_TRUE(Content(mDatabases / "Ranika.db") == before);
}

TEST_F(CreatorTest, LeavesAFileThatIsNoDatabaseAlone) {
  // The text has no SQLite header, so the file opens but creating a table in it fails.
  const std::string letter = "Dear diary, " + std::string(20'000, 'x');
  std::ofstream(mDatabases / "Ranika_Hyosu.db") << letter;
  EXPECT_EQ(Run(), 1);
  EXPECT_EQ(Errors(), "票数データ１(HYOSU1)テーブルの作成に失敗しました。\n");
  EXPECT_EQ(Lines().size(), 26u) << "the main file's tables are made and stay";
  EXPECT_EQ(Content(mDatabases / "Ranika_Hyosu.db"), letter);
  // The run ends at the first failure, so the files that would follow are missing.
  EXPECT_THAT(FilesLeft(), ElementsAre("Ranika.db", "Ranika_Hyosu.db"));
}

TEST_F(CreatorTest, NamesAFileThatItCannotOpen) {
  // A folder of that name can't be opened as a database, whatever the user's permissions.
  std::filesystem::create_directory(mDatabases / "Ranika.db");
  EXPECT_EQ(Run(), 1);
  EXPECT_EQ(Errors(), "Ranika.db の作成に失敗しました。\n");
}
