#pragma once

#include <QIcon>

/// The pictures of the toolbar buttons.
enum class Glyph { Back, Next, Home, Reload, Table, Order, Login, Notice, Stopwatch, Fetch };

/// A line drawing in one colour, sharp in every size.
QIcon MakeIcon(Glyph glyph);

/// Of all windows of the program: a horseshoe on turf.
QIcon ViewerIcon();
