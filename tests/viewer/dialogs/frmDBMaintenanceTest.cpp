/*
 * Runs the deletion of old races and the rebuild of the indexes through the dialog, with today
 * fixed at 5 March 2026. The work goes on in the background, so a test clicks, waits with Ends and
 * then looks at the log, the message and the rows left.
 */
#include "viewer/dialogs/frmDBMaintenance.h"

#include <gmock/gmock.h>

#include "support/TestDatabase.h"
#include "support/Windows.h"

using namespace std::chrono_literals;
using testing::HasSubstr;

namespace {

class frmDBMaintenanceTest : public testing::Test {
protected:
  frmDBMaintenanceTest() {
    mDialog.show();
    mDialog.AllowStart();
  }

  void Type(const char* year) {
    // Keys are typed instead of setting the text, so that the limits of the box apply: 99999999999
    // ends up as 9999.
    mYear.clear();
    QTest::keyClicks(&mYear, year);
  }

  bool Ends() {
    // A run disables this button, so its being enabled again marks the end.
    return Becomes([this] { return Button(mDialog, "キャンセル").isEnabled(); });
  }

  std::string Log() const { return mDialog.findChild<QPlainTextEdit*>()->toPlainText().toStdString(); }

  TestDatabase mData;
  frmDBMaintenance mDialog{mData.Folder(), mData.Folder(), 2026y / 3 / 5, nullptr};
  QLineEdit& mYear = *mDialog.findChild<QLineEdit*>();
  QAbstractButton& mStart = Button(mDialog, "開　始");
};

}  // namespace

TEST_F(frmDBMaintenanceTest, OnlyAYearThatIsOldEnoughIsDeleted) {
  EXPECT_EQ(mYear.text(), "2016");
  const struct {
    const char* typed;
    const char* year;
    size_t racesLeft;
  } cases[] = {{"2024", "2024", 5}, {"99999999999", "9999", 5},     {"", "2000", 4},    {"1995", "2000", 4},
               {"year", "2000", 4}, {"2010' OR '1'='1", "2010", 2}, {"2023", "2023", 1}};
  for (const char* year : {"2000", "2001", "2010", "2023", "2024"})
    mData.Insert("RACE", {{"KeyCord", year}, {"Year", year}});
  // The cases share one table and must keep their order. The year 2000 takes its own race too,
  // leaving 4 of 5; 2010 then takes 2001 and 2010, leaving 2. In 2026 the newest year allowed is
  // 2023.
  for (const auto& [typed, year, racesLeft] : cases) {
    SCOPED_TRACE(typed);
    Type(typed);
    mStart.click();
    ASSERT_TRUE(Ends());
    EXPECT_EQ(mYear.text(), year);
    EXPECT_EQ(mData.Read("RACE").Size(), racesLeft);
    const bool isRefused = racesLeft == 5;
    EXPECT_EQ(TakeMessage().find("過去３年以内の年度設定は出来ません。") != std::string::npos, isRefused);
    EXPECT_EQ(Log().empty(), isRefused);
  }
}

TEST_F(frmDBMaintenanceTest, NeitherTheEnterKeyNorTheRebuildDeletes) {
  mData.Insert("RACE", {{"KeyCord", "2001"}, {"Year", "2001"}});
  QTest::keyClick(&mYear, Qt::Key_Return);
  Button(mDialog, "INDEXの作成").click();
  EXPECT_EQ(Log(), "　インデックスを再構築します。\n");
  EXPECT_FALSE(mYear.isEnabled());
  // The button is disabled during the rebuild, so this click does nothing. Had it counted, the
  // default year 2016 would have taken the race of 2001.
  mStart.click();
  ASSERT_TRUE(Ends());
  EXPECT_THAT(Log(), HasSubstr("INDEXは正常に作成されました。"));
  EXPECT_EQ(mData.Read("RACE").Size(), 1u);
}

TEST_F(frmDBMaintenanceTest, DuringARunItIsNeitherClosedNorStartedAgain) {
  {
    // While the write lock is held the run cannot finish, so the checks see it under way. The
    // block must close before Ends is asked.
    const WriteTransaction holdsTheRunUp(mData.Writer());
    mStart.click();
    ASSERT_TRUE(Becomes([this] { return !Log().empty(); }));
    for (const QAbstractButton* button : mDialog.findChildren<QAbstractButton*>())
      EXPECT_FALSE(button->isEnabled()) << button->text().toStdString();
    EXPECT_FALSE(mYear.isEnabled());
    QTest::keyClick(&mDialog, Qt::Key_Escape);
    EXPECT_FALSE(mDialog.close());
    EXPECT_TRUE(mDialog.isVisible());
  }
  ASSERT_TRUE(Ends());
  EXPECT_TRUE(mDialog.close());
}
