#pragma once

#include <QString>
#include <algorithm>

#include "viewer/data/format/Figures.h"
#include "viewer/data/odds/BetTypes.h"

inline const BetType& BetNamed(std::string_view name) {
  return *std::ranges::find_if(BetTypes(), [&](const BetType& type) { return type.name == name; });
}

/// A packed column with all combinations of so many horses or brackets, ranked as they come. Each figure
/// tells its combination: 1-2-3 has 10203 votes, or odds of 1020.3.
inline QString PackedFigures(const BetType& type, OddsMode mode, int count) {
  QString packed;
  int rank = 0;
  const auto add = [&](const auto& self, const QList<int>& members) -> void {
    if (members.size() < type.members) {
      for (int next = type.ordered || members.isEmpty() ? 1 : members.last(); next <= count; ++next) {
        const bool twoOfABracket = type.memberDigits == 1;
        if (twoOfABracket || !members.contains(next)) self(self, members + QList{next});
      }
      return;
    }
    QString numbers;
    for (const int member : members) numbers += ZeroPadded(member, type.memberDigits);
    const bool votes = mode == OddsMode::Votes;
    const QString figure = numbers.rightJustified(votes ? 11 : type.oddsDigits, u'0');
    packed +=
        numbers + figure.repeated(!votes && type.oddsRange ? 2 : 1) + ZeroPadded(++rank, type.rankDigits);
  };
  add(add, {});
  return packed;
}
