#pragma once

#include "viewer/views/base/GridPage.h"

/// The special races of one day, a column for each racecourse.
class ctlVTKSel : public GridPage {
public:
  explicit ctlVTKSel(const PageContext& context, QWidget* parent = nullptr);

  void SetKey(const QString& key) override;

private:
  ctlClickLabel* mDateLine;
};
