/*
 * Presses the page's buttons by caption and reads grid cell (2, 0) to tell which list is on show.
 * FirstDistance goes through Mode, which lets the page settle first, so a test can press and read
 * at once.
 */
#include "viewer/views/records/ctlVRCSel.h"

#include <QPushButton>

#include "support/PageTest.h"
#include "support/PrintText.h"
#include "support/RecordRows.h"

namespace {

class ctlVRCSelTest : public PageTest {
protected:
  ctlVRCSelTest() {
    InsertRecord(mData, "120200105011113200017");
    InsertRecord(mData, "120200105101113170024");
    mDatabases.SetFolder(mData.Folder());
  }

  // A caption that matches no button does nothing here, so a misspelt one shows up only in the
  // expectation that follows.
  static void Press(ctlVRCSel& page, const QString& caption) {
    for (QPushButton* button : page.findChildren<QPushButton*>()) {
      if (button->text() == caption) button->click();
    }
  }

  static ctlPane::Mode Mode(const ctlVRCSel& page) {
    Settles(page);
    return page.findChild<ctlPane*>()->CurrentMode();
  }

  static QString FirstDistance(const ctlVRCSel& page) {
    return Mode(page) == ctlPane::Mode::Contents ? page.findChild<ctlWrappedGrid*>()->Grid().At(2, 0).text
                                                 : "";
  }

  TestDatabase mData;
};

}  // namespace

TEST_F(ctlVRCSelTest, ShowsTheListThatWasChosenLast) {
  ctlVRCSel page(mContext);
  page.Open("11", ctlVRCSel(mContext).State());
  EXPECT_EQ(Mode(page), ctlPane::Mode::Blank);
  const std::pair<const char*, const char*> lists[] = {
      {"芝", "2000"}, {"ダート", "1700"}, {"GⅠ競走", ""}, {"札幌競馬場", "2000"}, {"小倉競馬場", "1700"}};
  for (const auto& [button, distance] : lists) {
    // Nothing waits between the two presses, so the second may come while the first list is still
    // loading.
    Press(page, "東京競馬場");
    Press(page, button);
    EXPECT_EQ(FirstDistance(page), distance) << button;
  }

  ctlVRCSel again(mContext);
  // No button is pressed on this page: 1700 comes from the state, left on 小倉競馬場.
  again.Open("Empty", page.State());
  EXPECT_EQ(FirstDistance(again), "1700");
}

TEST_F(ctlVRCSelTest, SaysThatAListCouldNotBeRead) {
  mData.Writer().Execute("DROP TABLE RECORD");
  ctlVRCSel page(mContext);
  page.Open("Empty");
  Press(page, "芝");
  EXPECT_EQ(Mode(page), ctlPane::Mode::Failed);
}
