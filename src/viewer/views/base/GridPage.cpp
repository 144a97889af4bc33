#include "viewer/views/base/GridPage.h"

#include <QVBoxLayout>

#include "viewer/grid/TabPanes.h"
#include "viewer/views/base/PageLinks.h"

GridPage::GridPage(const PageContext& context, const QString& title, const QString& tabCaption,
                   QWidget* parent)
    : ViewPage(context, title, parent), mHead(new PageHead(Colours())) {
  auto* parts = new QVBoxLayout(this);
  parts->setContentsMargins(0, 0, 0, 0);
  parts->setSpacing(0);
  parts->addWidget(mHead);
  if (tabCaption.isEmpty()) {
    mGrid = new ctlWrappedGrid;
    mPane = new ctlPane;
    mPane->SetContents(mGrid);
    parts->addWidget(mPane, 1);
  } else {
    auto* tabs = new TabPanes;
    mGrid = tabs->AddGrid(tabCaption);
    mPane = tabs->Pane(0);
    parts->addWidget(tabs, 1);
  }
  FollowLinks(this);
}

void GridPage::Load(FetchSlot::Work work) {
  mPane->SetMode(ctlPane::Mode::Loading);
  Fetch().Start(std::move(work));
}

void GridPage::Present(const clsGridData& grid, const GridLook& look, Scroll scroll) {
  if (grid.Rows() <= look.fixedRows) return mPane->SetMode(ctlPane::Mode::NoData);
  mGrid->Present(grid, look, scroll);
  mPane->SetMode(ctlPane::Mode::Contents);
  // A selector that was just used would go on taking the arrow keys: they would choose another year.
  mGrid->setFocus();
}
