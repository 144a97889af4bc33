#pragma once

#include <QDateEdit>

/// A day to type or to pick from a calendar.
class DaySelector : public QDateEdit {
  Q_OBJECT
public:
  explicit DaySelector(QWidget* parent = nullptr);

  /// yyyymmdd
  QString Day() const;
  /// Shows the day yyyymmdd without a signal; false, and `today` is shown, when it is no day.
  bool SetDay(const QString& day, QDate today);

  /// Days go on beyond the ends of their month.
  void stepBy(int steps) override;

protected:
  StepEnabled stepEnabled() const override { return StepUpEnabled | StepDownEnabled; }
  void keyPressEvent(QKeyEvent* event) override;
};
