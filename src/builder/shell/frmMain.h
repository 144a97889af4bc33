#pragma once

#include <QLabel>
#include <QPushButton>
#include <QRadioButton>
#include <QWidget>
#include <optional>

#include "builder/import/ImportContext.h"
#include "builder/shell/RaceDayJobs.h"
#include "builder/shell/Residence.h"
#include "core/settings/BuilderSettings.h"
#include "ui/LogPane.h"
#include "ui/ProgressStrip.h"

/// The builder's window: starts and cancels its jobs, and shows how they go.
class frmMain : public QWidget {
  Q_OBJECT
public:
  frmMain(const std::filesystem::path& programFolder, RaceDayFetch& fetch);

  /// Shows the window with the import that is due, or with the given one.
  void Open(std::optional<ImportKind> kind = std::nullopt);

protected:
  void closeEvent(QCloseEvent* event) override;

private:
  enum class MayCancel { No, Yes };

  QWidget* MakeProgressArea();
  QWidget* MakeImportArea();
  QWidget* MakeButtonRow();
  QPushButton* MakeButton(const QString& text, void (frmMain::*clicked)());

  void Greet();
  void ImportKindChosen(ImportKind kind);
  void ShowNews(const JobNews& news);
  void EnableButtons();
  void ClearProgress();

  /// `cancel`: whether the user may stop the job.
  void Start(MayCancel cancel, JobSlot::Work work, JobSlot::Ended ended = {});
  void Import();
  void Cancel();
  void ShowHelp();
  void BuildIndexes();
  void GoToTray();
  void AskDate();
  void FetchDate(const QString& answer);
  void Exit();

  const std::filesystem::path mProgramFolder;
  const BuilderSettings mSettings;
  RaceDayJobs mRaceDayJobs;
  JobSlot mSlot;
  Residence mResidence;
  MayCancel mMayCancel = MayCancel::Yes;

  ProgressStrip* mTotal = new ProgressStrip;
  ProgressStrip* mStep = new ProgressStrip;
  QLabel* mRecord = new QLabel;
  QRadioButton* mNormalData = new QRadioButton("通常データ");
  QRadioButton* mSetupData = new QRadioButton("SetupData");
  QPushButton* mImportButton;
  QPushButton* mCancelButton;
  QPushButton* mTrayButton;
  LogPane* mLog = new LogPane;
};
