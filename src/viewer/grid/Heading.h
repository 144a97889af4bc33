#pragma once

#include <span>

#include "viewer/grid/GridPen.h"

struct Heading {
  const char* text;
  const char* tip = "";
  Align align = Align::Centre;
};

inline void PutHeadings(GridPen& pen, std::span<const Heading> headings) {
  for (const Heading& heading : headings) pen.Put(heading.text, heading.align).Tip(heading.tip);
}
