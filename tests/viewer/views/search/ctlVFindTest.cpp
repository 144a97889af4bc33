/*
 * Searches horses on tab 0 and jockeys on tab 1 of a page that the fixture opens anew for each
 * test. Tests type into a tab's form or call Search, wait with Settles, then read the pane's mode
 * or a grid column. One search runs at a time for the whole page, so what happens on one tab can
 * bear on another.
 */
#include "viewer/views/search/ctlVFind.h"

#include <QComboBox>
#include <QLineEdit>
#include <QMessageBox>
#include <QPushButton>

#include "support/GridTexts.h"
#include "support/PageTest.h"
#include "support/TestDatabase.h"
#include "viewer/views/search/SearchForm.h"

using Mode = ctlPane::Mode;

class ctlVFindTest : public PageTest {
protected:
  ctlVFindTest() {
    mDatabases.SetFolder(mData.Folder());
    mData.Insert("UMA", {{"KettoNum", "2020100001"}, {"Bamei", "サンプル"}, {"BameiEng", "Sample"}});
    mData.Insert("UMA", {{"KettoNum", "2020100002"}, {"Bamei", "テスト"}, {"BameiEng", "Test"}});
    mData.Insert("KISYU", {{"KisyuCode", "01001"}, {"KisyuName", "佐藤　太郎"}});
    Open("0");
  }

  // The assignment destroys the former page before state is read, so state must not refer to
  // anything inside that page.
  void Open(const QString& key, const ViewerState& state = {}) {
    mPage = std::make_unique<ctlVFind>(mContext);
    mPage->Open(key, state);
    mPage->show();
  }
  TabPanes& Tabs() { return *mPage->findChild<TabPanes*>(); }
  SearchForm& Form(int tab) { return *Tabs().Pane(tab)->findChild<SearchForm*>(); }
  Mode ModeOf(int tab) { return Form(tab).Results()->CurrentMode(); }
  QString Found(int tab, int col) { return ColumnTexts(Form(tab).findChild<ctlWrappedGrid*>()->Grid(), col); }
  // Only starts the search. Callers settle the page before they read results, or leave that out to
  // catch it in mid-search.
  void Search(int tab, const QString& name, FindMode mode = FindMode::Prefix) {
    Form(tab).Set(name, mode);
    Form(tab).findChild<QPushButton*>()->click();
  }

  TestDatabase mData;
  std::unique_ptr<ctlVFind> mPage;
};

TEST_F(ctlVFindTest, OpensOnTheTabOfItsKeyReadyForTyping) {
  // Keys 0 and 5 lead to the tabs of those numbers; 6, -1 and "Empty" all end on tab 3.
  for (const auto& [key, tab] : {std::pair{"0", 0}, {"5", 5}, {"6", 3}, {"-1", 3}, {"Empty", 3}}) {
    Open(key);
    EXPECT_EQ(Tabs().Current(), tab);
    EXPECT_EQ(mPage->focusWidget(), Form(tab).findChild<QLineEdit*>());
    EXPECT_FALSE(mPage->IsLoading());
  }
  Tabs().Show(1);
  EXPECT_EQ(mPage->focusWidget(), Form(1).findChild<QLineEdit*>());
}

TEST_F(ctlVFindTest, SearchesOnEnterUnlessTheBoxIsEmpty) {
  QWidget* box = mPage->focusWidget();
  QTest::keyClick(box, Qt::Key_Return);
  EXPECT_EQ(ModeOf(0), Mode::Blank);

  // "Sample" ends in "ple" but no name starts with it, so the first match mode finds nothing. With
  // 後方一致 the same text finds サンプル by its English name.
  QTest::keyClicks(box, "ple");
  QTest::keyClick(box, Qt::Key_Return, Qt::ShiftModifier);
  ASSERT_TRUE(Settles(*mPage));
  EXPECT_EQ(ModeOf(0), Mode::NoData);

  auto* modes = Form(0).findChild<QComboBox*>();
  modes->setFocus();
  modes->setCurrentText("後方一致");
  QTest::keyClick(modes, Qt::Key_Enter);
  ASSERT_TRUE(Settles(*mPage));
  EXPECT_EQ(ModeOf(0), Mode::Contents);
  EXPECT_EQ(Found(0, 1), "サンプル");
  // Enter was pressed in the combo box, yet the focus must return to the text box.
  EXPECT_EQ(mPage->focusWidget(), box);
}

