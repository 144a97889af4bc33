#include "viewer/views/base/ViewPage.h"

#include <QSignalSpy>
#include <QTest>

#include "support/PageTest.h"
#include "support/Patience.h"
#include "viewer/grid/ctlClickLabel.h"
#include "viewer/grid/ctlPane.h"
#include "viewer/views/ctlVHome.h"

namespace {

using ViewPageTest = PageTest;

/// Its only pane is filled by a fetch that fails.
class FailingPage : public ViewPage {
public:
  explicit FailingPage(const PageContext& context) : ViewPage(context, "出馬表", nullptr) {}
  void SetKey(const QString&) override {
    Fetch().Start([](PageReader& reader, const FetchSlot::Deliver&) { reader.Main(); });
  }
  ctlPane* pane = new ctlPane(this);
};

}  // namespace

TEST_F(ViewPageTest, AFailedFetchLeavesNoPaneLoading) {
  FailingPage page(mContext);
  QSignalSpy status(&page, &ViewPage::StatusBarTextChange);
  page.SetKey("1");
  EXPECT_EQ(page.pane->CurrentMode(), ctlPane::Mode::Loading);
  ASSERT_TRUE(status.wait(kPatience));
  EXPECT_EQ(page.pane->CurrentMode(), ctlPane::Mode::NoData);
  EXPECT_EQ(status.count(), 1);
}

TEST_F(ViewPageTest, TheHomePageLeadsToTheOthers) {
  ctlVHome page(mContext);
  QSignalSpy changes(&page, &ViewPage::ChangeTo);
  QStringList captions;
  for (ctlClickLabel* label : page.findChildren<ctlClickLabel*>()) {
    captions << label->text();
    QTest::mouseClick(label, Qt::LeftButton);
  }
  EXPECT_EQ(captions,
            QStringList({"１．出馬表", "２．特別登録馬", "３．コースレコード", "４．坂路調教", "１．競走馬",
                         "２．騎手", "３．調教師", "４．馬主", "５．生産者", "６．繁殖馬"}));
  ASSERT_EQ(changes.count(), captions.size());
  EXPECT_EQ(changes[0], QVariantList({"RAKaiSel", "Empty"}));
  EXPECT_EQ(changes[4], QVariantList({"Find", "0"}));

  QSignalSpy windows(&page, &ViewPage::NewWindow);
  QTest::mouseClick(page.findChild<ctlClickLabel*>(), Qt::MiddleButton);
  EXPECT_EQ(windows.value(0), QVariantList({"RAKaiSel", "Empty"}));
}
