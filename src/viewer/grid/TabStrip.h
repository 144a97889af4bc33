#pragma once

#include <QTabBar>

/// A tab bar that stays where it is when the current tab is disabled: to Qt all tabs are enabled, and the
/// strip itself keeps the user from choosing those that are not.
class TabStrip : public QTabBar {
  Q_OBJECT
public:
  using QTabBar::QTabBar;

  void SetEnabled(int tab, bool enabled);
  bool IsEnabled(int tab) const { return tabData(tab).toBool(); }

protected:
  void mousePressEvent(QMouseEvent* event) override;
  void wheelEvent(QWheelEvent* event) override;
  void keyPressEvent(QKeyEvent* event) override;

private:
  void Step(int direction);
};
