#pragma once

#include <QFont>

/// Texts are lined up by blanks: a full-width character is exactly as wide as two half-width ones.
inline constexpr int kHalfWidth = 6;

/// The fixed-pitch font of grids and logs, and of labels whose texts are lined up by blanks.
QFont GridFont();

/// The font of all other labels.
QFont LabelFont(double points = 9, bool bold = false);
