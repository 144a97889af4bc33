/*
 * Checks which day, centre and order of workouts the page shows, by folding what is on screen into
 * one line of text through Shown. The page can take these from its key, from a saved state or, for
 * the order, from mValues, and the tests set these sources against each other. Today is fixed at
 * 20240501, so the results do not hang on the clock.
 */
#include "viewer/views/training/ctlVHCSel.h"

#include <QComboBox>
#include <QSignalSpy>

#include "support/GridTexts.h"
#include "support/PageTest.h"
#include "support/TestDatabase.h"
#include "viewer/views/base/DaySelector.h"

namespace {

class ctlVHCSelTest : public PageTest {
protected:
  ctlVHCSelTest() {
    Workout("20240501", "0600", "0", "1");
    Workout("20240501", "0700", "1", "2");
    Workout("20240502", "0600", "1", "3");
    Workout("20240502", "0700", "1", "4");
    Workout("20240502", "0800", "0", "5");
    mDatabases.SetFolder(mData.Folder());
    mContext.today = [] { return QDate(2024, 5, 1); };
  }

  void Workout(const char* day, const char* time, const char* centre, const char* horse) {
    mData.Insert("HANRO",
                 {{"ChokyoDate", day}, {"ChokyoTime", time}, {"TresenKubun", centre}, {"KettoNum", horse}});
  }

  /// Day, centre, count and horses.
  static QString Shown(const ctlVHCSel& page) {
    // A page that never settles gives "loading", which matches no expected text and so fails the
    // comparison.
    if (!Settles(page)) return "loading";
    QStringList parts{page.findChild<DaySelector*>()->Day(), page.findChild<QComboBox*>()->currentText()};
    for (const QLabel* label : page.findChildren<QLabel*>()) {
      if (label->text().endsWith("件")) parts << label->text();
    }
    // Horses are added only when the pane has contents, so a day without workouts ends at the
    // count, as in "20240503 栗東 0件".
    if (page.findChild<ctlPane*>()->CurrentMode() == ctlPane::Mode::Contents) {
      parts << ColumnTexts(page.findChild<ctlWrappedGrid*>()->Grid(), 4, 2);
    }
    return parts.join(" ");
  }

  QString Opened(const QString& key, const ViewerState& state = {}) {
    ctlVHCSel page(mContext);
    page.Open(key, state);
    return Shown(page);
  }

  TestDatabase mData;
};

}  // namespace

TEST_F(ctlVHCSelTest, OpensOnTheDayAndCentreOfItsKey) {
  // A key is a day and one digit for the centre: 1 is 美浦, stored as 0 in TresenKubun, 2 is 栗東,
  // stored as 1, and 9 is 全て. An empty key opens on 20240502, the latest day with workouts.
  // 20240231 is no real date, so that key falls back to today and 全て, just as "Empty" does.
  const std::pair<const char*, const char*> cases[] = {
      {"Empty", "20240501 全て 2件 1|2"},       {"", "20240502 全て 3件 3|4|5"},
      {"202405021", "20240502 美浦 1件 5"},     {"202405029", "20240502 全て 3件 3|4|5"},
      {"202405032", "20240503 栗東 0件"},       {"202402312", "20240501 全て 2件 1|2"},
      {"' OR '1'='1", "20240501 全て 2件 1|2"},
  };
  for (const auto& [key, shown] : cases) EXPECT_EQ(Opened(key), shown) << key;
}

TEST_F(ctlVHCSelTest, ComesBackAsItWasLeft) {
  ctlVHCSel page(mContext);
  page.Open("Empty");
  page.findChild<DaySelector*>()->setDate({2024, 5, 2});
  auto* centre = page.findChild<QComboBox*>();
  centre->setCurrentIndex(2);
  // Qt sends activated only for a choice made by the user, so after setCurrentIndex the test has
  // to send it.
  emit centre->activated(2);
  EXPECT_EQ(Shown(page), "20240502 栗東 2件 3|4");
  emit page.findChild<ctlWrappedGrid*>()->CellClicked(0, 1);
  EXPECT_EQ(Shown(page), "20240502 栗東 2件 3|4") << "the upper heads sort nothing";
  emit page.findChild<ctlWrappedGrid*>()->CellClicked(1, 1);
  EXPECT_EQ(Shown(page), "20240502 栗東 2件 4|3");
  EXPECT_EQ(Opened("Empty"), "20240501 全て 2件 2|1") << "the next list follows the order";

  // With the shared order cleared, 4|3 can come only from the order held in the state.
  mValues.workoutOrder = {};
  EXPECT_EQ(Opened("Empty", page.State()), "20240502 栗東 2件 4|3");
}

TEST_F(ctlVHCSelTest, ReturnsToTheRowOfALongList) {
  for (int horse = 10; horse < 60; ++horse) Workout("20240501", "0900", "0", std::to_string(horse).c_str());
  ViewerState state;
  // The first round has an empty state and starts at row 2; the second gets the state saved after
  // scrolling to row 20. The low window keeps the 52 workouts from fitting, so there is something
  // to scroll.
  for (const int expected : {2, 20}) {
    ctlVHCSel page(mContext);
    page.resize(800, 300);
    page.Open("Empty", state);
    page.show();
    ASSERT_TRUE(Settles(page));
    auto* grid = page.findChild<ctlWrappedGrid*>();
    EXPECT_EQ(grid->TopRow(), expected);
    grid->ScrollToRow(20);
    state = page.State();
  }
}

TEST_F(ctlVHCSelTest, HearsNothingOfHalfADateWhileItIsDestroyed) {
  auto page = std::make_unique<ctlVHCSel>(mContext);
  page->Open("Empty");
  page->show();
  // setFocus takes effect only in an active window.
  ASSERT_TRUE(QTest::qWaitForWindowActive(page.get(), kPatience));
  auto* day = page->findChild<DaySelector*>();
  day->setFocus();
  day->selectAll();
  QTest::keyClicks(day, "2024/05/2");
  // Made after the typing, the spy counts only the dateChanged sent while the page is being
  // destroyed, and it outlives the selector it watches.
  const QSignalSpy completed(day, &DaySelector::dateChanged);
  page.reset();
  EXPECT_EQ(completed.size(), 1) << "the sanitizers tell if the page has heard it";
}
