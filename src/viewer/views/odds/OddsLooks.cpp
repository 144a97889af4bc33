/*
 * Chooses the column widths of an odds tab's grid by the tab, by the order, and by whether odds or
 * votes are shown. The widths are leasts, and the rest of the look is the same for the tabs except
 * Horses.
 */
#include "viewer/views/odds/OddsLooks.h"

namespace {

using Widths = QList<GridLook::Widths>;

constexpr int kLast = GridLook::kLast;

/// The horses and the brackets' matrix; else pairs of partner and figure.
Widths NumberWidths(OddsTab tab, bool odds) {
  if (tab == OddsTab::Horses) {
    return {{0, {360, 360, 1800, 500, 1200, odds ? 600 : 900, odds ? 1300 : 900, 210}},
            {8, {450, odds ? 720 : 630}, kLast}};
  }
  // Votes are tested first: without odds the figure gets 630 on each of these tabs; with odds
  // QuinellaPlace gets 1440 and the others 810.
  const int figure = !odds ? 630 : tab == OddsTab::QuinellaPlace ? 1440 : 810;
  return {{0, {360, figure}, kLast}};
}

/// Blocks of rank, combination and figure. Further right, ranks and odds have more digits.
Widths PopularityWidths(OddsTab tab, bool odds) {
  if (tab == OddsTab::Horses) {
    return {{0, {360, 360, 630, 210, 360, 360, odds ? 1260 : 630, 210}}, {8, {360, 630, 630}, kLast}};
  }
  // Compares by the enum's order, so moving Trio within OddsTab changes the widths.
  const int combination = tab >= OddsTab::Trio ? 900 : 630;
  if (odds && tab == OddsTab::QuinellaPlace) {
    return {{0, {360, combination, 1440}, kLast}, {12, {450, combination, 1440}, kLast}};
  }
  // A block is three columns, so each start must be a multiple of three: 12 lies behind four
  // blocks, 27 behind nine.
  return {{0, {360, combination, 630}, kLast},
          {12, {450, combination, odds && tab < OddsTab::Trio ? 720 : 630}, kLast},
          {27, {450, combination, 720}, kLast},
          {54, {450, combination, 810}, kLast},
          {108, {450, combination, 900}, kLast}};
}

}  // namespace

GridLook OddsLook(OddsTab tab, OddsMode mode, OddsOrder order) {
  const bool odds = mode == OddsMode::Odds;
  GridLook look{
      .fixedRows = 0,
      .leastWidths = order == OddsOrder::Number ? NumberWidths(tab, odds) : PopularityWidths(tab, odds),
      .lines = false,
      .hover = Hover::Cell};
  if (tab == OddsTab::Horses) {
    look.fitFromRow = 1;
    look.mergeRows = {0};
  }
  return look;
}
