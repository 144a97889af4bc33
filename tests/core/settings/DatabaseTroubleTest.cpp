/*
 * Checks the text that explains why a database can't be used. The first test varies the settings
 * files and the folder asked about, the second takes away permissions on a real test database. A
 * missing result means that there is no trouble.
 */
#include "core/settings/DatabaseTrouble.h"

#include <gmock/gmock.h>

#include "core/link/JvFolder.h"
#include "core/settings/BuilderSettings.h"
#include "support/OrdinaryUser.h"
#include "support/TestDatabase.h"

using testing::EndsWith;
using testing::HasSubstr;
using testing::Not;

TEST(DatabaseTrouble, NamesTheSettingsThatPointAtAFolderThatIsGone) {
  const TempFolder home;
  const auto trouble = [&](const std::filesystem::path& folder) {
    return DatabaseTrouble(folder, home.Path()).value_or("none");
  };
  EXPECT_THAT(trouble(home.Path()), EndsWith("SetupData を取り込んでください。")) << "nothing was moved";

  const Profile builder = BuilderSettings(home.Path()).File();
  builder.Write("DataBase", "DataBasePath", "/old/races");
  builder.Write("Odds_DIR", "Odds_DIR", "/old/races/Odds");
  Profile(home / "KorvaneDB.ini").Write("Database", "Path", "/old/races/");
  // This folder only shares its first letters with /old/races and is not inside it, so it has no
  // place in the list expected below. Odds_DIR is listed as a subfolder, and the path with a slash
  // at the end counts as the same folder.
  SetServiceFolder(home.Path(), "/old/races-service");
  EXPECT_THAT(trouble("/old/races"),
              EndsWith("\n　Ranikadb.ini の [DataBase] DataBasePath\n　Ranikadb.ini の [Odds_DIR] Odds_DIR"
                       "\n　KorvaneDB.ini の [Database] Path"));
  EXPECT_THAT(trouble("/elsewhere"), Not(HasSubstr(".ini")));
}

TEST(DatabaseTrouble, TellsWhichPermissionIsMissing) {
  // Root passes permission checks whatever the mode, so the test must run as an ordinary user.
  const OrdinaryUser user;
  const TestDatabase data;
  EXPECT_EQ(DatabaseTrouble(data.Folder(), data.Folder()), std::nullopt);
  const std::tuple<std::filesystem::path, int, const char*> cases[] = {{data.Folder(), 0000, "読み取りが"},
                                                                       {data.File(), 0200, "読み取りが"},
                                                                       {data.Folder(), 0500, "書き込みが"},
                                                                       {data.File(), 0400, "書き込みが"}};
  for (const auto& [file, mode, text] : cases) {
    // The mode applies to one turn of the loop. A folder left at 0000 would hide the file that the
    // next case needs.
    const Permitted only(file, mode);
    EXPECT_THAT(DatabaseTrouble(data.Folder(), data.Folder()).value_or("none"), HasSubstr(text)) << file;
  }
}
