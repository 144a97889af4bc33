/*
 * Draws the tray icon in two colours, green at rest and orange in turn with it, and swaps them by
 * a timer. Each change of picture goes through Show, which remembers the one that is up, so the
 * timer just asks for the other. A plain click is passed on as Click; other kinds of activation
 * are ignored.
 */
#include "builder/shell/CTray.h"

#include "ui/DrawnIcon.h"

namespace {

constexpr std::chrono::milliseconds kTurn(400);

/// A cylinder, as databases are drawn everywhere.
void DrawCylinder(QPainter& painter, const QColor& colour) {
  painter.setPen(QPen(colour.darker(200), 1));
  painter.setBrush(colour);
  for (const double bottom : {10.5, 7.0, 3.5}) {
    painter.drawEllipse(QRectF(1.5, bottom - 2, 13, 5));
    // Hides the upper half of the outline, so that only the front rim of each disc is left.
    painter.fillRect(QRectF(1.5, bottom - 2, 13, 2.5), colour);
    painter.drawLine(QPointF(1.5, bottom - 2), QPointF(1.5, bottom + 0.5));
    painter.drawLine(QPointF(14.5, bottom - 2), QPointF(14.5, bottom + 0.5));
  }
  painter.setBrush(colour.lighter(140));
  painter.drawEllipse(QRectF(1.5, 0.5, 13, 4));
}

}  // namespace

CTray::CTray() {
  mIcon.setToolTip("Ranikaのデータベース");
  mTurn.setInterval(kTurn);
  connect(&mTurn, &QTimer::timeout, this, [this] { Show(!mResting); });
  connect(&mIcon, &QSystemTrayIcon::activated, this, [this](QSystemTrayIcon::ActivationReason reason) {
    if (reason == QSystemTrayIcon::Trigger) emit Click();
  });
  Show(true);
}

void CTray::AddIcon() {
  mIcon.show();
}

void CTray::DeleteIcon() {
  Blink(false);
  mIcon.hide();
}

void CTray::Blink(bool on) {
  on ? mTurn.start() : mTurn.stop();
  // Blinking starts and ends on the resting picture, whichever was up.
  Show(true);
}

void CTray::Show(bool resting) {
  mResting = resting;
  mIcon.setIcon(Picture(resting));
}

QIcon CTray::Picture(bool resting) {
  const QColor colour = resting ? QColor(0, 128, 0) : QColor(255, 160, 0);
  return DrawnIcon([&](QPainter& painter) { DrawCylinder(painter, colour); });
}
