/*
 * Puts the window away behind a tray icon and offers the slot one round of work a minute, until a
 * click on the icon or a restored window ends it. The first round comes a minute after Begin. The
 * running timer is also the mark that the window is away.
 */
#include "builder/shell/Residence.h"

#include <QEvent>
#include <QWidget>

Residence::Residence(QWidget& window, JobSlot& slot, JobSlot::Work round, const Profile& settings)
    : mWindow(window), mSlot(slot), mRound(std::move(round)), mSettings(settings) {
  mMinute.setInterval(std::chrono::minutes(1));
  connect(&mMinute, &QTimer::timeout, this, &Residence::Refresh);
  connect(&mTray, &CTray::Click, this, &Residence::Leave);
  mWindow.installEventFilter(this);
}

void Residence::Begin() {
  mTray.AddIcon();
  CTray::IsAvailable() ? mWindow.hide() : mWindow.showMinimized();
  mMinute.start();
}

void Residence::Refresh() {
  const bool isLost = mWindow.isHidden() && !CTray::IsAvailable();
  if (isLost) mWindow.showMinimized();
  // While a job still runs, this round is left out; nothing is queued.
  if (!mSlot.Start(mRound, [this](Outcome) { mTray.Blink(false); })) return;
  mTray.Blink(true);
  // Nothing here reads it; programs beside this one may.
  if (!mHasRefreshed || mSettings.Read("SetTimer", "Interval").empty()) {
    mSettings.Write("SetTimer", "Interval", "1");
  }
  mHasRefreshed = true;
}

void Residence::Leave() {
  // Stopped first: showNormal changes the window state, and eventFilter would otherwise call Leave
  // again.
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
