/*
 * Builds three grids of a horse's placings, by course, by going and by distance, from one row of
 * data. Each table pairs a label with the start of a column name, and PlacingGrid turns each pair
 * into a grid row.
 */
#include "viewer/data/horses/RacehorseGrids.h"
#include "viewer/data/runs/RunCells.h"

namespace {

/// A row of a grid, and the family of six columns in UMA that it shows.
struct Condition {
  const char* label;
  const char* family;
};

/// Ba4, straight dirt, has no row.
constexpr Condition kCourses[] = {{"芝直線", "Ba1"}, {"芝右回", "Ba2"}, {"芝左回", "Ba3"},
                                  {"ダ右回", "Ba5"}, {"ダ左回", "Ba6"}, {"障害　", "Ba7"}};

// The labels are filled with full-width blanks to an equal width.
constexpr Condition kGoings[] = {{"芝良　", "Jyotai1"},  {"芝稍重", "Jyotai2"},  {"芝重　", "Jyotai3"},
                                 {"芝不良", "Jyotai4"},  {"ダ良　", "Jyotai5"},  {"ダ稍重", "Jyotai6"},
                                 {"ダ重　", "Jyotai7"},  {"ダ不良", "Jyotai8"},  {"障良　", "Jyotai9"},
                                 {"障稍重", "Jyotai10"}, {"障重　", "Jyotai11"}, {"障不良", "Jyotai12"}};

constexpr Condition kDistances[] = {{"芝16下", "Kyori1"}, {"芝22下", "Kyori2"}, {"芝22超", "Kyori3"},
                                    {"ダ16下", "Kyori4"}, {"ダ22下", "Kyori5"}, {"ダ22超", "Kyori6"}};

clsGridData PlacingGrid(const DataRow& horse, const char* caption, std::span<const Condition> conditions) {
  clsGridData grid;
  GridPen pen(grid);
  PutHeading(pen, {.text = "", .merged = true});
  PutHeading(pen, {""});
  PutHeadings(pen, PlaceFigureHeadings());
  for (const auto& [label, family] : conditions) {
    pen.NextRow();
    // The caption is repeated in each row, under the heading marked as merged.
    pen.Put(caption, Align::Centre);
    pen.Put(label, Align::Right);
    // "Ba1" becomes "Ba1Chakukaisu#", which stands for six columns numbered 1 to 6.
    PutPlaceFigures(pen, ReadPlaceCounts(horse, std::string(family) + "Chakukaisu#"));
  }
  return grid;
}

}  // namespace

PlacingGrids PlacingsByCondition(const DataRow& horse) {
  // The grids are handed over by position, so their order must match the members of PlacingGrids.
  return {PlacingGrid(horse, "馬\n場\n別", kCourses), PlacingGrid(horse, "馬\n場\n状\n態", kGoings),
          PlacingGrid(horse, "距\n離\n別", kDistances)};
}
