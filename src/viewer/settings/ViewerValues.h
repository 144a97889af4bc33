#pragma once

#include "viewer/settings/ViewerSettings.h"

/// The calendar's order: last racecourse first with its days in order, or the newest day first.
enum class MeetingOrder { ByRacecourse, NewestFirst };

/// What the user chooses on one page and all later ones follow, until the viewer ends.
struct ViewerValues {
  explicit ViewerValues(const ViewerSettings& settings)
      : kaiSelSortMode(settings.Text(kSyutubahyoDSP) == "Bottom" ? MeetingOrder::NewestFirst
                                                                 : MeetingOrder::ByRacecourse) {}

  MeetingOrder kaiSelSortMode;
  /// The order of the lists of horses.
  int listSortMode = 0;
};
