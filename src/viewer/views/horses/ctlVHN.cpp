/*
 * Fills its only tab with the list of produce; the horse's row and today's date are copied into
 * the work, which may outlast this call.
 */
#include "viewer/views/horses/ctlVHN.h"

#include "viewer/data/horses/clsDataHN.h"

ctlVHN::ctlVHN(const PageContext& context, QWidget* parent)
    : HorsePage(context, "繁殖馬", clsDataHN::ReadProfile, parent) {
  Tabs().AddGrid("産駒");
}

void ctlVHN::LoadGrids(const DataRow& horse) {
  LoadTabs([=, this, today = Context().today()](PageReader& reader, const FetchSlot::Deliver& deliver) {
    deliver([this, grid = clsDataHN::ReadProduce(reader.Main(), horse, today)] { Present(0, grid); });
  });
}
