/*
 * Drives the main window as a user would, by finding buttons through their text, clicking them and
 * reading the log. The import works on a real database and a small record file, while race-day
 * fetches go to ScriptedFetch. Jobs go on after the click that starts them, so a test waits with
 * WaitUntilIdle or WaitFor, which keep Qt's events running, before it checks the end.
 */
#include "builder/shell/frmMain.h"

#include <gmock/gmock.h>

#include <QMessageBox>
#include <QTest>
#include <fstream>

#include "builder/shell/ScriptedFetch.h"
#include "core/records/PedigreeRecords.h"
#include "samples/RecordBytes.h"
#include "support/Patience.h"
#include "support/PrintText.h"
#include "support/TestDatabase.h"

using namespace std::chrono_literals;
using testing::EndsWith;
using testing::HasSubstr;
using testing::StartsWith;

namespace {

class frmMainTest : public testing::Test {
protected:
  frmMainTest() : mSettings(mDatabase.Folder()) {
    mSettings.WriteDefaults(2024y / 1 / 8);
    std::filesystem::create_directories(mDatabase.Folder() / "JV-Data/BLOD");
    std::ofstream(mDatabase.Folder() / "JV-Data/BLOD/20240105120000.jvd")
        << RecordBytes(kProduceRecord).Bytes();
  }

  // The date is written before the window is made, because it decides which import is offered. A
  // second call replaces the window, so buttons found earlier must not be used again.
  void Open(const std::string& makeDate, std::optional<ImportKind> kind = std::nullopt) {
    mSettings.File().Write("TimeStamp", "MakeDate", makeDate);
    mWindow.emplace(mDatabase.Folder(), mFetch);
    mWindow->Open(kind);
  }

  QAbstractButton& Button(const QString& text) {
    for (QAbstractButton* button : mWindow->findChildren<QAbstractButton*>()) {
      if (button->text() == text) return *button;
    }
    throw std::runtime_error("no button " + text.toStdString());
  }
  std::string Log() { return mWindow->findChild<QPlainTextEdit*>()->toPlainText().toStdString(); }
  static bool WaitFor(std::function<bool()> condition) { return QTest::qWaitFor(condition, kPatience); }
  bool WaitUntilIdle() {
    // The import button is disabled while a job runs, so it serves as the sign that the job is
    // over.
    return WaitFor([this] { return Button("データ取込").isEnabled(); });
  }

  TestDatabase mDatabase;
  BuilderSettings mSettings;
  ScriptedFetch mFetch;
  // Declared after mFetch, to which it is given, so the window goes first when a test ends.
  std::optional<frmMain> mWindow;
};

}  // namespace

TEST_F(frmMainTest, OffersTheImportThatIsDue) {
  Open("00000000");
  EXPECT_TRUE(Button("SetupData").isChecked());
  EXPECT_FALSE(Button("トレイ格納").isVisible());
  EXPECT_THAT(Log(), StartsWith("　初回のみ SetupData で取込みを行います。\n\n　[データ取込]"));

  Open("20240107");
  EXPECT_TRUE(Button("通常データ").isChecked());
  EXPECT_TRUE(Button("トレイ格納").isVisible());
  EXPECT_EQ(Log(), "　コマンドボタンを押して処理を開始してください。\n");

  Open("20240107", ImportKind::Setup);
  // An import that is asked for explicitly outweighs the one that the date suggests.
  EXPECT_TRUE(Button("SetupData").isChecked());
}

TEST_F(frmMainTest, ImportsAndThenOffersTheNotificationArea) {
  Open("00000000");
  Button("データ取込").click();
  EXPECT_FALSE(Button("データ取込").isEnabled());
  EXPECT_FALSE(Button("通常データ").isEnabled());
  EXPECT_TRUE(Button("キャンセル").isEnabled());
  ASSERT_TRUE(WaitUntilIdle());
  EXPECT_FALSE(Button("キャンセル").isEnabled());
  EXPECT_THAT(Log(), HasSubstr("　データの取込みは正常に終了しました。\n"));
  EXPECT_TRUE(Button("トレイ格納").isVisible());
}

