/*
 * Lists the slope workouts of a chosen day and centre. SetKey turns the key into the state of the
 * two selectors; LoadWorkouts reads the selectors, fetches the list and keeps it in mWorkouts. A
 * click in the head changes mOrder, and ChangeOrder sorts the kept list again without a new fetch.
 * The order is also written to the context's values, from which the constructor takes its first
 * one.
 */
#include "viewer/views/training/ctlVHCSel.h"

#include <QComboBox>

#include "viewer/data/format/Keys.h"
#include "viewer/data/training/WorkoutCells.h"
#include "viewer/data/training/clsDataHCSel.h"
#include "viewer/views/base/DaySelector.h"

namespace {

const QString kOrderCol = "OrderCol";
const QString kOrderReversed = "OrderReversed";

const GridLook kLook{.fixedRows = kWorkoutHeadRows, .fitFromRow = 1, .mergeRows = {0}, .hover = Hover::Cell};

}  // namespace

ctlVHCSel::ctlVHCSel(const PageContext& context, QWidget* parent)
    : GridPage(context, "坂路調教", "坂路調教一覧", parent),
      mDay(new DaySelector),
      mCentre(new QComboBox),
      mCount(new QLabel),
      mOrder(context.values.workoutOrder) {
  mCentre->addItems({"全て", "美浦", "栗東"});
  Head().AddTitle("坂路調教");
  Head().AddToBand(mDay);
  Head().AddToBand(mCentre);
  Head().AddToBand(mCount);
  connect(mDay, &DaySelector::dateChanged, this, &ctlVHCSel::LoadWorkouts);
  // Qt emits activated only for a choice by the user, so setCurrentIndex in SetKey doesn't start a
  // load of its own.
  connect(mCentre, &QComboBox::activated, this, &ctlVHCSel::LoadWorkouts);
  connect(&Grid(), &ctlWrappedGrid::CellClicked, this, &ctlVHCSel::ChangeOrder);
}

void ctlVHCSel::SetKey(const QString& key) {
  QString shown = ChoiceOr(key);
  if (shown.isEmpty()) shown = clsDataHCSel::NewestDay(Read().Main());
  const bool isDay = mDay->SetDay(shown.left(kDayLength), Context().today());
  // The character behind the day is the centre: "2" selects entry 2, and a missing one turns into
  // 0. A digit beyond the list, or a day that SetDay doesn't take, falls back to entry 0 as well.
  const int centre = shown.mid(kDayLength, 1).toInt();
  mCentre->setCurrentIndex(isDay && centre < mCentre->count() ? centre : 0);
  LoadWorkouts();
}

QString ctlVHCSel::Choice() const {
  return mDay->Day() + QString::number(mCentre->currentIndex());
}

ViewerState ctlVHCSel::State() const {
  ViewerState state = GridPage::State();
  state[kOrderCol] = mOrder.col;
  state[kOrderReversed] = mOrder.reversed;
  return state;
}

void ctlVHCSel::Restore(const ViewerState& state) {
  GridPage::Restore(state);
  mOrder = {state.value(kOrderCol).toInt(), state.value(kOrderReversed).toBool()};
}

void ctlVHCSel::LoadWorkouts() {
  mCount->clear();
  const QString day = mDay->Day();
  // The index is cast straight to Centre, so the items of the constructor must keep the order of
  // that enum.
  const auto centre = static_cast<clsDataHCSel::Centre>(mCentre->currentIndex());
  LoadGrid([=, this](PageReader& reader, const FetchSlot::Deliver& deliver) {
    const clsGridData workouts = clsDataHCSel::Fetch(reader.Main(), day, centre);
    deliver([=, this] {
      mWorkouts = workouts;
      // The head rows are part of the grid but no workouts, so they are taken off the number
      // shown.
      mCount->setText(QString::number(workouts.Rows() - kWorkoutHeadRows) + "件");
      Present(clsDataHCSel::Sorted(mWorkouts, mOrder), kLook);
      ScrollAsLeft();
    });
  });
}

void ctlVHCSel::ChangeOrder(int row, int col) {
  const WorkoutOrder order = clsDataHCSel::OrderAfterClick(mOrder, col);
  // Only the last row of the head sorts. A click elsewhere, or one that leaves the order as it
  // was, draws nothing anew.
  if (row != kWorkoutHeadRows - 1 || order == mOrder) return;
  Context().values.workoutOrder = mOrder = order;
  // The column that was clicked stays in sight.
  Present(clsDataHCSel::Sorted(mWorkouts, mOrder), kLook, Scroll::Keep);
  Grid().ScrollToRow(kWorkoutHeadRows);
}
