/*
 * Drives a browser window through its history, tool bar and keyboard, with a page table of its own
 * in which RacePage and ListPage stand beside the real home page. Navigate looks the name up in
 * that table and shows a page for the key; what a page should remember has to pass through State
 * and Restore. Pages and closed windows are deleted later by the event loop, so the tests send
 * those deletions themselves before they look.
 */
#include "viewer/shell/frmBrowser.h"

#include <QLineEdit>
#include <QMessageBox>
#include <QPointer>
#include <QSignalSpy>
#include <QTabBar>
#include <QTest>
#include <QToolBar>
#include <QToolButton>

#include "support/PageTest.h"
#include "support/Patience.h"
#include "viewer/views/base/TabPage.h"
#include "viewer/views/ctlVHome.h"

namespace {

// The recursion has no end and max needs all rows, so the query returns nothing until it is
// interrupted.
constexpr auto kEndless =
    "WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n) SELECT max(i) FROM n";

/// Has no data for the key "none", and otherwise fetches until it is left.
class RacePage : public ViewPage {
public:
  explicit RacePage(const PageContext& context) : ViewPage(context, "出馬表", nullptr) {}
  void SetKey(const QString& key) override {
    SetTitle("出馬表 " + key);
    if (key == "none") return SetNoData();
    Load({}, [](PageReader& reader, const FetchSlot::Deliver& deliver) {
      deliver([] {});
      reader.Main().Query(kEndless);
    });
  }
  ViewerState State() const override { return {{"tab", tab}}; }
  void Restore(const ViewerState& state) override { tab = state["tab"].toInt(); }

  // A new page begins at 0, so a 3 after going back proves that Restore was called.
  int tab = 0;
};

/// Its grid is filled when the test says so.
class ListPage : public TabPage {
public:
  explicit ListPage(const PageContext& context) : TabPage(context, "繁殖馬", nullptr) {
    Tabs().AddGrid("産駒");
  }
  void SetKey(const QString&) override {}
  using TabPage::Tabs;
};

const PageKind* FindTestPage(QStringView viewerName) {
  // Static, because the caller gets a pointer into the table.
  static const PageKind kPages[] = {
      {u"Home", [](const PageContext& context) -> ViewPage* { return new ctlVHome(context); }},
      {u"RA", [](const PageContext& context) -> ViewPage* { return new RacePage(context); }, "RACE"},
      {u"HN", [](const PageContext& context) -> ViewPage* { return new ListPage(context); }},
  };
  for (const PageKind& page : kPages) {
    if (page.viewerName == viewerName) return &page;
  }
  return nullptr;
}

class frmBrowserTest : public PageTest {
protected:
  frmBrowserTest() {
    Database database(mFolder / "Ranika.db", Access::Create);
    database.Execute("CREATE TABLE RACE(KeyCord CHAR(12) PRIMARY KEY)");
    // The first two races share their first ten digits; the third has 07 where they have 06, so it
    // gets no button beside them.
    database.Execute("INSERT INTO RACE VALUES('202412220601'), ('202412220611'), ('202412220711')");
    mWindow->Navigate("Home", "");
    mWindow->show();
  }
  // The QPointer is null once the window has deleted itself, and deleting null does nothing.
  ~frmBrowserTest() override { delete mWindow; }

  template <typename Page>
  Page* Shown() {
    // Pages that were left can still be children until their deferred deletion; without this the
    // old one could be found.
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    return dynamic_cast<Page*>(mWindow->findChild<ViewPage*>());
  }

  AppMenus mMenus;
  QPointer<frmBrowser> mWindow = new frmBrowser(mContext, mMenus, FindTestPage);
};

}  // namespace

TEST_F(frmBrowserTest, GoesBackToThePageAsItWasLeft) {
  mWindow->Navigate("RA", "202412220611");
  ASSERT_TRUE(Shown<RacePage>());
  Shown<RacePage>()->tab = 3;
  emit Shown<RacePage>()->ChangeTo("RA", "202412220601");
  EXPECT_EQ(Shown<RacePage>()->tab, 0);
  EXPECT_EQ(mWindow->windowTitle(), "出馬表 202412220601 - Korvane");
  mWindow->activateWindow();
  ASSERT_TRUE(QTest::qWaitForWindowActive(mWindow, kPatience));
  QTest::keyClick(mWindow, Qt::Key_Left, Qt::AltModifier);
  EXPECT_EQ(Shown<RacePage>()->Title(), "出馬表 202412220611");
  EXPECT_EQ(Shown<RacePage>()->tab, 3);
  QTest::keyClick(mWindow, Qt::Key_Right, Qt::AltModifier);
  EXPECT_EQ(Shown<RacePage>()->Title(), "出馬表 202412220601");
  QTest::keyClick(mWindow, Qt::Key_Left, Qt::AltModifier);
  // F5 adds no place to the history: one more step back leads to Home.
  QTest::keyClick(mWindow, Qt::Key_F5);
  EXPECT_EQ(Shown<RacePage>()->Title(), "出馬表 202412220611");
  QTest::keyClick(mWindow, Qt::Key_Left, Qt::AltModifier);
  EXPECT_TRUE(Shown<ctlVHome>());
}

