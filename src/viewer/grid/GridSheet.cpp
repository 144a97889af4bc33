/*
 * Builds a scrolling page out of rows of boxes, each box holding an optional caption and its
 * grids. `mRow` is the row last begun, so `AddBelow` has to come before `AddBeside` or
 * `AddUnderLast`.
 */
#include "viewer/grid/GridSheet.h"

#include <QLabel>
#include <QVBoxLayout>

#include "ui/Fonts.h"

namespace {

constexpr int kGap = 12;

}  // namespace

GridSheet::GridSheet(QWidget* parent) : QScrollArea(parent) {
  setFrameShape(QFrame::NoFrame);
  setWidgetResizable(true);
  auto* sheet = new QWidget;
  mRows = new QVBoxLayout(sheet);
  mRows->setContentsMargins(0, 0, 0, kGap);
  mRows->setSpacing(kGap);
  mRows->addStretch(1);
  setWidget(sheet);
}

ctlWrappedGrid* GridSheet::AddBelow(const QString& caption) {
  mRow = new QHBoxLayout;
  mRow->setSpacing(kGap);
  mRow->addStretch(1);
  // The stretch stays last and takes the spare room, so rows are put in before it.
  mRows->insertLayout(mRows->count() - 1, mRow);
  return AddBeside(caption);
}

ctlWrappedGrid* GridSheet::AddBeside(const QString& caption) {
  // A caption lies in a box with its grid, so that it can be hidden with it.
  auto* box = new QWidget;
  auto* parts = new QVBoxLayout(box);
  parts->setContentsMargins(0, 0, 0, 0);
  parts->setSpacing(3);
  if (!caption.isEmpty()) {
    auto* label = new QLabel(caption);
    label->setTextFormat(Qt::PlainText);
    label->setFont(LabelFont());
    label->setIndent(3);
    parts->addWidget(label);
  }
  auto* grid = new ctlWrappedGrid;
  parts->addWidget(grid);
  mRow->insertWidget(mRow->count() - 1, box, 0, Qt::AlignTop);
  return grid;
}

ctlWrappedGrid* GridSheet::AddUnderLast() {
  // The last item of the row is its stretch, so the last box is the one before it.
  auto* parts = static_cast<QVBoxLayout*>(mRow->itemAt(mRow->count() - 2)->widget()->layout());
  auto* grid = new ctlWrappedGrid;
  // 9 pixels here and the layout's own 3 make up the gap of 12.
  parts->addSpacing(kGap - parts->spacing());
  parts->addWidget(grid);
  return grid;
}
