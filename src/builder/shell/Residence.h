#pragma once

#include <QTimer>

#include "builder/shell/CTray.h"
#include "core/settings/Profile.h"
#include "ui/JobSlot.h"

/// The builder in the notification area: its window is away, and a round of work is done every minute. While
/// the desktop has no notification area, the window is minimised instead, so that it isn't lost.
class Residence : public QObject {
  Q_OBJECT
public:
  Residence(QWidget& window, JobSlot& slot, JobSlot::Work round, const Profile& settings);

  void Begin();
  /// What happens every minute.
  void Refresh();

signals:
  void Left();  ///< the user wants the window back, and it is shown again

protected:
  bool eventFilter(QObject* watched, QEvent* event) override;

private:
  void Leave();

  QWidget& mWindow;
  JobSlot& mSlot;
  JobSlot::Work mRound;
  const Profile& mSettings;
  CTray mTray;
  QTimer mMinute;
  bool mHasRefreshed = false;
};