TEST_F(frmBrowserTest, ShowsTheHomePageInPlaceOfOneWithoutData) {
  mWindow->Navigate("RA", "202412220611");
  mWindow->Navigate("RA", "none");
  EXPECT_TRUE(Shown<ctlVHome>());
  // Home took the place of the page without data; were that still in the history, this step would
  // not reach the race.
  mWindow->Go(-1);
  EXPECT_TRUE(Shown<RacePage>());
}

TEST_F(frmBrowserTest, StaysWhereItIsWhenNoPageHasTheName) {
  mWindow->Navigate("RA", "202412220611");
  mWindow->Navigate("RASel", "1");
  EXPECT_TRUE(Shown<RacePage>());
  const auto* message = mWindow->findChild<QMessageBox*>();
  ASSERT_TRUE(message);
  EXPECT_EQ(message->text(), "開けません。");
  // Had the unknown name been entered in the history, this step would lead to the race instead of
  // Home.
  mWindow->Go(-1);
  EXPECT_TRUE(Shown<ctlVHome>());
}

TEST_F(frmBrowserTest, ChangesBetweenTheRacesOfADay) {
  mWindow->Navigate("RA", "202412220611H");
  Shown<RacePage>();
  QStringList texts;
  QToolButton* first = nullptr;
  for (QToolButton* button : mWindow->findChildren<QToolButton*>()) {
    if (!button->text().endsWith('R')) continue;
    if (!first) first = button;
    texts << button->text();
    EXPECT_EQ(button->isChecked(), button->text() == "11R");
  }
  EXPECT_EQ(texts, QStringList({"1R", "11R"}));
  first->click();
  EXPECT_EQ(Shown<RacePage>()->Title(), "出馬表 202412220601H") << "what follows the race stays";
}

TEST_F(frmBrowserTest, LeavesTheKeyboardToThePagesControls) {
  mWindow->activateWindow();
  ASSERT_TRUE(QTest::qWaitForWindowActive(mWindow, kPatience));
  auto* home = Shown<ctlVHome>();
  EXPECT_TRUE(mWindow->focusWidget()->isAncestorOf(home)) << "a grid that appears would not take it";
  // Lives in the test body, so it is gone before the fixture deletes the window, which would
  // otherwise delete it as a child.
  QLineEdit edit(home);
  edit.show();
  edit.setFocus();
  QTest::mouseClick(home, Qt::LeftButton, {}, {home->width() - 10, home->height() - 10});
  EXPECT_EQ(mWindow->focusWidget(), &edit);
}

TEST_F(frmBrowserTest, AListThatComesLateGetsTheKeyboardUnlessTheUserHasTakenIt) {
  for (const bool userTakesIt : {false, true}) {
    frmBrowser window(mContext, mMenus, FindTestPage);
    window.Navigate("HN", "1");
    window.show();
    window.activateWindow();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&window, kPatience));
    // Tab moves the keyboard to the tab strip, which counts as the user's choice, so the filled
    // grid must leave it there.
    if (userTakesIt) QTest::keyClick(window.focusWidget(), Qt::Key_Tab);
    TabPanes& tabs = static_cast<ListPage*>(window.findChild<ViewPage*>())->Tabs();
    tabs.SetFilled(0);
    EXPECT_EQ(tabs.findChild<ctlWrappedGrid*>()->hasFocus(), !userTakesIt);
    EXPECT_EQ(tabs.findChild<QTabBar*>()->hasFocus(), userTakesIt);
  }
}

TEST_F(frmBrowserTest, TheNextWindowIsAsLargeAsTheLastOne) {
  mWindow->resize(640, 480);
  mWindow->close();
  // The size outlives the window: the next one made takes it up.
  EXPECT_EQ(frmBrowser(mContext, mMenus, FindTestPage).size(), QSize(640, 480));
}

TEST_F(frmBrowserTest, MayBeClosedWhileItsPageIsFetching) {
  mWindow->Navigate("RA", "202412220611");
  mWindow->close();
  QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
  EXPECT_FALSE(mWindow);
  // Gives anything still under way from the fetch time to arrive after the page is gone.
  QTest::qWait(50);
}
