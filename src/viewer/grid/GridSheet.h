#pragma once

#include <QScrollArea>

#include "viewer/grid/ctlWrappedGrid.h"

class QHBoxLayout;
class QVBoxLayout;

/// Several grids that scroll together. Each is as large as its contents: its look goes without scroll bars.
class GridSheet : public QScrollArea {
  Q_OBJECT
public:
  explicit GridSheet(QWidget* parent = nullptr);

  ctlWrappedGrid* AddBelow(const QString& caption = {});
  ctlWrappedGrid* AddBeside(const QString& caption = {});
  /// Right below the last grid, in the room that higher ones beside it leave.
  ctlWrappedGrid* AddUnderLast();

private:
  QVBoxLayout* mRows;
  QHBoxLayout* mRow = nullptr;
};
