#pragma once

#include <QColor>
#include <QPalette>

/// Links in grids and labels that bring no colour of their own, and the one under the mouse.
inline constexpr QColor kLink(0, 0, 255);
inline constexpr QColor kMarkedLink(255, 0, 255);

/// Where a label finds the two in its palette, as they suit the background that it lies on.
inline constexpr QPalette::ColorRole kLinkRole = QPalette::Link;
inline constexpr QPalette::ColorRole kMarkedLinkRole = QPalette::LinkVisited;
