#pragma once

#include "viewer/grid/ElidedLabel.h"
#include "viewer/grid/clsGridItem.h"

/// A label that links; the `LinkArea` around it hears its clicks.
class ctlClickLabel : public ElidedLabel {
  Q_OBJECT
public:
  explicit ctlClickLabel(QWidget* parent = nullptr);
  explicit ctlClickLabel(const clsGridItem& link, QWidget* parent = nullptr);

  /// Text, tip and target; an item without a key shows as plain text.
  void SetLink(const clsGridItem& link);
  const clsGridItem& Link() const { return mLink; }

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
