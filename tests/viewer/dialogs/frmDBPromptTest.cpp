/*
 * Plays a fetch of odds with a scripted link and watches the dialog while the fetch runs, is
 * cancelled or fails. The dialog closes by itself when the fetch is over, which Closes waits for.
 * A write lock on the database holds a fetch still for as long as a test needs.
 */
#include "viewer/dialogs/frmDBPrompt.h"

#include <gmock/gmock.h>

#include <atomic>

#include "core/records/OddsRecords.h"
#include "samples/RecordBytes.h"
#include "support/ScriptedJvLink.h"
#include "support/TestDatabase.h"
#include "support/Windows.h"

namespace {

class frmDBPromptTest : public testing::Test {
protected:
  /// Every data spec of the fetch is answered as `script` says.
  void Open(const std::function<void(ScriptedJvLink&)>& script) {
    // The script is captured by value, since links are still made after Open has returned and the
    // caller's function may be gone.
    const auto makeLink = [this, script] {
      ++mStepsBegun;
      auto link = std::make_unique<ScriptedJvLink>();
      script(*link);
      return link;
    };
    mDialog.emplace(FetchSequence{FetchMode::Odds, "202405050511", mData.Folder(), mData.Folder(), makeLink},
                    nullptr);
    mDialog->show();
  }

  /// Its first step waits for the database until the lock is gone.
  void OpenHeldUp() {
    // The lock comes before the dialog, or the first step could store its odds unhindered. The
    // status text then tells that this step has begun.
    mLock.emplace(mData.Writer());
    Open([](ScriptedJvLink& link) {
      link.File("odds.jvd", {RecordBytes(kWinOddsRecord)
                                 .Set("Year", "2024")
                                 .Set("MonthDay", "0505")
                                 .Set("JyoCD", "05")
                                 .Set("RaceNum", "11")
                                 .Bytes()});
    });
    EXPECT_TRUE(Becomes([this] {
      return mDialog->findChild<QStatusBar*>()->currentMessage() == "　単勝・複勝のオッズを取得中です。";
    }));
  }

  void CloseAndAnswer(QMessageBox::StandardButton answer) {
    // Closing is refused for now: it puts the question, and the answer decides.
    EXPECT_FALSE(mDialog->close());
    QMessageBox* question = Shown<QMessageBox>();
    ASSERT_TRUE(question);
    EXPECT_EQ(question->text(), "データの取得を中止しますか？");
    question->button(answer)->click();
  }

  bool Closes() {
    return Becomes([this] { return !mDialog->isVisible(); });
  }
  size_t StoredOdds() { return mData.Read("ODDS_TANPUKUWAKU").Size(); }

  TestDatabase mData;
  std::atomic<int> mStepsBegun = 0;
  std::optional<WriteTransaction> mLock;
  std::optional<frmDBPrompt> mDialog;
};

}  // namespace

TEST_F(frmDBPromptTest, AConfirmedCancelEndsEvenTheWaitForTheDatabase) {
  OpenHeldUp();
  CloseAndAnswer(QMessageBox::Yes);
  // The lock is still held here, so the dialog cannot have closed because the step got its turn.
  ASSERT_TRUE(Closes());
  EXPECT_EQ(TakeMessage(), "");
  EXPECT_EQ(StoredOdds(), 0u);
}

TEST_F(frmDBPromptTest, AfterANoTheFetchGoesOnAndAnOpenQuestionEndsWithIt) {
  OpenHeldUp();
  CloseAndAnswer(QMessageBox::No);
  // This second question is left unanswered. Once the lock is gone the fetch runs to its end, and
  // the dialog closes without waiting for a reply.
  mDialog->close();
  EXPECT_TRUE(Shown<QMessageBox>());
  mLock.reset();
  ASSERT_TRUE(Closes());
  EXPECT_EQ(TakeMessage(), "");
  EXPECT_EQ(StoredOdds(), 1u);
  EXPECT_EQ(mStepsBegun, 5) << "all odds but the trifecta's, which no setting switches on";
}

TEST_F(frmDBPromptTest, FailuresAreToldInOneMessageAtTheEnd) {
  // The link of each step fails in the same way, yet the second TakeMessage finds nothing more.
  Open([](ScriptedJvLink& link) { link.Fails(JvResult::kNotOpen); });
  ASSERT_TRUE(Closes());
  EXPECT_EQ(TakeMessage(), "DAVaduKorvane：エラー\nJVOpenが行われていません。");
  EXPECT_EQ(TakeMessage(), "");

  Open([](ScriptedJvLink& link) { link.Opens({-504}); });
  ASSERT_TRUE(Closes());
  EXPECT_EQ(TakeMessage(),
            "DAVaduKorvane：JV-Linkエラー\nJV-Linkへ接続失敗しました。\nJV-Linkのエラーコード: -504");
}
