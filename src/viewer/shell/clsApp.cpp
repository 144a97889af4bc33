/*
 * Carries out the commands that concern the whole application, whether they come from the menus,
 * the palette or a page's request. Work on the database follows one pattern: a job dialog opens,
 * and when it finishes, the windows rebuild their pages. Compacting and changing the folder also
 * take the pages away beforehand. At most one job dialog exists at a time, tracked by mJobDialog,
 * which becomes null once that dialog is deleted.
 */
#include "viewer/shell/clsApp.h"

#include <QApplication>
#include <QDesktopServices>
#include <QFileDialog>
#include <QScreen>
#include <QUrl>

#include "core/jobs/LocalTime.h"
#include "core/link/JvFolder.h"
#include "viewer/ViewerMessages.h"
#include "viewer/dialogs/betting/frmIPAT.h"
#include "viewer/dialogs/frmDBMaintenance.h"
#include "viewer/dialogs/frmDBPrompt.h"
#include "viewer/dialogs/frmSettings.h"
#include "viewer/shell/Programs.h"
#include "viewer/shell/StartUp.h"

namespace {

/// Between the palette and the corner of the desktop: room for its frame, and for the title of a window that
/// fills the screen.
constexpr QPoint kPaletteMargin(-8, 32);

}  // namespace

// The declaration order of the members matters: mContext refers to the five members it is built
// from, and mBrowsers to mContext and mMenus. Destruction runs the other way, so the windows are
// gone before what they use.
clsApp::clsApp(const std::filesystem::path& programFolder, const std::filesystem::path& databaseFolder)
    : mProgramFolder(programFolder),
      mSettings(programFolder),
      mDatabases(databaseFolder),
      mFetches(mDatabases, FetchSlot::Post),
      mValues(mSettings),
      mContext{mDatabases, mFetches, mSettings, mValues, mRequests},
      mBrowsers(mContext, mMenus),
      mPalette(*this) {
  mMenus.Fill(*this);
  // Queued, so that the page's code which sent the request has returned before the dialog opens.
  connect(&mRequests, &AppRequests::DBPrompt, this, &clsApp::DBPrompt, Qt::QueuedConnection);
  connect(&mRequests, &AppRequests::BettingLogin, this, &clsApp::ShowBettingLogin, Qt::QueuedConnection);
}

void clsApp::Start() {
  mPalette.Apply(mSettings);
  if (!mSettings.Flag(kMenuShow)) return OpenHomeView();
  // The palette must be placed before its x position can limit the room for the first window.
  ShowMenuPalette();
  // On a small screen the desktop would put the window half over the palette.
  QRect beside = mPalette.screen()->availableGeometry();
  // A palette at x 1600 leaves the columns up to 1599.
  beside.setRight(mPalette.x() - 1);
  mBrowsers.NewWindow(mSettings.Text(kHomeViewer), mSettings.Text(kHomeKey), beside);
}

void clsApp::Quit() {
  QApplication::quit();
}

void clsApp::OpenHomeView() {
  NewWindow(mSettings.Text(kHomeViewer), mSettings.Text(kHomeKey));
}

void clsApp::ShowMenuPalette() {
  // A visible palette stays where the user has put it and is just raised.
  if (!mPalette.isVisible()) {
    const QRect desktop = mPalette.screen()->availableGeometry();
    mPalette.adjustSize();
    // The width must be final here, hence adjustSize before it. On a desktop of 1920 pixels
    // starting at 0, a palette 200 wide lands at x 1919 - 200 - 8 = 1711 and y 32.
    mPalette.move(desktop.topRight() - QPoint(mPalette.width(), 0) + kPaletteMargin);
  }
  mPalette.show();
  mPalette.raise();
}

void clsApp::ImportData(const QString& word) {
  const QString error = StartBuilder(mProgramFolder, word);
  if (!error.isEmpty()) ShowMessage(QApplication::activeWindow(), QMessageBox::Warning, kErrorTitle, error);
}

void clsApp::DBPrompt(FetchMode mode, const QString& key) {
  // A double click asks twice.
  if (mJobDialog) return;
  // makeLink holds its own copy of the program folder, so it does not refer back to this object.
  const FetchSequence fetch{.mode = mode,
                            .key = key.toStdString(),
                            .programFolder = mProgramFolder,
                            .databaseFolder = mDatabases.Folder(),
                            .makeLink = [folder = mProgramFolder] { return MakeJvLink(folder); }};
  ShowJobDialog(new frmDBPrompt(fetch, QApplication::activeWindow()));
}

