#pragma once

#include <QColor>

class QWidget;

/// The two background colours of a page, from the settings.
struct PageColours {
  QColor light{238, 238, 224};
  QColor dark{204, 204, 192};
};

/// Fills a widget with a colour, and sees to it that its labels, links and controls can be read there.
void SetBackground(QWidget& widget, QColor colour);

/// A text colour that is made for paper: as it is on a light background, much paler on a dark one.
QColor ReadableOn(QColor background, QColor text);
