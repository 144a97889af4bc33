#pragma once

#include "viewer/views/base/GridPage.h"

class DaySelector;

/// The race-day changes of one day. Its key is the day, or a race of that day; any other stands for today.
class ctlVHK : public GridPage {
  Q_OBJECT
public:
  explicit ctlVHK(const PageContext& context, QWidget* parent = nullptr);

  void SetKey(const QString& key) override;

private:
  QString Choice() const override { return mKey; }
  void LoadChanges();

  DaySelector* mDay;
  /// What the fetch is asked for: the race that the page was opened for, until another day is picked.
  QString mKey;
};
