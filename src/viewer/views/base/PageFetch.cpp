/*
 * Ties a fetch to the panes that wait for it: Start marks them as loading, and its end or
 * replacement settles those still loading.
 */
#include "viewer/views/base/PageFetch.h"

PageFetch::PageFetch(FetchCrew& crew) : mSlot(crew) {
  connect(&mSlot, &FetchSlot::Finished, this, [this](const QString& error) {
    Settle(error.isEmpty() ? ctlPane::Mode::NoData : ctlPane::Mode::Failed);
    if (!error.isEmpty()) emit Failed(error);
  });
}

void PageFetch::Start(const QList<ctlPane*>& panes, FetchSlot::Work work) {
  // Must come first: a pane in both lists then ends as loading, not blank.
  Settle(ctlPane::Mode::Blank);
  mPanes = panes;
  for (ctlPane* pane : panes) pane->SetMode(ctlPane::Mode::Loading);
  mSlot.Start(std::move(work));
}

void PageFetch::Settle(ctlPane::Mode mode) {
  for (ctlPane* pane : std::exchange(mPanes, {})) {
    if (pane->CurrentMode() == ctlPane::Mode::Loading) pane->SetMode(mode);
  }
}
