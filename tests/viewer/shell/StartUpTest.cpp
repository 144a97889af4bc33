/*
 * Runs PrepareStart on temporary folders and compares the error it throws, or the database folder
 * it returns. One folder holds the settings and, by default, the database; the other is where
 * DAVadu is looked for. The checks follow a fixed order, so a test first puts in place what the
 * earlier steps want.
 */
#include "viewer/shell/StartUp.h"

#include <gmock/gmock.h>

#include <fstream>

#include "core/database/Database.h"
#include "core/settings/BuilderSettings.h"
#include "support/OrdinaryUser.h"
#include "support/TestDatabase.h"
#include "viewer/settings/ViewerSettings.h"

using std::chrono::day;
using std::chrono::month;
using std::chrono::year;
using testing::HasSubstr;

namespace {

constexpr std::chrono::year_month_day kToday(year(2024), month(12), day(22));

class StartUpTest : public testing::Test {
protected:
  // An empty answer means that the start went through; an exception of another type escapes and
  // fails the test.
  std::string ErrorOf(std::chrono::year_month_day today = kToday) {
    try {
      PrepareStart(mHome.Path(), mPrograms.Path(), today);
      return "";
    } catch (const StartError& error) {
      return error.title + ": " + error.what();
    }
  }

  /// A main file with its bookkeeping table, still without its row.
  static void MakeDatabase(const std::filesystem::path& folder) {
    Database(folder / "Ranika.db", Access::Create).Execute("CREATE TABLE SETUP_TIME(MakeDate CHAR(8))");
  }
  static void FillDatabase(const std::filesystem::path& folder) {
    Database(folder / "Ranika.db", Access::Write).Execute("INSERT INTO SETUP_TIME VALUES('20241222')");
  }

  // Declared first, so it is set up before the folders are made and outlives them.
  OrdinaryUser mUser;
  TempFolder mHome;
  TempFolder mPrograms;
};

}  // namespace

TEST_F(StartUpTest, SaysAtEachStepWhatIsMissing) {
  // DAVadu is missing as well, but the date is looked at first.
  EXPECT_THAT(ErrorOf({year(2017), month(12), day(31)}), HasSubstr("日付設定異常"));
  EXPECT_THAT(ErrorOf(), HasSubstr("DAVadu"));
  std::ofstream(mPrograms / "DAVadu") << "";
  EXPECT_THAT(ErrorOf(), HasSubstr("RanikaDAVaduDB"));
  MakeDatabase(mHome.Path());
  EXPECT_THAT(ErrorOf(), HasSubstr("SetupData"));
  FillDatabase(mHome.Path());
  EXPECT_EQ(ErrorOf(), "");
  // SQLite reads the header only when the file is first used, so opening alone would not reveal
  // this.
  std::ofstream(mHome / "Ranika.db") << "no database, but long enough to be taken for one";
  EXPECT_THAT(ErrorOf(), HasSubstr("開けません"));
}

TEST_F(StartUpTest, ReadsTheFolderOfTheBuilderAndRemembersIt) {
  std::ofstream(mPrograms / "DAVadu") << "";
  const TempFolder databases;
  MakeDatabase(databases.Path());
  FillDatabase(databases.Path());
  const ViewerSettings viewer(mHome.Path());
  ASSERT_TRUE(BuilderSettings(mHome.Path()).WriteDefaults(kToday));
  ASSERT_TRUE(viewer.WriteDefaults());

  // While the builder names none, the viewer's own holds.
  const QString path = QString::fromStdString(databases.Path().string());
  ASSERT_TRUE(viewer.Set(kDatabasePath, path));
  EXPECT_EQ(PrepareStart(mHome.Path(), mPrograms.Path(), kToday), databases.Path());

  // The viewer's entry is now wrong, so the builder's has to win, and it replaces the other in the
  // viewer's file.
  ASSERT_TRUE(viewer.Set(kDatabasePath, "/elsewhere"));
  ASSERT_TRUE(
      BuilderSettings(mHome.Path()).File().Write("DataBase", "DataBasePath", databases.Path().string()));
  EXPECT_EQ(PrepareStart(mHome.Path(), mPrograms.Path(), kToday), databases.Path());
  EXPECT_EQ(viewer.Text(kDatabasePath), path);
}

TEST_F(StartUpTest, ARelativeFolderLiesInTheProgramFolderAtEveryStart) {
  std::ofstream(mPrograms / "DAVadu") << "";
  std::filesystem::create_directory(mHome / "db");
  MakeDatabase(mHome / "db");
  FillDatabase(mHome / "db");
  BuilderSettings(mHome.Path()).File().Write("DataBase", "DataBasePath", "db");
  // The second start also sees whatever the first one has stored.
  for (int start = 1; start <= 2; ++start) {
    EXPECT_EQ(PrepareStart(mHome.Path(), mPrograms.Path(), kToday), mHome / "db");
  }
}

TEST_F(StartUpTest, NamesASettingsFileThatOpensButCannotBeRead) {
  // On Linux a directory can be opened for reading like a file, and only the read fails.
  std::filesystem::create_directory(mHome / "KorvaneDB.ini");
  EXPECT_THAT(ErrorOf(), HasSubstr("設定ファイルを読めません。\n" + (mHome / "KorvaneDB.ini").string()));
}

TEST_F(StartUpTest, SaysWhatToDoAboutPermissions) {
  std::ofstream(mPrograms / "DAVadu") << "";
  const TestDatabase data;
  BuilderSettings(mHome.Path()).File().Write("DataBase", "DataBasePath", data.Folder().string());
  // 0000 allows nothing; 0500 lets the owner read and enter the folder but not write to it.
  const std::tuple<std::filesystem::path, int, const char*> cases[] = {
      {mHome.Path(), 0000, "設定ファイルを読めません。"},
      {data.Folder(), 0000, "読み取りが許可されていません。"},
      {data.Folder(), 0500, "書き込みが許可されていません。"}};
  for (const auto& [folder, mode, text] : cases) {
    // The mode must end with its round: were the program folder still closed, the second case
    // would report the settings file again.
    const Permitted only(folder, mode);
    EXPECT_THAT(ErrorOf(), HasSubstr(text));
  }
}
