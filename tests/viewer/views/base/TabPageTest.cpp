/*
 * Checks what outlives a single tabbed page. The open tab travels in the page's State to the next
 * page, while the number of past runs goes through the settings that views share.
 */
#include "viewer/views/base/TabPage.h"

#include <QSpinBox>
#include <QTabBar>

#include "support/PageTest.h"
#include "viewer/grid/GridPen.h"
#include "viewer/views/runs/PastRunsView.h"

namespace {

using TabPageTest = PageTest;

/// Its key is the number of the tab that is hidden.
class ThreeTabs : public TabPage {
public:
  explicit ThreeTabs(const PageContext& context) : TabPage(context, "騎手", nullptr) {
    for (const char* caption : {"近走成績", "総合成績", "主要勝鞍"}) Tabs().AddGrid(caption);
  }
  void SetKey(const QString& key) override {
    // The tab is hidden before OpenTab runs, so that a restored tab can be turned down when it is
    // the hidden one.
    Tabs().SetTabVisible(key.toInt(), false);
    OpenTab(1);
  }
  using TabPage::Tabs;
};

}  // namespace

TEST_F(TabPageTest, OpensOnTheTabThatItWasLeftOn) {
  ThreeTabs first(mContext);
  first.SetKey("0");
  EXPECT_EQ(first.Tabs().Current(), 1);
  first.Tabs().Show(2);

  ThreeTabs again(mContext);
  again.Restore(first.State());
  again.SetKey("0");
  EXPECT_EQ(again.Tabs().Current(), 2);

  ThreeTabs withoutIt(mContext);
  withoutIt.Restore(first.State());
  // The state names tab 2, which this key hides, so the page opens on tab 1 as SetKey asks.
  withoutIt.SetKey("2");
  EXPECT_EQ(withoutIt.Tabs().Current(), 1);
}

TEST_F(TabPageTest, TheNumberOfPastRunsIsKeptForAllRaces) {
  mSettings.Set(kKakoNum, "2");
  TabPanes tabs;
  const auto add = [&] {
    auto* view = new PastRunsView(mSettings, 1);
    view->AddTo(tabs);
    return view;
  };
  PastRunsView* runs = add();
  runs->Show(PastRuns(2, [](int count) {
    clsGridData grid;
    // The column is the count itself: 2 runs fill column 2, which makes 3 columns, and 5 runs make
    // 6.
    grid.Item(1, count).text = "有馬記念";
    return grid;
  }));
  const auto* strip = tabs.findChild<QTabBar*>();
  const auto* shown = runs->findChild<ctlWrappedGrid*>();
  EXPECT_EQ(strip->tabText(0), "過去2走");
  EXPECT_EQ(shown->Grid().Cols(), 3);

  runs->findChild<QSpinBox*>()->setValue(5);
  EXPECT_EQ(strip->tabText(0), "過去5走");
  EXPECT_EQ(shown->Grid().Cols(), 6);
  // The second view starts at 5 because changing the first one's spin box also changed the
  // setting.
  add();
  EXPECT_EQ(strip->tabText(1), "過去5走");
}
