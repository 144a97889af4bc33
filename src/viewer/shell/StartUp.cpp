/*
 * Decides whether the viewer can start and where its database lies. PrepareStart deals with the
 * clock, both settings files and the builder program before it looks for the folder, because that
 * search reads the settings files. RequireData comes last and also serves to test a folder that
 * the user picks later. A StartError from a step ends the sequence.
 */
#include "viewer/shell/StartUp.h"

#include "core/database/Database.h"
#include "core/database/Schema.h"
#include "core/settings/BuilderSettings.h"
#include "core/settings/DatabaseTrouble.h"
#include "viewer/ViewerMessages.h"
#include "viewer/settings/ViewerSettings.h"
#include "viewer/shell/Programs.h"

namespace {

/// That of the builder, else the viewer's own, else the program folder.
std::filesystem::path FindDatabaseFolder(const BuilderSettings& builder, const ViewerSettings& viewer,
                                         const std::filesystem::path& programFolder) {
  // The raw entry is tested first, so that the viewer's own entry gets its turn when the builder's
  // is empty.
  if (!builder.File().Read("DataBase", "DataBasePath").empty()) return builder.DatabaseFolder();
  return viewer.File().ReadFolder(kDatabasePath.section, kDatabasePath.key, programFolder);
}

}  // namespace

std::filesystem::path PrepareStart(const std::filesystem::path& programFolder,
                                   const std::filesystem::path& executables,
                                   std::chrono::year_month_day today) {
  RequireSetClock(today);
  const BuilderSettings builder(programFolder);
  const ViewerSettings viewer(programFolder);
  RequireSettings(
      builder.File(), [&] { return builder.WriteDefaults(today); }, kErrorTitle);
  RequireSettings(
      viewer.File(), [&] { return viewer.WriteDefaults(); }, kErrorTitle);
  if (!std::filesystem::exists(executables / kBuilderProgram))
    throw StartError(kErrorTitle,
                     "データ取り込みプログラム「DAVadu」がありません。\n"
                     "「Korvane」と同じフォルダに置いてください。\n" +
                         executables.string());

  const std::filesystem::path databases = FindDatabaseFolder(builder, viewer, programFolder);
  RequireData(databases, programFolder);
  const QString path = QString::fromStdString(databases.string());
  // Brings the viewer's entry into line with the folder in use, and leaves the file alone when
  // they already agree.
  if (viewer.Text(kDatabasePath) != path) viewer.Set(kDatabasePath, path);
  return databases;
}

void RequireData(const std::filesystem::path& databaseFolder, const std::filesystem::path& programFolder) {
  const std::filesystem::path file = databaseFolder / FileName(DatabaseFile::Main);
  try {
    // One row in SETUP_TIME is enough to count as data. An empty result goes on to the last throw,
    // while a failure to open or query the file ends in the handler.
    if (!Database(file, Access::Read).Query("SELECT 1 FROM SETUP_TIME LIMIT 1").Empty()) return;
  } catch (const std::exception& error) {
    // DatabaseTrouble may have a more precise explanation; without one, the text names the file
    // and the database's own error.
    throw StartError(kErrorTitle,
                     DatabaseTrouble(databaseFolder, programFolder)
                         .value_or("データベースを開けません。\n" + file.string() + "\n" + error.what()));
  }
  throw StartError(kErrorTitle, "データベースにデータがありません。\n" + file.string() +
                                    "\n\n「DAVadu」を起動し、SetupData を取り込んでください。");
}

bool StoreDatabaseFolder(const std::filesystem::path& programFolder,
                         const std::filesystem::path& databaseFolder) {
  const std::string path = databaseFolder.string();
  // The builder's file comes first, as it does in FindDatabaseFolder. If that write fails, the
  // viewer's file is not touched.
  return BuilderSettings(programFolder).File().Write("DataBase", "DataBasePath", path) &&
         ViewerSettings(programFolder).File().Write(kDatabasePath.section, kDatabasePath.key, path);
}
