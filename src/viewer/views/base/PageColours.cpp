#include "viewer/views/base/PageColours.h"

#include <QWidget>

#include "viewer/data/format/Colours.h"

void SetBackground(QWidget& widget, QColor colour) {
  QPalette palette;
  palette.setColor(QPalette::Window, colour);
  palette.setColor(QPalette::WindowText, ContrastTextColor(colour));
  widget.setPalette(palette);
  widget.setAutoFillBackground(true);
}
