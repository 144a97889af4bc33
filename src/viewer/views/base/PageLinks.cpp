/*
 * Connects the link signals of the wrapped grids and click labels under a page to the page's own
 * members; controls added after the call are not connected.
 */
#include "viewer/views/base/PageLinks.h"

#include "viewer/grid/ctlClickLabel.h"
#include "viewer/grid/ctlWrappedGrid.h"
#include "viewer/views/base/ViewPage.h"

namespace {

template <typename Control>
void FollowAll(ViewPage* page) {
  for (Control* control : page->findChildren<Control*>()) {
    QObject::connect(control, &Control::LinkClicked, page, &ViewPage::ChangeTo);
    QObject::connect(control, &Control::NewWindowRequested, page, &ViewPage::NewWindow);
    QObject::connect(control, &Control::LinkMenuRequested, page, &ViewPage::LinkContextMenu);
  }
}

}  // namespace

void FollowLinks(ViewPage* page) {
  FollowAll<ctlWrappedGrid>(page);
  FollowAll<ctlClickLabel>(page);
}
