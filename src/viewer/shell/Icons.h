#pragma once

#include <QIcon>

enum class Glyph { Back, Next, Home, Reload };

/// A line drawing in one colour, sharp in every size.
QIcon MakeIcon(Glyph glyph);

/// Of all windows of the program: a horseshoe on turf.
QIcon ViewerIcon();
