#pragma once

#include <array>
#include <string>
#include <vector>

#include "Race.h"

enum class Bet { Win, Place, Bracket, Quinella, QuinellaPlace, Exacta, Trio, Trifecta };
constexpr int kBets = 8;

/// A combination that can be bet on. Odds are tenths.
struct Ticket {
  std::array<uint8_t, 3> numbers{};
  int64_t votes = 0;
  int rank = 0;  ///< by votes; 0 for a horse that was withdrawn
  int odds = 0;
  int highOdds = 0;  ///< where the payout depends on who else is placed
};

struct Payout {
  std::array<uint8_t, 3> numbers{};
  int yen = 0;  ///< for 100 yen
  int rank = 0;
};

/// The money that a race draws. Votes follow what the public thinks of the horses; odds and payouts follow
/// from the votes and the order of finish.
class Betting {
public:
  /// `sales` is the part of the final votes that is cast already.
  Betting(uint64_t seed, const Race& race, double sales = 1);

  /// Whether the race has enough horses for this bet.
  bool IsSold(Bet bet) const;
  /// Sold, but too few horses ran.
  bool IsVoid(Bet bet) const;

  /// All combinations in the records' order, with ranks and odds.
  std::vector<Ticket> Tickets(Bet bet) const;
  std::vector<Payout> Payouts(Bet bet) const;

  /// Whether the money on this horse, its bracket or two horses of its bracket goes back.
  bool IsRefunded(const Runner& runner) const { return !runner.Starts(); }
  bool IsBracketRefunded(int bracket) const;
  bool IsBracketPairRefunded(int bracket) const;

  static int64_t Total(const std::vector<Ticket>& tickets);

private:
  /// All that can be bet on, in the records' order.
  std::vector<std::array<uint8_t, 3>> Combinations(Bet bet) const;
  /// How much of the money a combination draws, compared with others.
  double Appeal(Bet bet, const std::array<uint8_t, 3>& numbers) const;
  std::vector<Ticket> Votes(Bet bet) const;
  int HorsesIn(int bracket) const;
  int PlacesPaid() const;
  std::vector<std::array<uint8_t, 3>> WinningNumbers(Bet bet) const;
  void SetOdds(Bet bet, std::vector<Ticket>& tickets) const;

  uint64_t mSeed;
  const Race& mRace;
  double mTurnover;
  std::array<double, 19> mChances{};  ///< by horse number
  std::array<double, 9> mBrackets{};
};
