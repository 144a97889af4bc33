#pragma once

#include <QWidget>

#include "viewer/grid/ctlPane.h"
#include "viewer/grid/ctlWrappedGrid.h"

class QStackedWidget;
class TabStrip;

/// Tabs whose pages are loading, empty or filled. Whether a tab can be chosen and whether it is seen are two
/// things; the tab that is shown stays when it can no longer be chosen.
class TabPanes : public QWidget {
  Q_OBJECT
public:
  /// What becomes of a tab whose pane has no data.
  enum class WhenEmpty { SaySo, Disable };

  explicit TabPanes(QWidget* parent = nullptr);

  /// Adds a tab that is loading; it can be chosen as soon as its pane is settled. Returns its number.
  int Add(const QString& caption, QWidget* contents, WhenEmpty whenEmpty = WhenEmpty::SaySo);
  /// Most tabs hold just a grid.
  ctlWrappedGrid* AddGrid(const QString& caption, WhenEmpty whenEmpty = WhenEmpty::SaySo);
  /// Grids below each other, each scrolling by itself; the looks of the upper ones say `keepsHeight`. Grids
  /// that scroll together lie in a `GridSheet`.
  QList<ctlWrappedGrid*> AddGrids(const QString& caption, int count, WhenEmpty whenEmpty = WhenEmpty::SaySo);
  ctlPane* Pane(int tab) const;
  int Count() const;

  void SetCaption(int tab, const QString& caption);
  void SetFilled(int tab) { Pane(tab)->SetMode(ctlPane::Mode::Contents); }
  /// Fills the tab's grid, the first one that it holds.
  void Present(int tab, const clsGridData& grid, const GridLook& look, Scroll scroll = Scroll::ToTop);

  void SetTabEnabled(int tab, bool enabled);
  void SetTabVisible(int tab, bool visible);
  bool IsTabEnabled(int tab) const;
  bool IsTabVisible(int tab) const;

  /// Shows a tab whether or not it can be chosen.
  void Show(int tab);
  int Current() const;

signals:
  void CurrentChanged(int tab);

private:
  TabStrip* mStrip;
  QStackedWidget* mPanes;
};
