/*
 * Drives the tabs through mouse and key events and reads back which one is current. By default a
 * tab opens to the user once its pane is filled or reports that it has no data, while calls from
 * code are less strict. Further tests fix the heights of two grids in one tab and the text of the
 * progress bar.
 */
#include "viewer/grid/TabPanes.h"

#include <gtest/gtest.h>

#include <QApplication>
#include <QLabel>
#include <QMouseEvent>
#include <QTabBar>

namespace {

// sendEvent delivers at once, so the caller can check the current tab right after.
void ClickTab(TabPanes& tabs, int tab) {
  auto* strip = tabs.findChild<QTabBar*>();
  const QPoint at = strip->tabRect(tab).center();
  for (const auto type : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease}) {
    QMouseEvent event(type, at, strip->mapToGlobal(at), Qt::LeftButton, Qt::LeftButton, {});
    QApplication::sendEvent(strip, &event);
  }
}

}  // namespace

TEST(TabPanes, ADisabledTabStaysButCannotBeChosen) {
  TabPanes tabs;
  for (const char* caption : {"出馬表", "血統", "成績"}) tabs.Add(caption, new QLabel(caption));
  tabs.show();
  tabs.SetFilled(0);
  tabs.Pane(2)->SetMode(ctlPane::Mode::NoData);
  EXPECT_TRUE(tabs.Pane(0)->findChild<QLabel*>()->isVisible());

  // Tab 1 has neither content nor a state yet, so the click is ignored; tab 2 can be chosen
  // although its label is hidden.
  ClickTab(tabs, 1);
  EXPECT_EQ(tabs.Current(), 0);
  ClickTab(tabs, 2);
  EXPECT_EQ(tabs.Current(), 2);
  EXPECT_FALSE(tabs.Pane(2)->findChild<QLabel*>()->isVisible());

  tabs.Show(0);
  QKeyEvent right(QEvent::KeyPress, Qt::Key_Right, {});
  QApplication::sendEvent(tabs.findChild<QTabBar*>(), &right);
  EXPECT_EQ(tabs.Current(), 2) << "the keys pass over it, too";

  tabs.SetTabEnabled(2, false);
  EXPECT_EQ(tabs.Current(), 2);
  // Unlike a click, a call may go to a tab that is disabled.
  tabs.Show(1);
  EXPECT_EQ(tabs.Current(), 1);
  tabs.SetTabVisible(0, false);
  EXPECT_TRUE(tabs.IsTabEnabled(0));
}

TEST(TabPanes, ATabMayStayDisabledWithoutDataButTellsOfAFailure) {
  TabPanes tabs;
  for (const char* caption : {"血統", "産駒"}) tabs.AddGrid(caption, TabPanes::WhenEmpty::Disable);
  tabs.Pane(0)->SetMode(ctlPane::Mode::NoData);
  tabs.Pane(1)->SetMode(ctlPane::Mode::Failed);
  EXPECT_FALSE(tabs.IsTabEnabled(0));
  EXPECT_TRUE(tabs.IsTabEnabled(1));
}

TEST(TabPanes, TheUpperGridOfATabLeavesTheRestToTheLowerOne) {
  TabPanes tabs;
  const QList<ctlWrappedGrid*> grids = tabs.AddGrids("成績", 2);
  clsGridData grid;
  // One cell at row 4, column 20 makes a grid of 5 rows and 21 columns.
  grid.Item(4, 20).text = "1";
  grids[0]->Present(grid, {.keepsHeight = true});
  grids[1]->Present(grid, {});
  tabs.SetFilled(0);
  tabs.show();
  for (const int width : {900, 200}) {
    tabs.resize(width, 600);
    for (int round = 0; round < 5; ++round) QApplication::processEvents();
    EXPECT_EQ(grids[0]->viewport()->height(), 5 * (GridLayout::kLineHeight + GridLayout::kRowPadding));
    EXPECT_GT(grids[1]->height(), 400);
  }
}

// Step n fills cells n-2 to n of 18, as far as they exist: 5 fills 3 to 5, 19 fills 17 and 18, 21
// none.
TEST(ctlPane, ThreeCellsMoveAlongTheBar) {
  EXPECT_EQ(ctlPane::ProgressBarText(1), "■□□□□□□□□□□□□□□□□□");
  EXPECT_EQ(ctlPane::ProgressBarText(5), "□□■■■□□□□□□□□□□□□□");
  EXPECT_EQ(ctlPane::ProgressBarText(19), "□□□□□□□□□□□□□□□□■■");
  EXPECT_EQ(ctlPane::ProgressBarText(21), "□□□□□□□□□□□□□□□□□□");
}
