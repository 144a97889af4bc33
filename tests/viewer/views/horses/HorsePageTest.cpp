/*
 * Opens the three pages about a horse, UM, SK and HN, on a database that starts with bare rows and
 * gains data test by test. Open finds a page by its viewer name and hands it to the caller; Tabs
 * waits until it has loaded and boils its panes down to a string of marks, so one comparison
 * covers all tabs. The tests also cover odd keys, restored state, links in the head and values far
 * out of range.
 */
#include <QLabel>
#include <QSignalSpy>

#include "support/PageTest.h"
#include "support/PrintText.h"
#include "support/TestDatabase.h"
#include "viewer/grid/TabPanes.h"
#include "viewer/grid/ctlClickLabel.h"
#include "viewer/views/Pages.h"

namespace {

constexpr char kHorse[] = "2020000001";

/// One row of NULLs in each of the three tables, all with the same key.
class HorsePageTest : public PageTest {
protected:
  HorsePageTest() {
    mDatabases.SetFolder(mData.Folder());
    mData.Insert("UMA", {{"KettoNum", kHorse}});
    mData.Insert("SANKU", {{"KettoNum", kHorse}});
    mData.Insert("HANSYOKU", {{"HansyokuNum", kHorse}});
  }

  std::unique_ptr<ViewPage> Open(QStringView viewerName, const QString& key = kHorse,
                                 const ViewerState& state = {}) {
    std::unique_ptr<ViewPage> page(FindPage(viewerName)->create(mContext));
    page->Open(key, state);
    return page;
  }

  void InsertRun(std::string_view horse, std::string_view raceType) {
    // The race type doubles as the last two digits of the key: "12" gives "202405190512". Two runs
    // of the same type would therefore fall on the same race.
    const std::string key = "2024051905" + std::string(raceType);
    mData.Insert("UMA_RACE", {{"KeyCord", key}, {"KettoNum", horse}, {"DataKubun", "7"}, {"Time", "1345"}});
    mData.Insert("RACE", {{"KeyCord", key}, {"SyubetuCD", raceType}});
  }

  /// For each tab "#" when it is filled, "-" when it says that there is no data.
  static QString Tabs(const ViewPage& page) {
    EXPECT_TRUE(Settles(page));
    const auto* tabs = page.findChild<TabPanes*>();
    QString marks;
    for (int tab = 0; tab < tabs->Count(); ++tab) {
      const ctlPane::Mode mode = tabs->Pane(tab)->CurrentMode();
      // A pane that failed or still loads becomes "?", which no test expects.
      marks += mode == ctlPane::Mode::Contents ? "#" : mode == ctlPane::Mode::NoData ? "-" : "?";
    }
    return marks;
  }

  static QLabel* Label(const ViewPage& page, const QString& text) {
    for (QLabel* label : page.findChildren<QLabel*>()) {
      if (label->text() == text) return label;
    }
    return nullptr;
  }

  TestDatabase mData;
};

}  // namespace

TEST_F(HorsePageTest, HasNoDataForAKeyWithoutARow) {
  for (const char16_t* viewerName : {u"UM", u"SK", u"HN"}) {
    // None of these may match a row: a quote must not end the query's text, and "%" must not act
    // as a wildcard.
    for (const QString& key : QStringList{"", "0000000000", "0' OR '1'='1", "%", QString(5000, u'2')}) {
      EXPECT_TRUE(Open(viewerName, key)->NoData()) << key.left(20).toStdString();
    }
    EXPECT_FALSE(Open(viewerName)->NoData());
  }
}

TEST_F(HorsePageTest, FillsTheTabsThatThereIsDataFor) {
  EXPECT_EQ(Tabs(*Open(u"UM")), "#-#--");
  EXPECT_EQ(Tabs(*Open(u"SK")), "#");
  EXPECT_EQ(Tabs(*Open(u"HN")), "-");

  InsertRun(kHorse, "12");
  mData.Insert(
      "HANRO",
      {{"KettoNum", kHorse}, {"TresenKubun", "0"}, {"ChokyoDate", "20240501"}, {"ChokyoTime", "0600"}});
  mData.Insert("SANKU", {{"KettoNum", "2024000001"}, {"MNum", kHorse}});
  // The run fills the second tab, the offspring the fourth and the training time the last. The
  // same offspring gives HN its data.
  EXPECT_EQ(Tabs(*Open(u"UM")), "#####");
  EXPECT_EQ(Tabs(*Open(u"HN")), "#");
}

