#pragma once

#include "viewer/views/base/GridPage.h"

class DaySelector;
class QComboBox;

/// The slope-training list of a day. Its key is the day and a digit for the centre (0 both, 1 美浦, 2 栗東);
/// the empty key stands for the newest day with workouts, any other for today.
class ctlVHCSel : public GridPage {
  Q_OBJECT
public:
  explicit ctlVHCSel(const PageContext& context, QWidget* parent = nullptr);

  void SetKey(const QString& key) override;
  ViewerState State() const override;
  void Restore(const ViewerState& state) override;

private:
  QString Choice() const override;
  void LoadWorkouts();
  void ChangeOrder(int row, int col);

  DaySelector* mDay;
  QComboBox* mCentre;
  QLabel* mCount;
  WorkoutOrder mOrder;
  /// By the time of day.
  clsGridData mWorkouts;
};
