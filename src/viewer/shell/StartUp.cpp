#include "viewer/shell/StartUp.h"

#include "core/database/Database.h"
#include "core/database/Schema.h"
#include "core/settings/BuilderSettings.h"
#include "viewer/dialogs/ViewerMessages.h"
#include "viewer/settings/ViewerSettings.h"
#include "viewer/shell/Programs.h"

namespace {

void WriteMissingSettings(const BuilderSettings& builder, const ViewerSettings& viewer,
                          std::chrono::year_month_day today) {
  const auto require = [](bool written, const Profile& file) {
    if (!written)
      throw StartError(kErrorTitle,
                       "設定ファイルを作成できませんでした。フォルダに書き込めるか確認してください。\n" +
                           file.File().string());
  };
  require(builder.File().Exists() || builder.WriteDefaults(today), builder.File());
  require(viewer.File().Exists() || viewer.WriteDefaults(), viewer.File());
}

/// That of the builder, else the viewer's own, else the program folder.
std::filesystem::path FindDatabaseFolder(const BuilderSettings& builder, const ViewerSettings& viewer,
                                         const std::filesystem::path& programFolder) {
  const std::filesystem::path own =
      viewer.File().ReadFolder(kDatabasePath.section, kDatabasePath.key, programFolder);
  return builder.File().ReadFolder("DataBase", "DataBasePath", own);
}

}  // namespace

std::filesystem::path PrepareStart(const std::filesystem::path& programFolder,
                                   const std::filesystem::path& executables,
                                   std::chrono::year_month_day today) {
  RequireSetClock(today);
  const BuilderSettings builder(programFolder);
  const ViewerSettings viewer(programFolder);
  WriteMissingSettings(builder, viewer, today);
  const std::filesystem::path databases = FindDatabaseFolder(builder, viewer, programFolder);
  const QString path = QString::fromStdString(databases.string());
  if (viewer.Text(kDatabasePath) != path) viewer.Set(kDatabasePath, path);

  if (!std::filesystem::exists(executables / kBuilderProgram))
    throw StartError(kErrorTitle,
                     "データ取り込みプログラム「DAVadu」がありません。\n"
                     "「Korvane」と同じフォルダに置いてください。\n" +
                         executables.string());
  RequireData(databases);
  return databases;
}

void RequireData(const std::filesystem::path& databaseFolder) {
  const std::filesystem::path file = databaseFolder / FileName(DatabaseFile::Main);
  if (!std::filesystem::exists(file))
    throw StartError(kErrorTitle, "データベースがありません。\n" + file.string() +
                                      "\n\nこのフォルダで「RanikaDAVaduDB」を実行してデータベースを作成し、"
                                      "「DAVadu」で SetupData を取り込んでください。");
  try {
    if (!Database(file, Access::Read).Query("SELECT 1 FROM SETUP_TIME LIMIT 1").Empty()) return;
  } catch (const std::exception& error) {
    throw StartError(kErrorTitle, "データベースを開けません。\n" + file.string() + "\n" + error.what());
  }
  throw StartError(kErrorTitle, "データベースにデータがありません。\n" + file.string() +
                                    "\n\n「DAVadu」を起動し、SetupData を取り込んでください。");
}

bool StoreDatabaseFolder(const std::filesystem::path& programFolder,
                         const std::filesystem::path& databaseFolder) {
  const std::string path = databaseFolder.string();
  return BuilderSettings(programFolder).File().Write("DataBase", "DataBasePath", path) &&
         ViewerSettings(programFolder).File().Write(kDatabasePath.section, kDatabasePath.key, path);
}
