/*
 * Builds the main window and hands the work of its buttons to the one job slot. Start checks the
 * database, clears the display and gives the slot a function that runs in another thread; the
 * slot's signals then bring news to ShowNews and changes of state to EnableButtons. Since one job
 * runs at a time, the tray rounds and the buttons share mRaceDayJobs without a lock. Exit goes by
 * way of the slot, too: Quit leads to MayQuit, that to close, and closeEvent ends the program once
 * nothing runs.
 */
#include "builder/shell/frmMain.h"

#include <QApplication>
#include <QCloseEvent>
#include <QDesktopServices>
#include <QGridLayout>
#include <QInputDialog>
#include <QRegularExpression>
#include <QScreen>
#include <QUrl>

#include "builder/import/ImportDriver.h"
#include "builder/shell/Titles.h"
#include "core/jobs/IndexJob.h"
#include "core/jobs/JikanHyoji.h"
#include "core/jobs/LocalTime.h"
#include "core/link/JvFolder.h"
#include "core/settings/DatabaseTrouble.h"
#include "core/text/Cp932.h"
#include "ui/Messages.h"

namespace {

constexpr const char* kReady = "コマンドボタンを押して処理を開始してください。";
constexpr const char* kSetupIsDue =
    "初回のみ SetupData で取込みを行います。\n\n　[データ取込]ボタンを押してください。\n"
    "　この作業には、２時間程度を必要とします。";
/// Wide enough for the longest lines of the log.
constexpr QSize kSize(600, 460);

/// A band of one colour with controls on it.
QWidget* MakeBand(const QColor& colour) {
  auto* band = new QWidget;
  QPalette palette;
  palette.setColor(QPalette::Window, colour);
  palette.setColor(QPalette::WindowText, Qt::white);
  // A child widget doesn't fill its background by itself, and the colour wouldn't show.
  band->setPalette(palette);
  band->setAutoFillBackground(true);
  return band;
}

}  // namespace

frmMain::frmMain(const std::filesystem::path& programFolder, RaceDayFetch& fetch)
    : mProgramFolder(programFolder),
      mSettings(programFolder),
      mRaceDayJobs(fetch),
      mSlot(programFolder, "DAVadu"),
      mResidence(
          *this, mSlot, [this](JobReport& report) { return mRaceDayJobs.Refresh(Today(), report); },
          mSettings.File()) {
  setWindowTitle(kWindowTitle);
  setWindowIcon(CTray::Picture());
  resize(kSize);
  // Needs the size set above. On a free area of 1920 by 1040 the centres are (959, 519) and (299,
  // 229), so the window goes to (660, 290).
  move(screen()->availableGeometry().center() - rect().center());
  auto* layout = new QGridLayout(this);
  layout->addWidget(MakeProgressArea(), 0, 0);
  layout->addWidget(MakeImportArea(), 0, 1);
  layout->addWidget(mLog, 1, 0, 1, 2);
  layout->addWidget(MakeButtonRow(), 2, 0, 1, 2);
  layout->setColumnStretch(0, 1);
  layout->setRowStretch(1, 1);

  connect(&mSlot, &JobSlot::Changed, this, &frmMain::EnableButtons);
  connect(&mSlot, &JobSlot::Said, this, &frmMain::ShowNews);
  connect(&mSlot, &JobSlot::MayQuit, this, &frmMain::close);
  connect(&mResidence, &Residence::Left, this, &frmMain::Greet);
  EnableButtons();
}

QWidget* frmMain::MakeProgressArea() {
  auto* area = new QWidget;
  auto* layout = new QGridLayout(area);
  layout->setContentsMargins({});
  layout->setColumnStretch(1, 1);
  const std::pair<const char*, QWidget*> rows[] = {{"全体", mTotal}, {"個別", mStep}, {"内容", mRecord}};
  for (int row = 0; const auto& [caption, widget] : rows) {
    layout->addWidget(new QLabel(caption), row, 0);
    layout->addWidget(widget, row++, 1);
  }
  mRecord->setFrameStyle(QFrame::Panel | QFrame::Sunken);
  // A record is data: a label left to guess could take it for rich text.
  mRecord->setTextFormat(Qt::PlainText);
  mRecord->setFont(mLog->font());
  mRecord->setFixedHeight(mStep->height());
  // A record may be wider than the window; it is cut, and never pushes the window wider.
  mRecord->setSizePolicy(QSizePolicy::Ignored, QSizePolicy::Fixed);
  return area;
}

