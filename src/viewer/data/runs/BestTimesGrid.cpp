/*
 * Sets each runner's fastest comparable earlier run at the race's own racecourse beside its
 * fastest at any racecourse. `FindBestRuns` picks both from the entrant's runs, which must have
 * been read before. The leading columns and those of a run come in as headings with a function
 * that puts the cells, so one table serves several layouts. Such a function has to put exactly as
 * many cells as it has headings, or the blocks behind it shift.
 */
#include "viewer/data/format/Colours.h"
#include "viewer/data/format/Figures.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/runs/HorseGrids.h"
#include "viewer/data/runs/RunTexts.h"

namespace {

// Points into the runs that were searched, so it must not outlive them. Null where no run
// compares.
struct BestRuns {
  const DataRow* atRacecourse = nullptr;
  const DataRow* anywhere = nullptr;
};

/// Of equal times the newest run counts.
BestRuns FindBestRuns(const DataRows& runs, const DataRow& race) {
  // Only a strictly smaller time replaces the best so far. As the runs come newest first, the
  // newer of two equal times stays.
  const auto isFaster = [](const DataRow& run, const DataRow* best) {
    return !best || run.Number("Time") < best->Number("Time");
  };
  BestRuns best;
  for (const DataRow& run : runs) {
    // A time of 0 would beat every real one, so it is left out. The day must be earlier than the
    // race's, which keeps the race itself from counting.
    const bool compares = run.Number("Time") != 0 && run.Number("Kyori") == race.Number("Kyori") &&
                          SameSurfaceClass(run.Text("TrackCD"), race.Text("TrackCD")) &&
                          RaceDay(run) < RaceDay(race);
    if (!compares) continue;
    if (isFaster(run, best.anywhere)) best.anywhere = &run;
    // One run can win both places. With 1342 at this racecourse and 1338 elsewhere, the first goes
    // here and the second to `anywhere`.
    if (run.Text("JyoCD") == race.Text("JyoCD") && isFaster(run, best.atRacecourse)) best.atRacecourse = &run;
  }
  return best;
}

void PutRun(GridPen& pen, const DataRow& run) {
  const auto linked = [&](const QString& text) -> clsGridItem& {
    return pen.Put(text, Align::Centre).LinkTo("RA", run.Text("KeyCord"));
  };
  pen.Put(RaceTime(run.Text("Time")), Align::Centre);
  pen.Put(LastFurlongsText(run), Align::Centre);
  linked(YMD4(RaceDay(run))).Tip(run.Text("Hondai") + Conv::GRAD3(run.Text("GradeCD")));
  const QString racecourse = Conv::KIBJ3(run.Text("JyoCD"));
  // Without a meeting number only the racecourse is named; otherwise meeting 3, day 8 reads 3回,
  // racecourse, 8日.
  linked(run.Number("Kaiji") == 0 ? racecourse
                                  : QString::number(run.Number("Kaiji")) + "回" + racecourse +
                                        QString::number(run.Number("Nichiji")) + "日");
  PutRank(pen, run.Number("KakuteiJyuni"));
  pen.Put(Conv::IJKB1(run.Text("IJyoCD")));
  pen.Put(Conv::BabaGrid(run), Align::Centre);
  pen.Put(FutanText(run), Align::Centre);
}

}  // namespace

// The headings match the cells of `PutRun` one to one. The object is static, so the reference
// stays valid for callers that keep it.
const RunColumns& BestRunColumns() {
  static const RunColumns kColumns = {{{" タイム "},
                                       {" 上り ", "後3ハロン"},
                                       {"　年月日　"},
                                       {"回場日"},
                                       {"着", "着順"},
                                       {"特記", "特記事項", Align::Left},
                                       {"馬場", "馬場状態", Align::Left},
                                       {"負担", "負担重量", Align::Right}},
                                      PutRun,
                                      "%1 ",
                                      "%1 %2m"};
  return kColumns;
}

clsGridData BestTimesGrid(const DataRow& race, const Entrants& entrants, const LeadColumns& lead,
                          const RunColumns& columns) {
  const QString course = QString(columns.courseCaption)
                             .arg(Conv::TRCK4(race.Text("TrackCD")), QString::number(race.Number("Kyori")));
  // The order of the captions is that of the two blocks in each row below: this racecourse, then
  // any.
  const QString captions[] = {
      QString(columns.racecourseCaption).arg(Conv::KIBJ3(race.Text("JyoCD"))) + course, course};

  clsGridData grid;
  GridPen pen(grid);
  pen.Skip(static_cast<int>(lead.headings.size()));
  for (const QString& caption : captions) {
    for (size_t i = 0; i < columns.headings.size(); ++i) pen.Put(caption, Align::Centre);
  }
  pen.NextRow();
  PutHeadings(pen, lead.headings);
  for (size_t i = 0; i < std::size(captions); ++i) PutHeadings(pen, columns.headings);

  int index = 0;
  for (const Entrant& entrant : entrants) {
    pen.NextRow();
    lead.put(pen, entrant, index++);
    const BestRuns best = FindBestRuns(entrant.runs, race);
    for (const DataRow* run : {best.atRacecourse, best.anywhere}) {
      if (run) {
        columns.put(pen, *run);
      } else {
        // Keeps the place of a missing run, so that the second block stays under its own headings.
        pen.Skip(static_cast<int>(columns.headings.size()));
      }
    }
  }
  return grid;
}
