/*
 * Runs the whole application object against a small database and looks at the windows, dialogs and
 * messages it opens. The fixture stores three races; each test makes its own clsApp and finds the
 * browser windows among the top-level widgets. Fetching and reading go on in the background, so
 * their results are awaited while events are processed.
 */
#include "viewer/shell/clsApp.h"

#include <gtest/gtest.h>

#include <QApplication>
#include <QFileDialog>
#include <QMessageBox>
#include <QTest>
#include <fstream>

#include "core/records/RaceRecord.h"
#include "core/settings/BuilderSettings.h"
#include "samples/RecordBytes.h"
#include "support/TestDatabase.h"
#include "support/Windows.h"
#include "viewer/dialogs/frmDBMaintenance.h"
#include "viewer/dialogs/frmDBPrompt.h"
#include "viewer/views/race/ctlVRA.h"

namespace {

class clsAppTest : public testing::Test {
protected:
  clsAppTest() {
    // Otherwise Qt could end the event loop of the whole test program when a test closes its last
    // window.
    QApplication::setQuitOnLastWindowClosed(false);
    for (int number = 1; number <= kRaces; ++number) {
      const std::string key = Key(number).toStdString();
      mData.Insert("RACE", {{"KeyCord", key}, {"DataKubun", "7"}, {"TrackCD", "17"}, {"Kyori", "2500"}});
      mData.Insert("UMA_RACE", {{"KeyCord", key}, {"KettoNum", "2020000001"}, {"Bamei", "テスト"}});
    }
  }

  // Number 1 gives 202312240601, which is also the name of the result file written below.
  static QString Key(int number) { return "2023122406" + QString::number(number).rightJustified(2, u'0'); }

  static QList<frmBrowser*> Windows() {
    QList<frmBrowser*> windows;
    for (QWidget* window : QApplication::topLevelWidgets()) {
      if (auto* browser = qobject_cast<frmBrowser*>(window)) windows << browser;
    }
    return windows;
  }

  static constexpr int kRaces = 3;
  TestDatabase mData;
};

}  // namespace

TEST_F(clsAppTest, MovesOnlyToAFolderWithData) {
  BuilderSettings(mData.Folder()).WriteDefaults(std::chrono::year(2024) / 1 / 5);
  const BuilderSettings settings(mData.Folder());
  clsApp app(mData.Folder(), mData.Folder());
  app.Start();
  app.NewWindow("RA", Key(1));
  const auto choose = [&](const std::filesystem::path& folder) {
    app.UseDatabaseFolder(folder, nullptr);
    // What counts is the folder the builder's settings name afterwards, so a refused change shows
    // as the old one.
    return settings.DatabaseFolder();
  };
  const auto showsARace = [] {
    // The parameter is auto, which makes its type dependent, so the call of a member template
    // needs the word template.
    return std::ranges::any_of(Windows(), [](auto* window) { return window->template findChild<ctlVRA*>(); });
  };
  TestDatabase other;
  EXPECT_EQ(choose(other.Folder()), mData.Folder()) << "nothing is imported there";
  EXPECT_NE(TakeMessage().find("データがありません"), std::string::npos);
  EXPECT_TRUE(showsARace());
  // This row in SETUP_TIME makes the folder acceptable; there is still no race in it, so the open
  // race page can't stay.
  other.Insert("SETUP_TIME", {{"MakeDate", "20240105"}});
  EXPECT_EQ(choose(other.Folder()), other.Folder());
  EXPECT_FALSE(showsARace()) << "it isn't there";
}

