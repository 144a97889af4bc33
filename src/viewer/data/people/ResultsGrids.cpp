/*
 * Turns the totals stored for a person into grids by period, by distance and by racecourse; a
 * fourth grid takes its figures from a master row instead. ReadPeriods comes first, and the
 * SeisekiPeriods it returns is what the three period grids draw on, without reading anything
 * themselves. A GridPen writes the cells from left to right, so the order of the calls is the
 * order of the columns, and a data row has to write as many cells as the heads above it. A cell
 * without a value is therefore still written, as an empty text.
 */
#include "viewer/data/people/ResultsGrids.h"

#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/runs/RunCells.h"

namespace {

// The position of a band gives the number of its Kyori columns, so the order here has to follow
// the columns: 1 to 3 for turf, 4 to 6 for dirt.
constexpr const char* kBands[] = {"～1600M", "～2200M", "2200M～"};
constexpr int kRacecourses = 10;
// The first figures of a place family are counts, the rest up to kPlaceFigures are rates.
// PerformanceGrid splits its heads at this number.
constexpr int kPlaceCountFigures = 7;
/// Above the labels of the rows, one cell however many rows of heads there are.
constexpr Heading kCorner{.text = " ", .width = 960, .merged = true};

// A period without a row gives an empty year, so a caption built from it shows only the characters
// around the year.
QString YearOf(const DataRow& period) {
  return period.Found() ? Trim(period.TextOr("SetYear", "0000")) : "";
}

/// A head above several columns is written to each of them, and merged by the look.
void PutAbove(GridPen& pen, const QString& text, int cols) {
  for (int col = 0; col < cols; ++col) pen.Put(text, Align::Centre);
}

// A missing row or a blank amount gives an empty cell rather than a sum, but the cell is written
// in both cases, so that the figures behind it stay under their heads.
void PutMoney(GridPen& pen, const DataRow& period, const std::string& column) {
  const bool isBlank = !period.Found() || Trim(period.TextOr(column, "0")).isEmpty();
  pen.Put(isBlank ? "" : Money4(period.Amount(column)), Align::Right);
}

/// The figures of a family of columns, as "Kyori3".
void PutFigures(GridPen& pen, const DataRow& period, const std::string& family) {
  PutPlaceFigures(pen, ReadPlaceCounts(period, family + "Chakukaisu#"));
}

// The caption takes a row of its own with a single cell; the flat and obstacle rows follow it. The
// second part of each pair completes the column names, as in HonSyokinHeichi.
void PutPeriod(GridPen& pen, const QString& caption, const DataRow& period) {
  pen.NextRow();
  pen.Put(caption, Align::Right);
  for (const auto& [label, kind] : {std::pair{"平地", "Heichi"}, {"障害", "Syogai"}}) {
    pen.NextRow();
    pen.Put(label, Align::Right);
    PutMoney(pen, period, std::string("HonSyokin") + kind);
    PutMoney(pen, period, std::string("FukaSyokin") + kind);
    PutFigures(pen, period, kind);
  }
}

void PutBands(GridPen& pen, const char* currentCaption, const DataRow& period, bool isCurrent) {
  pen.NextRow();
  // Once the stored year is no longer the calendar's, a relative caption would be wrong, so the
  // year itself is shown.
  pen.Put(isCurrent ? currentCaption : YearOf(period) + "年　", isCurrent ? Align::Centre : Align::Left);
  int turf = 0;
  for (const char* band : kBands) {
    pen.NextRow();
    pen.Put(band, Align::Centre);
    // Raises the number first; the dirt line below relies on the raised value. The second band,
    // for example, reads Kyori2 for turf and Kyori2+3, that is Kyori5, for dirt.
    PutFigures(pen, period, "Kyori" + std::to_string(++turf));
    PutFigures(pen, period, "Kyori" + std::to_string(turf + std::ssize(kBands)));
  }
}

/// `block` is what its columns begin with.
void PutPerformance(GridPen& pen, const char* caption, const QString& year, const DataRow& master,
                    const std::string& block) {
  // Writes the label, the year, two sums and the figures, which matches the corner, the three
  // heads of money and the place heads in PerformanceGrid.
  pen.NextRow();
  pen.Put(caption, Align::Right);
  pen.Put(year, Align::Right);
  pen.Put(Money4(master.Amount(block + "HonSyokinTotal")), Align::Right);
  pen.Put(Money4(master.Amount(block + "FukaSyokin")), Align::Right);
  PutFigures(pen, master, block);
}

}  // namespace

SeisekiPeriods ReadPeriods(Database& database, const std::string& table, const std::string& codeColumn,
                           const Person& person) {
  SeisekiPeriods periods;
  // Num is the index into this list: 0 is this year, 1 last year, 2 the career. A row numbered 3
  // or higher is passed over, and a period without a row keeps its empty DataRow.
  DataRow* const byNumber[] = {&periods.thisYear, &periods.lastYear, &periods.career};
  for (const DataRow& row :
       ReadRows(database, "SELECT * FROM " + table + " WHERE " + codeColumn + " = ?", {person.code})) {
    if (const int number = row.Number("Num"); number < std::ssize(byNumber)) *byNumber[number] = row;
  }
  // With a stored year of 2023 and a today in 2024 this is false, and the grids then name 2023
  // instead of calling it this year.
  periods.isCurrent = periods.thisYear.Number("SetYear") == person.today.year();
  return periods;
}

