#pragma once

#include "viewer/data/odds/BetTypes.h"
#include "viewer/grid/GridPen.h"

/// The cells that the grids of the odds page have in common.

/// Yellow on black: a heading, or what stands in front of a figure.
void PutLabel(GridPen& pen, const QString& text, Align align = Align::Right);
/// The heading of a bet type over several columns, which the page shows as one: "枠連オッズ".
void PutBetHeading(GridPen& pen, const BetType& type, OddsMode mode, int cols);
/// Odds in the colour of their size, votes in black.
void PutFigure(GridPen& pen, const QString& text, OddsMode mode, Align align = Align::Right);
