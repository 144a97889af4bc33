/*
 * Lays out three generations of ancestors as three columns over eight rows, repeating a name on
 * each row it spans and leaving it to the grid to merge equal cells. Both forms of PedigreeGrid
 * share PutAncestors; the one for a race also repeats the lead cells on all eight rows.
 */
#include "viewer/data/runs/HorseGrids.h"

namespace {

// The third generation has eight ancestors and needs a row for each.
constexpr int kRowsPerHorse = 8;
constexpr Heading kGenerations[] = {
    {"親(父/母)", "", Align::Left}, {"二代", "", Align::Left}, {"三代", "", Align::Left}};

/// In eight rows of three columns.
void PutAncestors(clsGridData& grid, int firstRow, int firstCol, const Ancestors& ancestors) {
  // Index of the generation's first ancestor: 0, 2, then 6.
  int first = 0;
  for (int generation = 0; generation < 3; ++generation) {
    grid.Column(firstCol + generation).merged = true;
    const int count = 2 << generation;
    const int span = kRowsPerHorse / count;
    for (int row = 0; row < kRowsPerHorse; ++row) {
      // In the second generation four ancestors span two rows each, so row 5 shows index 2 + 5 / 2
      // = 4.
      const int n = first + row / span;
      const Ancestor& ancestor = ancestors[n];
      clsGridItem& item = grid.Item(firstRow + row, firstCol + generation);
      // Each generation starts at an even index, so the colour tells the first of a pair from the
      // second.
      item.Back(n % 2 == 0 ? QColor(255, 255, 255) : QColor(255, 238, 238));
      if (ancestor.name.isEmpty()) {
        // Unseen, and unlike its neighbours, so that merging keeps them apart.
        item.Fore(item.back).text = QString(n + 1, u'.');
        continue;
      }
      item.Tip(ancestor.number).text = ancestor.name;
      if (ancestor.registered) item.LinkTo("HN", ancestor.number);
    }
    first += count;
  }
}

}  // namespace

clsGridData PedigreeGrid(const Ancestors& ancestors) {
  clsGridData grid;
  GridPen pen(grid);
  PutHeadings(pen, kGenerations);
  PutAncestors(grid, 1, 0, ancestors);
  return grid;
}

clsGridData PedigreeGrid(const Entrants& entrants, const LeadColumns& lead) {
  clsGridData grid;
  GridPen pen(grid);
  PutHeadings(pen, lead.headings);
  const int leadColumns = pen.Col();
  PutHeadings(pen, kGenerations);
  for (int col = 0; col < grid.Cols(); ++col) grid.Column(col).merged = true;

  int index = 0;
  for (const Entrant& entrant : entrants) {
    for (int row = 0; row < kRowsPerHorse; ++row) {
      pen.NextRow();
      lead.put(pen, entrant, index);
      // Keeps neighbours in the same bracket from being merged.
      clsGridItem& first = grid.Item(pen.Row(), 0);
      if (first.link.isEmpty()) first.key = QString::number(index);
    }
    if (entrant.horse.Found()) {
      // The pen stands on the last of the horse's eight rows: from row 8 this goes back to row 1.
      PutAncestors(grid, pen.Row() - kRowsPerHorse + 1, leadColumns, entrant.ancestors);
    }
    ++index;
  }
  return grid;
}
