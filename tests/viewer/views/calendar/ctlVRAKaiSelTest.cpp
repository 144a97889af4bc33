/*
 * Runs the page of race meetings against a small schedule and reads the racecourse column to see
 * which meetings it lists and in what order. The year and racecourse boxes narrow the list, State
 * carries the choice and the scrolled row to another page, and a click on a head changes the order
 * for pages opened later too. Reading takes time, so Shown waits for the expected number of rows
 * before it looks.
 */
#include "viewer/views/calendar/ctlVRAKaiSel.h"

#include <QComboBox>
#include <QLineEdit>
#include <QTest>

#include "support/GridTexts.h"
#include "support/PageTest.h"
#include "support/Patience.h"
#include "support/TestDatabase.h"

namespace {

class ctlVRAKaiSelTest : public PageTest {
protected:
  ctlVRAKaiSelTest() {
    for (const char* day : {"2018010606", "2018020305", "2017122806"}) InsertDay(day);
    mDatabases.SetFolder(mData.Folder());
    mContext.today = [] { return QDate(2018, 12, 1); };
  }

  void InsertDay(std::string_view day) {
    // A day is ten digits: "2018010606" splits into the year 2018, the day 0106 and the racecourse
    // 06.
    mData.Insert("SCHEDULE", {{"KeyCord", day},
                              {"Year", day.substr(0, 4)},
                              {"MonthDay", day.substr(4, 4)},
                              {"JyoCD", day.substr(8)},
                              {"DataKubun", "3"},
                              {"Race1", "未勝利"}});
  }

  /// The racecourses in sight, once the page has read them.
  static QString Shown(const ctlVRAKaiSel& page, int rows) {
    const auto* grid = page.findChild<ctlWrappedGrid*>();
    // Row 0 holds the heads, so two meetings make three rows. After a mere change of order the
    // count already fits and the wait ends at once, so the page must have sorted by then.
    if (!QTest::qWaitFor([&] { return grid->Grid().Rows() == rows + 1; }, kPatience)) return "nothing";
    return ColumnTexts(grid->Grid(), 1);
  }

  TestDatabase mData;
};

}  // namespace

TEST_F(ctlVRAKaiSelTest, ShowsTheMeetingsThatAreChosen) {
  ctlVRAKaiSel page(mContext);
  page.SetKey("Empty");
  EXPECT_EQ(Shown(page, 2), "中山|東京") << "the last racecourse first";

  const QList<QComboBox*> boxes = page.findChildren<QComboBox*>();
  ASSERT_EQ(boxes.size(), 2);
  EXPECT_EQ(boxes[0]->currentText(), "2018");
  EXPECT_EQ(boxes[0]->count(), 2) << "the years that have meetings";
  boxes[1]->setFocus();
  boxes[1]->setCurrentText("東京");
  // Qt sends activated only when a user picks an entry; setCurrentText alone would not tell the
  // page.
  emit boxes[1]->activated(boxes[1]->currentIndex());
  EXPECT_EQ(Shown(page, 1), "東京");
  EXPECT_EQ(page.focusWidget(), page.findChild<ctlWrappedGrid*>());

  ctlVRAKaiSel again(mContext);
  again.Restore(page.State());
  again.SetKey("Empty");
  EXPECT_EQ(Shown(again, 1), "東京");

  // The only meeting of 2017 is at this racecourse, so the box must leave the other one before the
  // year is typed.
  boxes[1]->setCurrentText("中山");
  boxes[0]->setEditText("2017");
  QTest::keyClick(boxes[0]->lineEdit(), Qt::Key_Return);
  EXPECT_TRUE(QTest::qWaitFor(
      [&] { return page.findChild<ctlWrappedGrid*>()->Grid().At(1, 0).text.startsWith("2017年12月28日"); },
      kPatience));
}

TEST_F(ctlVRAKaiSelTest, OpensAtTheRowWhereItWasLeft) {
  // Twenty days, 10 to 29 March, give more rows than a window 200 pixels high can show, so there
  // is something to scroll.
  for (int day = 10; day < 30; ++day) InsertDay("201603" + std::to_string(day) + "06");
  const auto open = [&](ctlVRAKaiSel& page) {
    page.resize(600, 200);
    page.show();
    page.SetKey("201600");
    Shown(page, 20);
    return page.findChild<ctlWrappedGrid*>();
  };
  ctlVRAKaiSel page(mContext);
  open(page)->ScrollToRow(6);
  ctlVRAKaiSel again(mContext);
  again.Restore(page.State());
  EXPECT_EQ(open(again)->TopRow(), 6);
}

TEST_F(ctlVRAKaiSelTest, TheHeadsChangeTheOrderForGood) {
  ctlVRAKaiSel page(mContext);
  page.SetKey("201800");
  EXPECT_EQ(Shown(page, 2), "中山|東京");
  // Row 0 is the head. Column 0 sorts by date, which puts the February meeting before the January
  // one.
  emit page.findChild<ctlWrappedGrid*>()->CellClicked(0, 0);
  EXPECT_EQ(Shown(page, 2), "東京|中山");

  ctlVRAKaiSel next(mContext);
  next.SetKey("201800");
  EXPECT_EQ(Shown(next, 2), "東京|中山");
  EXPECT_EQ(ViewerValues(mSettings).kaiSelSortMode, MeetingOrder::NewestFirst) << "at the next start";

  emit next.findChild<ctlWrappedGrid*>()->CellClicked(0, 1);
  ctlVRAKaiSel back(mContext);
  back.SetKey("201800");
  EXPECT_EQ(Shown(back, 2), "中山|東京") << "the order by racecourse is not stored, and lasts all the same";
}
