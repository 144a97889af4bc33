#pragma once

#include <QHash>
#include <QString>
#include <array>
#include <vector>

#include "viewer/data/odds/BetTypes.h"

/// The odds or the votes of all combinations of one bet type, cut from their packed column.
class BetFigures {
public:
  /// The numbers of horses or brackets, with zeros in front: {0, 3, 12} is the pair 3-12.
  using Combination = std::array<int, 3>;

  struct Item {
    enum class State { Blank, Scratched, Known };

    Combination combination{};
    State state = State::Blank;
    qint64 figure = 0;   ///< votes, or odds in tenths
    qint64 highest = 0;  ///< of odds that are a range
    int rank = 0;        ///< 0 for none; equal figures share one
  };

  /// Damaged items are left out, and so is a combination that comes a second time.
  BetFigures(const BetType& type, OddsMode mode, QStringView packed);

  const BetType& Type() const { return *mType; }
  OddsMode Mode() const { return mMode; }
  bool Empty() const { return mItems.empty(); }

  /// "12.3", "  1.2～  1.5", "12345" or "ﾄﾘｹｼ"; empty where there is no figure.
  QString Text(const Item& item) const;
  /// The members may come in any order where the bet knows none.
  QString Text(Combination combination) const;

  /// Those that have a rank, the favourite first.
  std::vector<Item> ByPopularity() const;

private:
  const BetType* mType;
  OddsMode mMode;
  std::vector<Item> mItems;
  QHash<int, size_t> mIndexes;
};
