#pragma once

#include "viewer/data/horses/HorseProfile.h"
#include "viewer/views/base/TabPage.h"

/// The frame of the pages about one horse: its profile above the tabs.
class HorsePage : public TabPage {
  Q_OBJECT
public:
  void SetKey(const QString& key) override;

protected:
  using ProfileReader = std::optional<HorseProfile> (*)(Database& database, const QString& key);

  HorsePage(const PageContext& context, const QString& title, ProfileReader readProfile, QWidget* parent);

  /// Starts the fetch for the tabs; `row` is the profile's.
  virtual void LoadGrids(const DataRow& row) = 0;
  /// Fills a tab, unless the grid has nothing below its heads: that tab will say that there is no data.
  void Present(int tab, const clsGridData& grid, const GridLook& look = {});

private:
  void ShowProfile(const HorseProfile& profile);

  ProfileReader mReadProfile;
};