QWidget* frmMain::MakeImportArea() {
  QWidget* area = MakeBand(QColor(0, 128, 0));
  auto* layout = new QGridLayout(area);
  mImportButton = MakeButton("データ取込", &frmMain::Import);
  mCancelButton = MakeButton("キャンセル", &frmMain::Cancel);
  layout->addWidget(mNormalData, 0, 0);
  layout->addWidget(mSetupData, 1, 0);
  layout->addWidget(mImportButton, 0, 1);
  layout->addWidget(mCancelButton, 1, 1);

  QFont bold = font();
  bold.setBold(true);
  for (QRadioButton* choice : {mNormalData, mSetupData}) choice->setFont(bold);
  // Checked before the connect, so that ImportKindChosen doesn't run while the window is being
  // built.
  mNormalData->setChecked(true);
  // The two choices exclude each other, so this one signal tells of both.
  connect(mNormalData, &QRadioButton::toggled, this,
          [this](bool isNormal) { ImportKindChosen(isNormal ? ImportKind::Normal : ImportKind::Setup); });
  return area;
}

QWidget* frmMain::MakeButtonRow() {
  QWidget* row = MakeBand(QColor(128, 64, 0));
  auto* layout = new QHBoxLayout(row);
  mTrayButton = MakeButton("トレイ格納", &frmMain::GoToTray);
  for (QPushButton* button :
       {MakeButton("ヘルプ", &frmMain::ShowHelp), MakeButton("INDEX作成", &frmMain::BuildIndexes),
        mTrayButton, MakeButton("最小化", &frmMain::showMinimized), MakeButton("終　了", &frmMain::Exit)}) {
    layout->addWidget(button);
  }
  return row;
}

QPushButton* frmMain::MakeButton(const QString& text, void (frmMain::*clicked)()) {
  auto* button = new QPushButton(text);
  button->setAutoDefault(true);  // the Enter key presses it, too
  connect(button, &QPushButton::clicked, this, clicked);
  return button;
}

void frmMain::Open(std::optional<ImportKind> kind) {
  show();
  Greet();
  // Comes after Greet, which makes a choice of its own. If that changes here, ImportKindChosen
  // clears the greeting; if not, it stays.
  if (kind) (kind == ImportKind::Setup ? mSetupData : mNormalData)->setChecked(true);
}

void frmMain::Greet() {
  ClearProgress();
  const bool isSetUp = mSettings.IsSetUp();
  mTrayButton->setVisible(isSetUp);
  {
    // What was logged in the notification area stays readable.
    const QSignalBlocker keepsLog(mNormalData);
    (isSetUp ? mNormalData : mSetupData)->setChecked(true);
  }
  mLog->AddLogLine(isSetUp ? kReady : kSetupIsDue);
  mImportButton->setFocus();
}

void frmMain::ClearProgress() {
  mTotal->Set(0, 0);
  mStep->Set(0, 0);
  mRecord->clear();
}

void frmMain::ImportKindChosen(ImportKind kind) {
  mLog->clear();
  if (kind == ImportKind::Normal) mLog->AddLogLine(kReady);
  mImportButton->setFocus();
}

// Runs at the beginning and the end of a job, and once for the new window. The button for indexes
// isn't disabled here; BuildIndexes tests the slot itself.
void frmMain::EnableButtons() {
  // A button that is disabled would hand the keyboard to its neighbour, and the next Enter press that one.
  if (mSlot.IsBusy()) mLog->setFocus();
  for (QWidget* widget :
       std::initializer_list<QWidget*>{mNormalData, mSetupData, mImportButton, mTrayButton}) {
    widget->setEnabled(!mSlot.IsBusy());
  }
  mCancelButton->setEnabled(mSlot.IsBusy() && mMayCancel == MayCancel::Yes);
  if (mSlot.IsBusy()) return;
  mImportButton->setFocus();
  mMayCancel = MayCancel::Yes;  // the rounds of the notification area start by themselves
}

void frmMain::ShowNews(const JobNews& news) {
  mLog->AddLogLines(news.lines);
  if (news.total) mTotal->Set(news.total->value, news.total->maximum);
  if (news.step) mStep->Set(news.step->value, news.step->maximum);
  if (news.record) mRecord->setText(QString::fromStdString(Utf8FromCp932(*news.record)));
  for (const std::string& text : news.messages) {
    ShowMessage(this, QMessageBox::Information, kMessageTitle, QString::fromStdString(text));
  }
}

// The slot has to be free: if it refused the work, the log would be cleared and mMayCancel changed
// already. The callers see to that by disabled buttons or a test. With trouble in the database
// nothing is cleared, and `ended` isn't called.
void frmMain::Start(MayCancel cancel, JobSlot::Work work, JobSlot::Ended ended) {
  if (const auto trouble = DatabaseTrouble(mSettings.DatabaseFolder(), mProgramFolder)) {
    return ShowMessage(this, QMessageBox::Information, kMessageTitle, QString::fromStdString(*trouble));
  }
  mLog->clear();
  ClearProgress();
  // Set before the slot starts, since EnableButtons reads it when the job's beginning is
  // signalled.
  mMayCancel = cancel;
  mSlot.Start(std::move(work), std::move(ended));
}

