#include <gtest/gtest.h>

#include <ctime>

#include "viewer/grid/GridPen.h"
#include "viewer/grid/ctlWrappedGrid.h"

namespace {

clsGridData Filled(int rows, int cols) {
  clsGridData grid;
  GridPen pen(grid);
  for (; pen.Row() < rows; pen.NextRow()) {
    while (pen.Col() < cols) pen.Put("サクラノハナミチ 12.3").LinkTo("UM", "1");
  }
  return grid;
}

/// Of this thread alone, and the best of a few: the machine may be busy with other work.
template <typename Work>
double ProcessorTime(Work work) {
  const auto now = [] {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + time.tv_nsec / 1e9;
  };
  double best = 1e9;
  for (int i = 0; i < 5; ++i) {
    const double start = now();
    work();
    best = std::min(best, now() - start);
  }
  return best;
}

}  // namespace

// Compared with a small grid, so that the limits hold on any machine. They are far above what is needed, and
// far below what work on every cell at the wrong place costs.
TEST(GridSpeed, TenTimesTheCellsTakeSomeTenTimesAsLong) {
  const auto layOut = [](int rows, int cols, int mergedCols) {
    clsGridData grid = Filled(rows, cols);
    for (int col = 0; col < mergedCols; ++col) grid.Column(col).merged = true;
    return ProcessorTime([&] { GridLayout(grid, {.mergeRows = {0}}); });
  };
  EXPECT_LT(layOut(3000, 15, 2), 40 * layOut(300, 15, 2));
  EXPECT_LT(layOut(18, 730, 0), 40 * layOut(18, 73, 0));
}

TEST(GridSpeed, PaintingCostsWhatIsInSight) {
  const auto paint = [](int rows) {
    ctlWrappedGrid grid;
    grid.resize(1000, 600);
    grid.Present(Filled(rows, 8), {});
    return ProcessorTime([&] { grid.viewport()->grab(); });
  };
  EXPECT_LT(paint(3000), 5 * paint(50));
}
