#pragma once

#include "viewer/data/people/Person.h"
#include "viewer/grid/GridLook.h"
#include "viewer/grid/clsGridData.h"

/// A person's prize money and counts of places, as the service has added them up.

/// The rows of KISYU_SEISEKI or CHOKYO_SEISEKI; any of them may be missing.
struct SeisekiPeriods {
  DataRow thisYear{};
  DataRow lastYear{};
  DataRow career{};
  /// "This year" is the calendar's: until the first import of a new year it is not.
  bool isCurrent = false;
};

/// `table` and `codeColumn` are constants of the program.
SeisekiPeriods ReadPeriods(Database& database, const std::string& table, const std::string& codeColumn,
                           const Person& person);

/// Flat and obstacle races of the three periods.
clsGridData PeriodResultsGrid(const SeisekiPeriods& periods);
inline const GridLook kPeriodResultsLook{.fixedCols = 1};

/// Turf and dirt by distance, this year and last year.
clsGridData DistanceResultsGrid(const SeisekiPeriods& periods);
inline const GridLook kDistanceResultsLook{
    .fixedRows = 2, .fixedCols = 1, .fitFromRow = 1, .mergeRows = {0, 1}, .keepsHeight = true};

/// The ten racecourses, this year and last year.
clsGridData RacecourseResultsGrid(const SeisekiPeriods& periods);
inline const GridLook kRacecourseResultsLook{
    .fixedRows = 3, .fixedCols = 1, .fitFromRow = 2, .mergeRows = {0, 1}};

/// This year and the total of an owner or breeder, which stand in the master row.
clsGridData PerformanceGrid(const DataRow& master);
inline const GridLook kPerformanceLook{
    .fixedRows = 2, .fixedCols = 1, .mergeRows = {0, 1}, .keepsHeight = true};
