/*
 * Builds a row of checkable buttons in a QButtonGroup, in which each button's id is its place in
 * the list of choices. The signal reports that id, and Offer and Press take it, so all of them
 * count from 0.
 */
#include "viewer/views/odds/ChoiceButtons.h"

#include <QButtonGroup>
#include <QHBoxLayout>
#include <QLabel>
#include <QToolButton>

ChoiceButtons::ChoiceButtons(const QString& caption, const QStringList& choices, int buttonWidth,
                             QWidget* parent)
    : QWidget(parent), mButtons(new QButtonGroup(this)) {
  auto* row = new QHBoxLayout(this);
  row->setContentsMargins(0, 0, 0, 0);
  row->setSpacing(1);
  if (!caption.isEmpty()) {
    row->addWidget(new QLabel(caption));
    row->addSpacing(6);
  }
  for (int index = 0; index < choices.size(); ++index) {
    auto* button = new QToolButton;
    button->setText(choices[index]);
    button->setCheckable(true);
    button->setFixedWidth(buttonWidth);
    mButtons->addButton(button, index);
    row->addWidget(button);
  }
  connect(mButtons, &QButtonGroup::idClicked, this, &ChoiceButtons::Chosen);
}

void ChoiceButtons::Offer(int count) {
  for (QAbstractButton* button : mButtons->buttons()) button->setEnabled(mButtons->id(button) < count);
}

// An index without a button is ignored. Pressing from code does not emit Chosen, as idClicked
// comes from clicks only.
void ChoiceButtons::Press(int index) {
  if (QAbstractButton* button = mButtons->button(index)) button->setChecked(true);
}
