#pragma once

#include <array>

#include "viewer/data/race/RaceHead.h"
#include "viewer/views/base/PageHead.h"

/// The head of the pages about one race.
class RaceHeader : public PageHead {
  Q_OBJECT
public:
  explicit RaceHeader(const PageColours& colours, QWidget* parent = nullptr);

  void Show(const RaceHead& race);
  /// How far the data have come, in red at the band's end; nothing for an empty text.
  void ShowStage(const QString& stage);

private:
  ctlClickLabel* mName;
  ctlClickLabel* mPostTime;
  ctlClickLabel* mStage;
  ctlClickLabel* mConditions;
  ctlClickLabel* mCourse;
  std::array<ctlClickLabel*, 4> mFigures;
  ctlClickLabel* mTimeKind;
};
