#pragma once

#include <functional>

#include "viewer/grid/ctlWrappedGrid.h"
#include "viewer/settings/ViewerSettings.h"

class QSpinBox;

/// The last runs of a race's horses, and above them the box that says how many are shown. The number holds
/// for all races, and is kept.
class PastRunsView : public QWidget {
  Q_OBJECT
public:
  /// Makes the grid for a number of runs.
  using Make = std::function<clsGridData(int count)>;

  /// The runs begin in column `firstRun`, behind the horse's name.
  PastRunsView(const ViewerSettings& settings, int firstRun, QWidget* parent = nullptr);

  void Show(Make make);
  ctlWrappedGrid* Grid() const { return mGrid; }
  /// The caption of the tab: "過去5走".
  QString Caption() const;

signals:
  void CaptionChanged(const QString& caption);

private:
  void SetCount(int count);
  void Present(Scroll scroll);

  const ViewerSettings& mSettings;
  const int mFirstRun;
  QSpinBox* mCount;
  ctlWrappedGrid* mGrid;
  Make mMake;
};
