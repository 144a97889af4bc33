#pragma once

#include <QMouseEvent>

#include "viewer/grid/clsGridItem.h"

/// Follows a link by the signal that the click asks for: left here, middle or Ctrl in a new window.
template <typename Control>
void EmitLinkClick(Control& control, const clsGridItem& item, const QMouseEvent& event) {
  const bool left = event.button() == Qt::LeftButton;
  if (event.button() == Qt::MiddleButton || (left && event.modifiers() & Qt::ControlModifier)) {
    emit control.NewWindowRequested(item.link, item.key);
  } else if (left) {
    emit control.LinkClicked(item.link, item.key);
  }
}
