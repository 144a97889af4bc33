#pragma once

#include <QTimer>

#include "builder/shell/CTray.h"
#include "builder/shell/JobSlot.h"
#include "builder/shell/RaceDayJobs.h"
#include "core/settings/BuilderSettings.h"

/// The builder in the notification area: its window is away, and the day's races are refreshed every minute.
/// A desktop without a notification area has the window minimised instead, so that it isn't lost.
class Residence : public QObject {
  Q_OBJECT
public:
  Residence(QWidget& window, JobSlot& slot, RaceDayJobs& jobs, const BuilderSettings& settings);

  void Begin();

signals:
  void Left();  ///< the user wants the window back, and it is shown again

protected:
  bool eventFilter(QObject* watched, QEvent* event) override;

private:
  void Refresh();
  void Leave();

  QWidget& mWindow;
  JobSlot& mSlot;
  RaceDayJobs& mJobs;
  const BuilderSettings& mSettings;
  CTray mTray;
  QTimer mMinute;
  bool mHasRefreshed = false;
};
