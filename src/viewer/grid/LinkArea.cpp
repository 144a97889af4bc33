/*
 * Turns clicks and menu requests on controls into signals of the nearest `LinkArea` among their
 * ancestors, found anew by walking up the parents.
 */
#include "viewer/grid/LinkArea.h"

#include <QMouseEvent>

namespace {

LinkArea* AreaAround(const QWidget& control) {
  for (QWidget* parent = control.parentWidget(); parent; parent = parent->parentWidget()) {
    if (auto* area = qobject_cast<LinkArea*>(parent)) return area;
  }
  return nullptr;
}

}  // namespace

// A click without an area around it is dropped, and so is one with the right button, which comes
// by `AskMenu` instead.
void LinkArea::Click(const QWidget& control, clsGridItem link, const QMouseEvent& event) {
  LinkArea* area = AreaAround(control);
  if (!area) return;
  const bool left = event.button() == Qt::LeftButton;
  if (event.button() == Qt::MiddleButton || (left && event.modifiers() & Qt::ControlModifier)) {
    emit area->NewWindow(link.link, link.key);
  } else if (left) {
    emit area->ChangeTo(link.link, link.key);
  }
}

void LinkArea::AskMenu(const QWidget& control, clsGridItem link) {
  if (LinkArea* area = AreaAround(control)) emit area->LinkContextMenu(link.link, link.key);
}
