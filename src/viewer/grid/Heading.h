#pragma once

#include <span>

#include "viewer/grid/GridPen.h"

/// The head of a column, and what holds for the column below it (see `GridColumn`):
/// `{.text = "馬主名", .maxWidth = 2070}`.
struct Heading {
  const char* text;
  const char* tip = "";
  Align align = Align::Centre;
  int width = 0;
  int leastWidth = 0;
  int maxWidth = 0;
  bool merged = false;
  bool hidden = false;
};

inline void PutHeading(GridPen& pen, const Heading& heading) {
  pen.Column() = {heading.width, heading.leastWidth, heading.maxWidth, heading.merged, heading.hidden};
  pen.Put(heading.text, heading.align).Tip(heading.tip);
}

inline void PutHeadings(GridPen& pen, std::span<const Heading> headings) {
  for (const Heading& heading : headings) PutHeading(pen, heading);
}
