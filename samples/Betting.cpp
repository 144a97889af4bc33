/*
 * Turns a race into votes, odds and payouts. The constructor sets the turnover and gives each
 * starter and its bracket an appeal, on which the prices are built. Priced lists the combinations,
 * splits a bet's money over them by appeal and derives votes and odds; Tickets adds the ranks, and
 * Payouts looks up the combinations that came in. Both start from Priced, whose dice get the same
 * seed, letter and flag each time.
 */
#include "Betting.h"

#include <algorithm>
#include <cmath>

#include "Dice.h"

const std::array<Bet, 8>& Bets() {
  using Wins = std::vector<std::vector<size_t>>;
  static const Wins kFirst = {{0}}, kAnyOfThree = {{0}, {1}, {2}};
  static const Wins kFirstTwo = {{0, 1}}, kAnyTwo = {{0, 1}, {0, 2}, {1, 2}}, kFirstThree = {{0, 1, 2}};
  // The shares add up to 1, so together the bets take the whole turnover.
  static const std::array<Bet, 8> bets = {{
      {"Tansyo", kFirst, false, .045, .8, 2, 2, 4, 2, 1, "TanHyo", 1, "Tansyo", "TanData"},
      {"Fukusyo", kAnyOfThree, false, .065, .8, 5, 2, 4, 2, 2, "FukuHyo", 1, "Fukusyo", "FukuData"},
      {"Wakuren", kFirstTwo, false, .03, .775, 9, 1, 5, 2, 3, "WakukuHyo", 1, "Wakuren", "WakuData"},
      {"Umaren", kFirstTwo, false, .12, .775, 3, 2, 6, 3, 4, "UmarenHyo", 2, "Umaren", "Data"},
      {"Wide", kAnyTwo, false, .1, .775, 4, 2, 5, 3, 5, "WideHyo", 3, "Wide", "Data"},
      {"Umatan", kFirstTwo, true, .06, .75, 3, 2, 6, 3, 7, "UmatanHyo", 4, "Umatan", "Data"},
      {"Sanrenpuku", kFirstThree, false, .21, .75, 4, 2, 6, 3, 8, "SanrenpukuHyo", 5, "Sanren", "Data"},
      {"Sanrentan", kFirstThree, true, .37, .725, 4, 2, 7, 4, 9, "SanrentanHyo", 6, "Sanrentan", "Data"},
  }};
  return bets;
}

// Keeps a reference to the race, which therefore has to outlive this object.
Betting::Betting(const Race& race, double sales) : mRace(race) {
  Dice dice(race.seed, 'T');
  const double popular = race.terms.grade == 'A' ? 18 : race.terms.IsGraded() ? 4 : 1;
  mTurnover = 1e7 * popular * (0.8 + 0.4 * dice.Unit()) * sales;
  for (const Runner& runner : race.runners) {
    mStarters[static_cast<size_t>(runner.bracket)] += runner.Starts();
    // Early money is less well informed.
    const double standing = runner.standing + (1 - sales) * 0.4 * dice.Bell();
    // A standing of 1 gives the appeals 4.48, 3.32 and 2.46 for the three places. A withdrawn
    // horse skips the loop and keeps the appeal 0, by which Priced leaves its combinations without
    // votes and odds.
    for (size_t place = 0; runner.Starts() && place < 3; ++place) {
      // The favourites are less wanted for the second and third place.
      const double appeal = std::exp((1.5 - 0.3 * static_cast<double>(place)) * standing);
      mHorses[static_cast<size_t>(runner.number)][place] = appeal;
      mBrackets[static_cast<size_t>(runner.bracket)][place] += appeal;
    }
  }
}

bool Betting::IsSold(const Bet& bet) const {
  return !mRace.cancelled && static_cast<int>(mRace.runners.size()) >= bet.fewest;
}

bool Betting::IsVoid(const Bet& bet) const {
  // Entries decide whether a bet is sold, but starters whether it is void. Wakuren needs 9
  // entries, yet is void only below min(9, 5) = 5 starters.
  return IsSold(bet) && mRace.Starters() < std::min(bet.fewest, 5);
}

std::vector<Ticket> Betting::Combinations(const Bet& bet) const {
  const int count = bet.IsBracket() ? 8 : static_cast<int>(mRace.runners.size());
  std::vector<Ticket> tickets;
  // Unordered bets list a set once in rising order, ordered ones every arrangement: 3 horses give
  // 1-2, 1-3, 2-3 or 1-2, 1-3, 2-1, 2-3, 3-1, 3-2. Withdrawn horses are included, and the horses'
  // numbers have to run from 1 without gaps.
  for (int a = 1; a <= count; ++a) {
    if (bet.Size() == 1) tickets.push_back({{a}});
    for (int b = bet.ordered ? 1 : a; bet.Size() > 1 && b <= count; ++b) {
      // Two horses of a bracket can come in together.
      if (b == a && (!bet.IsBracket() || mStarters[static_cast<size_t>(a)] < 2)) continue;
      if (bet.Size() == 2) tickets.push_back({{a, b}});
      for (int c = bet.ordered ? 1 : b + 1; bet.Size() > 2 && c <= count; ++c) {
        if (c != a && c != b) tickets.push_back({{a, b, c}});
      }
    }
  }
  return tickets;
}

