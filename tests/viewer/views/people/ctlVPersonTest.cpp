/*
 * Opens the pages of jockeys, trainers, owners and breeders on a small database and checks their
 * tabs, the order of their horses, the focus and the layout in a small window. Person 1 has sixty
 * horses as trainer and as owner, person 2 has none and person 3 does not exist. Open shows each
 * page and waits for it, and the helpers reach the list of horses, which is on the last tab where
 * a page has one.
 */
#include "viewer/views/people/ctlVPerson.h"

#include <QApplication>
#include <QTabBar>

#include "support/GridTexts.h"
#include "support/PageTest.h"
#include "support/TestDatabase.h"
#include "viewer/views/Pages.h"

namespace {

class ctlVPersonTest : public PageTest {
protected:
  ctlVPersonTest() {
    mDatabases.SetFolder(mData.Folder());
    for (const char* code : {"1", "2"}) {
      mData.Insert("KISYU", {{"KisyuCode", code}, {"KisyuName", "山田"}});
      mData.Insert("CHOKYO", {{"ChokyosiCode", code}, {"ChokyosiName", "森"}});
      mData.Insert("BANUSI", {{"BanusiCode", code}, {"BanusiName", "K&M"}});
      mData.Insert("SEISAN", {{"BreederCode", code}, {"BreederName", "山牧場"}});
    }
    // The oldest horse has the lowest number; their breeder has no row.
    for (int n = 10; n < 70; ++n) {
      // Horse "10" is born in 1910 and "69" in 1969, so UM10 at the top means oldest first and
      // UM69 youngest first.
      const std::string name = std::to_string(n);
      mData.Insert("UMA", {{"KettoNum", name},
                           {"Bamei", name},
                           {"BirthDate", "19" + name + "0401"},
                           {"ChokyosiCode", "1"},
                           {"BanusiCode", "1"},
                           {"BreederCode", "9"},
                           {"BreederName", "海外"}});
    }
  }

  std::unique_ptr<ViewPage> Open(const char16_t* viewerName, const char* key, const ViewerState& state = {}) {
    std::unique_ptr<ViewPage> page(FindPage(viewerName)->create(mContext));
    page->Open(key, state);
    page->resize(900, 500);
    // As a window of its own it would give the focus to its tabs.
    page->findChild<QTabBar*>()->setFocusPolicy(Qt::NoFocus);
    page->show();
    // A page without data has nothing to wait for, so NoData is asked first.
    EXPECT_TRUE(page->NoData() || Settles(*page));
    return page;
  }

  static TabPanes& Tabs(const ViewPage& page) { return *page.findChild<TabPanes*>(); }
  static ctlPane& LastPane(const ViewPage& page) { return *Tabs(page).Pane(Tabs(page).Count() - 1); }
  static ctlWrappedGrid& Horses(const ViewPage& page) { return *LastPane(page).findChild<ctlWrappedGrid*>(); }

