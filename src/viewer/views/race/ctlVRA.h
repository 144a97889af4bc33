#pragma once

#include "viewer/data/race/clsDataRA.h"
#include "viewer/views/base/TabPage.h"

class GridSheet;
class PastRunsView;
class RaceHeader;

/// The page of one race: its card, its horses from all sides, its results, and the other races of the day.
class ctlVRA : public TabPage {
  Q_OBJECT
public:
  explicit ctlVRA(const PageContext& context, QWidget* parent = nullptr);

  void SetKey(const QString& key) override;

private:
  void AddTools(const RaceHead& head);
  void LoadGrids(const RaceHead& head);
  void Present(RaceTab tab, const clsGridData& grid);
  void PresentResults(const ResultGrids& grids);

  RaceHeader* mHead;
  PastRunsView* mPastRuns;
  ctlWrappedGrid* mResults;
  ctlWrappedGrid* mPayouts;
  ctlWrappedGrid* mLaps;
};
