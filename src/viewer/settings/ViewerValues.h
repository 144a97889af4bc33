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

/// The order of the horses of a trainer, owner or breeder; the youngest first until the user chooses another.
struct HorseOrder {
  enum class By { Age, Name, StruckOff, Trainer, Breeder, Origin };

  By by = By::Age;
  bool reversed = false;

  bool operator==(const HorseOrder&) const = default;
};
inline constexpr HorseOrder kOldestFirst{.reversed = true};

/// What the user chooses on one page and all later ones follow, until the viewer ends.
struct ViewerValues {
  explicit ViewerValues(const ViewerSettings& settings)
      : kaiSelSortMode(settings.Text(kSyutubahyoDSP) == "Bottom" ? MeetingOrder::NewestFirst
                                                                 : MeetingOrder::ByRacecourse) {}

  MeetingOrder kaiSelSortMode;
  WorkoutOrder workoutOrder;
  HorseOrder listSortMode;
};
