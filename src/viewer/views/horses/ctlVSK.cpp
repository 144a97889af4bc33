/*
 * Fills its only tab with the pedigree. The ancestors are read in the inner lambda's capture,
 * within the fetch, so its body only presents.
 */
#include "viewer/views/horses/ctlVSK.h"

#include "viewer/data/horses/clsDataSK.h"
#include "viewer/data/runs/HorseGrids.h"

ctlVSK::ctlVSK(const PageContext& context, QWidget* parent)
    : HorsePage(context, "産駒", clsDataSK::ReadProfile, parent) {
  Tabs().AddGrid("血統");
}

void ctlVSK::LoadGrids(const DataRow& foal) {
  LoadTabs([=, this](PageReader& reader, const FetchSlot::Deliver& deliver) {
    deliver([this, grid = PedigreeGrid(ReadFoalsAncestors(reader.Main(), foal))] {
      Present(0, grid, kPedigreeLook);
    });
  });
}
