#pragma once

#include <QColor>

class QWidget;

/// The two background colours of a page, from the settings.
struct PageColours {
  QColor light{238, 238, 224};
  QColor dark{204, 204, 192};
};

/// Fills a widget with a colour on which the text of its labels can be read.
void SetBackground(QWidget& widget, QColor colour);