TEST_F(ctlVFindTest, OnlyTheNewestSearchCounts) {
  Search(0, "サンプル");
  Search(1, "佐藤");
  ASSERT_TRUE(Settles(*mPage));
  // The search on tab 1 drops the unfinished one on tab 0, which stays without a result.
  EXPECT_EQ(ModeOf(0), Mode::Blank);
  EXPECT_EQ(Found(1, 0), "佐藤　太郎");

  Search(0, "サンプル");
  Search(0, "テスト");
  ASSERT_TRUE(Settles(*mPage));
  EXPECT_EQ(Found(0, 1), "テスト");
  // A finished result is kept: later searches on tab 0 leave the jockeys on show.
  EXPECT_EQ(ModeOf(1), Mode::Contents);
}

TEST_F(ctlVFindTest, ComesBackWithWhatWasTypedThoughLeftInMidSearch) {
  Search(0, "サンプル", FindMode::Contains);
  Tabs().Show(1);
  Search(1, "太郎", FindMode::Suffix);
  // The state outweighs the key: "0" alone would open tab 0. Text and match mode come back, but no
  // result does, so tab 1 is blank until its button is pressed.
  Open("0", mPage->State());
  EXPECT_EQ(Tabs().Current(), 1);
  EXPECT_EQ(Form(0).Name(), "サンプル");
  EXPECT_EQ(Form(0).Mode(), FindMode::Contains);
  EXPECT_EQ(ModeOf(1), Mode::Blank);

  Form(1).findChild<QPushButton*>()->click();
  ASSERT_TRUE(Settles(*mPage));
  EXPECT_EQ(Found(1, 0), "佐藤　太郎");
}

TEST_F(ctlVFindTest, SaysWhenTheListWasCutOff) {
  Search(0, " ");
  ASSERT_TRUE(Settles(*mPage));
  EXPECT_FALSE(mPage->findChild<QMessageBox*>());

  // Adds horses numbered 1 to 2000, clear of the two from the constructor, which makes 2002 in
  // all. The message comes on top of the list and does not replace it.
  mData.Writer().Execute(
      "WITH RECURSIVE herd(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM herd WHERE n < 2000) "
      "INSERT INTO UMA(KettoNum, Bamei) SELECT n, 'ウマ' FROM herd");
  Search(0, " ");
  ASSERT_TRUE(Settles(*mPage));
  EXPECT_EQ(ModeOf(0), Mode::Contents);
  ASSERT_TRUE(mPage->findChild<QMessageBox*>());
  EXPECT_TRUE(mPage->findChild<QMessageBox*>()->text().startsWith("検索数が制限値"));
}

TEST_F(ctlVFindTest, SearchesAgainAfterAFailure) {
  QString status;
  QObject::connect(mPage.get(), &ViewPage::StatusBarTextChange, [&](const QString& text) { status = text; });
  mDatabases.SetFolder(mFolder.Path());
  Search(0, "サンプル");
  ASSERT_TRUE(Settles(*mPage));
  EXPECT_EQ(ModeOf(0), Mode::Failed);
  EXPECT_NE(status, "");

  mDatabases.SetFolder(mData.Folder());
  Search(0, "サンプル");
  ASSERT_TRUE(Settles(*mPage));
  EXPECT_EQ(Found(0, 1), "サンプル");
  // The text changes only through the signal, so the page itself must have sent the empty one that
  // clears the failure.
  EXPECT_EQ(status, "");
}
