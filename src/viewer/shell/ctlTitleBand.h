#pragma once

#include <QHBoxLayout>

#include "viewer/grid/ElidedLabel.h"

/// The upper edge of a browser window: the page's title, and the races that it can change to.
class ctlTitleBand : public QWidget {
  Q_OBJECT
public:
  explicit ctlTitleBand(QWidget* parent = nullptr);

  void SetTitle(const QString& title) { mTitle->setText(title); }
  /// One button a race, that of `current` pressed. A race key ends in the number of the race.
  void SetRaces(const QStringList& keys, const QString& current);

signals:
  void RaceChosen(const QString& key);

private:
  ElidedLabel* mTitle = new ElidedLabel;
  QWidget* mRaces = new QWidget;
  QHBoxLayout* mButtons;
};
