#pragma once

#include "viewer/views/base/GridPage.h"

/// One course record or G1 record, with the way to the next and the previous one. All is read at once.
class ctlVRC : public GridPage {
  Q_OBJECT
public:
  explicit ctlVRC(const PageContext& context, QWidget* parent = nullptr);

  void SetKey(const QString& key) override;

private:
  void AddStep(int row, const QString& caption, Qt::ArrowType arrow, const clsGridItem& link);
};
