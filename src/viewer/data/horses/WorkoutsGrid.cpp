/*
 * Lays out the workouts in the order given, each row built by the same sequence of time, centre
 * and furlong helpers as the headings.
 */
#include "viewer/data/format/Figures.h"
#include "viewer/data/horses/RacehorseGrids.h"
#include "viewer/data/runs/HorseCells.h"
#include "viewer/data/training/WorkoutCells.h"

clsGridData WorkoutsGrid(const DataRows& workouts) {
  clsGridData grid;
  // Begins on the last head row, so that the first NextRow reaches the first row below the heads.
  GridPen pen(grid, kWorkoutHeadRows - 1);
  PutHeading(pen, {" No "});
  PutHeading(pen, {"調教年月日"});
  PutTimeAndCentreHeadings(pen);
  PutFurlongHeadings(grid, pen);
  int number = 0;
  for (const DataRow& workout : workouts) {
    pen.NextRow();
    PutRowNumber(pen, ++number);
    pen.Put(YMD4(workout.Text("ChokyoDate")), Align::Centre);
    PutTimeAndCentre(pen, workout);
    PutFurlongTimes(pen, workout);
  }
  return grid;
}
