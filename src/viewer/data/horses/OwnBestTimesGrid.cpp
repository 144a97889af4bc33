/*
 * Lists a horse's fastest run for each distance on each surface. OwnBestTimesGrid goes through
 * kSurfaces in order, has FastestRuns pick the runs of that surface, and lets PutRun write each as
 * a row in the surface's colour. The picked runs are pointers into the caller's rows, which must
 * stay in place until the grid is filled.
 */
#include <map>

#include "viewer/data/format/Colours.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/horses/RacehorseGrids.h"
#include "viewer/data/runs/RunCells.h"
#include "viewer/data/runs/RunTexts.h"

namespace {

constexpr Heading kHeadings[] = {
    {"距離"},     {"タイム"}, {"上り"}, {"年月日"}, {" 回場日 ", "第何回＋競馬場＋何日目"},
    {"レース名"}, {"着順"},   {"特記"}, {"馬場"},   {"負担"},
    {"コース"}};

/// In the order in which they are listed.
constexpr std::pair<Surface, QColor> kSurfaces[] = {{Surface::Turf, {192, 255, 192}},
                                                    {Surface::Dirt, {251, 243, 206}},
                                                    {Surface::Sand, {224, 224, 224}},
                                                    {Surface::Obstacle, kWhite},
                                                    {Surface::None, kWhite}};

/// Of equal times the one with the faster finish counts.
std::pair<int, int> Speed(const DataRow& run) {
  // Pairs compare by the first number and look at the second only when the first are equal.
  return {run.Number("Time"), run.Number("HaronTimeL3")};
}

/// By distance. Of equal runs the older one counts.
std::map<int, const DataRow*> FastestRuns(const DataRows& runs, Surface surface) {
  std::map<int, const DataRow*> fastest;
  for (const DataRow& run : runs) {
    // A time of 0 stands for no time and would otherwise beat every real one.
    if (run.Number("Time") == 0 || SurfaceOf(run.Text("TrackCD")) != surface) continue;
    // A reference to the map's own pointer, which is null when the distance is new; assigning to
    // it updates the map.
    const DataRow*& best = fastest[run.Number("Kyori")];
    // With <= the later row wins a full tie. It is the older run only if the rows come newest
    // first.
    if (!best || Speed(run) <= Speed(*best)) best = &run;
  }
  return fastest;
}

void PutRun(GridPen& pen, const DataRow& run, QColor back) {
  const auto put = [&](const QString& text, Align align = Align::Centre) -> clsGridItem& {
    return pen.Put(text, align).Back(back);
  };
  const int place = run.Number("KakuteiJyuni");
  put(FitSpaceNum(run.Number("Kyori"), 0), Align::Left);
  put(RaceTime(run.Text("Time")), Align::Right);
  put(LastFurlongsText(run), Align::Right);
  put(YMD4(RaceDay(run)));
  put(MeetingText(run), Align::Left);
  if (HasRace(run)) {
    put(RaceLabel(run), Align::Left).LinkTo("RA", run.Text("KeyCord"));
  } else {
    put("");
  }
  // Places 1 to 3 get the colour of the place, 4 and worse keep that of the surface.
  put(ValStr(run.Text("KakuteiJyuni")), Align::Right).Back(place <= 3 ? GetChakujyunColor(place) : back);
  put(Conv::IJKB2(run.Text("IJyoCD"))).Tip(Conv::IJKB1(run.Text("IJyoCD")));
  put(Conv::BabaGrid(run));
  put(FutanText(run));
  put(Conv::TRCK5(run.Text("TrackCD")));
}

}  // namespace

clsGridData OwnBestTimesGrid(const DataRows& runs) {
  clsGridData grid;
  GridPen pen(grid);
  PutHeadings(pen, kHeadings);
  for (const auto& [surface, back] : kSurfaces) {
    // The map is sorted by its key, so the shortest distance comes first within a surface.
    for (const auto& [distance, run] : FastestRuns(runs, surface)) {
      pen.NextRow();
      PutRun(pen, *run, back);
    }
  }
  return grid;
}
