/*
 * Fills the shared menus once with commands that call the application object, which must therefore
 * outlive them. The browser windows show these same menus and the quit action instead of building
 * their own.
 */
#include "viewer/shell/AppMenus.h"

#include "viewer/shell/clsApp.h"
#include "viewer/views/MenuEntries.h"

void AppMenus::Fill(clsApp& app) {
  newWindow.addAction("ホーム(&H)", QKeySequence("Ctrl+N"), &app, &clsApp::OpenHomeView);
  // The texts are matched to the entries of RaceMenu by position, so both must keep the same
  // order, and RaceMenu must not return more than four entries. The lambda copies its entry
  // because it runs long after the loop.
  constexpr const char* kTexts[] = {"出馬表(&A)", "特別登録馬(&T)", "レコード(&R)", "坂路調教(&C)"};
  for (const char* const* text = kTexts; const MenuEntry& entry : RaceMenu())
    newWindow.addAction(*text++, &app, [&app, entry] { app.NewWindow(entry.viewerName, entry.key); });
  database.addAction("通常データの取り込み(&D)", &app, [&app] { app.ImportData("data"); });
  database.addAction("SetupDataの取り込み(&S)", &app, [&app] { app.ImportData("setup"); });
  database.addSeparator();
  database.addAction("最適化(&O)", &app, &clsApp::DBCompact);
  tools.addAction("メニューパレット(&M)", &app, &clsApp::ShowMenuPalette);
  tools.addAction("IPAT接続(&I)", &app, &clsApp::ShowBettingLogin);
  tools.addSeparator();
  tools.addAction("データベースフォルダ(&F)...", &app, &clsApp::ChooseDatabaseFolder);
  tools.addAction("設定(&S)...", &app, &clsApp::ShowSettings);
  help.addAction("ヘルプ(&H)", QKeySequence("F1"), &app, &clsApp::ShowHelp);
  help.addAction("バージョン情報(&A)", &app, &clsApp::ShowAbout);
  quit.setShortcut(QKeySequence("Ctrl+Q"));
  QObject::connect(&quit, &QAction::triggered, &app, &clsApp::Quit);
}
