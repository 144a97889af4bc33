#pragma once

#include <QWidget>

#include "viewer/data/odds/clsDataOD.h"
#include "viewer/grid/ctlWrappedGrid.h"
#include "viewer/views/odds/OddsLooks.h"

class ChoiceButtons;
class QComboBox;
class QLabel;

/// One tab of the odds page: its grid, and above it the totals. Trio and trifecta are too many to be seen at
/// once: by number the user chooses an axis horse, by popularity a range.
class BetView : public QWidget {
  Q_OBJECT
public:
  /// Both count from 0: axis 0 is horse 1.
  struct Choice {
    int axis = 0;
    int range = 0;
  };

  explicit BetView(OddsTab tab, QWidget* parent = nullptr);

  /// `horses` can be chosen as the axis.
  void Show(TabFigures figures, int horses);
  void SetOrder(OddsOrder order);
  const QString& Announcement() const { return mFigures.announcement; }

  Choice Chosen() const { return mChoice; }
  /// Before the figures are shown.
  void Restore(Choice choice);

private:
  void Present();
  void PresentMatrix(Scroll scroll);
  void PresentList();
  void ChooseRange(int range);

  TabFigures mFigures;
  OddsOrder mOrder = OddsOrder::Number;
  Choice mChoice;

  ctlWrappedGrid* mGrid;
  QLabel* mTotals;
  /// Only on the tabs that have them: the trio's few ranges are buttons, the trifecta's a list.
  ChoiceButtons* mAxes = nullptr;
  ChoiceButtons* mRangeButtons = nullptr;
  QComboBox* mRangeList = nullptr;
};
