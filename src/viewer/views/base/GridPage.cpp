#include "viewer/views/base/GridPage.h"

#include <QAbstractSpinBox>
#include <QComboBox>
#include <QLineEdit>
#include <QVBoxLayout>

#include "viewer/grid/TabPanes.h"

namespace {

const QString kChoice = "Key";
const QString kTopRow = "row";

/// A date is chosen anew with every digit; a box with a list is done with when its text has been chosen.
bool IsBeingTypedIn(const QWidget* widget) {
  if (const auto* box = qobject_cast<const QComboBox*>(widget)) {
    return box->lineEdit() && box->lineEdit()->isModified();
  }
  return qobject_cast<const QAbstractSpinBox*>(widget) || qobject_cast<const QLineEdit*>(widget);
}

}  // namespace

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
  mPane->SetMode(ctlPane::Mode::Blank);
}

GridPage::~GridPage() {
  // A box with half a date completes it as it goes, and would tell a page whose members are gone.
  for (const QObject* selector : mHead->findChildren<QObject*>()) selector->disconnect(this);
}

ViewerState GridPage::State() const {
  return {{kChoice, Choice()}, {kTopRow, mGrid->TopRow()}};
}

void GridPage::Restore(const ViewerState& state) {
  mLastChoice = state.value(kChoice).toString();
  mLastTopRow = state.value(kTopRow).toInt();
}

void GridPage::ScrollAsLeft() {
  if (const int row = std::exchange(mLastTopRow, 0)) mGrid->ScrollToRow(row);
}

void GridPage::LoadGrid(FetchSlot::Work work) {
  Load({mPane}, std::move(work));
}

void GridPage::Present(const clsGridData& grid, const GridLook& look, Scroll scroll) {
  if (grid.Rows() <= look.fixedRows) return mPane->SetMode(ctlPane::Mode::NoData);
  mGrid->Present(grid, look, scroll);
  mPane->SetMode(ctlPane::Mode::Contents);
  // A selector that was just used would go on taking the arrow keys: they would choose another year.
  if (!IsBeingTypedIn(window()->focusWidget())) mGrid->setFocus();
}
