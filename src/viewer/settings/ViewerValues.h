#pragma once

#include "viewer/settings/ViewerSettings.h"

/// The calendar's order: last racecourse first with its days in order, or the newest day first.
enum class MeetingOrder { ByRacecourse, NewestFirst };

/// The order of the slope-training list: by one of its columns, at first by the time of day.
struct WorkoutOrder {
  int col = 1;
  bool reversed = false;

  bool operator==(const WorkoutOrder&) const = default;
};

/// What the user chooses on one page and all later ones follow, until the viewer ends.
struct ViewerValues {
  explicit ViewerValues(const ViewerSettings& settings)
      : kaiSelSortMode(settings.Text(kSyutubahyoDSP) == "Bottom" ? MeetingOrder::NewestFirst
                                                                 : MeetingOrder::ByRacecourse) {}

  MeetingOrder kaiSelSortMode;
  /// The order of the lists of horses.
  int listSortMode = 0;
  WorkoutOrder workoutOrder;
};
