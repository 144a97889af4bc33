/*
 * Drives the page of odds and votes the way a user does, by its tabs, tools, buttons and range
 * box, and reads back the grid in sight. InsertRaceWithOdds fills the database for a given number
 * of horses, Open builds a page and waits until it has settled, and the small helpers look up the
 * controls of the open tab. A page can be listed by horse number or by popularity, and its State
 * has to carry order, tab, chosen horse and range to the next one.
 */
#include "viewer/views/odds/ctlVOD.h"

#include <QAbstractButton>
#include <QAction>
#include <QComboBox>
#include <QLabel>
#include <QScrollBar>
#include <QSignalSpy>
#include <QTabBar>

#include "support/GridTexts.h"
#include "support/OddsRows.h"
#include "support/PageTest.h"

namespace {

constexpr char kKey[] = "202312240611";
constexpr int kTrio = 4;
constexpr int kTrifecta = 5;

class ctlVODTest : public PageTest {
protected:
  ctlVODTest() { mDatabases.SetFolder(mData.Folder()); }

  void Open(const QString& key, const ViewerState& state = {}) {
    // This deletes the page before it, so references taken from Tabs, Grid or Tool do not outlive
    // a call of Open.
    mPage = std::make_unique<ctlVOD>(mContext);
    mPage->Open(key, state);
    mPage->resize(900, 600);
    mPage->show();
    ASSERT_TRUE(Settles(*mPage));
  }

  TabPanes& Tabs() const { return *mPage->findChild<TabPanes*>(); }
  template <typename Control>
  Control& OnTab() const {
    // Looked up anew on each call, since the open tab changes. A tab without such a control must
    // not be asked for one, as the pointer is followed unchecked.
    return *Tabs().Pane(Tabs().Current())->findChild<Control*>();
  }
  const clsGridData& Grid() const { return OnTab<ctlWrappedGrid>().Grid(); }
  int ScrolledBy() const { return OnTab<ctlWrappedGrid>().horizontalScrollBar()->value(); }

  QAction& Tool(const QString& text) const {
    const QList<QAction*> tools = mPage->actions();
    // The text has to match exactly; without a match this would read past the end of the list.
    return **std::ranges::find(tools, text, &QAction::text);
  }

  /// Those in sight that can be clicked, the pressed one in brackets.
  QString Buttons() const {
    QStringList texts;
    for (const auto* button : Tabs().Pane(Tabs().Current())->findChildren<QAbstractButton*>()) {
      if (!button->isVisible() || !button->isEnabled()) continue;
      texts << (button->isChecked() ? "[" + button->text() + "]" : button->text());
    }
    return texts.join(' ');
  }

  // Hidden tabs are passed over because their buttons are not visible. A text that no button bears
  // clicks nothing, which only shows in the checks that follow.
  void Click(const QString& text) const {
    for (auto* button : mPage->findChildren<QAbstractButton*>()) {
      if (button->isVisible() && button->text() == text) button->click();
    }
  }

  bool Says(const QString& text) const {
    return std::ranges::any_of(mPage->findChildren<QLabel*>(), [&](const QLabel* label) {
      return label->isVisible() && label->text() == text;
    });
  }

  TestDatabase mData;
  std::unique_ptr<ctlVOD> mPage;
};

}  // namespace

TEST_F(ctlVODTest, ShowsAndFetchesWhatItsKeySays) {
  InsertRaceWithOdds(mData, kKey, 4);
  QSignalSpy asked(&mRequests, &AppRequests::DBPrompt);
  for (const auto& [suffix, name, win, fetch] : {std::tuple("", "オッズ", "0.2", FetchMode::Odds),
                                                 std::tuple("H", "票数", "2", FetchMode::OddsAndVotes)}) {
    Open(QString(kKey) + suffix);
    EXPECT_TRUE(mPage->Title().startsWith(QString(name) + " ２０２３年１２月２４日"));
    EXPECT_EQ(Grid().At(2, 5).text, win);

    Tool(QString(name) + "取得").trigger();
    ASSERT_EQ(asked.count(), 1);
    // Taking the entry out empties the spy, so the count is 1 again in the second round. The key
    // asked for lacks the "H" that the page was opened with.
    EXPECT_EQ(asked.takeFirst(), QVariantList({QVariant::fromValue(fetch), kKey}));
    QSignalSpy left(mPage.get(), &ViewPage::ChangeTo);
    Tool("出馬表").trigger();
    EXPECT_EQ(left.value(0), QVariantList({"RA", kKey}));
  }
}

