/*
 * Shows the past runs of a race's horses in a grid, below a spin box for their number. AddTo has
 * to be called first, as Show and SetCount use the tabs it stores. A new number is kept in the
 * settings and put into the caption, and the grid is made anew if the runs are there.
 */
#include "viewer/views/runs/PastRunsView.h"

#include <QLabel>
#include <QSpinBox>
#include <QVBoxLayout>

namespace {

/// Runs take this room as soon as there is one; without any, the columns are narrow.
constexpr int kRunWidth = 3300;
constexpr int kNoRunWidth = 700;
constexpr int kLongestBlank = 5;

GridLook LookOf(const clsGridData& grid, int firstRun) {
  int width = kNoRunWidth;
  // One longer text in the first run's column widens the columns of all runs: 5 characters still
  // count as blank, 6 give 3300.
  for (int row = 1; row < grid.Rows(); ++row) {
    if (grid.At(row, firstRun).text.size() > kLongestBlank) width = kRunWidth;
  }
  return {.widths = {{firstRun - 1, {1830}}, {firstRun, {width}, GridLook::kLast}}, .wrap = true};
}

}  // namespace

PastRunsView::PastRunsView(const ViewerSettings& settings, int firstRun, QWidget* parent)
    : QWidget(parent),
      mSettings(settings),
      mFirstRun(firstRun),
      mCount(new QSpinBox),
      mGrid(new ctlWrappedGrid) {
  mCount->setRange(1, 99);
  mCount->setAlignment(Qt::AlignRight);
  // Set before the signal is connected below; otherwise SetCount could run while mTabs is still
  // null.
  mCount->setValue(settings.KakoNum());
  auto* box = new QHBoxLayout;
  box->setContentsMargins(6, 2, 6, 2);
  box->setSpacing(6);
  box->addWidget(new QLabel("過去"));
  box->addWidget(mCount);
  box->addWidget(new QLabel("走"));
  box->addStretch(1);

  auto* parts = new QVBoxLayout(this);
  parts->setContentsMargins(0, 0, 0, 0);
  parts->setSpacing(0);
  // Added first, the grid gets the arrow keys when the tab is opened.
  parts->addWidget(mGrid, 1);
  parts->insertLayout(0, box);
  connect(mCount, &QSpinBox::valueChanged, this, &PastRunsView::SetCount);
}

void PastRunsView::AddTo(TabPanes& tabs) {
  mTabs = &tabs;
  mTab = tabs.Add(Caption(), this);
}

int PastRunsView::Count() const {
  return mCount->value();
}

QString PastRunsView::Caption() const {
  return "過去" + QString::number(Count()) + "走";
}

void PastRunsView::Show(const PastRuns& runs) {
  mRuns = runs;
  Present(Scroll::ToTop);
  mTabs->SetFilled(mTab);
}

void PastRunsView::SetCount(int count) {
  mSettings.Set(kKakoNum, QString::number(count));
  mTabs->SetCaption(mTab, Caption());
  // Before Show there are no runs to make a grid of; Show then picks up the new number through
  // Count().
  if (mRuns) Present(Scroll::Keep);
}

void PastRunsView::Present(Scroll scroll) {
  const clsGridData grid = mRuns->Grid(Count());
  mGrid->Present(grid, LookOf(grid, mFirstRun), scroll);
}
