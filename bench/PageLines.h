#pragma once

#include <functional>
#include <span>

class ViewPage;

/// One line of the pages' timings.
struct PageLine {
  const char* name;
  const char16_t* viewerName;
  /// A query whose first column gives the keys to open. A few keys are opened several times.
  const char* keys;
  /// What the user does on the open page, for the pages that show nothing until then; it is timed with them.
  std::function<void(ViewPage&)> then = {};
};

/// The first one is the race page, with which the others are compared.
std::span<const PageLine> PageLines();
