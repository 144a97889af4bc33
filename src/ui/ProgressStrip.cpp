/*
 * Paints a bar whose percentage stays readable on both its parts. Set stores the clamped value and
 * asks for a repaint when something changed; paintEvent draws the strip from the two stored
 * numbers.
 */
#include "ui/ProgressStrip.h"

#include <QPainter>
#include <algorithm>

ProgressStrip::ProgressStrip(QWidget* parent) : QFrame(parent) {
  setFrameStyle(QFrame::Panel | QFrame::Sunken);
  QFont bold = font();
  bold.setBold(true);
  setFont(bold);
  setFixedHeight(fontMetrics().height() + 6);
  setMinimumWidth(fontMetrics().horizontalAdvance("100.0%") * 3);
}

void ProgressStrip::Set(int value, int maximum) {
  const int inside = std::clamp(value, 0, std::max(maximum, 0));
  if (inside == mValue && maximum == mMaximum) return;
  mValue = inside;
  mMaximum = maximum;
  update();
}

QString ProgressStrip::Text() const {
  // Rounded down, and multiplied in 64 bits against overflow: 1999 of 2000 gives 999, shown as
  // 99.9%, so 100.0% appears only when full.
  const int perMille = mMaximum > 0 ? static_cast<int>(mValue * 1000LL / mMaximum) : 0;
  return QString::asprintf("%3d.%d%%", perMille / 10, perMille % 10);
}

void ProgressStrip::paintEvent(QPaintEvent*) {
  QPainter painter(this);
  const QRect inner = contentsRect();
  painter.fillRect(inner, palette().base());
  painter.setPen(palette().color(QPalette::Text));
  painter.drawText(inner, Qt::AlignCenter, Text());
  // Set clamps, so a value above 0 implies a maximum above 0 and the division is defined.
  if (mValue > 0) {
    QRect filled = inner;
    filled.setWidth(static_cast<int>(static_cast<qint64>(inner.width()) * mValue / mMaximum));
    // The clip lets the white text replace the dark one on the blue part only, even in the middle
    // of a digit.
    painter.setClipRect(filled);
    painter.fillRect(filled, Qt::blue);
    painter.setPen(Qt::white);
    painter.drawText(inner, Qt::AlignCenter, Text());
    painter.setClipping(false);
  }
  drawFrame(&painter);
}
