/*
 * Opens a page on the later of two records, 2020 after 2019, and checks that it steps only to the
 * earlier one and that an unknown key gives no data.
 */
#include "viewer/views/records/ctlVRC.h"

#include <QSignalSpy>
#include <QToolButton>

#include "support/PageTest.h"
#include "support/RecordRows.h"

using ctlVRCTest = PageTest;

TEST_F(ctlVRCTest, StepsToTheNeighbourThatExists) {
  TestDatabase data;
  InsertRecord(data, "120190105061113200017");
  InsertRecord(data, "120200412061113200017");
  mDatabases.SetFolder(data.Folder());

  ctlVRC page(mContext);
  page.Open("120200412061113200017");
  // Nothing settles the page before this, so loading must be over when Open returns.
  EXPECT_FALSE(page.NoData() || page.IsLoading());
  QSignalSpy steps(&page, &ViewPage::ChangeTo);
  for (QToolButton* button : page.findChild<PageHead*>()->findChildren<QToolButton*>()) {
    EXPECT_EQ(button->isEnabled(), button->text() == "前");
    button->click();
  }
  // Both buttons were clicked, but Qt ignores click() on a disabled one.
  ASSERT_EQ(steps.size(), 1);
  EXPECT_EQ(steps[0], (QVariantList{"RC", "120190105061113200017"}));

  ctlVRC unknown(mContext);
  unknown.Open("120210412061113200017");
  EXPECT_TRUE(unknown.NoData());
}