clsGridData PeriodResultsGrid(const SeisekiPeriods& periods) {
  const auto caption = [&](const char* current, const DataRow& period) {
    return periods.isCurrent ? current + ("(" + YearOf(period) + "年)") : YearOf(period) + "年　";
  };
  clsGridData grid;
  GridPen pen(grid);
  for (const char* text : {" ", "本賞金", "付加賞金"}) PutHeading(pen, {text});
  PutHeadings(pen, PlaceFigureHeadings());
  PutPeriod(pen, caption("本年", periods.thisYear), periods.thisYear);
  PutPeriod(pen, caption("前年", periods.lastYear), periods.lastYear);
  PutPeriod(pen, "累計　　", periods.career);
  return grid;
}

clsGridData DistanceResultsGrid(const SeisekiPeriods& periods) {
  clsGridData grid;
  GridPen pen(grid);
  PutHeading(pen, kCorner);
  // Each surface stands above a full set of place figures; the second row of heads repeats that
  // set once for each surface.
  for (const char* surface : {"　芝　", "ダート"}) PutAbove(pen, surface, kPlaceFigures);
  pen.NextRow();
  PutHeading(pen, kCorner);
  for (int surface = 0; surface < 2; ++surface) PutHeadings(pen, PlaceFigureHeadings());
  PutBands(pen, "本年度", periods.thisYear, periods.isCurrent);
  PutBands(pen, "前年度", periods.lastYear, periods.isCurrent);
  return grid;
}

clsGridData RacecourseResultsGrid(const SeisekiPeriods& periods) {
  clsGridData grid;
  GridPen pen(grid);
  PutHeading(pen, kCorner);
  // Each kind spans two sets of figures, one for this year and one for last year, which the next
  // row of heads tells apart.
  for (const char* kind : {"平地", "障害"}) PutAbove(pen, kind, 2 * kPlaceFigures);
  pen.NextRow();
  PutHeading(pen, kCorner);
  for (int kind = 0; kind < 2; ++kind) {
    PutAbove(pen, (periods.isCurrent ? "本" : YearOf(periods.thisYear)) + "年度", kPlaceFigures);
    PutAbove(pen, (periods.isCurrent ? "前" : YearOf(periods.lastYear)) + "年度", kPlaceFigures);
  }
  pen.NextRow();
  PutHeading(pen, kCorner);
  // The four blocks are flat this year, flat last year, obstacles this year and obstacles last
  // year. The data rows below have to write them in this order.
  for (int block = 0; block < 4; ++block) {
    for (const Heading& figure : PlaceFigureHeadings()) pen.Put(figure.text, Align::Right);
  }
  for (int course = 1; course <= kRacecourses; ++course) {
    pen.NextRow();
    // The counter doubles as the racecourse code, in two figures: 3 becomes "03" before it is
    // looked up.
    pen.Put(Conv::KIBJ3(ZeroPadded(course, 2)), Align::Centre);
    // Each racecourse has a family for its flat races, then one for its obstacle races.
    for (const int family : {2 * course - 1, 2 * course}) {
      // Racecourse 3 reads Jyo5 for its flat races and Jyo6 for its obstacle races, and racecourse
      // 10 ends with Jyo19 and Jyo20.
      PutFigures(pen, periods.thisYear, "Jyo" + std::to_string(family));
      PutFigures(pen, periods.lastYear, "Jyo" + std::to_string(family));
    }
  }
  return grid;
}

clsGridData PerformanceGrid(const DataRow& master) {
  constexpr Heading kNarrowCorner{.text = " ", .merged = true};
  clsGridData grid;
  GridPen pen(grid);
  PutHeading(pen, kNarrowCorner);
  PutAbove(pen, "賞金額", 3);
  PutAbove(pen, "着回数", kPlaceCountFigures);
  PutAbove(pen, "着回率", kPlaceFigures - kPlaceCountFigures);
  pen.NextRow();
  PutHeading(pen, kNarrowCorner);
  for (const char* text : {"設定年", "本賞金", "付加賞金"}) PutHeading(pen, {text});
  // Only the heads of the counts get a blank on each side; those of the rates are written as they
  // are by the call after this loop.
  for (const Heading& count : PlaceFigureHeadings().first(kPlaceCountFigures)) {
    pen.Put(" " + QString(count.text) + " ", Align::Centre);
  }
  PutHeadings(pen, PlaceFigureHeadings().subspan(kPlaceCountFigures));
  // The prefix selects the block of columns in the one master row. The total has no year, but
  // passes an empty text to fill that column.
  PutPerformance(pen, " 本年 ", master.Text("H_SetYear") + "年", master, "H_");
  PutPerformance(pen, " 累計 ", "", master, "R_");
  return grid;
}
