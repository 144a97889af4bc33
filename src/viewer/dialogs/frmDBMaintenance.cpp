/*
 * Offers two kinds of maintenance run, deleting old years or rebuilding the indexes, and shows how
 * a run goes on. The work is done by a job in mSlot, whose signals drive the window: Changed
 * decides which controls can be used, and Said brings lines for the log and steps for the bar. A
 * start needs an idle slot and an earlier call of AllowStart.
 */
#include "viewer/dialogs/frmDBMaintenance.h"

#include <QGridLayout>
#include <QRegularExpressionValidator>

#include "viewer/ViewerMessages.h"

namespace {

constexpr int kFirstYear = 2000;
constexpr int kYearsOffered = 10;
// In 2024 the box first offers 2024 - 10 = 2014, and the latest year that is accepted is 2024 - 3
// = 2021.
constexpr int kYearsAlwaysKept = 3;
/// Wide enough for the longest lines of the log.
constexpr QSize kSize(600, 400);

constexpr const char* kAboutDeletion =
    "データベースの調整を行います。\n"
    "　設定内容を確認して、開始ボタンを押してしてください。\n"
    "　最適化作業は外部プログラムのため、処理中にキャンセルはできません。";
constexpr const char* kAboutRebuild = "インデックスを再構築します。";

}  // namespace

frmDBMaintenance::frmDBMaintenance(const std::filesystem::path& programFolder,
                                   const std::filesystem::path& databaseFolder,
                                   std::chrono::year_month_day today, QWidget* parent)
    : QDialog(parent), mJob{databaseFolder, {}, today}, mSlot(programFolder, "Korvane") {
  setWindowTitle(" データベース メンテナンス");
  resize(kSize);
  mDeletion->setChecked(true);
  // Lets the box be empty or hold too few digits while the user types; ChosenYear corrects that at
  // the start.
  mYear->setValidator(new QRegularExpressionValidator(QRegularExpression("[0-9]{0,4}"), this));
  mYear->setText(QString::number(static_cast<int>(today.year()) - kYearsOffered));
  mYear->setFixedWidth(fontMetrics().horizontalAdvance("0000000"));

  auto* layout = new QGridLayout(this);
  layout->addWidget(mDeletion, 0, 0);
  layout->addWidget(mYear, 0, 1);
  layout->addWidget(mYearCaption, 0, 2);
  layout->addWidget(mRebuild, 1, 0);
  layout->addWidget(new QLabel("インデックスの再構築を行います"), 1, 1, 1, 2);
  layout->addWidget(mBar, 2, 0, 1, 3);
  layout->addWidget(MakeButtons(), 0, 3, 3, 1);
  layout->addWidget(mLog, 3, 0, 1, 4);
  layout->setColumnStretch(2, 1);
  layout->setRowStretch(3, 1);

  connect(mDeletion, &QRadioButton::clicked, this, [this] { Explain(kAboutDeletion); });
  connect(mRebuild, &QRadioButton::clicked, this, [this] { Explain(kAboutRebuild); });
  connect(&mSlot, &JobSlot::Changed, this, &frmDBMaintenance::EnableControls);
  connect(&mSlot, &JobSlot::Said, this, &frmDBMaintenance::ShowNews);
  // No signal has come yet. This first call disables the start button, as mMayStart is still
  // false.
  EnableControls();
}

QWidget* frmDBMaintenance::MakeButtons() {
  auto* frame = new QWidget;
  QPalette green;
  green.setColor(QPalette::Window, QColor(0, 128, 0));
  frame->setPalette(green);
  frame->setAutoFillBackground(true);
  auto* layout = new QVBoxLayout(frame);
  for (QPushButton* button : {mStart, mCancel}) {
    // Nothing asks before years are deleted: the Enter key in the year box must not do it.
    button->setAutoDefault(false);
    layout->addWidget(button);
  }
  connect(mStart, &QPushButton::clicked, this, &frmDBMaintenance::Start);
  connect(mCancel, &QPushButton::clicked, this, &frmDBMaintenance::reject);
  return frame;
}

void frmDBMaintenance::AllowStart() {
  mMayStart = true;
  EnableControls();
}

void frmDBMaintenance::reject() {
  // The cancel button, the Escape key and the window's close button all lead here, so this one
  // test keeps the dialog open during a run.
  if (!mSlot.IsBusy()) QDialog::reject();
}

void frmDBMaintenance::Explain(const QString& text) {
  // The choice has just changed, and the year box is usable only for a deletion.
  EnableControls();
  mLog->clear();
  mLog->AddLogLine(text);
  mStart->setFocus();
}

void frmDBMaintenance::EnableControls() {
  const bool isIdle = !mSlot.IsBusy();
  for (QWidget* control : std::initializer_list<QWidget*>{mDeletion, mRebuild, mCancel})
    control->setEnabled(isIdle);
  mYear->setEnabled(isIdle && mDeletion->isChecked());
  mYearCaption->setEnabled(mDeletion->isChecked());
  mStart->setEnabled(isIdle && mMayStart);
}

std::optional<std::chrono::year> frmDBMaintenance::ChosenYear() {
  // An empty box reads as 0 and becomes 2000, as 1999 does. The result is written back, so that
  // the user sees the year that counts.
  const int year = std::max(mYear->text().toInt(), kFirstYear);
  mYear->setText(QString::number(year));
  if (year <= static_cast<int>(mJob.today.year()) - kYearsAlwaysKept) return std::chrono::year(year);
  ShowMessage(this, QMessageBox::Information, kProgramTitle,
              "過去３年以内の年度設定は出来ません。\n設定年度の変更をお願い致します。");
  return std::nullopt;
}

void frmDBMaintenance::Start() {
  mLog->clear();
  // The job learns from this field alone which run is wanted: a year means deletion, nothing means
  // a rebuild. A refused year gives nothing, too, so without the return below it would start a
  // rebuild that nobody chose.
  mJob.lastDeleted = mDeletion->isChecked() ? ChosenYear() : std::nullopt;
  if (mDeletion->isChecked() && !mJob.lastDeleted) return;
  mBar->Set(0, 0);
  mLog->setFocus();
  // The run gets its own copy of the job, which later changes to mJob don't reach.
  mSlot.Start([job = mJob](JobReport& report) { return job.Run(report); });
}

void frmDBMaintenance::ShowNews(const JobNews& news) {
  mLog->AddLogLines(news.lines);
  // News may hold lines alone; the bar then stays where it is.
  if (news.step) mBar->Set(news.step->value, news.step->maximum);
}
