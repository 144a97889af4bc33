/*
 * Builds the table of one day's workouts and puts it into other orders without reading the
 * database again. Fetch writes heads and cells from left to right with one pen, so both must be
 * put in the same sequence, and the column constants have to match it. On the way it gives some
 * cells a sort string that differs from their text, and Sorted relies on these later.
 * OrderAfterClick works out an order of the kind that Sorted takes.
 */
#include "viewer/data/training/clsDataHCSel.h"

#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/runs/HorseCells.h"
#include "viewer/data/runs/RunnerCells.h"
#include "viewer/data/training/WorkoutCells.h"

namespace {

// Behind the number, time and centre stand three columns about the horse (3 to 5) and seven of
// furlongs (6 to 12), which puts the owner at 13 and the breeder at 14.
constexpr int kNumberCol = 0;
constexpr int kTimeCol = 1;
constexpr int kCentreCol = 2;
constexpr int kHorseCol = 4;
constexpr int kOwnerCol = 13;

/// As a sort string: behind every name and number.
const QString kLast(QChar(0xFFFF));

constexpr Heading kHorseHeadings[] = {{.text = "調教師名", .leastWidth = 1140},
                                      {.text = "馬 名", .leastWidth = 1800},
                                      {.text = "性齢", .tip = "馬の性別と年齢", .leastWidth = 660}};
constexpr Heading kPeopleHeadings[] = {{.text = "馬 主 名", .maxWidth = 3000},
                                       {.text = "生産者名", .maxWidth = 3000}};

/// HANRO has columns for names, too, but no record fills them. A code is NULL when it has no page.
constexpr char kWorkouts[] = R"(
  SELECT w.KettoNum, ChokyoTime, TresenKubun,
         HaronTime4, LapTime4, HaronTime3, LapTime3, HaronTime2, LapTime2, LapTime1,
         u.KettoNum AS Horse, u.Bamei, u.SexCD, u.ChokyosiRyakusyo, u.BanusiName, u.BreederName,
         CHOKYO.ChokyosiCode, BANUSI.BanusiCode, SEISAN.BreederCode
  FROM HANRO w
  LEFT JOIN UMA u ON u.KettoNum = w.KettoNum
  LEFT JOIN CHOKYO ON CHOKYO.ChokyosiCode = u.ChokyosiCode
  LEFT JOIN BANUSI ON BANUSI.BanusiCode = u.BanusiCode
  LEFT JOIN SEISAN ON SEISAN.BreederCode = u.BreederCode
  WHERE ChokyoDate = ? AND ? IN ('', TresenKubun)
  ORDER BY ChokyoTime, TresenKubun, w.KettoNum)";

// The first row below the two rows of heads is row 2, and gets 2 - 2 + 1 = 1.
QString RowNumber(int row) {
  return FitSpaceNum(row - kWorkoutHeadRows + 1, 4);
}

void PutPerson(GridPen& pen, const QString& name, const char* viewerName, const QString& code) {
  if (Trim(name).isEmpty()) {
    pen.Put("").SortBy(kLast);
  } else {
    LinkTo(pen.Put(name), viewerName, code);
  }
}

// Puts two cells in either case, or the furlongs behind them would slip into the wrong columns.
// Without a row in UMA, the number from HANRO takes the place of the name.
void PutNameSexAndAge(GridPen& pen, const DataRow& workout, const QString& day) {
  const QString horse = workout.Text("KettoNum");
  if (workout.IsNull("Horse")) {
    pen.Put(Trim(horse)).Tip("この馬の詳細情報はありません").SortBy(kLast);
    pen.Put("").SortBy(kLast);
    return;
  }
  pen.Put(Trim(workout.Text("Bamei"))).LinkTo("UM", horse);
  const QString age = Age(day, horse);
  // Sex goes before age: code 2 and age 3 sort as "2/3", among the others of code 2.
  PutSexAndAge(pen, workout, age).SortBy(workout.Text("SexCD") + "/" + age);
}

}  // namespace

// Days written as yyyymmdd sort by date, so the greatest is the latest. MAX gives a row even for
// an empty table, with NULL in it.
QString clsDataHCSel::NewestDay(Database& database) {
  return ReadRow(database, "SELECT MAX(ChokyoDate) AS Day FROM HANRO").Text("Day");
}

clsGridData clsDataHCSel::Fetch(Database& database, const QString& day, Centre centre) {
  clsGridData grid;
  GridPen pen(grid, kWorkoutHeadRows - 1);
  PutHeading(pen, {.text = "No", .leastWidth = 510});
  PutTimeAndCentreHeadings(pen);
  PutHeadings(pen, kHorseHeadings);
  PutFurlongHeadings(grid, pen);
  PutHeadings(pen, kPeopleHeadings);

  // Fills the second placeholder of kWorkouts: "0" leaves the workouts whose TresenKubun is 0, and
  // "1" those where it is 1.
  const char* centreCode = centre == Centre::Miho ? "0" : centre == Centre::Ritto ? "1" : "";
  for (const DataRow& workout : ReadRows(database, kWorkouts, {day, centreCode})) {
    pen.NextRow();
    pen.Put(RowNumber(pen.Row()), Align::Centre);
    PutTimeAndCentre(pen, workout);
    // The centre is to sort by its code, not by the text that PutTimeAndCentre has put there.
    grid.Item(pen.Row(), kCentreCol).SortBy(workout.Text("TresenKubun"));
    PutPerson(pen, workout.Text("ChokyosiRyakusyo"), "CH", workout.Text("ChokyosiCode"));
    PutNameSexAndAge(pen, workout, day);
    PutFurlongTimes(pen, workout);
    PutPerson(pen, workout.Text("BanusiName").remove(u'　'), "BN", workout.Text("BanusiCode"));
    PutPerson(pen, workout.Text("BreederName").remove(u'　'), "BR", workout.Text("BreederCode"));
  }
  return grid;
}

clsGridData clsDataHCSel::Sorted(clsGridData list, WorkoutOrder order) {
  // The query's own order. It holds only for a list as Fetch gave it: one that was sorted by
  // another column would come back unchanged.
  if (order.col == kTimeCol && !order.reversed) return list;
  // Equal rows keep their order: by the horse's name, and then by the time of day.
  if (order.col > kCentreCol && order.col != kHorseCol) list.SortRows(kWorkoutHeadRows, kHorseCol);
  list.SortRows(kWorkoutHeadRows, order.col, order.reversed ? Qt::DescendingOrder : Qt::AscendingOrder);
  // The numbers belong to the places, not to the workouts, and have moved along with their rows.
  for (int row = kWorkoutHeadRows; row < list.Rows(); ++row) list.Item(row, kNumberCol).text = RowNumber(row);
  return list;
}

// The number and time columns both mean the time of day, and a click turns it round if it is
// ascending already: {1, false} becomes {1, true}, and the next click leads back. Columns 2 to 13
// start a fresh order; the breeder's, 14, leaves the order as it is.
WorkoutOrder clsDataHCSel::OrderAfterClick(WorkoutOrder order, int col) {
  if (col <= kTimeCol) return {kTimeCol, order.col == kTimeCol && !order.reversed};
  return col <= kOwnerCol ? WorkoutOrder{col} : order;
}
