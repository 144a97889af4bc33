#include <gtest/gtest.h>

#include <QElapsedTimer>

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

/// The best of a few, for the machine may be busy with other work.
template <typename Work>
double Milliseconds(Work work) {
  double best = 1e9;
  for (int i = 0; i < 5; ++i) {
    QElapsedTimer timer;
    timer.start();
    work();
    best = std::min(best, timer.nsecsElapsed() / 1e6);
  }
  return best;
}

}  // namespace

// The limits are far above what is needed, and far below what work on every cell at the wrong place costs.
TEST(GridSpeed, LargeGridsAreLaidOutAtOnce) {
  const clsGridData list = Filled(3000, 15);
  const clsGridData odds = Filled(18, 735);
  EXPECT_LT(Milliseconds([&] { GridLayout(list, {.mergeRows = {0}, .mergeCols = {0, 1}}); }), 500);
  EXPECT_LT(Milliseconds([&] { GridLayout(odds, {.mergeRows = {0}}); }), 500);
}

TEST(GridSpeed, PaintingCostsWhatIsInSight) {
  const auto paint = [](int rows) {
    ctlWrappedGrid grid;
    grid.resize(1000, 600);
    grid.Present(Filled(rows, 8), {});
    grid.show();
    return Milliseconds([&] { grid.viewport()->repaint(); });
  };
  EXPECT_LT(paint(3000), 8 * paint(50));
}
