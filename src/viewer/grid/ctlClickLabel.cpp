#include "viewer/grid/ctlClickLabel.h"

#include <QContextMenuEvent>
#include <QMouseEvent>

#include "viewer/grid/PlainTip.h"

ctlClickLabel::ctlClickLabel(QWidget* parent) : QLabel(parent) {
  setTextFormat(Qt::PlainText);
}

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
  QPalette colours;
  if (link.HasAKey()) colours.setColor(QPalette::WindowText, Qt::blue);
  if (link.fore.isValid()) colours.setColor(QPalette::WindowText, link.fore);
  setPalette(colours);
}

void ctlClickLabel::mousePressEvent(QMouseEvent* event) {
  event->setAccepted(mLink.HasAKey());
}

void ctlClickLabel::mouseReleaseEvent(QMouseEvent* event) {
  if (!mLink.HasAKey() || !rect().contains(event->position().toPoint())) return;
  const bool left = event->button() == Qt::LeftButton;
  if (event->button() == Qt::MiddleButton || (left && event->modifiers() & Qt::ControlModifier)) {
    emit NewWindowRequested(mLink.link, mLink.key);
  } else if (left) {
    emit LinkClicked(mLink.link, mLink.key);
  }
}

void ctlClickLabel::contextMenuEvent(QContextMenuEvent* event) {
  if (!mLink.HasAKey()) return event->ignore();
  emit LinkMenuRequested(mLink.link, mLink.key);
}
