#pragma once

#include "viewer/views/horses/HorsePage.h"

class QLabel;
struct PlacingGrids;

/// The page of a racehorse: its pedigree, its runs from several sides, and its training on the slope.
class ctlVUM : public HorsePage {
  Q_OBJECT
public:
  explicit ctlVUM(const PageContext& context, QWidget* parent = nullptr);

private:
  void LoadGrids(const DataRow& horse) override;
  QWidget* MakeHistoryTab();
  QWidget* MakePlacingsTab();
  void PresentPlacings(const PlacingGrids& grids);

  QLabel* mObstacleNote = nullptr;
  ctlWrappedGrid* mByCourse = nullptr;
  ctlWrappedGrid* mByGoing = nullptr;
  ctlWrappedGrid* mByDistance = nullptr;
};
