#pragma once

#include <QList>
#include <limits>

#include "viewer/grid/clsGridItem.h"

/// How far the mark under the mouse spreads from a link over neighbours with the same key. `None` shows no
/// mark, and none of the cells' tips.
enum class Hover : quint8 { None, Cell, Row, Spread };

/// All that pages want different about a grid, as data. Rows and columns count from 0, widths are in twips.
/// What holds for one column stands with its `Heading`; the widths here are for long runs of columns.
///
///     const GridLook kCalendar{.widths = {{0, {1800, 540, 1300}}, {3, {650}, 10}, {11, {1200}, 15}}};
struct GridLook {
  static constexpr int kLast = std::numeric_limits<int>::max();

  /// Widths of neighbouring columns, repeated up to the column `until`; without it they are given once.
  struct Widths {
    int first;
    QList<int> twips;
    int until = -1;
  };
  /// Replaces the alignment that the cells bring; of several the last one holds.
  struct Alignment {
    Align align;
    int firstRow = 0;
    int firstCol = 0;
    int lastRow = kLast;
    int lastCol = kLast;
  };

  int fixedRows = 1;
  int fixedCols = 0;

  /// Texts above this row do not widen their columns.
  int fitFromRow = 0;
  /// A column without any text is hidden; else it stays as a narrow gap.
  bool hideEmptyCols = false;
  QList<Widths> widths{};
  /// As `widths`, but longer texts widen their columns.
  QList<Widths> leastWidths{};

  /// In these rows, neighbours of equal text and key show as one cell.
  QList<int> mergeRows{};

  QList<Alignment> alignments{};
  /// Lines that are wider than their cell go on in the next one.
  bool wrap = false;
  /// A text runs on over the empty cells to its right.
  bool overflow = false;
  bool lines = true;

  /// Without them the grid asks for the room of its contents, and scrolls with what it lies in.
  bool scrollBars = true;
  /// The grid is no higher than its rows, and leaves the rest of the room to the one below it.
  bool keepsHeight = false;
  bool clickable = true;
  Hover hover = Hover::Row;
};
