#include "viewer/data/odds/BetFigures.h"

#include <algorithm>
#include <optional>

#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Texts.h"

namespace {

using Item = BetFigures::Item;

constexpr int kVoteDigits = 11;

/// One field of an item.
struct Field {
  QStringView text;
  int width;

  /// Nothing unless all its places hold digits: what is left of a cut figure would be another figure.
  std::optional<qint64> Number() const {
    if (text.size() < width) return std::nullopt;
    qint64 number = 0;
    for (const QChar c : text) {
      if (c < u'0' || c > u'9') return std::nullopt;
      number = number * 10 + (c.unicode() - u'0');
    }
    return number;
  }

  /// Dashes for a horse that was scratched before the sale began, stars for one after.
  bool IsMarked() const { return text.startsWith(u'-') || text.startsWith(u'*'); }
  bool IsDamaged() const { return !Number() && !IsMarked() && !text.trimmed().isEmpty(); }
};

/// Takes the next field off a packed text.
Field Cut(QStringView& packed, int width) {
  const Field field{packed.left(width), width};
  packed = packed.mid(width);
  return field;
}

/// Takes the next item off a packed text; nothing for an unused or a damaged one.
std::optional<Item> CutItem(QStringView& packed, const BetType& type, OddsMode mode) {
  Item item;
  bool numbered = true;
  for (int& member : std::span(item.combination).last(type.members)) {
    member = static_cast<int>(Cut(packed, type.memberDigits).Number().value_or(0));
    numbered = numbered && member > 0;
  }
  const bool votes = mode == OddsMode::Votes;
  const Field figure = Cut(packed, votes ? kVoteDigits : type.oddsDigits);
  const Field highest = !votes && type.oddsRange ? Cut(packed, type.oddsDigits) : figure;
  const Field rank = Cut(packed, type.rankDigits);
  if (!numbered || figure.IsDamaged() || highest.IsDamaged()) return std::nullopt;

  item.figure = figure.Number().value_or(0);
  item.highest = highest.Number().value_or(0);
  item.rank = static_cast<int>(rank.Number().value_or(0));
  // Votes bear the mark in their rank alone. No votes are a figure; odds of 0 are none.
  if (figure.IsMarked() || highest.IsMarked() || (votes && item.figure == 0 && rank.IsMarked())) {
    item.state = Item::State::Scratched;
  } else if (votes ? figure.Number().has_value() : item.figure > 0) {
    item.state = Item::State::Known;
  }
  return item;
}

int KeyOf(BetFigures::Combination combination, const BetType& type) {
  if (!type.ordered) std::ranges::sort(combination);
  return (combination[0] * 100 + combination[1]) * 100 + combination[2];
}

}  // namespace

BetFigures::BetFigures(const BetType& type, OddsMode mode, QStringView packed) : mType(&type), mMode(mode) {
  while (!packed.isEmpty()) {
    const std::optional<Item> item = CutItem(packed, type, mode);
    if (!item) continue;
    const int key = KeyOf(item->combination, type);
    if (mIndexes.contains(key)) continue;
    mIndexes.insert(key, mItems.size());
    mItems.push_back(*item);
  }
}

QString BetFigures::Text(const Item& item) const {
  if (item.state == Item::State::Blank) return {};
  if (item.state == Item::State::Scratched) return "ﾄﾘｹｼ";
  if (mMode == OddsMode::Votes) return QString::number(item.figure);
  if (!mType->oddsRange) return Tenths(item.figure);
  const int width = mType->oddsDigits + 1;
  return PadLeft(Tenths(item.figure), width) + "～" + PadLeft(Tenths(item.highest), width);
}

QString BetFigures::Text(Combination combination) const {
  const auto index = mIndexes.find(KeyOf(combination, *mType));
  return index == mIndexes.end() ? QString() : Text(mItems[*index]);
}

std::vector<Item> BetFigures::ByPopularity() const {
  std::vector<Item> ranked = mItems;
  std::erase_if(ranked, [](const Item& item) { return item.rank == 0; });
  std::ranges::stable_sort(ranked, {}, &Item::rank);
  return ranked;
}