  TestDatabase mData;
};

TEST_F(ctlVPersonTest, FillsEveryTabButThatOfHorsesWhichThereAreNot) {
  const std::tuple<const char16_t*, const char*, int, bool> cases[] = {{u"KS", "騎手 山田", 5, false},
                                                                       {u"CH", "調教師 森", 5, true},
                                                                       {u"BN", "馬主 K&M", 2, true},
                                                                       {u"BR", "生産者 山牧場", 2, true}};
  for (const auto& [viewerName, caption, tabs, listsHorses] : cases) {
    EXPECT_TRUE(Open(viewerName, "3")->NoData());
    const auto page = Open(viewerName, "2");
    EXPECT_EQ(page->Caption(), QString(caption));
    ASSERT_EQ(Tabs(*page).Count(), tabs);
    for (int tab = 0; tab < tabs; ++tab) {
      // Only the list of horses is empty for person 2, and jockeys have no such tab. The empty tab
      // must stay open to choice all the same.
      const bool empty = listsHorses && tab == tabs - 1;
      EXPECT_EQ(Tabs(*page).Pane(tab)->CurrentMode(),
                empty ? ctlPane::Mode::NoData : ctlPane::Mode::Contents);
      EXPECT_TRUE(Tabs(*page).IsTabEnabled(tab));
    }
  }
}

TEST_F(ctlVPersonTest, ComesBackOnItsTabAndInTheOrderChosenOnAnotherPage) {
  const auto first = Open(u"CH", "1");
  EXPECT_EQ(Tabs(*first).Current(), 0);
  Tabs(*first).Show(4);
  EXPECT_EQ(RowLinks(Horses(*first).Grid(), 1), "UM69");

  const auto owner = Open(u"BN", "1");
  // Row 1 is a horse and not the head, so this click must leave the order alone. The next one hits
  // row 0 and turns it round.
  emit Horses(*owner).CellClicked(1, HorseColumn::Age);
  EXPECT_EQ(RowLinks(Horses(*owner).Grid(), 1), "UM69 CH1");
  emit Horses(*owner).CellClicked(0, HorseColumn::Age);
  EXPECT_EQ(RowLinks(Horses(*owner).Grid(), 1), "UM10 CH1");

  // The state dates from a page that still listed the youngest first. The tab comes from it, but
  // the order comes from the later click on the owner's page.
  const auto again = Open(u"CH", "1", first->State());
  EXPECT_EQ(Tabs(*again).Current(), 4);
  EXPECT_EQ(RowLinks(Horses(*again).Grid(), 1), "UM10");
}

TEST_F(ctlVPersonTest, AnOwnersFirstHeadJumpsBetweenTheEndsOfTheList) {
  const auto page = Open(u"BN", "1");
  Tabs(*page).Show(1);
  // The grid needs its final size before it can jump to the end of its rows.
  QApplication::processEvents();
  // The first click brings row 31 to the top and the second goes back to row 1. Row 1 still holds
  // horse 69 each time, so the head scrolls here and does not sort.
  for (const int top : {31, 1}) {
    emit Horses(*page).CellClicked(0, HorseColumn::Number);
    EXPECT_EQ(Horses(*page).TopRow(), top);
    EXPECT_EQ(Horses(*page).Grid().At(1, HorseColumn::Name).text, "69");
  }
}

TEST_F(ctlVPersonTest, TheArrowKeysGoToTheRunsBelowThePerformance) {
  const auto page = Open(u"BN", "1");
  // The pane holds two grids, and the runs are the last of them.
  const QWidget* runs = Tabs(*page).Pane(0)->findChildren<ctlWrappedGrid*>().last();
  EXPECT_EQ(page->focusWidget(), runs);
  Tabs(*page).Show(1);
  EXPECT_EQ(page->focusWidget(), &Horses(*page));
  Tabs(*page).Show(0);
  EXPECT_EQ(page->focusWidget(), runs);
}

TEST_F(ctlVPersonTest, ASmallWindowCutsNoLabelAndLeavesRowsToBothGridsOfATab) {
  // Fills the fields of the head that were left out so far, so that more of its labels have text
  // to fit into the narrow window.
  mData.Writer().Execute(
      "UPDATE CHOKYO SET TozaiCD = '1', SexCD = '1', BirthDate = '19681106', IssueDate = '20040301', "
      "DelKubun = '1', DelDate = '20240229', MakeDate = '20240304'");
  const auto page = Open(u"CH", "1");
  Tabs(*page).Show(2);
  page->resize(520, 380);
  // The new size reaches nested layouts through posted events, which can take more than one round.
  for (int i = 0; i < 3; ++i) QApplication::processEvents();
  for (const auto* label : page->findChildren<ctlClickLabel*>()) {
    EXPECT_GE(label->width(), label->sizeHint().width()) << label->text().toStdString();
  }
  for (const auto* grid : Tabs(*page).Pane(2)->findChildren<ctlWrappedGrid*>()) {
    // Five rows with one line of text each. The viewport leaves out the scroll bars, so this is
    // room that rows can really use.
    EXPECT_GE(grid->viewport()->height(), 5 * (GridLayout::kLineHeight + GridLayout::kRowPadding));
  }
}

}  // namespace
