#pragma once

#include <QColor>
#include <QString>

enum class Align : quint8 {
  LeftTop,
  Left,
  LeftBottom,
  CentreTop,
  Centre,
  CentreBottom,
  RightTop,
  Right,
  RightBottom,
};

/// One cell of a grid, or a link label. The setters return the item, so that a cell is written in one line:
/// `pen.Put(name).LinkTo("UM", key).Tip(tip)`.
struct clsGridItem {
  QString text;
  QString toolTip;
  /// Viewer name and key of the page that a click opens.
  QString link;
  QString key;
  Align align = Align::Left;
  bool strikethru = false;
  /// Invalid: the grid's own colour.
  QColor back;
  QColor fore;
  /// What the row is sorted by in this column; the text when empty.
  QString sortString;

  bool HasAKey() const { return !link.isEmpty() && !key.isEmpty(); }
  const QString& SortString() const { return sortString.isEmpty() ? text : sortString; }

  clsGridItem& Tip(const QString& text) { return toolTip = text, *this; }
  clsGridItem& LinkTo(const QString& viewerName, const QString& viewerKey) {
    return link = viewerName, key = viewerKey, *this;
  }
  clsGridItem& Back(QColor colour) { return back = colour, *this; }
  clsGridItem& Fore(QColor colour) { return fore = colour, *this; }
  clsGridItem& Strike(bool struck = true) { return strikethru = struck, *this; }
  clsGridItem& SortBy(const QString& text) { return sortString = text, *this; }
};
