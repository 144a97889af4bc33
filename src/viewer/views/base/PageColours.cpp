#include "viewer/views/base/PageColours.h"

#include <QWidget>

#include "viewer/data/format/Colours.h"
#include "viewer/grid/LinkColours.h"

namespace {

bool IsDark(QColor background) {
  return ContrastTextColor(background) == kWhite;
}

QPalette DarkControls() {
  QPalette palette(QColor(96, 96, 96));
  // Qt would draw them darker still.
  for (const auto role : {QPalette::ButtonText, QPalette::Text})
    palette.setColor(QPalette::Disabled, role, Qt::gray);
  return palette;
}

}  // namespace

void SetBackground(QWidget& widget, QColor colour) {
  // Styles draw arrows and lists in the labels' colour: where that is white, the controls must be dark. Each
  // role is set in any case, because a light band may lie on a dark page.
  const QPalette controls = IsDark(colour) ? DarkControls() : QPalette();
  QPalette palette;
  for (const auto group : {QPalette::Active, QPalette::Inactive, QPalette::Disabled}) {
    for (const auto role :
         {QPalette::Button, QPalette::ButtonText, QPalette::Base, QPalette::AlternateBase, QPalette::Text})
      palette.setColor(group, role, controls.color(group, role));
  }
  palette.setColor(QPalette::Window, colour);
  palette.setColor(QPalette::WindowText, ContrastTextColor(colour));
  palette.setColor(kLinkRole, ReadableOn(colour, kLink));
  palette.setColor(kMarkedLinkRole, ReadableOn(colour, kMarkedLink));
  widget.setPalette(palette);
  widget.setAutoFillBackground(true);
}

QColor ReadableOn(QColor background, QColor text) {
  if (!IsDark(background)) return text;
  const auto pale = [](int part) { return (part + 2 * 255) / 3; };
  return {pale(text.red()), pale(text.green()), pale(text.blue())};
}