std::vector<Ticket> Betting::Priced(const Bet& bet) const {
  if (!IsSold(bet)) return {};
  std::vector<Ticket> tickets = Combinations(bet);
  std::vector<double> appeals;
  double sum = 0;
  for (const Ticket& ticket : tickets) {
    double appeal = 1;
    for (size_t i = 0; i < bet.Size(); ++i)
      appeal *= (bet.IsBracket() ? mBrackets
                                 : mHorses)[static_cast<size_t>(ticket.numbers[i])][bet.ordered ? i : 0];
    if (bet.HasRange()) appeal = std::pow(appeal, 0.8);
    appeals.push_back(appeal);
    sum += appeal;
  }

  const double money = mTurnover * bet.share;
  Dice dice(mRace.seed, 'V', bet.flag);
  const double paidOut = bet.payback * money / static_cast<double>(bet.wins.size());
  const double most = std::pow(10, bet.oddsDigits) - 1;
  for (size_t i = 0; i < tickets.size(); ++i) {
    // Rolled even for a combination with a withdrawn horse, so that the rolls for the combinations
    // after it don't shift.
    const double wanted = 1 + money * appeals[i] / sum * (0.9 + 0.2 * dice.Unit());
    if (appeals[i] == 0) continue;
    // Equal odds get equal votes, and so the same rank: that is rare with large numbers otherwise.
    Ticket& ticket = tickets[i];
    // With 8,000,000 to pay out and 3,000,000 wanted, 26.67 tenths round up to 27 and the votes
    // become 2,962,963. Dividing back gives 27 again, odds of 2.7; for a bet with a range they
    // would be 21 and 37.
    ticket.votes = std::llround(10 * paidOut / std::ceil(10 * paidOut / wanted));
    // And equal votes get equal odds: a handful of votes can't tell all odds apart.
    const double tenths = std::round(10 * paidOut / static_cast<double>(ticket.votes));
    ticket.odds = static_cast<int>(std::clamp(tenths * (bet.HasRange() ? 0.8 : 1), 10.0, most));
    ticket.highOdds = static_cast<int>(std::clamp(tenths * (bet.HasRange() ? 1.4 : 1), 10.0, most));
  }
  return tickets;
}

std::vector<Ticket> Betting::Tickets(const Bet& bet) const {
  std::vector<Ticket> tickets = Priced(bet);
  std::vector<int64_t> votes;
  for (const Ticket& ticket : tickets) votes.push_back(ticket.votes);
  std::ranges::sort(votes, std::greater());
  for (Ticket& ticket : tickets) {
    // Counts the tickets with more votes: 900, 700, 700 and 400 get the ranks 1, 2, 2 and 4.
    const auto ahead = std::ranges::lower_bound(votes, ticket.votes, std::greater()) - votes.begin();
    if (ticket.odds != 0) ticket.rank = static_cast<int>(ahead) + 1;
  }
  return tickets;
}

std::vector<Payout> Betting::Payouts(const Bet& bet) const {
  if (!IsSold(bet) || IsVoid(bet)) return {};
  std::vector<const Runner*> placed = mRace.Placed();
  std::vector<std::array<int, 3>> winning;
  const auto add = [&] {
    for (const std::vector<size_t>& places : bet.wins) {
      std::array<int, 3>& numbers = winning.emplace_back();
      for (size_t i = 0; i < places.size(); ++i)
        numbers[i] = bet.IsBracket() ? placed[places[i]]->bracket : placed[places[i]]->number;
    }
  };
  add();
  // After a dead heat for first, the places are read again with the two horses swapped. Umatan
  // then pays both 3-7 and 7-3, while for Umaren both passes find the same ticket, which is paid
  // once.
  if (placed[1]->deadHeat) {
    std::swap(placed[0], placed[1]);
    add();
  }

  const std::vector<Ticket> tickets = Priced(bet);
  std::vector<Payout> payouts;
  for (const std::array<int, 3>& numbers : winning) {
    const auto ticket = std::find_if(tickets.begin(), tickets.end(), [&](const Ticket& t) {
      return bet.ordered ? numbers == t.numbers
                         : std::is_permutation(numbers.begin(), numbers.end(), t.numbers.begin());
    });
    const bool isPaid = std::any_of(payouts.begin(), payouts.end(),
                                    [&](const Payout& payout) { return payout.numbers == ticket->numbers; });
    if (isPaid) continue;
    const auto ahead =
        std::ranges::count_if(tickets, [&](const Ticket& t) { return t.votes > ticket->votes; });
    // Odds are in tenths and payouts for 100 yen, so 27 pays 5 * (27 + 27) = 270, and a range of
    // 21 to 37 pays its middle, 290.
    payouts.push_back({ticket->numbers, 5 * (ticket->odds + ticket->highOdds), static_cast<int>(ahead) + 1});
  }
  // In a dead heat the money has more winners to share it.
  const int winners = static_cast<int>(payouts.size());
  // Tansyo with two winners turns 270 into 270 * 1 / 2 = 135, cut to 130 because payouts are in
  // full tens. None falls below 100.
  for (Payout& payout : payouts)
    payout.yen = std::max(100, payout.yen * static_cast<int>(bet.wins.size()) / winners / 10 * 10);
  return payouts;
}
