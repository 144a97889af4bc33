#pragma once

#include <QColor>

/// Links in grids and labels that bring no colour of their own, and the one under the mouse.
inline constexpr QColor kLink(0, 0, 255);
inline constexpr QColor kMarkedLink(255, 0, 255);
