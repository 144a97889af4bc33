#include "viewer/views/base/TabPage.h"

#include <QSpinBox>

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
  withoutIt.SetKey("2");
  EXPECT_EQ(withoutIt.Tabs().Current(), 1);
}

TEST_F(TabPageTest, TheNumberOfPastRunsIsKeptForAllRaces) {
  mSettings.Set(kKakoNum, "2");
  PastRunsView runs(mSettings, 1);
  QString caption = runs.Caption();
  QObject::connect(&runs, &PastRunsView::CaptionChanged, [&](const QString& text) { caption = text; });
  runs.Show([](int count) {
    clsGridData grid;
    grid.Item(1, count).text = "有馬記念";
    return grid;
  });
  EXPECT_EQ(caption, "過去2走");
  EXPECT_EQ(runs.Grid()->Grid().Cols(), 3);

  runs.findChild<QSpinBox*>()->setValue(5);
  EXPECT_EQ(caption, "過去5走");
  EXPECT_EQ(runs.Grid()->Grid().Cols(), 6);
  EXPECT_EQ(PastRunsView(mSettings, 1).Caption(), "過去5走");
}
