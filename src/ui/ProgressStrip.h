#pragma once

#include <QFrame>

/// A progress bar with its percentage in the middle, to one decimal.
class ProgressStrip : public QFrame {
public:
  explicit ProgressStrip(QWidget* parent = nullptr);

  void Set(int value, int maximum);
  QString Text() const;

protected:
  void paintEvent(QPaintEvent* event) override;

private:
  int mValue = 0;
  int mMaximum = 0;
};
