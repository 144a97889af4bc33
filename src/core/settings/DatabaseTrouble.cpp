/*
 * Tests the rights to the main database file and its folder, and turns the first failure into text
 * for the user. The order is fixed: missing, not readable, not writable. Only a missing file leads
 * on to the settings, which are then searched for those that still point into the missing folder.
 */
#include "core/settings/DatabaseTrouble.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>

#include "core/database/Schema.h"
#include "core/settings/Profile.h"
#include "core/settings/ProgramFiles.h"

namespace {

using std::filesystem::path;

/// All settings that name a folder. The programs write them with the whole path.
constexpr struct {
  const char* file;
  const char* section;
  const char* key;
} kFolderSettings[] = {{kBuilderSettingsFile, "DataBase", "DataBasePath"},
                       {kBuilderSettingsFile, "Odds_DIR", "Odds_DIR"},
                       {kViewerSettingsFile, "Database", "Path"},
                       {kLinkSettingsFile, "Service", "Folder"}};

// Judges by the effective user's rights, as opening a file does. errno stays as faccessat left it,
// and DatabaseTrouble reads it next.
bool May(const path& file, int mode) {
  return faccessat(AT_FDCWD, file.c_str(), mode, AT_EACCESS) == 0;
}

// Compares whole path parts, so /a/bc does not lie in /a/b. A folder lies in itself.
bool LiesIn(const path& folder, const path& outer) {
  return std::ranges::mismatch(outer, folder).in1 == outer.end();
}

/// One line each.
std::string SettingsThatName(const path& folder, const path& programFolder) {
  std::string lines;
  for (const auto& [file, section, key] : kFolderSettings) {
    const path named = Profile(programFolder / file).ReadFolder(section, key, programFolder);
    if (LiesIn(named, folder)) lines += std::string("\n　") + file + " の [" + section + "] " + key;
  }
  return lines;
}

std::string MissingText(const path& folder, const path& programFolder) {
  const std::string text =
      "データベースがありません。\n\n新しく作るには、このフォルダで「RanikaDAVaduDB」を実行し、"
      "「DAVadu」で SetupData を取り込んでください。";
  // An empty setting reads as the program folder. When that lies in the missing folder, unset keys
  // would be listed too, so the hint is left out.
  const std::string settings = LiesIn(programFolder, folder) ? "" : SettingsThatName(folder, programFolder);
  if (settings.empty()) return text;
  return text + "\n\nフォルダを移動・コピーした場合は、" + programFolder.string() +
         " にある次の設定が元の場所を指しています。新しい場所に書き換えるか、値を空にしてください。" +
         settings;
}

}  // namespace

std::optional<std::string> DatabaseTrouble(const path& databaseFolder, const path& programFolder) {
  const path file = databaseFolder / FileName(DatabaseFile::Main);
  const std::string failure = file.string() + "に接続できませんでした。\n";
  if (!May(file, R_OK)) {
    // With ENOTDIR a part of the path before the file name is no folder, so the file is missing as
    // well.
    if (errno == ENOENT || errno == ENOTDIR) return failure + MissingText(databaseFolder, programFolder);
    return failure +
           "読み取りが許可されていません。フォルダとその中のファイルのアクセス権を確認してください。";
  }
  // Even a reader makes the log files beside the database.
  if (!May(databaseFolder, W_OK) || !May(file, W_OK)) {
    return failure +
           "書き込みが許可されていません。フォルダとその中のファイルに書き込めるようにするか、"
           "書き込める場所にコピーしてください。";
  }
  return std::nullopt;
}
