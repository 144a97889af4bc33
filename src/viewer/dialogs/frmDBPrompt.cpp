/*
 * Runs a fetch behind a small waiting window and tells at the end what has failed. The constructor
 * starts the job at once; ShowNews shows its latest line in the status bar and collects its
 * messages for End. A wish to close the window leads to reject, which only asks. Even after a yes
 * the window stays until the job has ended and End closes it.
 */
#include "viewer/dialogs/frmDBPrompt.h"

#include <QLabel>
#include <QVBoxLayout>

#include "ui/Messages.h"

namespace {

constexpr int kTextMargin = 28;
/// Many days with damaged files would give a message taller than the screen.
constexpr int kMostFailuresTold = 5;

}  // namespace

frmDBPrompt::frmDBPrompt(const FetchSequence& fetch, QWidget* parent)
    : QDialog(parent), mSlot(fetch.programFolder, "Korvane") {
  setWindowTitle("速報データ取得中");
  setCursor(Qt::WaitCursor);
  auto* text = new QLabel("速報データを取得しています。しばらくお待ちください。");
  text->setMargin(kTextMargin);
  mStatus->setSizeGripEnabled(false);
  mStatus->showMessage("データの取得を開始します。");
  auto* layout = new QVBoxLayout(this);
  layout->setContentsMargins({});
  layout->setSizeConstraint(QLayout::SetFixedSize);
  layout->addWidget(text);
  layout->addWidget(mStatus);

  connect(&mSlot, &JobSlot::Said, this, &frmDBPrompt::ShowNews);
  mSlot.Start([fetch](JobReport& report) { return fetch.Run(report); }, [this](Outcome) { End(); });
}

void frmDBPrompt::reject() {
  // One question at a time, and none once the user has said yes.
  if (mQuestion || mIsCancelled) return;
  mQuestion = new QMessageBox(QMessageBox::Question, "DAVaduKorvane：データ取得中止の確認",
                              "データの取得を中止しますか？", QMessageBox::Yes | QMessageBox::No, this);
  connect(mQuestion, &QDialog::finished, this, [this](int answer) {
    mIsCancelled = answer == QMessageBox::Yes;
    if (mIsCancelled) mSlot.Cancel();
    // After a no, this lets the next attempt to close ask again.
    mQuestion.clear();
  });
  OpenMessage(mQuestion);
}

void frmDBPrompt::ShowNews(const JobNews& news) {
  if (!news.lines.empty()) mStatus->showMessage(QString::fromStdString(news.lines.back().text));
  for (const std::string& text : news.messages) mFailures << QString::fromStdString(text);
}

void frmDBPrompt::End() {
  // The fetch is over, so an open question has lost its point.
  if (mQuestion) mQuestion->reject();
  // Not reject, which would ask the user instead of closing.
  accept();
  if (mFailures.isEmpty()) return;
  // Repeated messages go first, so that they don't use up the few places in the box.
  mFailures.removeDuplicates();
  // The last one may have ended the fetch.
  const QString text = mFailures.mid(mFailures.size() - kMostFailuresTold).join("\n\n");
  if (mFailures.last().startsWith(FetchSequence::kNoConnection)) {
    ShowMessage(parentWidget(), QMessageBox::Information, "DAVaduKorvane：JV-Linkエラー", text);
  } else {
    ShowMessage(parentWidget(), QMessageBox::Warning, "DAVaduKorvane：エラー", text);
  }
}
