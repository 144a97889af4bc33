/*
 * Checks the page of a single race: which tabs it offers, which one it opens on, where its tools
 * lead and how it shows past runs. InsertRace and InsertRunner cut the columns out of the race
 * key, and Tabs writes the visible captions as one string, with brackets round the open one. The
 * tabs fill while the page is in use, so a test calls IsLoaded before it relies on them.
 */
#include "viewer/views/race/ctlVRA.h"

#include <QAction>
#include <QSignalSpy>
#include <QSpinBox>
#include <QTest>

#include "support/GridTexts.h"
#include "support/PageTest.h"
#include "support/Patience.h"
#include "support/TestDatabase.h"
#include "viewer/grid/TabStrip.h"

namespace {

constexpr char kKey[] = "202312240611";

class ctlVRATest : public PageTest {
protected:
  ctlVRATest() {
    mDatabases.SetFolder(mData.Folder());
    mContext.today = [] { return QDate(2023, 12, 25); };
  }

  void InsertRace(std::string_view key, std::string_view stage, std::string_view track) {
    // For "202312240611" this gives the year 2023, the day 1224, the racecourse 06 and the race
    // number 11.
    mData.Insert("RACE", {{"KeyCord", key},
                          {"Year", key.substr(0, 4)},
                          {"MonthDay", key.substr(4, 4)},
                          {"JyoCD", key.substr(8, 2)},
                          {"RaceNum", key.substr(10)},
                          {"DataKubun", stage},
                          {"TrackCD", track},
                          {"Kyori", "2500"}});
  }

  void InsertRunner(std::string_view key, std::string_view place) {
    // The horse is the same in each race, so a runner put into an earlier race becomes a past run
    // of this one.
    mData.Insert("UMA_RACE", {{"KeyCord", key},
                              {"Year", key.substr(0, 4)},
                              {"MonthDay", key.substr(4, 4)},
                              {"RaceNum", key.substr(10)},
                              {"KettoNum", "2020000001"},
                              {"Bamei", "テスト"},
                              {"KakuteiJyuni", place},
                              {"DataKubun", "7"}});
  }

  /// The captions that are in sight, the one of the open tab in brackets; of each that can't be chosen "-".
  static QString Tabs(const ctlVRA& page) {
    const auto* strip = page.findChild<TabStrip*>();
    QStringList captions;
    for (int tab = 0; tab < strip->count(); ++tab) {
      if (!strip->isTabVisible(tab)) continue;
      const QString caption = strip->IsEnabled(tab) ? strip->tabText(tab) : "-";
      captions << (tab == strip->currentIndex() ? "[" + caption + "]" : caption);
    }
    return captions.join(' ');
  }

  static bool IsLoaded(const ctlVRA& page) {
    // A tab that cannot be chosen appears as "-", so the page counts as loaded once none is left.
    // The tab captions used here contain no "-" of their own.
    return QTest::qWaitFor([&] { return !Tabs(page).contains('-'); }, kPatience);
  }

  TestDatabase mData;
};

}  // namespace

TEST_F(ctlVRATest, HasTheTabsThatItsRaceFills) {
  const struct {
    const char* stage;
    const char* track;
    const char* tabs;
  } races[] = {
      {"7", "17", "基本情報 血　統 過去15走 マイニング 条件別成績 持ちタイム [成　績] レース選択"},
      {"2", "17", "[基本情報] 血　統 過去15走 マイニング 条件別成績 持ちタイム レース選択"},
      {"3", "17", "基本情報 血　統 過去15走 マイニング 条件別成績 持ちタイム [成　績] レース選択"},
      {"7", "54", "基本情報 血　統 過去15走 マイニング 条件別成績 [成　績] レース選択"},
  };
  for (int number = 1; const auto& race : races) {
    // The keys run from "202312240601" to "202312240604", so the rows of earlier rounds stay in
    // the tables without clashing.
    const std::string key = "20231224060" + std::to_string(number++);
    InsertRace(key, race.stage, race.track);
    InsertRunner(key, "1");
    ctlVRA page(mContext);
    page.SetKey(QString::fromStdString(key));
    EXPECT_FALSE(page.NoData());
    EXPECT_TRUE(IsLoaded(page));
    EXPECT_EQ(Tabs(page), race.tabs);
  }
}

