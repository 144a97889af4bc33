#include "viewer/grid/TabPanes.h"

#include <gtest/gtest.h>

#include <QApplication>
#include <QLabel>
#include <QMouseEvent>
#include <QTabBar>

namespace {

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
  EXPECT_TRUE(tabs.Pane(0)->Contents()->isVisible());

  ClickTab(tabs, 1);
  EXPECT_EQ(tabs.Current(), 0);
  ClickTab(tabs, 2);
  EXPECT_EQ(tabs.Current(), 2);
  EXPECT_FALSE(tabs.Pane(2)->Contents()->isVisible());

  tabs.Show(0);
  QKeyEvent right(QEvent::KeyPress, Qt::Key_Right, {});
  QApplication::sendEvent(tabs.findChild<QTabBar*>(), &right);
  EXPECT_EQ(tabs.Current(), 2) << "the keys pass over it, too";

  tabs.SetTabEnabled(2, false);
  EXPECT_EQ(tabs.Current(), 2);
  tabs.Show(1);
  EXPECT_EQ(tabs.Current(), 1);
  tabs.SetTabVisible(0, false);
  EXPECT_TRUE(tabs.IsTabEnabled(0));
}

TEST(ctlPane, ThreeCellsMoveAlongTheBar) {
  EXPECT_EQ(ctlPane::ProgressBarText(1), "■□□□□□□□□□□□□□□□□□");
  EXPECT_EQ(ctlPane::ProgressBarText(5), "□□■■■□□□□□□□□□□□□□");
  EXPECT_EQ(ctlPane::ProgressBarText(19), "□□□□□□□□□□□□□□□□■■");
  EXPECT_EQ(ctlPane::ProgressBarText(21), "□□□□□□□□□□□□□□□□□□");
}