TEST_F(frmMainTest, ShowsWhatTheUserHasToKnow) {
  Open("20240107");
  // Four digits are too few for this entry. It is written after the window has opened, so the
  // import has to read the settings when it starts.
  mSettings.File().Write("TimeStamp", "RACE", "2024");
  Button("データ取込").click();
  ASSERT_TRUE(WaitUntilIdle());
  const auto* message = mWindow->findChild<QMessageBox*>();
  ASSERT_TRUE(message);
  EXPECT_EQ(message->text(), "Ranikadb.ini の RACE 桁数が不良です。");
}

TEST_F(frmMainTest, MakesTheIndexesAnew) {
  Open("20240107");
  Button("INDEX作成").click();
  ASSERT_TRUE(WaitUntilIdle());
  EXPECT_THAT(Log(), HasSubstr("　INDEX の削除を終了しました。\n"));
  EXPECT_THAT(Log(), HasSubstr("　INDEXは正常に作成されました。\n"));
}

TEST_F(frmMainTest, StaysOpenWhileAJobRuns) {
  Open("20240107");
  // Set before the click, as the job reads it. The races then go on until they are cancelled, so
  // the job cannot end by itself between the checks below.
  mFetch.isSlow = true;
  Button("トレイ格納").click();
  EXPECT_FALSE(mWindow->close());
  EXPECT_FALSE(Button("データ取込").isEnabled());
  Button("キャンセル").click();
  ASSERT_TRUE(WaitUntilIdle());
  // A cancelled first fetch is treated like a failed one: the window does not go to the
  // notification area.
  EXPECT_THAT(Log(), EndsWith("　速報データを取得できませんので、トレイの常駐を中止しました。\n"));
  EXPECT_TRUE(mWindow->isVisible());
  EXPECT_TRUE(mWindow->close());
}

TEST_F(frmMainTest, EndsAJobWhenTheUserInsistsOnClosing) {
  Open("20240107");
  mFetch.isSlow = true;
  Button("トレイ格納").click();
  // The job is still held up at this point, and the window has to go without キャンセル being clicked.
  Button("終　了").click();
  EXPECT_TRUE(WaitFor([this] { return !mWindow->isVisible(); }));
}

TEST_F(frmMainTest, StaysReachableWithoutANotificationArea) {
  Open("20240107");
  Button("トレイ格納").click();
  // Minimizing takes the place of hiding. Qt still counts a minimized window as visible, so the
  // user can bring it back.
  ASSERT_TRUE(WaitFor([this] { return mWindow->isMinimized(); }));
  EXPECT_TRUE(mWindow->isVisible());
  mWindow->showNormal();
  EXPECT_TRUE(
      WaitFor([this] { return Log().ends_with("　コマンドボタンを押して処理を開始してください。\n"); }));
}

TEST(ProgressStripTest, ShowsTenthsOfAPercent) {
  ProgressStrip strip;
  EXPECT_EQ(strip.Text(), "  0.0%");
  // Tenths are cut off, not rounded: 3 of 7 is 42.857 percent and shows as 42.8. A value above the
  // maximum stops at 100, and a maximum of 0 gives 0.0 instead of a division by zero. The text is
  // padded to six characters.
  const std::tuple<int, int, const char*> kCases[] = {
      {0, 1000, "  0.0%"}, {5, 1000, "  0.5%"},    {100, 1000, " 10.0%"},
      {3, 7, " 42.8%"},    {1500, 1000, "100.0%"}, {1, 0, "  0.0%"},
  };
  for (const auto& [value, maximum, text] : kCases) {
    strip.Set(value, maximum);
    EXPECT_EQ(strip.Text(), text);
  }
}
