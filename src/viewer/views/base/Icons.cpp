/*
 * Draws the program's icons from vector paths instead of image files. Lines gives the shape of a
 * glyph, MakeIcon strokes it with one pen, and ViewerIcon paints its own filled picture. Both hand
 * a painting function to DrawnIcon, and all coordinates share the same small square.
 */
#include "viewer/views/base/Icons.h"

#include <QPainterPath>

#include "ui/DrawnIcon.h"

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
      path.arcMoveTo(3, 3, 10, 10, 40);
      // Angles run anticlockwise from three o'clock: the arc goes from 40 to 320 degrees and
      // leaves a gap at the right. It starts near (11.8, 4.8), where the arrowhead has its corner.
      // Without arcMoveTo a line would lead there from the origin.
      path.arcTo(3, 3, 10, 10, 40, 280);
      path.addPolygon(QPolygonF({{12.5, 1.5}, {12, 5}, {8.5, 4.5}}));
      break;
    case Glyph::Table:
      path.addRect(2, 3, 12, 10);
      path.addPolygon(QPolygonF({{2, 7}, {14, 7}}));
      path.addPolygon(QPolygonF({{6, 3}, {6, 13}}));
      break;
    case Glyph::Order:
      path.addPolygon(QPolygonF({{3, 4}, {6, 4}}));
      path.addPolygon(QPolygonF({{3, 8}, {9.5, 8}}));
      path.addPolygon(QPolygonF({{3, 12}, {13, 12}}));
      break;
    case Glyph::Login:
      path.addPolygon(QPolygonF({{10, 3}, {14, 3}, {14, 13}, {10, 13}}));
      path.addPolygon(QPolygonF({{6.5, 5}, {9.5, 8}, {6.5, 11}}));
      path.addPolygon(QPolygonF({{2, 8}, {9, 8}}));
      break;
    case Glyph::Notice:
      path.addEllipse(QPointF(8, 8), 6.3, 6.3);
      path.addPolygon(QPolygonF({{8, 4.8}, {8, 8.2}}));
      // A line of only 0.2 units: the round caps of the pen make it a dot.
      path.addPolygon(QPolygonF({{8, 11}, {8, 11.2}}));
      break;
    case Glyph::Stopwatch:
      path.addEllipse(QPointF(8, 9.5), 5, 5);
      path.addPolygon(QPolygonF({{6.5, 1.5}, {9.5, 1.5}}));
      path.addPolygon(QPolygonF({{8, 9.5}, {9.5, 7.5}}));
      break;
    case Glyph::Fetch:
      path.addPolygon(QPolygonF({{8, 2}, {8, 10}}));
      path.addPolygon(QPolygonF({{4.5, 6.5}, {8, 10}, {11.5, 6.5}}));
      path.addPolygon(QPolygonF({{3, 14}, {13, 14}}));
      break;
  }
  return path;
}

}  // namespace

QIcon MakeIcon(Glyph glyph) {
  return DrawnIcon([glyph](QPainter& painter) {
    // The pen reaches 0.9 units to either side of a path, so points nearer to the edge than that
    // would be cut off.
    painter.setPen(QPen(QColor(56, 88, 128), 1.8, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.drawPath(Lines(glyph));
  });
}

QIcon ViewerIcon() {
  return DrawnIcon([](QPainter& painter) {
    painter.setPen(Qt::NoPen);
    painter.setBrush(QColor(0, 128, 0));
    painter.drawRoundedRect(QRectF(0, 0, 16, 16), 3, 3);
    // The shoe is symmetric about x = 8: the curve leaves (5.5, 3.5), turns at (8, 12.7) and comes
    // back up to (10.5, 3.5). The short level lines at both ends are its heels.
    QPainterPath shoe({3.5, 3.5});
    shoe.lineTo(5.5, 3.5);
    shoe.cubicTo(2.5, 9, 4, 12.7, 8, 12.7);
    shoe.cubicTo(12, 12.7, 13.5, 9, 10.5, 3.5);
    shoe.lineTo(12.5, 3.5);
    painter.strokePath(shoe, QPen(Qt::white, 2, Qt::SolidLine, Qt::FlatCap, Qt::RoundJoin));
  });
}
