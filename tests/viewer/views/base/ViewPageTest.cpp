/*
 * Drives a small page of two panes through loading, failing and being replaced, and follows its
 * links. Work handed to a fetch reads through a PageReader and passes its results on with Deliver;
 * the tests then look at the mode each pane ends in and at the signals the page sends. The last
 * test does the same for the links of the real home page.
 */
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

/// Two panes with a fetch each.
class TwoParts : public ViewPage {
public:
  explicit TwoParts(const PageContext& context) : ViewPage(context, "出馬表", nullptr) {}
  void SetKey(const QString&) override { Read().Main(); }
  using ViewPage::Load;

  ctlPane* first = new ctlPane(this);
  ctlPane* second = new ctlPane(this);
  PageFetch* secondFetch = AddFetch();
};

using Mode = ctlPane::Mode;
using Deliver = FetchSlot::Deliver;

}  // namespace

TEST_F(ViewPageTest, SaysWhichPartCouldNotBeRead) {
  bool deliveredAfterwards = false;
  const FetchSlot::Work failures[] = {
      [](PageReader& reader, const Deliver&) { reader.Main(); },
      [&](PageReader&, const Deliver& deliver) {
        // This failure comes while a result is being delivered, not while it is read. It must stop
        // the deliveries after it, so the flag set by the next one has to stay false.
        deliver([] { throw std::out_of_range("no column Bamie"); });
        deliver([&] { deliveredAfterwards = true; });
      },
  };
  for (const FetchSlot::Work& work : failures) {
    TwoParts page(mContext);
    QSignalSpy status(&page, &ViewPage::StatusBarTextChange);
    page.Load({page.first}, work);
    ASSERT_TRUE(status.wait(kPatience));
    EXPECT_EQ(page.first->CurrentMode(), Mode::Failed);
    EXPECT_EQ(page.second->CurrentMode(), Mode::Loading) << "it waits for another fetch";

    // Work that delivers nothing leaves its pane at NoData. The status count is still 1
    // afterwards, so the failure is told once and the second fetch adds no message.
    page.secondFetch->Start({page.second}, [](PageReader&, const Deliver&) {});
    ASSERT_TRUE(Settles(page));
    EXPECT_EQ(page.second->CurrentMode(), Mode::NoData);
    EXPECT_EQ(status.count(), 1);
    EXPECT_FALSE(deliveredAfterwards);
  }
}

TEST_F(ViewPageTest, AMasterRowThatCannotBeReadFailsAllParts) {
  TwoParts page(mContext);
  // SetKey reads the master row itself, outside any fetch, so Open has to turn that failure into
  // failed panes before it returns.
  page.Open("1");
  EXPECT_EQ(page.first->CurrentMode(), Mode::Failed);
  EXPECT_FALSE(page.IsLoading());
}

TEST_F(ViewPageTest, APaneWhoseFetchIsReplacedDoesNotLoadForEver) {
  TwoParts page(mContext);
  // Both calls use the page's one main fetch, so the second replaces the first before it could
  // fill its pane.
  for (ctlPane* pane : {page.first, page.second}) page.Load({pane}, [](PageReader&, const Deliver&) {});
  ASSERT_TRUE(Settles(page));
  EXPECT_EQ(page.first->CurrentMode(), Mode::Blank);
}

TEST_F(ViewPageTest, FollowsALinkThatIsAddedLaterOnce) {
  TwoParts page(mContext);
  QSignalSpy changes(&page, &ViewPage::ChangeTo);
  // The label is made after the page and lies inside a pane, so the page has to notice it later.
  // Hooking it up twice would give 2 changes.
  auto* label = new ctlClickLabel(clsGridItem().LinkTo("UM", "1"), page.second);
  QTest::mouseClick(label, Qt::LeftButton);
  EXPECT_EQ(changes.count(), 1);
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
  // One change per caption in the same order, so changes[4] belongs to the fifth link.
  ASSERT_EQ(changes.count(), captions.size());
  EXPECT_EQ(changes[0], QVariantList({"RAKaiSel", "Empty"}));
  EXPECT_EQ(changes[4], QVariantList({"Find", "0"}));

  QSignalSpy windows(&page, &ViewPage::NewWindow);
  QTest::mouseClick(page.findChild<ctlClickLabel*>(), Qt::MiddleButton);
  EXPECT_EQ(windows.value(0), QVariantList({"RAKaiSel", "Empty"}));
}
