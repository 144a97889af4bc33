/*
 * Puts cells with their colours through a pen that the caller has placed.
 */
#include "viewer/data/odds/OddsCells.h"

#include "viewer/data/format/Colours.h"

void PutLabel(GridPen& pen, const QString& text, Align align) {
  pen.Put(text, align).Back(kNearBlack).Fore({255, 255, 1});
}

void PutBetHeading(GridPen& pen, const BetType& type, OddsMode mode, int cols) {
  for (int col = 0; col < cols; ++col) PutLabel(pen, QString(type.name) + ModeName(mode), Align::Left);
}

// The colour of odds is derived from the finished text, not from the number.
void PutFigure(GridPen& pen, const QString& text, OddsMode mode, Align align) {
  pen.Put(text, align).Fore(mode == OddsMode::Odds ? OddsColor(text) : kNearBlack);
}
