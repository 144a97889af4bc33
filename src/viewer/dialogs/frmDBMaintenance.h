#pragma once

#include <QDialog>
#include <QLabel>
#include <QLineEdit>
#include <QPushButton>
#include <QRadioButton>

#include "core/jobs/Maintenance.h"
#include "ui/JobSlot.h"
#include "ui/LogPane.h"
#include "ui/ProgressStrip.h"

/// Deletes the races of old years or rebuilds the search indexes, with a log and a bar. It can't be closed
/// during a run.
class frmDBMaintenance : public QDialog {
  Q_OBJECT
public:
  frmDBMaintenance(const std::filesystem::path& programFolder, const std::filesystem::path& databaseFolder,
                   std::chrono::year_month_day today, QWidget* parent);

  /// No run can be started before: pages may still be reading.
  void AllowStart();
  void reject() override;

private:
  QWidget* MakeButtons();
  void Explain(const QString& text);
  void EnableControls();
  /// The year in the box, corrected; nothing, and a message, when it is too recent.
  std::optional<std::chrono::year> ChosenYear();
  void Start();
  void ShowNews(const JobNews& news);

  Maintenance mJob;
  JobSlot mSlot;
  bool mMayStart = false;

  QRadioButton* mDeletion = new QRadioButton("データの整理");
  QLineEdit* mYear = new QLineEdit;
  QLabel* mYearCaption = new QLabel("年（含む）以前のレースデータを削除します");
  QRadioButton* mRebuild = new QRadioButton("INDEXの作成");
  QPushButton* mStart = new QPushButton("開　始");
  QPushButton* mCancel = new QPushButton("キャンセル");
  ProgressStrip* mBar = new ProgressStrip;
  LogPane* mLog = new LogPane;
};
