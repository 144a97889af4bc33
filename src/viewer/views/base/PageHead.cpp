/*
 * Lays out the head of a page: a dark band for title and controls, and below it a light strip with
 * a grid of labels. The strip stays hidden until something is put in it. Once LetColumnsWrap has
 * noted where the labels lie, each resize may fold the right-hand columns under the left ones.
 */
#include "viewer/views/base/PageHead.h"

#include <QGridLayout>
#include <numeric>

namespace {

constexpr int kMargin = 10;
constexpr int kGap = 18;

QWidget* Strip(const QColor& colour) {
  auto* strip = new QWidget;
  SetBackground(*strip, colour);
  return strip;
}

}  // namespace

PageHead::PageHead(const PageColours& colours, QWidget* parent)
    : QWidget(parent), mMadeOn(new ctlClickLabel) {
  // Long texts give way; they do not keep it from getting smaller.
  setSizePolicy(QSizePolicy::Ignored, QSizePolicy::Fixed);
  auto* parts = new QVBoxLayout(this);
  parts->setContentsMargins(0, 0, 0, 0);
  parts->setSpacing(0);

  QWidget* band = Strip(colours.dark);
  mBand = new QHBoxLayout(band);
  mBand->setContentsMargins(kMargin, 4, kMargin, 4);
  mBand->setSpacing(kGap);
  // This stretch divides the band: AddToBand puts controls before it, AddToBandEnd after it.
  mBand->addStretch(1);
  parts->addWidget(band);

  mLower = Strip(colours.light);
  auto* lower = new QHBoxLayout(mLower);
  // No right margin, because mMadeOn brings its own.
  lower->setContentsMargins(kMargin, 5, 0, 5);
  auto* labels = new QWidget;
  mLabels = new QGridLayout(labels);
  mLabels->setContentsMargins(0, 0, 0, 0);
  mLabels->setHorizontalSpacing(kGap);
  mLabels->setVerticalSpacing(4);
  lower->addWidget(labels, 0, Qt::AlignTop);
  lower->addStretch(1);
  mMadeOn->setFont(LabelFont());
  mMadeOn->setSizePolicy(QSizePolicy::Fixed, QSizePolicy::Fixed);
  mMadeOn->setContentsMargins(kMargin, 0, kMargin, 0);
  lower->addWidget(mMadeOn, 0, Qt::AlignTop);
  mLower->hide();
  parts->addWidget(mLower);
}

ctlClickLabel* PageHead::AddTitle(const QString& text, const QFont& font) {
  auto* title = new ctlClickLabel;
  title->setFont(font);
  title->setText(text);
  AddToBand(title);
  return title;
}

void PageHead::AddToBand(QWidget* control) {
  // The stretch is the first spacer. With one title before it the index is 1, so a new control
  // lands between the title and the stretch. The loop relies on the stretch being there.
  int stretch = 0;
  while (!mBand->itemAt(stretch)->spacerItem()) ++stretch;
  mBand->insertWidget(stretch, control);
}

void PageHead::AddToBandEnd(QWidget* control) {
  mBand->addWidget(control);
}

ctlClickLabel* PageHead::AddLabel(int row, int col, const QFont& font, int cols) {
  auto* label = new ctlClickLabel;
  label->setFont(font);
  AddControl(label, row, col, cols);
  return label;
}

void PageHead::AddControl(QWidget* control, int row, int col, int cols) {
  mLabels->addWidget(control, row, col, 1, cols, Qt::AlignLeft);
  mLower->show();
}

void PageHead::AddLink(int row, int col, const QString& caption, const clsGridItem& link) {
  auto* both = new QWidget;
  auto* line = new QHBoxLayout(both);
  line->setContentsMargins(0, 0, 0, 0);
  line->setSpacing(0);
  auto* before = new ctlClickLabel;
  before->setText(caption);
  for (ctlClickLabel* label : {before, new ctlClickLabel(link)}) {
    label->setFont(GridFont());
    line->addWidget(label);
  }
  AddControl(both, row, col);
}

// Call this after the labels have been added: one that comes later is not in the list and never
// moves. The places noted here stay the original ones.
void PageHead::LetColumnsWrap() {
  mRows = mLabels->rowCount();
  mAcross = mColumns = mLabels->columnCount();
  for (int i = 0; i < mLabels->count(); ++i) {
    int row, col, rows, cols;
    mLabels->getItemPosition(i, &row, &col, &rows, &cols);
    mWrapping.push_back({mLabels->itemAt(i)->widget(), row, col});
  }
}

// Columns that fold onto each other share the greater width. Widths of 100, 80, 60 and 120 in two
// columns need 100 + 120 + 18 = 238.
int PageHead::WidthOfLabels(int across) const {
  std::vector<int> widths(across);
  for (const auto& [label, row, col] : mWrapping) {
    widths[col % across] = std::max(widths[col % across], label->sizeHint().width());
  }
  return std::accumulate(widths.begin(), widths.end(), (across - 1) * kGap);
}

void PageHead::resizeEvent(QResizeEvent*) {
  const int room = width() - 2 * kMargin - mMadeOn->sizeHint().width();
  int across = mColumns;
  // All in one column they would leave no room for the grids.
  while (across > 2 && WidthOfLabels(across) > room) --across;
  // Most resizes leave the number of columns as it was, and then no label is moved.
  if (std::exchange(mAcross, across) == across) return;
  for (const auto& [label, row, col] : mWrapping) {
    mLabels->removeWidget(label);
    // Whole blocks of rows move down. With three rows and two columns across, a label at row 1,
    // column 3 goes to row 1 + 1 * 3 = 4, column 1. Counting from the original place also brings
    // it back when the window widens.
    AddControl(label, row + col / across * mRows, col % across);
  }
}
