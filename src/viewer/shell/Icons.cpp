/*
 * Draws the toolbar's glyphs as strokes on a 16 by 16 grid and scales that grid up for larger
 * pixmaps, so one set of coordinates serves four sizes.
 */
#include "viewer/shell/Icons.h"

#include <QPainter>
#include <QPainterPath>

namespace {

/// In a square of 16 by 16.
QPainterPath Lines(Glyph glyph) {
  QPainterPath path;
  switch (glyph) {
    case Glyph::Back:
      path.addPolygon(QPolygonF({{8, 3}, {3, 8}, {8, 13}}));
      path.addPolygon(QPolygonF({{3, 8}, {13, 8}}));
      break;
    case Glyph::Next:
      path.addPolygon(QPolygonF({{8, 3}, {13, 8}, {8, 13}}));
      path.addPolygon(QPolygonF({{3, 8}, {13, 8}}));
      break;
    case Glyph::Home:
      path.addPolygon(QPolygonF({{2, 8}, {8, 2.5}, {14, 8}}));
      path.addPolygon(QPolygonF({{4, 7}, {4, 13.5}, {12, 13.5}, {12, 7}}));
      break;
    case Glyph::Reload:
      // Without this move, arcTo would first draw a line from the origin to the arc. The arc runs
      // counterclockwise from 40 to 320 degrees, which leaves a gap on the right; the arrowhead's
      // corner at (12, 5) sits about where it starts.
      path.arcMoveTo(3, 3, 10, 10, 40);
      path.arcTo(3, 3, 10, 10, 40, 280);
      path.addPolygon(QPolygonF({{12.5, 1.5}, {12, 5}, {8.5, 4.5}}));
      break;
  }
  return path;
}

}  // namespace

QIcon MakeIcon(Glyph glyph) {
  QIcon icon;
  for (const int size : {16, 24, 32, 48}) {
    QPixmap picture(size, size);
    picture.fill(Qt::transparent);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    // The pen is scaled too: its width of 1.8 becomes 3.6 pixels at size 32.
    painter.scale(size / 16.0, size / 16.0);
    painter.setPen(QPen(QColor(56, 88, 128), 1.8, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.drawPath(Lines(glyph));
    painter.end();
    icon.addPixmap(picture);
  }
  return icon;
}
