#include "viewer/shell/ctlTitleBand.h"

#include <QToolButton>

#include "ui/Fonts.h"

ctlTitleBand::ctlTitleBand(QWidget* parent) : QWidget(parent), mButtons(new QHBoxLayout(mRaces)) {
  mTitle->setFont(LabelFont(12, true));
  // A long title gives way; it does not widen the window.
  mTitle->setSizePolicy(QSizePolicy::Ignored, QSizePolicy::Preferred);
  mButtons->setContentsMargins(0, 0, 0, 0);
  mButtons->setSpacing(1);
  auto* layout = new QHBoxLayout(this);
  layout->setContentsMargins(8, 3, 8, 3);
  layout->addWidget(mTitle, 1);
  layout->addWidget(mRaces);
}

void ctlTitleBand::SetRaces(const QStringList& keys, const QString& current) {
  // The button that was clicked may be among the old ones.
  for (QToolButton* button : mRaces->findChildren<QToolButton*>()) {
    button->hide();
    button->deleteLater();
  }
  for (const QString& key : keys) {
    auto* button = new QToolButton;
    button->setText(QString::number(key.right(2).toInt()) + "R");
    button->setCheckable(true);
    button->setChecked(key == current);
    button->setAutoRaise(true);
    button->setFocusPolicy(Qt::NoFocus);
    connect(button, &QToolButton::clicked, this, [this, key] { emit RaceChosen(key); });
    mButtons->addWidget(button);
  }
}
