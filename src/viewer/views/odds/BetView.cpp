/*
 * Shows the odds of one bet type in one grid, as a matrix by number or as a list by popularity.
 * Show and a changed order both lead to Present, which picks the form and the controls that go
 * with it: axis buttons for the matrix, range buttons or a range list for the list. mChoice keeps
 * axis and range, both counted from 0, when new figures arrive or the order changes.
 */
#include "viewer/views/odds/BetView.h"

#include <QComboBox>
#include <QVBoxLayout>
#include <algorithm>

#include "ui/Fonts.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/odds/OddsGrids.h"
#include "viewer/grid/ElidedLabel.h"
#include "viewer/grid/Twips.h"
#include "viewer/views/odds/ChoiceButtons.h"

namespace {

constexpr int kTrioRanges = 4;
/// The same on every tab, with or without buttons: the grids begin at one height.
constexpr int kBarHeight = 28;

QStringList HorseNumbers() {
  QStringList numbers;
  for (int horse = 1; horse <= kMostHorses; ++horse) numbers << QString::number(horse);
  return numbers;
}

/// "1～", "201～" and so on, right-aligned in `digits`.
QStringList RangeNames(int count, int digits = 0) {
  QStringList names;
  for (int range = 0; range < count; ++range) {
    names << PadLeft(QString::number(range * kRangeLength + 1), digits) + "～";
  }
  return names;
}

}  // namespace

BetView::BetView(OddsTab tab, QWidget* parent)
    : QWidget(parent), mGrid(new ctlWrappedGrid), mTotals(new ElidedLabel) {
  auto* bar = new QWidget;
  bar->setFixedHeight(kBarHeight);
  // In a narrow window the totals give way, and only the grid scrolls.
  bar->setSizePolicy(QSizePolicy::Ignored, QSizePolicy::Fixed);
  auto* controls = new QHBoxLayout(bar);
  controls->setContentsMargins(6, 0, 10, 0);
  // Relies on the order of the OddsTab values: Trio and those after it have an axis horse.
  if (tab >= OddsTab::Trio) {
    mAxes = new ChoiceButtons("軸馬", HorseNumbers(), Pixels(375));
    controls->addWidget(mAxes);
    connect(mAxes, &ChoiceButtons::Chosen, this, [this](int axis) {
      mChoice.axis = axis;
      // Another axis keeps the scroll position, while Present starts the matrix at the top.
      PresentMatrix(Scroll::Keep);
    });
  }
  if (tab == OddsTab::Trio) {
    mRangeButtons = new ChoiceButtons({}, RangeNames(kTrioRanges), Pixels(1200));
    controls->addWidget(mRangeButtons);
    connect(mRangeButtons, &ChoiceButtons::Chosen, this, &BetView::ChooseRange);
  } else if (tab == OddsTab::Trifecta) {
    mRangeList = new QComboBox;
    mRangeList->setFont(GridFont());
    mRangeList->setMinimumWidth(Pixels(1215));
    controls->addWidget(mRangeList);
    connect(mRangeList, &QComboBox::activated, this, &BetView::ChooseRange);
  }
  controls->addStretch(1);
  mTotals->setFont(GridFont());
  mTotals->setMinimumWidth(1);
  controls->addWidget(mTotals);

  auto* parts = new QVBoxLayout(this);
  parts->setContentsMargins(0, 0, 0, 0);
  parts->setSpacing(0);
  // Added first, the grid gets the arrow keys when the tab is opened.
  parts->addWidget(mGrid, 1);
  parts->insertWidget(0, bar);
}

void BetView::Show(TabFigures figures, int horses) {
  mFigures = std::move(figures);
  mTotals->setText(mFigures.totals.join("　　"));
  if (mAxes) {
    mAxes->Offer(horses);
    mAxes->Press(mChoice.axis);
  }
  Present();
}

void BetView::SetOrder(OddsOrder order) {
  // std::exchange returns the former order, so setting the same one again presents nothing.
  if (std::exchange(mOrder, order) != order) Present();
}

void BetView::Restore(Choice choice) {
  // The number of ranges isn't known until the list is built, so only the lower end is checked
  // here and PresentList limits the upper one.
  mChoice = {std::clamp(choice.axis, 0, kMostHorses - 1), std::max(choice.range, 0)};
}

void BetView::Present() {
  // Without bets the grid stays as it is, and a new order is merely stored for the next figures.
  if (mFigures.bets.empty()) return;
  const bool byNumber = mOrder == OddsOrder::Number;
  if (mAxes) mAxes->setVisible(byNumber);
  if (mRangeButtons) mRangeButtons->setVisible(!byNumber);
  if (mRangeList) mRangeList->setVisible(!byNumber);
  byNumber ? PresentMatrix(Scroll::ToTop) : PresentList();
}

void BetView::PresentMatrix(Scroll scroll) {
  // The axis is a button's index, and NumberGrid takes the horse's number: index 0 is horse 1.
  mGrid->Present(NumberGrid(mFigures, mChoice.axis + 1), OddsLook(mFigures.tab, mFigures.mode, mOrder),
                 scroll);
}

void BetView::PresentList() {
  mGrid->Present(PopularityGrid(mFigures), OddsLook(mFigures.tab, mFigures.mode, mOrder));
  const int ranges = RangeCount(mGrid->Grid());
  // A kept range of 3 becomes 1 when the new list has only 2 ranges.
  const int range = std::min(mChoice.range, ranges - 1);
  if (mRangeButtons) {
    mRangeButtons->Offer(ranges);
    mRangeButtons->Press(range);
  }
  if (mRangeList) {
    mRangeList->clear();
    mRangeList->addItems(RangeNames(ranges, 4));
    mRangeList->setCurrentIndex(range);
  }
  // Setting the combo box's index in code doesn't emit activated, so the scrolling is asked for
  // here.
  ChooseRange(range);
}

void BetView::ChooseRange(int range) {
  mChoice.range = range;
  // A range hides nothing: the grid holds the whole list and moves to the range's column.
  mGrid->ScrollToCol(RangeColumn(mGrid->Grid(), range));
}
