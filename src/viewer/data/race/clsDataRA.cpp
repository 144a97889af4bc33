/*
 * Builds the grids of a race page and hands them over through the caller's callbacks while the
 * reading goes on. The runners are read first; the same list is then filled in place with
 * ancestors and past runs, so each grid has to come after the read it draws on. The filled list
 * goes back to the caller.
 */
#include "viewer/data/race/clsDataRA.h"

#include "viewer/data/access/DeadLinks.h"
#include "viewer/data/format/Keys.h"
#include "viewer/data/race/RaceGrids.h"
#include "viewer/data/runs/HorseGrids.h"

namespace {

/// A race's key begins with its day, so that the primary key finds a day's races.
DataRows ReadDaysRaces(Database& database, const QString& day) {
  // Both bounds compare as text: for 20240106, a key going on with 10 is below 2024010611 and
  // found, one going on with 11 is not.
  return ReadRows(database, R"(
    SELECT KeyCord, JyoCD, Kaiji, Nichiji, RaceNum, Hondai, Ryakusyo6, GradeCD, SyubetuCD, JyokenCD5, TrackCD,
      Kyori, TorokuTosu, HassoTime
    FROM RACE WHERE KeyCord > ? AND KeyCord < ? ORDER BY KeyCord)",
                  {day, day + "11"});
}

}  // namespace

Entrants clsDataRA::Fetch(Database& database, const RaceHead& head, const Show& show) {
  Entrants runners = ReadEntrants(
      database, ReadRows(database, "SELECT * FROM UMA_RACE WHERE KeyCord = ? ORDER BY +Umaban", {head.key}));
  if (runners.empty()) return runners;
  const auto checked = [&](clsGridData grid) {
    DropDeadLinks(database, grid);
    return grid;
  };
  show.grid(RaceTab::Card, checked(RaceCardGrid(head, runners)));

  const DataRow payouts = ReadRow(database, "SELECT * FROM HARAI WHERE KeyCord = ?", {head.key});
  show.results({checked(ResultsGrid(head, runners)), PayoutGrid(payouts), LapGrid(head.race)});
  show.grid(RaceTab::Conditions, ConditionsGrid(head.race, runners));
  show.grid(RaceTab::Mining, MiningGrid(runners));
  show.grid(RaceTab::DaysRaces, DaysRacesGrid(ReadDaysRaces(database, head.key.left(kDayLength))));

  ReadAllAncestors(database, runners);
  show.grid(RaceTab::Pedigrees, PedigreeGrid(runners));

  // Runs of the race's own day may be among these; `BestTimesGrid` leaves them out itself.
  ReadAllRuns(database, runners, head.key.left(kDayLength));
  if (!head.isShougai) show.grid(RaceTab::BestTimes, BestTimesGrid(head.race, runners));
  return runners;
}
