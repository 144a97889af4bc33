/*
 * Pairs a tab strip with a stack of panes, where a tab and its pane share one index. The strip
 * leads: its change of tab switches the stack first and is then passed on as `CurrentChanged`. A
 * new tab starts disabled, and the `Settled` signal of its pane decides whether it can be chosen.
 */
#include "viewer/grid/TabPanes.h"

#include <QStackedWidget>
#include <QVBoxLayout>

#include "viewer/grid/TabStrip.h"

namespace {

constexpr int kGridGap = 12;

}  // namespace

TabPanes::TabPanes(QWidget* parent) : QWidget(parent), mStrip(new TabStrip), mPanes(new QStackedWidget) {
  auto* layout = new QVBoxLayout(this);
  layout->setContentsMargins(0, 0, 0, 0);
  layout->setSpacing(0);
  layout->addWidget(mStrip);
  layout->addWidget(mPanes, 1);
  mStrip->setExpanding(false);
  mStrip->setFocusPolicy(Qt::TabFocus);
  connect(mStrip, &QTabBar::currentChanged, this, [this](int tab) {
    mPanes->setCurrentIndex(tab);
    emit CurrentChanged(tab);
  });
}

int TabPanes::Add(const QString& caption, QWidget* contents, WhenEmpty whenEmpty) {
  auto* pane = new ctlPane;
  pane->SetContents(contents);
  // The pane goes in before its tab: the first tab becomes current at once, and whoever hears
  // `CurrentChanged` can then already ask for `Pane(0)`.
  mPanes->addWidget(pane);
  const int tab = mStrip->addTab({});
  SetCaption(tab, caption);
  mStrip->SetEnabled(tab, false);
  // The captured number stays right because tabs are only ever appended here. A failed pane
  // enables its tab even with `Disable`, so that its message can be read.
  connect(pane, &ctlPane::Settled, this, [=, this](ctlPane::Mode mode) {
    SetTabEnabled(tab, mode != ctlPane::Mode::NoData || whenEmpty == WhenEmpty::SaySo);
  });
  return tab;
}

ctlWrappedGrid* TabPanes::AddGrid(const QString& caption, WhenEmpty whenEmpty) {
  auto* grid = new ctlWrappedGrid;
  Add(caption, grid, whenEmpty);
  return grid;
}

QList<ctlWrappedGrid*> TabPanes::AddGrids(const QString& caption, int count, WhenEmpty whenEmpty) {
  auto* stack = new QWidget;
  auto* layout = new QVBoxLayout(stack);
  layout->setContentsMargins(0, 0, 0, 0);
  layout->setSpacing(kGridGap);
  QList<ctlWrappedGrid*> grids;
  for (int i = 0; i < count; ++i) {
    grids << new ctlWrappedGrid;
    // Only the last grid stretches: for three grids the factors are 0, 0 and 1.
    layout->addWidget(grids.last(), i + 1 == count ? 1 : 0);
  }
  Add(caption, stack, whenEmpty);
  return grids;
}

void TabPanes::SetCaption(int tab, const QString& caption) {
  // A single '&' would mark a shortcut key: "A&B" has to be set as "A&&B" to show as written.
  mStrip->setTabText(tab, QString(caption).replace('&', "&&"));
}

ctlPane* TabPanes::Pane(int tab) const {
  // The cast holds because `Add` alone fills the stack, and only with `ctlPane`.
  return static_cast<ctlPane*>(mPanes->widget(tab));
}

int TabPanes::Count() const {
  return mStrip->count();
}

void TabPanes::Present(int tab, const clsGridData& grid, const GridLook& look, Scroll scroll) {
  Pane(tab)->findChild<ctlWrappedGrid*>()->Present(grid, look, scroll);
  SetFilled(tab);
}

void TabPanes::SetTabEnabled(int tab, bool enabled) {
  mStrip->SetEnabled(tab, enabled);
}

void TabPanes::SetTabVisible(int tab, bool visible) {
  mStrip->setTabVisible(tab, visible);
}

bool TabPanes::IsTabEnabled(int tab) const {
  return mStrip->IsEnabled(tab);
}

bool TabPanes::IsTabVisible(int tab) const {
  return mStrip->isTabVisible(tab);
}

void TabPanes::Show(int tab) {
  mStrip->setCurrentIndex(tab);
}

int TabPanes::Current() const {
  return mStrip->currentIndex();
}
