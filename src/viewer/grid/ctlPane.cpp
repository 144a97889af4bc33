/*
 * Shows either its contents or a text that it paints itself. `SetMode` is the switch between them:
 * it sets the visibility of the contents, runs the timer only while loading, offers the focus and
 * reports `Settled`. A pane starts out loading, so its timer runs from the constructor on.
 */
#include "viewer/grid/ctlPane.h"

#include <QPainter>
#include <QTimerEvent>
#include <QVBoxLayout>

#include "ui/Fonts.h"
#include "viewer/grid/ctlWrappedGrid.h"

namespace {

constexpr int kStepTime = 100;
// Three cells run through 18: step 20 fills only the last one and step 21 none, then the count
// starts over.
constexpr int kLastStep = 21;
constexpr int kBarCells = 18;

}  // namespace

ctlPane::ctlPane(QWidget* parent) : QWidget(parent) {
  auto* layout = new QVBoxLayout(this);
  layout->setContentsMargins(0, 0, 0, 0);
  mTimer.start(kStepTime, this);
}

void ctlPane::SetContents(QWidget* contents) {
  // The former contents are deleted, so the new widget must be a different one.
  delete mContents;
  mContents = contents;
  layout()->addWidget(contents);
  contents->setVisible(mMode == Mode::Contents);
}

void ctlPane::SetMode(Mode mode) {
  if (mode == mMode) return;
  mMode = mode;
  if (mContents) mContents->setVisible(mode == Mode::Contents);
  mStep = 0;
  if (mode == Mode::Loading) {
    mTimer.start(kStepTime, this);
  } else {
    mTimer.stop();
  }
  update();
  OfferFocus();
  // Comes last, so that listeners find the pane in its new state. Setting the mode it already has
  // reports nothing.
  if (mode != Mode::Loading && mode != Mode::Blank) emit Settled(mode);
}

// Contents that arrived while the pane was out of sight could not take the focus then.
void ctlPane::showEvent(QShowEvent*) {
  OfferFocus();
}

void ctlPane::OfferFocus() {
  if (mMode != Mode::Contents || !isVisible()) return;
  // What lies around the pane only holds the keyboard for it.
  if (const QWidget* holder = window()->focusWidget(); holder && !holder->isAncestorOf(this)) return;
  if (auto* grid = findChild<ctlWrappedGrid*>()) grid->setFocus();
}

QString ctlPane::ProgressBarText(int step) {
  QString bar(kBarCells, u'□');
  // Step 2 fills cells 0 and 1, step 5 fills cells 2 to 4; the bounds cut the run off at both
  // ends.
  for (int cell = std::max(0, step - 3); cell < std::min(step, kBarCells); ++cell) bar[cell] = u'■';
  return bar;
}

void ctlPane::timerEvent(QTimerEvent* event) {
  if (event->timerId() != mTimer.timerId()) return QWidget::timerEvent(event);
  mStep = mStep == kLastStep ? 0 : mStep + 1;
  update();
}

void ctlPane::paintEvent(QPaintEvent*) {
  QString text;
  if (mMode == Mode::NoData) text = "データがありません。";
  if (mMode == Mode::Failed) text = "データを読み込めませんでした。";
  // Most parts are there before the first step: nothing flickers then.
  if (mMode == Mode::Loading && mStep > 0) text = "データを取得中です。\n\n" + ProgressBarText(mStep);
  if (text.isEmpty()) return;
  QPainter painter(this);
  painter.setFont(GridFont());
  painter.drawText(rect().adjusted(12, 12, -12, -12), Qt::AlignLeft | Qt::AlignTop, text);
}
