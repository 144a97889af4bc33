/*
 * Writes the cells that tables of workouts share: the time and training centre, and the furlong
 * times. Each part has one function for headings and one for a workout's row, which must be called
 * at the same place in the column order. The furlongs take both from one table and so stay in
 * step.
 */
#include "viewer/data/training/WorkoutCells.h"

#include "viewer/data/format/Figures.h"
#include "viewer/data/format/clsCodeConverter.h"

namespace {

struct FurlongColumn {
  const char* column;
  Heading upper;
  Heading lower;
};

constexpr Heading Total(const char* tip) {
  return {.text = "合計", .tip = tip, .leastWidth = 660};
}

constexpr Heading Lap(const char* tip) {
  return {.text = "ﾗｯﾌﾟﾀｲﾑ", .tip = tip, .leastWidth = 840};
}

// A total runs to the finish, a lap covers 200m of it. Over the last 200m both would be the same
// stretch, so there is only the lap.
constexpr FurlongColumn kFurlongColumns[] = {
    {"HaronTime4", {"４ハロン", "800m"}, Total("0m～800m")},
    {"LapTime4", {"４ハロン", "800m"}, Lap("600m～800m")},
    {"HaronTime3", {"３ハロン", "600m"}, Total("0m～600m")},
    {"LapTime3", {"３ハロン", "600m"}, Lap("400m～600m")},
    {"HaronTime2", {"２ハロン", "400m"}, Total("0m～400m")},
    {"LapTime2", {"２ハロン", "400m"}, Lap("200m～400m")},
    {"LapTime1", {"１ハロン", "200m"}, Lap("0m～200m")},
};

}  // namespace

void PutTimeAndCentreHeadings(GridPen& pen) {
  PutHeading(pen, {.text = "調教時刻", .leastWidth = 880});
  PutHeading(pen, {.text = "ﾄﾚｾﾝ", .tip = "トレーニングセンター", .leastWidth = 580});
}

void PutTimeAndCentre(GridPen& pen, const DataRow& workout) {
  pen.Put(HHNN1(workout.Text("ChokyoTime")), Align::Centre);
  pen.Put(Conv::HC_TKBN(workout.Text("TresenKubun")), Align::Centre);
}

// Headings of two rows: the upper one goes into the row above the pen, so the pen must be in row 1
// or lower. Only the caller's pen moves on, by seven columns.
void PutFurlongHeadings(clsGridData& grid, GridPen& pen) {
  GridPen above(grid, pen.Row() - 1, pen.Col());
  for (const FurlongColumn& furlong : kFurlongColumns) {
    PutHeading(above, furlong.upper);
    PutHeading(pen, furlong.lower);
  }
}

void PutFurlongTimes(GridPen& pen, const DataRow& workout) {
  for (const FurlongColumn& furlong : kFurlongColumns)
    pen.Put(SSSs(workout.Text(furlong.column)), Align::Centre);
}
