#pragma once

#include <functional>
#include <optional>

#include "viewer/grid/TabPanes.h"
#include "viewer/settings/ViewerSettings.h"

class QSpinBox;

/// The grid of past runs for any number of them. The one that is wanted first is made at once, so that a
/// fetch makes it beside the window.
class PastRuns {
public:
  PastRuns(int count, std::function<clsGridData(int count)> make)
      : mMake(std::move(make)), mFirstCount(count), mFirst(mMake(count)) {}

  clsGridData Grid(int count) const { return count == mFirstCount ? mFirst : mMake(count); }

private:
  std::function<clsGridData(int)> mMake;
  int mFirstCount;
  clsGridData mFirst;
};

/// The last runs of a race's horses, and above them the box that says how many are shown. The number holds
/// for all races, and is kept.
class PastRunsView : public QWidget {
  Q_OBJECT
public:
  /// The runs begin in column `firstRun`, behind the horse's name.
  PastRunsView(const ViewerSettings& settings, int firstRun, QWidget* parent = nullptr);

  /// Becomes the next tab, whose caption tells the number: "過去5走".
  void AddTo(TabPanes& tabs);
  int Count() const;
  /// Fills its tab.
  void Show(const PastRuns& runs);

private:
  QString Caption() const;
  void SetCount(int count);
  void Present(Scroll scroll);

  const ViewerSettings& mSettings;
  const int mFirstRun;
  QSpinBox* mCount;
  ctlWrappedGrid* mGrid;
  std::optional<PastRuns> mRuns;
  TabPanes* mTabs = nullptr;
  int mTab = 0;
};
