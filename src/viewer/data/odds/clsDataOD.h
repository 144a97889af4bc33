#pragma once

#include <QStringList>
#include <functional>

#include "viewer/data/access/PageReader.h"
#include "viewer/data/odds/BetFigures.h"
#include "viewer/data/runs/Entrants.h"

/// All that one tab of the odds page shows. Its grids are made from this alone, in either order and for any
/// axis horse.
struct TabFigures {
  OddsTab tab = OddsTab::Horses;
  OddsMode mode = OddsMode::Odds;
  /// By horse number.
  Entrants runners;
  /// Those of the tab's bet types; none when it has nothing to show.
  std::vector<BetFigures> bets;
  /// "単勝：1234567票" for each of them that has votes.
  QStringList totals;
  /// How new the figures are: "データ: 12月 1日16時10分 現在", "確定".
  QString announcement;
};

/// The odds page's source.
class clsDataOD {
public:
  /// Hands over tab after tab. A tab that can't be read does not hold up the others: its error is thrown
  /// after the last one. False, and nothing shown, while the race has no runners with numbers.
  static bool Fetch(PageReader& reader, const QString& raceKey, OddsMode mode,
                    const std::function<void(TabFigures)>& show);
};
