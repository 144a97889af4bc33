#include "viewer/shell/StartUp.h"

#include <gmock/gmock.h>

#include <fstream>

#include "core/database/Database.h"
#include "core/settings/BuilderSettings.h"
#include "support/TempFolder.h"
#include "viewer/settings/ViewerSettings.h"

using std::chrono::day;
using std::chrono::month;
using std::chrono::year;
using testing::HasSubstr;

namespace {

constexpr std::chrono::year_month_day kToday(year(2024), month(12), day(22));

class StartUpTest : public testing::Test {
protected:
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

  TempFolder mHome;
  TempFolder mPrograms;
};

}  // namespace

TEST_F(StartUpTest, SaysAtEachStepWhatIsMissing) {
  EXPECT_THAT(ErrorOf({year(2017), month(12), day(31)}), HasSubstr("日付設定異常"));
  EXPECT_THAT(ErrorOf(), HasSubstr("DAVadu"));
  std::ofstream(mPrograms / "DAVadu") << "";
  EXPECT_THAT(ErrorOf(), HasSubstr("RanikaDAVaduDB"));
  MakeDatabase(mHome.Path());
  EXPECT_THAT(ErrorOf(), HasSubstr("SetupData"));
  FillDatabase(mHome.Path());
  EXPECT_EQ(ErrorOf(), "");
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

  ASSERT_TRUE(viewer.Set(kDatabasePath, "/elsewhere"));
  ASSERT_TRUE(
      BuilderSettings(mHome.Path()).File().Write("DataBase", "DataBasePath", databases.Path().string()));
  EXPECT_EQ(PrepareStart(mHome.Path(), mPrograms.Path(), kToday), databases.Path());
  EXPECT_EQ(viewer.Text(kDatabasePath), path);
}
