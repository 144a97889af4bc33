/*
 * Builds one search tab: a line of inputs above a pane that holds the result grid. The button and
 * the Enter key both end in AskForSearch, which does no searching itself but emits SearchWanted.
 * Whoever listens runs the search and hands the rows back through Present. The pane starts blank
 * and shows its grid once Present has been called.
 */
#include "viewer/views/search/SearchForm.h"

#include <QBoxLayout>
#include <QComboBox>
#include <QKeyEvent>
#include <QLabel>
#include <QLineEdit>
#include <QPushButton>

#include "ui/Fonts.h"
#include "viewer/grid/Twips.h"
#include "viewer/grid/ctlPane.h"
#include "viewer/grid/ctlWrappedGrid.h"

SearchForm::SearchForm(const QString& label, QWidget* parent)
    : QWidget(parent),
      mName(new QLineEdit),
      mMode(new QComboBox),
      mResults(new ctlPane),
      mGrid(new ctlWrappedGrid) {
  auto* caption = new QLabel(label);
  caption->setFont(GridFont());  // its blanks keep the box in one place on all tabs
  mName->setFixedWidth(Pixels(2595));
  mMode->addItems({"前方一致", "後方一致", "含む"});
  auto* button = new QPushButton("検索実行");
  mResults->SetContents(mGrid);
  mResults->SetMode(ctlPane::Mode::Blank);

  auto* parts = new QVBoxLayout(this);
  parts->setContentsMargins(0, 0, 0, 0);
  parts->setSpacing(0);
  auto* controls = new QWidget;
  parts->addWidget(controls);
  parts->addWidget(mResults, 1);
  auto* line = new QHBoxLayout(controls);
  line->setContentsMargins(10, 6, 10, 6);
  for (QWidget* control : QWidgetList{caption, mName, mMode, button}) line->addWidget(control);
  line->addStretch(1);
  // Focus given to the form lands in the name box; ctlVFind::FocusName relies on this.
  setFocusProxy(mName);

  connect(button, &QPushButton::clicked, this, &SearchForm::AskForSearch);
}

void SearchForm::keyPressEvent(QKeyEvent* event) {
  // The controls pass Enter on: it searches from the list and the button too.
  if (event->key() != Qt::Key_Return && event->key() != Qt::Key_Enter) return QWidget::keyPressEvent(event);
  // Enter pressed inside the result grid doesn't start the search again.
  if (!mGrid->hasFocus()) AskForSearch();
}

void SearchForm::AskForSearch() {
  mName->setFocus();  // for the next name
  if (!Name().isEmpty()) emit SearchWanted();
}

QString SearchForm::Name() const {
  return mName->text();
}

FindMode SearchForm::Mode() const {
  // The place in the list is the FindMode itself, so the items added in the constructor must stand
  // in the order of that enum.
  return static_cast<FindMode>(mMode->currentIndex());
}

void SearchForm::Set(const QString& name, FindMode mode) {
  mName->setText(name);
  mMode->setCurrentIndex(static_cast<int>(mode));
}

void SearchForm::Present(const clsGridData& grid) {
  mGrid->Present(grid, {});
  mResults->SetMode(ctlPane::Mode::Contents);
}
