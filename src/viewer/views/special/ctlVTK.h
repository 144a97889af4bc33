#pragma once

#include "viewer/data/special/clsDataTK.h"
#include "viewer/views/base/TabPage.h"

class PastRunsView;
class RaceHeader;

/// The page of one special race: the horses that are registered for it, from all sides.
class ctlVTK : public TabPage {
  Q_OBJECT
public:
  explicit ctlVTK(const PageContext& context, QWidget* parent = nullptr);

  void SetKey(const QString& key) override;

private:
  void LoadGrids(const RaceHead& head);

  RaceHeader* mHead;
  PastRunsView* mPastRuns;
};