TEST_F(clsAppTest, WhatOnePageFetchesAllWindowsShow) {
  // The database now holds '2' and the file below '6', so the pages begin on another tab until the
  // file is taken in.
  mData.Writer().Execute("UPDATE RACE SET DataKubun = '2'");
  RecordBytes result(kRaceRecord);
  result.Set("Year", "2023").Set("MonthDay", "1224").Set("JyoCD", "06").Set("RaceNum", "01");
  const std::filesystem::path results = mData.Folder() / "JV-Data" / "0B12";
  std::filesystem::create_directories(results);
  std::ofstream(results / "202312240601.jvd") << result.Set("DataKubun", "6").Bytes();
  clsApp app(mData.Folder(), mData.Folder());
  for (int window = 0; window < 2; ++window) app.NewWindow("RA", Key(1));
  const auto withResults = [] {
    return std::ranges::count_if(Windows(), [](frmBrowser* window) {
      return window->findChild<ctlVRA*>()->State().first() == static_cast<int>(RaceTab::Results);
    });
  };
  ASSERT_EQ(withResults(), 0);

  QAction* fetch = Windows()[0]->findChild<ctlVRA*>()->actions().last();
  for (int click = 0; click < 2; ++click) fetch->trigger();
  // Delivers what the clicks have queued for the application, so that the prompts can be counted
  // while the fetch is still going on.
  QCoreApplication::sendPostedEvents(&app);
  EXPECT_EQ(std::ranges::count_if(QApplication::topLevelWidgets(),
                                  [](QWidget* window) { return qobject_cast<frmDBPrompt*>(window); }),
            1);
  ASSERT_TRUE(Becomes([] { return !Shown<frmDBPrompt>(); }));
  EXPECT_EQ(withResults(), 2);
}

TEST_F(clsAppTest, WithoutDatesThePaletteSaysWhereTheyAreSet) {
  clsApp app(mData.Folder(), mData.Folder());
  app.Start();
  Button(*Shown<frmMenuPalette>(), "速報").click();
  EXPECT_FALSE(Shown<frmDBPrompt>());
  EXPECT_NE(TakeMessage().find("速報データの日付"), std::string::npos);

  // Written while the application runs, so the next click has to read the file anew.
  ViewerSettings(mData.Folder()).Set(kRTDates, "20231224");
  Button(*Shown<frmMenuPalette>(), "速報").click();
  EXPECT_TRUE(Shown<frmDBPrompt>());
}

TEST_F(clsAppTest, PagesAndPaletteGiveWayToTheMaintenanceAndComeBack) {
  ViewerSettings(mData.Folder()).SetFlag(kMenuAlwaysTop, true);
  clsApp app(mData.Folder(), mData.Folder());
  app.NewWindow("RA", Key(1));
  app.Start();
  const auto pages = [] {
    return std::ranges::count_if(Windows(),
                                 [](frmBrowser* window) { return window->findChild<ViewPage*>(); });
  };
  const auto isOnTop = [] {
    return Shown<frmMenuPalette>()->windowFlags().testFlag(Qt::WindowStaysOnTopHint);
  };

  app.DBCompact();
  auto* dialog = Shown<frmDBMaintenance>();
  ASSERT_TRUE(dialog);
  EXPECT_FALSE(Button(*dialog, "開　始").isEnabled()) << "the race page may still be reading";
  EXPECT_TRUE(Becomes([&] { return Button(*dialog, "開　始").isEnabled(); }));
  EXPECT_EQ(pages(), 0);
  EXPECT_FALSE(isOnTop());
  dialog->close();
  // The window from NewWindow and the one from Start both have their pages back.
  EXPECT_EQ(pages(), 2);
  EXPECT_TRUE(isOnTop());
}

TEST_F(clsAppTest, TheMessageAboutAFolderOutlivesTheFolderDialog) {
  clsApp app(mData.Folder(), mData.Folder());
  app.Start();
  frmBrowser* window = Windows().front();
  // The file dialog is looked for among this window's children, so it must be the active one when
  // the dialog opens.
  window->activateWindow();
  ASSERT_TRUE(QTest::qWaitForWindowActive(window));
  app.ChooseDatabaseFolder();
  // Turns null when the dialog is deleted, which the wait below relies on.
  const QPointer<QDialog> dialog = window->findChild<QFileDialog*>();
  ASSERT_TRUE(dialog && QTest::qWaitForWindowActive(dialog));
  dialog->accept();  // the present folder, into which nothing is imported
  ASSERT_TRUE(QTest::qWaitFor([&] { return !dialog; }, kPatience));
  // The message must belong to the window; as a child of the dialog it would have been deleted
  // with it.
  const auto* message = window->findChild<QMessageBox*>();
  ASSERT_TRUE(message);
  EXPECT_TRUE(message->isVisible());
}

TEST_F(clsAppTest, APageThatDoesNotExistOpensNoWindow) {
  clsApp app(mData.Folder(), mData.Folder());
  app.Start();
  app.NewWindow("XX", "2020000001");
  // The one window is that of Start.
  EXPECT_EQ(Windows().size(), 1);
  EXPECT_TRUE(TakeMessage().ends_with("\n開けません。"));
}
