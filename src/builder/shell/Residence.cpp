#include "builder/shell/Residence.h"

#include <QEvent>
#include <QWidget>

#include "core/jobs/LocalTime.h"

Residence::Residence(QWidget& window, JobSlot& slot, RaceDayJobs& jobs, const BuilderSettings& settings)
    : mWindow(window), mSlot(slot), mJobs(jobs), mSettings(settings) {
  mMinute.setInterval(std::chrono::minutes(1));
  connect(&mMinute, &QTimer::timeout, this, &Residence::Refresh);
  connect(&mTray, &CTray::Click, this, &Residence::Leave);
  mWindow.installEventFilter(this);
}

void Residence::Begin() {
  mTray.AddIcon() ? mWindow.hide() : mWindow.showMinimized();
  mMinute.start();
}

void Residence::Refresh() {
  const auto refresh = [this](JobReport& report) { return mJobs.Refresh(Today(), report); };
  if (!mSlot.Start(Job::RaceDay, refresh, [this](Outcome) { mTray.Blink(false); })) return;
  mTray.Blink(true);
  // Nothing here reads it; programs beside this one may.
  const Profile& file = mSettings.File();
  if (!mHasRefreshed || file.Read("SetTimer", "Interval").empty()) file.Write("SetTimer", "Interval", "1");
  mHasRefreshed = true;
}

void Residence::Leave() {
  mMinute.stop();
  mTray.DeleteIcon();
  mWindow.showNormal();
  mWindow.raise();
  mWindow.activateWindow();
  emit Left();
}

bool Residence::eventFilter(QObject*, QEvent* event) {
  const bool comesBack =
      mMinute.isActive() && event->type() == QEvent::WindowStateChange && !mWindow.isMinimized();
  if (comesBack) Leave();
  return false;
}
