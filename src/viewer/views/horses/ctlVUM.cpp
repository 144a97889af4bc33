/*
 * Sets up five tabs and fills them from one fetch, delivered in four parts. Each grid is read or
 * built in a lambda's capture, as part of the fetch, and the lambda's body only touches widgets.
 * Four tabs are filled through Present; the placings tab holds three grids and is handled by
 * PresentPlacings.
 */
#include "viewer/views/horses/ctlVUM.h"

#include <QLabel>
#include <QVBoxLayout>

#include "ui/Fonts.h"
#include "viewer/data/horses/RacehorseGrids.h"
#include "viewer/data/horses/clsDataUM.h"
#include "viewer/data/runs/HorseGrids.h"
#include "viewer/grid/GridSheet.h"

namespace {

// These are tab indices, so their order must match that of the Add and AddGrid calls in the
// constructor.
enum Tab { kPedigree, kHistory, kPlacings, kBestTimes, kWorkouts };

const GridLook kPlacingsLook{.fixedCols = 2,
                             .mergeRows = {0},
                             .alignments = {{Align::Right, 0, 1}},
                             .scrollBars = false,
                             .clickable = false};

}  // namespace

ctlVUM::ctlVUM(const PageContext& context, QWidget* parent)
    : HorsePage(context, "競走馬", clsDataUM::ReadProfile, parent) {
  Tabs().AddGrid(" 血　統 ");
  Tabs().Add("過去成績", MakeHistoryTab());
  Tabs().Add("条件別成績", MakePlacingsTab());
  Tabs().AddGrid("持ちタイム");
  Tabs().AddGrid("坂路調教");
  // Also back in the history, whichever tab the page was left on.
  Tabs().Show(kHistory);
}

QWidget* ctlVUM::MakeHistoryTab() {
  auto* tab = new QWidget;
  auto* parts = new QVBoxLayout(tab);
  parts->setContentsMargins(0, 0, 0, 0);
  parts->setSpacing(0);
  mObstacleNote = new QLabel("障害レースの上りは、1F平均タイムを表示しています。");
  mObstacleNote->setFont(LabelFont());
  mObstacleNote->setMargin(3);
  parts->addWidget(mObstacleNote);
  // No member keeps this grid; its contents reach it by the tab's index, through Present.
  parts->addWidget(new ctlWrappedGrid, 1);
  return tab;
}

QWidget* ctlVUM::MakePlacingsTab() {
  auto* sheet = new GridSheet;
  mByCourse = sheet->AddBelow();
  mByDistance = sheet->AddUnderLast();
  mByGoing = sheet->AddBeside();
  return sheet;
}

void ctlVUM::LoadGrids(const DataRow& horse) {
  LoadTabs([=, this](PageReader& reader, const FetchSlot::Deliver& deliver) {
    deliver([this, grids = clsDataUM::ReadRunGrids(reader.Main(), horse)] {
      mObstacleNote->setVisible(grids.hasShogai);
      Present(kHistory, grids.history);
      Present(kBestTimes, grids.bestTimes);
    });
    // Needs no reader, as the placings are worked out from the horse's row.
    deliver([this, grids = PlacingsByCondition(horse)] { PresentPlacings(grids); });
    deliver([this, grid = PedigreeGrid(ReadAncestors(reader.Main(), horse))] {
      Present(kPedigree, grid, kPedigreeLook);
    });
    deliver([this, grid = clsDataUM::ReadWorkouts(reader.Main(), horse)] {
      Present(kWorkouts, grid, kGroupedLook);
    });
  });
}

void ctlVUM::PresentPlacings(const PlacingGrids& grids) {
  mByCourse->Present(grids.byCourse, kPlacingsLook);
  mByGoing->Present(grids.byGoing, kPlacingsLook);
  mByDistance->Present(grids.byDistance, kPlacingsLook);
  // The three grids are presented directly and not through Tabs().Present, so the tab has to be
  // marked as filled here.
  Tabs().SetFilled(kPlacings);
}