void frmMain::Import() {
  const ImportKind kind = mSetupData->isChecked() ? ImportKind::Setup : ImportKind::Normal;
  // The work gets its own copy, because it outlives this call in another thread. The date is that
  // of the click, even when the import runs past midnight.
  const ImportContext context{.programFolder = mProgramFolder,
                              .databaseFolder = mSettings.DatabaseFolder(),
                              .makeLink = [folder = mProgramFolder] { return MakeJvLink(folder); },
                              .today = Today()};
  Start(
      MayCancel::Yes, [context, kind](JobReport& report) { return ImportDriver(context, report).Run(kind); },
      [this, kind](Outcome outcome) {
        // Greet hides the button while the setup is due; now it appears without a restart.
        if (kind == ImportKind::Setup && outcome == Outcome::Done) mTrayButton->show();
      });
}

void frmMain::Cancel() {
  // The job runs on until it notices, and a second click would add nothing. EnableButtons turns
  // the button on again with the next job that may be cancelled.
  mCancelButton->setEnabled(false);
  mSlot.Cancel();
}

void frmMain::BuildIndexes() {
  if (mSlot.IsBusy()) return QApplication::beep();
  Start(MayCancel::No, [folder = mSettings.DatabaseFolder()](JobReport& report) {
    JikanHyoji(report, "開始時間 ");
    const Outcome outcome = IndexJob(folder, report).Rebuild();
    JikanHyoji(report, "終了時間 ");
    return outcome;
  });
}

void frmMain::GoToTray() {
  // With Shift held, the button fetches the data of one date, and the window stays.
  if (QApplication::keyboardModifiers() & Qt::ShiftModifier) return AskDate();
  Start(
      MayCancel::Yes, [this](JobReport& report) { return mRaceDayJobs.Begin(Today(), report); },
      [this](Outcome outcome) {
        // By now the slot is free, which the rounds need. After a failure or a cancel the window
        // stays where it is.
        if (outcome == Outcome::Done) mResidence.Begin();
      });
}

void frmMain::AskDate() {
  auto* question = new QInputDialog(this);
  // The call of open() below returns at once, so the dialog has to delete itself.
  question->setAttribute(Qt::WA_DeleteOnClose);
  question->setWindowTitle("開催日の入力");
  question->setLabelText(
      "速報データの取り込みを行う年月日を入力してください。　\n\n（記入例　2010年4月1日の場合　20100401）");
  question->setTextValue(QString::fromStdString(DateText(Today())));
  connect(question, &QInputDialog::textValueSelected, this, &frmMain::FetchDate);
  connect(question, &QInputDialog::rejected, this, [this] { FetchDate(""); });
  question->open();
}

void frmMain::FetchDate(const QString& answer) {
  mLog->clear();
  const auto tellReady = [this](Outcome = Outcome::Done) { mLog->AddLogLine(kReady); };
  if (answer.isEmpty()) return tellReady();
  static const QRegularExpression kDate("^[0-9]{8}$");
  // An answer of another form means today: 2010/4/1 isn't eight digits.
  const std::string date = kDate.match(answer).hasMatch() ? answer.toStdString() : DateText(Today());
  Start(
      MayCancel::Yes, [this, date](JobReport& report) { return mRaceDayJobs.FetchDate(date, report); },
      tellReady);
}

void frmMain::ShowHelp() {
  // The order is .HLP in the database folder, .HLP in the program folder, then .CHM in the same
  // two; the first that exists is opened.
  for (const char* type : {".HLP", ".CHM"}) {
    for (const std::filesystem::path& folder : {mSettings.DatabaseFolder(), mProgramFolder}) {
      const std::filesystem::path file = folder / (std::string("RanikaSQL100") + type);
      if (std::error_code unreadable; !std::filesystem::exists(file, unreadable)) continue;
      QDesktopServices::openUrl(QUrl::fromLocalFile(QString::fromStdString(file.string())));
      return;
    }
  }
  ShowMessage(this, QMessageBox::Information, "ヘルプファイル不明",
              "フォルダ内に、ヘルプファイルを見つけることができません。");
}

void frmMain::Exit() {
  // Nothing new can be started from the window while the running job comes to its end.
  setEnabled(false);
  mSlot.Quit();
}

void frmMain::closeEvent(QCloseEvent* event) {
  // Closing by the title bar does nothing during a job; Exit is the way to stop the job and leave.
  if (mSlot.IsBusy()) return event->ignore();
  event->accept();
  QCoreApplication::exit();
}
