#pragma once

#include "viewer/data/access/DataRow.h"

/// Stored in place of a weight, a change or a time that can't be told.
inline constexpr int kUnknownFigure = 999;

/// What a run's row in UMA_RACE says, as the grids show it. No value gives the empty text.

/// Weight carried: "57.5", and "56" for a whole number.
QString FutanText(const DataRow& run);
/// " 480 +4", " 480 ±0"; the change is "---" when it can't be told, and so is the weight.
QString BodyWeightText(const DataRow& run);
/// The change alone: "  +4", " ---"; none is " ±0" or "   0".
QString WeightChangeText(const DataRow& run, bool marksNoChange);
/// "34.5" for the last three furlongs.
QString LastFurlongsText(const DataRow& run);
/// Behind the winner, or in front of the second: " 1.2", "-0.3".
QString TimeDiffText(const DataRow& run);
/// Places at the four corners, 11 characters: "12-10- 8- 6", "        3- 2".
QString CornersText(const DataRow& run);
/// Round, racecourse and day: " 2東京5"; the racecourse alone when there is no round.
QString MeetingText(const DataRow& run);
