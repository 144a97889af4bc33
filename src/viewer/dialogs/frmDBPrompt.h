#pragma once

#include <QDialog>
#include <QMessageBox>
#include <QPointer>
#include <QStatusBar>

#include "core/realtime/FetchSequence.h"
#include "ui/JobSlot.h"

/// Stands in front of the windows while race-day data is fetched, and closes itself when that has ended. What
/// failed is then told in one message, over its parent. Closing it asks whether to cancel the fetch.
class frmDBPrompt : public QDialog {
  Q_OBJECT
public:
  /// Starts the fetch.
  frmDBPrompt(const FetchSequence& fetch, QWidget* parent);

  void reject() override;

private:
  void ShowNews(const JobNews& news);
  void End();

  JobSlot mSlot;
  QStringList mFailures;
  bool mIsCancelled = false;
  QPointer<QMessageBox> mQuestion;
  QStatusBar* mStatus = new QStatusBar;
};