TEST_F(ctlVODTest, OffersTheHorsesThatRunAndTheRangesThatExistWithoutReadingAgain) {
  InsertRaceWithOdds(mData, kKey, 12);
  Open(kKey);
  // From here on there is no race to be read, so all that follows must come from what the page
  // already holds.
  mDatabases.SetFolder(mFolder.Path());
  Tabs().Show(kTrio);
  Click("5");
  EXPECT_EQ(Buttons(), "1 2 3 4 [5] 6 7 8 9 10 11 12");
  EXPECT_EQ(Grid().At(1, 1).text, "1020.5");

  Tool("人気順").trigger();
  // Twelve horses make 12 * 11 * 10 / 6 = 220 trios, which need two ranges of 200.
  EXPECT_EQ(Buttons(), "[1～] 201～");
  Click("201～");
  EXPECT_GT(ScrolledBy(), 0);
  Tool("馬番順").trigger();
  EXPECT_EQ(ScrolledBy(), 0);
  EXPECT_EQ(Grid().At(1, 1).text, "1020.5");
}

TEST_F(ctlVODTest, ComesBackAsItWasLeft) {
  InsertRaceWithOdds(mData, kKey, 18);
  Open(kKey);
  Tabs().Show(kTrio);
  Click("5");
  Tabs().Show(kTrifecta);
  Click("3");
  Tool("人気順").trigger();
  // Eighteen horses make 18 * 17 * 16 = 4896 trifectas. Entry 24 starts at 24 * 200 + 1 = 4801 and
  // is the last.
  EXPECT_EQ(OnTab<QComboBox>().itemText(24), "4801～");
  QTest::keyClick(&OnTab<QComboBox>(), Qt::Key_Down);
  const int scrolled = ScrolledBy();
  EXPECT_GT(scrolled, 0);

  Open(kKey, mPage->State());
  EXPECT_EQ(Tabs().Current(), kTrifecta);
  EXPECT_TRUE(Tool("人気順").isChecked());
  EXPECT_EQ(OnTab<QComboBox>().currentText(), " 201～");
  EXPECT_EQ(ScrolledBy(), scrolled);
  Tool("馬番順").trigger();
  EXPECT_EQ(ScrolledBy(), 0);
  EXPECT_EQ(Grid().At(2, 1).text, "3010.2");
  Tabs().Show(kTrio);
  // The trio tab was not the open one when the state was saved, but its chosen horse is kept as
  // well.
  EXPECT_TRUE(Buttons().contains("[5]"));
  EXPECT_EQ(Grid().At(1, 1).text, "1020.5");
}

TEST_F(ctlVODTest, TakesTheLastRangeForOneThatIsGone) {
  InsertRaceWithOdds(mData, kKey, 8);
  // Eight horses make 336 trifectas and so only ranges 0 and 1; range 24 from a bigger race gives
  // way to the last one.
  Open(kKey, {{"LastTabNumber", kTrifecta}, {"NumNinkiIsNum", false}, {"AxisNinkiST", 24}});
  EXPECT_EQ(OnTab<QComboBox>().currentText(), " 201～");
}

TEST_F(ctlVODTest, TellsOfTheOpenTabAndClosesThoseWithoutFigures) {
  InsertRaceWithOdds(mData, kKey, 4);
  mData.Writer().Execute("UPDATE ODDS_UMAREN SET DataKubun = '3'");
  mData.Writer().Execute("DELETE FROM ODDS_WIDE");
  Open(kKey);
  EXPECT_TRUE(Says("確定"));
  EXPECT_FALSE(Says("成績"));
  Tabs().Show(1);
  EXPECT_TRUE(Says("最終"));
  EXPECT_TRUE(Says("馬連：4票"));
  // Tab 2 is the one whose table was emptied. The others stay open to choice.
  for (int tab = 0; tab < Tabs().Count(); ++tab) EXPECT_EQ(Tabs().IsTabEnabled(tab), tab != 2);
  EXPECT_NE(mPage->findChild<QTabBar*>()->tabTextColor(2), mPage->palette().windowText().color());
}

TEST_F(ctlVODTest, CanOnlyFetchWhileThereAreNoRunners) {
  // A race without odds or runners still counts as data, otherwise the page could not offer to
  // fetch them.
  mData.Insert("RACE", {{"KeyCord", kKey}});
  Open(kKey);
  EXPECT_FALSE(mPage->NoData());
  EXPECT_EQ(Tabs().Pane(0)->CurrentMode(), ctlPane::Mode::NoData);
  EXPECT_FALSE(Tool("人気順").isEnabled());
  EXPECT_TRUE(Tool("オッズ取得").isEnabled());
}

TEST_F(ctlVODTest, HasNoDataWithoutItsRace) {
  InsertRaceWithOdds(mData, kKey, 4);
  // Neither an empty key nor the suffix alone names a race, and race 12 is not stored.
  for (const char* key : {"", "H", "202312240612H", "' OR '1'='1"}) {
    ctlVOD page(mContext);
    page.SetKey(key);
    EXPECT_TRUE(page.NoData()) << key;
  }
}
