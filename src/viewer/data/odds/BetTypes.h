#pragma once

#include <span>

#include "core/database/Schema.h"

/// What the odds page shows of a race.
enum class OddsMode { Odds, Votes };

/// The tabs of the odds page, in their order. The first holds win, place and bracket quinella.
enum class OddsTab { Horses, Quinella, QuinellaPlace, Exacta, Trio, Trifecta };
inline constexpr int kOddsTabs = 6;

/// Where the odds or the votes of a bet type are stored: a table with one row a race, and its columns.
struct BetColumns {
  DatabaseFile file;
  const char* table;
  const char* packed;
  const char* saleFlag;
  const char* total;
};

/// One way to bet. Its packed columns are runs of items of fixed width: the numbers of the horses or
/// brackets, the figure, and the rank by popularity.
struct BetType {
  const char* name;
  OddsTab tab;

  int members;           ///< horses or brackets in a combination
  int memberDigits = 2;  ///< of each of them
  bool ordered = false;  ///< 1-2 and 2-1 are two combinations
  int oddsDigits;
  bool oddsRange = false;  ///< the lowest and the highest odds, each of `oddsDigits`
  int rankDigits;

  BetColumns odds;
  BetColumns votes;

  const BetColumns& Columns(OddsMode mode) const { return mode == OddsMode::Odds ? odds : votes; }
};

/// All eight, in the order of the tabs.
std::span<const BetType> BetTypes();

/// "オッズ" or "票数".
const char* ModeName(OddsMode mode);
