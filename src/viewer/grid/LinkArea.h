#pragma once

#include <QWidget>

#include "viewer/grid/clsGridItem.h"

class QMouseEvent;

/// Hears the links of all grids and labels that lie in it, however deep and whenever they were added: they
/// look for the area around them when they are clicked, so that nothing has to be wired.
class LinkArea : public QWidget {
  Q_OBJECT
public:
  using QWidget::QWidget;

  /// For the controls: a link in `control` was clicked, or its menu asked for. The link is a copy, for who
  /// hears of it may change the control.
  static void Click(const QWidget& control, clsGridItem link, const QMouseEvent& event);
  static void AskMenu(const QWidget& control, clsGridItem link);

signals:
  /// Left click.
  void ChangeTo(const QString& viewerName, const QString& key);
  /// Middle click or Ctrl+click.
  void NewWindow(const QString& viewerName, const QString& key);
  /// Right click.
  void LinkContextMenu(const QString& viewerName, const QString& key);
};
