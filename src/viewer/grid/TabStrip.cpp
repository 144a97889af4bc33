/*
 * Keeps whether a tab is enabled in its tab data, so a tab that was never given a state counts as
 * disabled. Mouse, wheel and arrow keys heed that state, while `setCurrentIndex` from code does
 * not.
 */
#include "viewer/grid/TabStrip.h"

#include <QMouseEvent>

void TabStrip::SetEnabled(int tab, bool enabled) {
  setTabData(tab, enabled);
  // Not `WindowText`: a page sets that for its labels, the same in all states.
  setTabTextColor(tab,
                  enabled ? QColor() : palette().color(QPalette::Disabled, QPalette::ButtonText).darker(130));
}

void TabStrip::mousePressEvent(QMouseEvent* event) {
  const int tab = tabAt(event->position().toPoint());
  if (tab >= 0 && !IsEnabled(tab)) return;
  QTabBar::mousePressEvent(event);
}

void TabStrip::wheelEvent(QWheelEvent* event) {
  Step(event->angleDelta().y() < 0 ? 1 : -1);
}

void TabStrip::keyPressEvent(QKeyEvent* event) {
  if (event->key() == Qt::Key_Left || event->key() == Qt::Key_Right) {
    Step(event->key() == Qt::Key_Right ? 1 : -1);
  } else {
    QTabBar::keyPressEvent(event);
  }
}

// Skips disabled and hidden tabs without wrapping round: with tab 1 disabled, a step right from 0
// lands on 2. If none is left, the current tab stays.
void TabStrip::Step(int direction) {
  for (int tab = currentIndex() + direction; tab >= 0 && tab < count(); tab += direction) {
    if (IsEnabled(tab) && isTabVisible(tab)) return setCurrentIndex(tab);
  }
}