TEST_F(HorsePageTest, ARacehorseAlwaysOpensOnItsRuns) {
  const auto left = Open(u"UM");
  left->findChild<TabPanes*>()->Show(0);
  // The state was saved on tab 0, yet tab 1 with the runs has to open.
  const auto page = Open(u"UM", kHorse, left->State());
  ASSERT_TRUE(Settles(*page));
  EXPECT_EQ(page->findChild<TabPanes*>()->Current(), 1);
}

TEST_F(HorsePageTest, EachRacehorseKeepsItsOwnNoteAboutObstacles) {
  mData.Insert("UMA", {{"KettoNum", "2020000002"}});
  InsertRun(kHorse, "18");
  InsertRun("2020000002", "13");
  // Both pages exist before either is shown, so a note kept in common would turn up on the wrong
  // one.
  const auto jumper = Open(u"UM");
  const auto other = Open(u"UM", "2020000002");
  const auto showsNote = [](ViewPage& page) {
    page.show();
    const QLabel* note = Label(page, "障害レースの上りは、1F平均タイムを表示しています。");
    // The label may exist and be hidden, so visibility counts. It is asked only after Settles, as
    // && goes from left to right.
    return Settles(page) && note && note->isVisible();
  };
  EXPECT_FALSE(showsNote(*other));
  EXPECT_TRUE(showsNote(*jumper));
}

TEST_F(HorsePageTest, FollowsTheLinksOfItsHead) {
  mData.Writer().Execute("UPDATE UMA SET Bamei = 'テスト'");
  mData.Writer().Execute("UPDATE SANKU SET BreederCode = '300100'");
  // Qt can take "&" as the mark of a shortcut, so the name has to arrive in the label with it.
  mData.Insert("SEISAN", {{"BreederCode", "300100"}, {"BreederName", "A&B牧場"}});
  const auto page = Open(u"SK");
  page->show();
  QSignalSpy followed(page.get(), &ViewPage::ChangeTo);
  for (const char* text : {"テスト", "A&B牧場"}) {
    ASSERT_TRUE(Label(*page, text));
    QTest::mouseClick(Label(*page, text), Qt::LeftButton);
  }
  EXPECT_EQ(followed, QList<QVariantList>({{"UM", kHorse}, {"BR", "300100"}}));
}

TEST_F(HorsePageTest, BearsAbsurdNumbersInEveryColumn) {
  InsertRun(kHorse, "12");
  // Thirty nines are more than a 64-bit integer holds, so every conversion meets a number it
  // cannot store.
  const std::string absurd = "'" + std::string(30, '9') + "'";
  for (const std::string table : {"UMA", "UMA_RACE", "RACE", "SANKU", "HANSYOKU"}) {
    std::string changes = "DataKubun = '7'";
    // Primary keys keep their values, as the pages find their rows by them.
    for (const Row& column :
         mData.Writer().Query("SELECT name FROM pragma_table_info(?) WHERE NOT pk", {table})) {
      changes += ", " + column.Text("name") + " = " + absurd;
    }
    mData.Writer().Execute("UPDATE " + table + " SET " + changes);
  }
  // The loop has overwritten FNum too. Pointing it back at the horse makes the row its own
  // offspring, which fills the fourth tab; the last stays empty for want of training times.
  mData.Writer().Execute("UPDATE SANKU SET FNum = ?", {kHorse});
  EXPECT_EQ(Tabs(*Open(u"UM")), "####-");
  EXPECT_EQ(Tabs(*Open(u"SK")), "#");
  EXPECT_EQ(Tabs(*Open(u"HN")), "#");
}
