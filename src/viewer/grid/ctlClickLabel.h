#pragma once

#include <QLabel>

#include "viewer/grid/clsGridItem.h"

/// A label that links.
class ctlClickLabel : public QLabel {
  Q_OBJECT
public:
  explicit ctlClickLabel(QWidget* parent = nullptr);
  explicit ctlClickLabel(const clsGridItem& link, QWidget* parent = nullptr);

  /// Text, tip and target; an item without a key shows as plain text.
  void SetLink(const clsGridItem& link);
  const clsGridItem& Link() const { return mLink; }

signals:
  void LinkClicked(const QString& viewerName, const QString& key);
  /// Right click.
  void LinkMenuRequested(const QString& viewerName, const QString& key);
  /// Middle click or Ctrl+click.
  void NewWindowRequested(const QString& viewerName, const QString& key);

protected:
  void mousePressEvent(QMouseEvent* event) override;
  void mouseReleaseEvent(QMouseEvent* event) override;
  void contextMenuEvent(QContextMenuEvent* event) override;
  void enterEvent(QEnterEvent* event) override;
  void leaveEvent(QEvent* event) override;

private:
  void ShowMark(bool marked);

  clsGridItem mLink;
};
