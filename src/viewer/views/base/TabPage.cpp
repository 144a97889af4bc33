/*
 * Stacks a head above a set of tab panes and carries the current tab through the history: State
 * saves its index, Restore only keeps it, and OpenTab applies it later.
 */
#include "viewer/views/base/TabPage.h"

#include <QVBoxLayout>

namespace {

const QString kLastTab = "LastTabNumber";

}  // namespace

TabPage::TabPage(const PageContext& context, const QString& title, QWidget* parent)
    : ViewPage(context, title, parent), mParts(new QVBoxLayout(this)), mTabs(new TabPanes) {
  mParts->setContentsMargins(0, 0, 0, 0);
  mParts->setSpacing(0);
  mParts->addWidget(mTabs, 1);
}

ViewerState TabPage::State() const {
  return {{kLastTab, mTabs->Current()}};
}

void TabPage::Restore(const ViewerState& state) {
  mLeftOn = state.value(kLastTab, -1).toInt();
}

void TabPage::PutAboveTabs(QWidget* head) {
  // The tabs stay the last item: a new head goes in just before them, below earlier heads.
  mParts->insertWidget(mParts->count() - 1, head);
}

void TabPage::LoadTabs(FetchSlot::Work work) {
  QList<ctlPane*> panes;
  for (int tab = 0; tab < mTabs->Count(); ++tab) {
    if (mTabs->Pane(tab)->CurrentMode() == ctlPane::Mode::Loading) panes << mTabs->Pane(tab);
  }
  Load(panes, std::move(work));
}

void TabPage::OpenTab(int first) {
  const bool leftOn = mLeftOn >= 0 && mLeftOn < mTabs->Count() && mTabs->IsTabVisible(mLeftOn);
  mTabs->Show(leftOn ? mLeftOn : first);
}
