/*
 * Paints an icon anew for each of six sizes instead of stretching one picture.
 */
#include "ui/DrawnIcon.h"

QIcon DrawnIcon(const std::function<void(QPainter&)>& draw) {
  QIcon icon;
  for (const int size : {16, 22, 24, 32, 48, 64}) {
    QPixmap picture(size, size);
    picture.fill(Qt::transparent);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    // At 24 pixels the factor is 1.5: a point drawn at 8 lands at 12.
    painter.scale(size / 16.0, size / 16.0);
    draw(painter);
    painter.end();
    icon.addPixmap(picture);
  }
  return icon;
}