void clsApp::FetchStoredDates() {
  const QStringList dates = mSettings.RTDates();
  if (!dates.isEmpty()) return DBPrompt(FetchMode::Dates, dates.join(','));
  ShowMessage(QApplication::activeWindow(), QMessageBox::Information, kProgramTitle,
              QString("取得する日付が設定されていません。\n") + kWhereDatesAreSet);
}

void clsApp::DBCompact() {
  if (mJobDialog) return;
  const QPointer<frmDBMaintenance> dialog =
      new frmDBMaintenance(mProgramFolder, mDatabases.Folder(), Today(), QApplication::activeWindow());
  // The call returns before the fetches have ended, so the dialog opens at once and gets its
  // permission to start later. By then it may have been closed and deleted, which the QPointer
  // reveals.
  mBrowsers.AllFreeViewer([dialog] {
    if (dialog) dialog->AllowStart();
  });
  ShowJobDialog(dialog);
}

void clsApp::ShowJobDialog(QDialog* dialog) {
  mJobDialog = dialog;
  mPalette.Apply(mSettings, false);
  // Runs however the dialog ends, since pages that were taken away must come back after a cancel
  // too. The dialog is still sending its signal here, hence deleteLater.
  connect(dialog, &QDialog::finished, this, [this, dialog] {
    dialog->deleteLater();
    mBrowsers.AllReload();
    mPalette.Apply(mSettings);
  });
  dialog->setModal(true);
  dialog->show();
}

void clsApp::ShowBettingLogin() {
  // Made on first use and kept, so later calls bring the same dialog to the front.
  if (!mBettingLogin) mBettingLogin = std::make_unique<frmIPAT>(LoginDesktop::Real());
  mBettingLogin->show();
  mBettingLogin->raise();
  mBettingLogin->activateWindow();
}

void clsApp::ChooseDatabaseFolder() {
  auto* dialog = new QFileDialog(QApplication::activeWindow(), "データベースフォルダ",
                                 QString::fromStdString(mDatabases.Folder().string()));
  dialog->setAttribute(Qt::WA_DeleteOnClose);
  dialog->setFileMode(QFileDialog::Directory);
  dialog->setOption(QFileDialog::ShowDirsOnly);
  // A message goes over the parent window, because the file dialog itself is closing.
  connect(dialog, &QFileDialog::fileSelected, this, [this, dialog](const QString& folder) {
    UseDatabaseFolder(folder.toStdString(), dialog->parentWidget());
  });
  dialog->open();
}

void clsApp::UseDatabaseFolder(const std::filesystem::path& folder, QWidget* window) {
  try {
    // Checked and stored before the pages are touched: on a failure they go on with the old
    // folder.
    RequireData(folder, mProgramFolder);
    if (!StoreDatabaseFolder(mProgramFolder, folder))
      throw StartError(kErrorTitle, kNotStoredText + ("\n" + folder.string()));
  } catch (const StartError& error) {
    return ShowMessage(window, QMessageBox::Warning, QString::fromStdString(error.title), error.what());
  }
  // Pages go before the folder changes and are rebuilt after it, so none spans two databases.
  mBrowsers.AllFreeViewer();
  mDatabases.SetFolder(folder);
  mBrowsers.AllReload();
}

void clsApp::ShowSettings() {
  auto* dialog = new frmSettings(mSettings, mProgramFolder, QApplication::activeWindow());
  // A cancelled dialog causes no reload.
  connect(dialog, &QDialog::accepted, this, [this] {
    mPalette.Apply(mSettings);
    mBrowsers.AllReload();
  });
  dialog->open();
}

void clsApp::ShowHelp() {
  const QString file = QApplication::applicationDirPath() + "/Korvane.html";
  if (!QFile::exists(file) || !QDesktopServices::openUrl(QUrl::fromLocalFile(file)))
    ShowMessage(QApplication::activeWindow(), QMessageBox::Information, kProgramTitle,
                "ヘルプファイルがありません。\n" + file);
}

void clsApp::ShowAbout() {
  const std::string link = MakeJvLink(mProgramFolder)->Version();
  ShowMessage(QApplication::activeWindow(), QMessageBox::Information, "バージョン情報",
              QString("%1　Ver%2\nJV-Link　Ver%3")
                  .arg(kProgramTitle, QApplication::applicationVersion(), QString::fromStdString(link)));
}
