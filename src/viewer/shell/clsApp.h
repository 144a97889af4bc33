#pragma once

#include <QDialog>
#include <memory>

#include "viewer/shell/AppMenus.h"
#include "viewer/shell/clsBrowserMgr.h"
#include "viewer/shell/frmMenuPalette.h"

/// The viewer from start to exit: owns what all pages and windows share, and does what concerns all of them.
class clsApp : public QObject {
  Q_OBJECT
public:
  clsApp(const std::filesystem::path& programFolder, const std::filesystem::path& databaseFolder);
  /// Stops the job of an open dialog.
  ~clsApp() override { delete mJobDialog; }

  /// Opens the first window, and the menu palette when the settings want it.
  void Start();
  void Quit();

  void NewWindow(const QString& viewerName, const QString& key) { mBrowsers.NewWindow(viewerName, key); }
  void OpenHomeView();
  void ShowMenuPalette();

  /// Starts the builder: "data" for new data, "setup" for everything.
  void ImportData(const QString& word);
  /// Fetches race-day data; every window shows it afterwards.
  void DBPrompt(FetchMode mode, const QString& key);
  /// The same for the dates that the settings name.
  void FetchStoredDates();
  /// Opens the maintenance dialog; no page reads the database until it is closed.
  void DBCompact();
  void ShowBettingLogin();
  void ChooseDatabaseFolder();
  /// Stays with the old one, and says why over `window`, when the new folder has no data.
  void UseDatabaseFolder(const std::filesystem::path& folder, QWidget* window);
  void ShowSettings();
  void ShowHelp();
  void ShowAbout();

private:
  /// In front of all windows, which are reloaded when it has closed.
  void ShowJobDialog(QDialog* dialog);

  const std::filesystem::path mProgramFolder;
  ViewerSettings mSettings;
  clsDatabaseMgr mDatabases;
  FetchCrew mFetches;
  ViewerValues mValues;
  AppRequests mRequests;
  PageContext mContext;
  AppMenus mMenus;
  clsBrowserMgr mBrowsers;
  frmMenuPalette mPalette;
  QPointer<QDialog> mJobDialog;
  std::unique_ptr<QDialog> mBettingLogin;
};
