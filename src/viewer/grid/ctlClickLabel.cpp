/*
 * Shows a `clsGridItem` as a label and passes its clicks and menu requests to the `LinkArea`
 * around it. Whether the item has a key decides the cursor, the colour and which mouse events the
 * label takes.
 */
#include "viewer/grid/ctlClickLabel.h"

#include <QContextMenuEvent>

#include "viewer/grid/LinkArea.h"
#include "viewer/grid/LinkColours.h"
#include "viewer/grid/PlainTip.h"

ctlClickLabel::ctlClickLabel(QWidget* parent) : ElidedLabel(parent) {}

ctlClickLabel::ctlClickLabel(const clsGridItem& link, QWidget* parent) : ctlClickLabel(parent) {
  SetLink(link);
}

void ctlClickLabel::SetLink(const clsGridItem& link) {
  mLink = link;
  setText(link.text);
  setToolTip(PlainTip(link.toolTip));
  if (link.HasAKey()) {
    setCursor(Qt::PointingHandCursor);
  } else {
    unsetCursor();
  }
  ShowMark(false);
}

void ctlClickLabel::ShowMark(bool marked) {
  setForegroundRole(marked ? kMarkedLinkRole : mLink.HasAKey() ? kLinkRole : QPalette::WindowText);
}

void ctlClickLabel::enterEvent(QEnterEvent*) {
  ShowMark(mLink.HasAKey());
}

void ctlClickLabel::leaveEvent(QEvent*) {
  ShowMark(false);
}

void ctlClickLabel::mousePressEvent(QMouseEvent* event) {
  // An accepted press makes Qt send the release here as well; an ignored one goes on to the
  // parent.
  event->setAccepted(mLink.HasAKey());
}

void ctlClickLabel::mouseReleaseEvent(QMouseEvent* event) {
  // Letting go outside the label calls the click off.
  if (!mLink.HasAKey() || !rect().contains(event->position().toPoint())) return;
  LinkArea::Click(*this, mLink, *event);
}

void ctlClickLabel::contextMenuEvent(QContextMenuEvent* event) {
  // Ignoring lets a parent offer its own menu.
  if (!mLink.HasAKey()) return event->ignore();
  LinkArea::AskMenu(*this, mLink);
}
