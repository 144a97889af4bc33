/*
 * Turns a wrong clock or an unusable settings file into a StartError with text for the user, and
 * lets the caller write missing settings.
 */
#include "core/settings/StartError.h"

#include "core/settings/FileUpdate.h"

void RequireSetClock(std::chrono::year_month_day today) {
  if (today.year() < std::chrono::year(2018)) {
    throw StartError("日付設定異常", "パソコンの日付（年度）の設定に異常があります。");
  }
}

void RequireSettings(const Profile& settings, const std::function<bool()>& writeDefaults,
                     const std::string& title) {
  const auto fail = [&](const std::string& what, const std::string& advice) {
    throw StartError(title, what + "\n" + settings.File().string() + "\n\n" + advice +
                                "別のフォルダを使うには、環境変数 RANIKA_HOME に指定してください。");
  };
  // A missing file reads as "" and passes. Testing this first keeps the defaults from being
  // written over a file that is there but can't be read.
  if (!ReadWholeFile(settings.File())) {
    fail("設定ファイルを読めません。", "フォルダとファイルのアクセス権を確認してください。");
  }
  if (!settings.Exists() && !writeDefaults()) {
    fail("設定ファイルを作成できませんでした。", "フォルダがあり、書き込めることを確認してください。");
  }
}
