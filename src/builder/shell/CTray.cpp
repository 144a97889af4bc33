#include "builder/shell/CTray.h"

#include <QPainter>

namespace {

constexpr std::chrono::milliseconds kTurn(400);

/// A cylinder, as databases are drawn everywhere.
QPixmap Cylinder(int size, const QColor& colour) {
  QPixmap picture(size, size);
  picture.fill(Qt::transparent);
  QPainter painter(&picture);
  painter.setRenderHint(QPainter::Antialiasing);
  painter.scale(size / 16.0, size / 16.0);
  painter.setPen(QPen(colour.darker(200), 1));
  painter.setBrush(colour);
  for (const double bottom : {10.5, 7.0, 3.5}) {
    painter.drawEllipse(QRectF(1.5, bottom - 2, 13, 5));
    painter.fillRect(QRectF(1.5, bottom - 2, 13, 2.5), colour);
    painter.drawLine(QPointF(1.5, bottom - 2), QPointF(1.5, bottom + 0.5));
    painter.drawLine(QPointF(14.5, bottom - 2), QPointF(14.5, bottom + 0.5));
  }
  painter.setBrush(colour.lighter(140));
  painter.drawEllipse(QRectF(1.5, 0.5, 13, 4));
  return picture;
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
  Show(true);
}

void CTray::Show(bool resting) {
  mResting = resting;
  mIcon.setIcon(Picture(resting));
}

QIcon CTray::Picture(bool resting) {
  QIcon icon;
  for (const int size : {16, 22, 24, 32, 48, 64}) {
    icon.addPixmap(Cylinder(size, resting ? QColor(0, 128, 0) : QColor(255, 160, 0)));
  }
  return icon;
}
