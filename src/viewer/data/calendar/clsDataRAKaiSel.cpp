/*
 * Reads the meeting days from the schedule and lays them out as the calendar's grid. `ReadDays`
 * needs the database, while `Grid` works on the rows alone, so the same days can be sorted anew
 * without another query. Each row is written cell by cell through a pen, which makes the order of
 * the calls the order of the columns.
 */
#include "viewer/data/calendar/clsDataRAKaiSel.h"

#include <algorithm>

#include "viewer/data/format/Colours.h"
#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/grid/Heading.h"

namespace {

constexpr int kRaces = 12;
constexpr int kFirstRaceColumn = 4;

constexpr Heading kHeadings[] = {
    {.text = "日付", .width = 1800},
    {.text = "開催", .width = 540},
    {.text = "主要レース名", .width = 1300},
    {"ｸﾞﾚｰﾄﾞ"},
    {" １Ｒ "},
    {" ２Ｒ "},
    {" ３Ｒ "},
    {" ４Ｒ "},
    {" ５Ｒ "},
    {" ６Ｒ "},
    {" ７Ｒ "},
    {"８Ｒ"},
    {"９Ｒ"},
    {"１０Ｒ"},
    {"１１Ｒ"},
    {"１２Ｒ"},
};

struct Grade {
  const char* code;
  const char* text;
};

constexpr QColor kRaceLink(0, 0, 225);
constexpr Grade kGrades[] = {
    {"A", "ＧⅠ"}, {"F", "ＪＧⅠ"}, {"B", "ＧⅡ"}, {"G", "ＪＧⅡ"}, {"C", "ＧⅢ"}, {"H", "ＪＧⅢ"}, {"D", "重賞"},
};

// A code outside the table still has to use up its cell, or the races after it would move one
// column to the left.
void PutGrade(GridPen& pen, const QString& code) {
  // Older databases hold the text itself for days that began with a race's record.
  const auto* grade =
      std::ranges::find_if(kGrades, [&](const Grade& row) { return code == row.code || code == row.text; });
  if (grade == std::end(kGrades)) return pen.Skip();
  pen.Put(grade->text).Fore(GradeColor(grade->code));
}

void PutDay(GridPen& pen, const DataRow& day) {
  // The key of a race is that of its day followed by two digits: race 7 adds "07".
  const auto linkToRace = [&](clsGridItem& item, int race) {
    item.LinkTo("RA", day.Text("KeyCord") + ZeroPadded(race, 2)).Fore(kRaceLink);
  };
  pen.Put(YMD1(day.Text("Year") + day.Text("MonthDay")) + Conv::YOBI7(day.Text("YoubiCD")), Align::Centre);
  pen.Put(Conv::KIBJ3(day.Text("JyoCD")), Align::Centre);

  const QString mainRace = Trim(day.Text("RaceOmo"));
  clsGridItem& mainItem = pen.Put(mainRace);
  constexpr int kFirstMainRace = 8;
  // The main race is given by name only, so its number is found by comparing names, from race 8 to
  // race 12. Without a name nothing is compared, as an empty race would match it.
  for (int race = kFirstMainRace; race <= kRaces && !mainRace.isEmpty(); ++race) {
    if (Trim(day.Text("Race#", race)) == mainRace) linkToRace(mainItem, race);
  }

  PutGrade(pen, day.Text("Jyusyo1GradeCD"));
  for (int race = 1; race <= kRaces; ++race) {
    clsGridItem& item = pen.Put(day.Text("Race#", race));
    if (!day.IsNull("Race#", race)) linkToRace(item, race);
  }
}

}  // namespace

// The course is a range of codes: "00" reads from "00" to "10", while "05" reads from "05" to
// "05".
DataRows clsDataRAKaiSel::ReadDays(Database& database, const QString& year, const QString& racecourse) {
  // The key of a day begins with its year, so that the primary key finds them.
  const bool central = racecourse == "00";
  return ReadRows(database, R"(
    SELECT KeyCord, Year, MonthDay, YoubiCD, JyoCD, DataKubun, RaceOmo, Jyusyo1GradeCD, Race1, Race2, Race3,
      Race4, Race5, Race6, Race7, Race8, Race9, Race10, Race11, Race12
    FROM SCHEDULE
    WHERE KeyCord > ? AND KeyCord < ? AND JyoCD BETWEEN ? AND ? AND DataKubun BETWEEN '1' AND '3')",
                  {year, year + "~", racecourse, central ? "10" : racecourse});
}

clsGridData clsDataRAKaiSel::Grid(const DataRows& days, MeetingOrder order) {
  DataRows sorted = days;
  // Keys begin with the date, so comparing them as text compares days. In the other order the
  // racecourses run from the highest code down, each with its days from the oldest on.
  std::ranges::sort(sorted, [order](const DataRow& left, const DataRow& right) {
    const QString leftCourse = left.Text("JyoCD");
    const QString rightCourse = right.Text("JyoCD");
    if (order == MeetingOrder::NewestFirst) return left.Text("KeyCord") > right.Text("KeyCord");
    return leftCourse != rightCourse ? leftCourse > rightCourse
                                     : left.Text("KeyCord") < right.Text("KeyCord");
  });

  clsGridData grid;
  GridPen pen(grid);
  PutHeadings(pen, kHeadings);
  for (const DataRow& day : sorted) {
    pen.NextRow();
    PutDay(pen, day);
    // Only even rows are shaded, and of those only days whose `DataKubun` is "2" or "3", as the
    // query lets nothing above "3" through.
    const bool shaded = pen.Row() % 2 == 0 && day.Text("DataKubun") > "1";
    for (int col = 0; shaded && col < kFirstRaceColumn + kRaces; ++col) {
      grid.Item(pen.Row(), col).Back(kShadedRow);
    }
  }
  return grid;
}
