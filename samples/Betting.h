#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "Race.h"

/// A kind of bet, and how the records write it.
struct Bet {
  std::string_view name;
  /// What has to come in, by places in the race: one of these combinations.
  std::vector<std::vector<size_t>> wins;
  bool ordered;
  double share;    ///< of all money bet on a race
  double payback;  ///< the part that the winners get
  int fewest;      ///< horses for which it is sold

  int digits;  ///< widths of a horse's or a bracket's number, of odds, and of a rank
  int oddsDigits;
  int rankDigits;
  int flag;                ///< its place among the payout record's flags
  std::string_view votes;  ///< the field with all votes
  int oddsRecord;
  std::string_view oddsName;  ///< in that record
  std::string_view odds;      ///< the field with all odds

  /// How many horses make a combination.
  size_t Size() const { return wins.front().size(); }
  bool IsBracket() const { return digits == 1; }
  /// The payout depends on who else is placed, so there are two odds.
  bool HasRange() const { return wins.size() > 1; }
};
const std::array<Bet, 8>& Bets();

/// A combination that can be bet on.
struct Ticket {
  std::array<int, 3> numbers{};
  int64_t votes = 0;
  int rank = 0;  ///< by votes, shared when they are equal; 0 for a horse that was withdrawn
  int odds = 0;  ///< tenths
  int highOdds = 0;
};

struct Payout {
  std::array<int, 3> numbers{};
  int yen = 0;  ///< for 100 yen
  int rank = 0;
};

/// The part of a race's final votes that is cast the day before.
constexpr double kEarlySales = 0.05;

/// The money that a race draws. Votes follow what the public thinks of the horses; odds follow from the
/// votes, payouts from the odds and the order of finish.
class Betting {
public:
  /// `sales` is the part of the final votes that is cast already.
  explicit Betting(const Race& race, double sales = 1);

  /// Whether the race has enough horses for this bet.
  bool IsSold(const Bet& bet) const;
  /// Sold, but too few horses ran.
  bool IsVoid(const Bet& bet) const;

  /// All combinations in the records' order.
  std::vector<Ticket> Tickets(const Bet& bet) const;
  std::vector<Payout> Payouts(const Bet& bet) const;

private:
  std::vector<Ticket> Combinations(const Bet& bet) const;
  /// With votes and odds, but without ranks.
  std::vector<Ticket> Priced(const Bet& bet) const;

  const Race& mRace;
  double mTurnover;
  /// How a horse or a bracket attracts money as first, second and third of a combination, by its number.
  using Appeal = std::array<std::array<double, 3>, 19>;
  Appeal mHorses{}, mBrackets{};
  std::array<int, 9> mStarters{};  ///< by bracket
};
