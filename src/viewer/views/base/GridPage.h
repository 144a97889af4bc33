#pragma once

#include "viewer/grid/ctlWrappedGrid.h"
#include "viewer/views/base/PageHead.h"
#include "viewer/views/base/ViewPage.h"

class ctlPane;

/// A page of one grid, which the user chooses by the selectors in its band. It is blank until it is loaded.
class GridPage : public ViewPage {
  Q_OBJECT
public:
  ~GridPage() override;

  /// What the selectors show, and the row at the top.
  ViewerState State() const override;
  void Restore(const ViewerState& state) override;

protected:
  /// With a caption the grid lies on a tab of its own.
  GridPage(const PageContext& context, const QString& title, const QString& tabCaption, QWidget* parent);

  PageHead& Head() { return *mHead; }
  ctlWrappedGrid& Grid() const { return *mGrid; }

  /// What the selectors show, in the form of a key.
  virtual QString Choice() const { return {}; }
  /// Back in the history, the choice that the page was left with; on a new page `key`.
  QString ChoiceOr(const QString& key) const { return mLastChoice.isEmpty() ? key : mLastChoice; }

  /// Starts the page's fetch and says so in the grid's place.
  void LoadGrid(FetchSlot::Work work);
  /// Shows the grid, or that it has no rows below its heads.
  void Present(const clsGridData& grid, const GridLook& look, Scroll scroll = Scroll::ToTop);
  /// Back in the history, the first grid that is shown goes to the row at which the page was left.
  void ScrollAsLeft();

private:
  PageHead* mHead;
  ctlWrappedGrid* mGrid;
  ctlPane* mPane;
  QString mLastChoice;
  int mLastTopRow = 0;
};
