/*
 * Shows the entrants of one special race on a set of tabs. SetKey reads the head of the race
 * first, fills the title and the header from it and then calls LoadGrids, which fetches the grids
 * and the past runs through LoadTabs. Tabs are addressed by their SpecialTab number, so the
 * constructor has to add them in the order of that enum.
 */
#include "viewer/views/special/ctlVTK.h"

#include "viewer/data/runs/HorseGrids.h"
#include "viewer/data/special/RegisteredGrids.h"
#include "viewer/grid/Twips.h"
#include "viewer/views/race/RaceHeader.h"
#include "viewer/views/runs/PastRunsView.h"

namespace {

int Number(SpecialTab tab) {
  return static_cast<int>(tab);
}

GridLook LookOf(SpecialTab tab) {
  if (tab == SpecialTab::Horses) return {.hover = Hover::Cell};
  return tab == SpecialTab::Pedigrees ? kPedigreeLook : kGroupedLook;
}

}  // namespace

ctlVTK::ctlVTK(const PageContext& context, QWidget* parent)
    : TabPage(context, "出馬表", parent),
      mHead(PutHead(new RaceHeader(Colours()))),
      mPastRuns(new PastRunsView(context.settings, kRegisteredLeadColumns)) {
  setMinimumSize(Pixels(7000), Pixels(5000));
  Tabs().AddGrid("基本情報");
  Tabs().AddGrid("血統");
  mPastRuns->AddTo(Tabs());
  Tabs().AddGrid("条件別");
  Tabs().AddGrid("持ちタイム");
}

void ctlVTK::SetKey(const QString& key) {
  const std::optional<RaceHead> head = clsDataTK::ReadHead(Read().Main(), key);
  // Without a head there is no race to load, so the method ends before it touches the title or
  // starts a fetch.
  if (!head) return SetNoData();
  setWindowTitle("特別登録馬 " + head->name);
  SetTitle(head->title);
  mHead->Show(*head);
  // It waits for nothing, and so can never be chosen.
  if (head->isShougai) Tabs().Pane(Number(SpecialTab::BestTimes))->SetMode(ctlPane::Mode::Blank);
  OpenTab(Number(SpecialTab::Horses));
  LoadGrids(*head);
}

void ctlVTK::LoadGrids(const RaceHead& head) {
  // The count is taken from the view here and copied, so the loading code needn't ask the view for
  // it.
  LoadTabs([=, this, count = mPastRuns->Count()](PageReader& reader, const FetchSlot::Deliver& deliver) {
    const Entrants horses = clsDataTK::Fetch(reader, head, [&](SpecialTab tab, const clsGridData& grid) {
      deliver([=, this] { Tabs().Present(Number(tab), grid, LookOf(tab)); });
    });
    // With no entrants there are no past runs to build, and the view isn't told to show any.
    if (horses.empty()) return;
    const PastRuns runs(count, [=](int n) { return RegisteredPastRunsGrid(head.race, horses, n); });
    deliver([=, this] { mPastRuns->Show(runs); });
  });
}
