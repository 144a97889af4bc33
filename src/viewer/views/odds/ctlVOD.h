#pragma once

#include "viewer/data/odds/BetTypes.h"
#include "viewer/views/base/TabPage.h"
#include "viewer/views/odds/OddsLooks.h"

class BetView;
class RaceHeader;
struct RaceHead;

/// The odds of one race, or its votes when "H" follows the race's key. As the key says which, a page that is
/// made anew, after a fetch or from the history, shows the same again.
class ctlVOD : public TabPage {
  Q_OBJECT
public:
  explicit ctlVOD(const PageContext& context, QWidget* parent = nullptr);

  void SetKey(const QString& key) override;

  ViewerState State() const override;
  void Restore(const ViewerState& state) override;

private:
  /// Returns those that are of no use without runners.
  QList<QAction*> AddTools(const QString& raceKey, OddsMode mode);
  void LoadFigures(const RaceHead& head, OddsMode mode, const QList<QAction*>& tools);
  void SetOrder(OddsOrder order);
  void ShowAnnouncement();
  BetView& View(OddsTab tab) const { return *mViews[static_cast<int>(tab)]; }

  RaceHeader* mHead;
  QList<BetView*> mViews;
  OddsOrder mOrder = OddsOrder::Number;
};