TEST_F(ctlVRATest, HasNoDataWithoutItsRace) {
  ctlVRA page(mContext);
  page.SetKey(kKey);
  EXPECT_TRUE(page.NoData());
}

TEST_F(ctlVRATest, SaysThatThereAreNoRunnersYet) {
  InsertRace(kKey, "2", "17");
  ctlVRA page(mContext);
  page.SetKey(kKey);
  EXPECT_TRUE(IsLoaded(page));
  EXPECT_FALSE(page.NoData());
  for (const ctlPane* pane : page.findChildren<ctlPane*>()) {
    // With a race but no runner, the page itself has data while each of its panes says that it has
    // none.
    EXPECT_EQ(pane->CurrentMode(), ctlPane::Mode::NoData);
  }
}

TEST_F(ctlVRATest, LeadsToTheOtherPagesAboutTheRace) {
  InsertRace(kKey, "7", "17");
  mData.Writer().Execute("UPDATE RACE SET GradeCD = 'A', SyubetuCD = '13'");
  // The record has a key of its own, unlike that of the race. The page has to find it and pass it
  // on, as the last window opened shows.
  mData.Insert("RECORD", {{"KeyCord", "120041226061114250017"}});
  ctlVRA page(mContext);
  page.SetKey(kKey);
  QSignalSpy opened(&page, &ViewPage::NewWindow);
  QStringList tools;
  QSignalSpy fetches(&mRequests, &AppRequests::DBPrompt);
  QSignalSpy logins(&mRequests, &AppRequests::BettingLogin);
  for (QAction* tool : page.actions()) {
    // One tool is disabled and one has no text. Of the other six, four open a window, one asks for
    // the login and one for a fetch.
    tools << (tool->isEnabled() ? tool->text() : "-");
    tool->trigger();
  }
  EXPECT_EQ(tools, QStringList({"オッズ", "票数", "PAT", "変更情報", "レコード", "-", "", "開催情報"}));
  EXPECT_EQ(logins.count(), 1);
  EXPECT_EQ(fetches, QList<QVariantList>({{QVariant::fromValue(FetchMode::RaceDay), kKey}}));
  ASSERT_EQ(opened.count(), 4);
  EXPECT_EQ(opened[0], QVariantList({"OD", kKey}));
  EXPECT_EQ(opened[1], QVariantList({"OD", QString(kKey) + "H"}));
  EXPECT_EQ(opened[3], QVariantList({"RC", "120041226061114250017"}));
}

TEST_F(ctlVRATest, ShowsMorePastRunsWithoutReadingAgain) {
  InsertRace(kKey, "7", "17");
  InsertRunner(kKey, "1");
  for (const char* run : {"202311050511", "202310080511"}) {
    InsertRace(run, "7", "17");
    InsertRunner(run, "2");
  }
  // Set before the page is made, which starts with one past run although two are stored.
  mSettings.Set(kKakoNum, "1");
  ctlVRA page(mContext);
  page.SetKey(kKey);
  ASSERT_TRUE(IsLoaded(page));
  // The second run must have been read along with the first, because this folder cannot supply it
  // any more.
  mDatabases.SetFolder(mFolder.Path());

  auto* count = page.findChild<QSpinBox*>();
  // Other tabs have grids too, so the search starts from the parent of the spin box.
  const auto* runs = count->parentWidget()->findChild<ctlWrappedGrid*>();
  EXPECT_EQ(runs->Grid().Cols(), 4);
  count->setValue(2);
  // One run gave four columns, so the runs start at column 3. Column 4 is the second one, from the
  // older of the two races.
  EXPECT_EQ(runs->Grid().At(1, 4).key, "202310080511");
  EXPECT_TRUE(Tabs(page).contains("過去2走"));
}
