#pragma once

#include <algorithm>
#include <vector>

/// Where the rows or the columns of a grid begin and end, in pixels. The first ones are fixed: they stay in
/// sight while the others scroll.
class GridAxis {
public:
  GridAxis() = default;
  GridAxis(const std::vector<int>& sizes, int fixed) {
    for (const int size : sizes) mEdges.push_back(mEdges.back() + size);
    mFixed = std::clamp(fixed, 0, Count());
  }

  int Count() const { return static_cast<int>(mEdges.size()) - 1; }
  int Fixed() const { return mFixed; }
  int Begin(int index) const { return mEdges[index]; }
  int End(int index) const { return mEdges[index + 1]; }
  int Size(int index) const { return End(index) - Begin(index); }
  int Length() const { return mEdges.back(); }
  int FixedLength() const { return mEdges[mFixed]; }

  /// The one that lies at a position; -1 beside the grid.
  int At(int position) const {
    if (position < 0 || position >= Length()) return -1;
    return static_cast<int>(std::upper_bound(mEdges.begin(), mEdges.end(), position) - mEdges.begin()) - 1;
  }

  /// From a place in the window to a place in the grid.
  int Unscrolled(int place, int scrolled) const { return place < FixedLength() ? place : place + scrolled; }

private:
  std::vector<int> mEdges{0};
  int mFixed = 0;
};
