/*
 * Describes the pages of jockeys, trainers, owners and breeders as data: the table and code column
 * to search, the function for the head, and the tabs with functions that make their grids. Find
 * reads the master row first; the Person it returns is then what the profile and each grid start
 * from. Nothing is read when a description is built, only when one of its functions is called.
 * Each description is a static made on the first call and shared from then on, so it holds no
 * state of a single page.
 */
#include "viewer/data/people/PersonSource.h"

#include "viewer/data/people/MilestoneGrids.h"
#include "viewer/data/people/RecentRunsGrid.h"
#include "viewer/data/people/ResultsGrids.h"

namespace {

using Grid = PersonSource::Grid;
using Tab = PersonSource::Tab;

// The rules are captured by value, as the function is kept in a static long after this call.
Grid RecentRuns(const RunListRules& rules) {
  return {[=](Database& database, const Person& person) { return RecentRunsGrid(database, person, rules); },
          {.hover = Hover::None}};
}

/// What the pages of jockeys and trainers begin with, followed by their `own` tabs.
std::vector<Tab> LicensedTabs(const RunListRules& runs, const char* resultsTable, const char* codeColumn,
                              std::initializer_list<Tab> own) {
  // Wraps a function that knows only periods into one that reads them for a person first. Each
  // grid does its own reading, so the tab with distances and racecourses reads the table twice.
  // Table and column are kept as bare pointers, which must stay valid as long as the tabs: string
  // literals do.
  const auto results = [=](clsGridData (*make)(const SeisekiPeriods&), const GridLook& look) {
    return Grid{[=](Database& database, const Person& person) {
                  return make(ReadPeriods(database, resultsTable, codeColumn, person));
                },
                look};
  };
  std::vector<Tab> tabs = {{"近走成績", {RecentRuns(runs)}},
                           {"総合成績", {results(PeriodResultsGrid, kPeriodResultsLook)}},
                           {"距離・場別成績",
                            {results(DistanceResultsGrid, kDistanceResultsLook),
                             results(RacecourseResultsGrid, kRacecourseResultsLook)}}};
  tabs.insert(tabs.end(), own);
  return tabs;
}

/// Of owners and breeders.
Tab ResultsTab(const RunListRules& runs) {
  // The totals come from the master row alone, so no results table is read.
  const auto performance = [](Database&, const Person& person) { return PerformanceGrid(person.master); };
  return {"成績", {{performance, kPerformanceLook}, RecentRuns(runs)}};
}

}  // namespace

// Table and column names can't be bound as parameters and come from the descriptions below; the
// code is bound. All columns are read because profile and grids draw on different ones.
std::optional<Person> PersonSource::Find(Database& database, const QString& code, QDate today) const {
  const DataRow master =
      ReadRow(database, "SELECT * FROM " + table + " WHERE " + codeColumn + " = ?", {code});
  if (!master.Found()) return std::nullopt;
  return Person{code, master, today};
}

// `horses` is left unset, so there is no list of horses for jockeys. With `byJockey` the recent
// runs are looked up by the jockey's code and not by a horse's.
const PersonSource& clsDataKS() {
  static const PersonSource kSource{
      .title = "騎手",
      .table = "KISYU",
      .codeColumn = "KisyuCode",
      .profile = JockeyProfile,
      .tabs = LicensedTabs(
          {.byJockey = true, .fixedRows = true}, "KISYU_SEISEKI", "KisyuCode",
          {{"初騎乗", {{FirstRidesGrid, kFirstRidesLook}}}, {"主要勝鞍", {{JockeysGradedWinsGrid}}}})};
  return kSource;
}

const PersonSource& clsDataCH() {
  static const PersonSource kSource{
      .title = "調教師",
      .table = "CHOKYO",
      .codeColumn = "ChokyosiCode",
      .profile = TrainerProfile,
      .tabs = LicensedTabs({.fixedRows = true}, "CHOKYO_SEISEKI", "ChokyosiCode",
                           {{"主要勝鞍", {{TrainersGradedWinsGrid}}}}),
      .horses = HorsesOf::Trainer};
  return kSource;
}

const PersonSource& clsDataBN() {
  static const PersonSource kSource{.title = "馬主",
                                    .table = "BANUSI",
                                    .codeColumn = "BanusiCode",
                                    .profile = OwnerProfile,
                                    .tabs = {ResultsTab({.tellsCalledOff = true})},
                                    .horses = HorsesOf::Owner};
  return kSource;
}

// Without gaps, a run that can't be found takes no row and the later ones move up.
const PersonSource& clsDataBR() {
  static const PersonSource kSource{.title = "生産者",
                                    .table = "SEISAN",
                                    .codeColumn = "BreederCode",
                                    .profile = BreederProfile,
                                    .tabs = {ResultsTab({.keepsGaps = false, .tellsCalledOff = true})},
                                    .horses = HorsesOf::Breeder};
  return kSource;
}
