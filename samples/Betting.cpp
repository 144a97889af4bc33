#include "Betting.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "Dice.h"

namespace {

struct Kind {
  int numbers;
  bool ordered;
  double share;    ///< of all money bet on a race
  double payback;  ///< the part that the winners get
  int fewest;      ///< horses for which it is sold
  int mostOdds;
};

constexpr Kind kKinds[kBets] = {{1, false, 0.045, 0.8, 2, 9999},   {1, false, 0.065, 0.8, 5, 9999},
                                {2, false, 0.03, 0.775, 9, 99999}, {2, false, 0.12, 0.775, 3, 999999},
                                {2, false, 0.10, 0.775, 4, 99999}, {2, true, 0.06, 0.75, 3, 999999},
                                {3, false, 0.21, 0.75, 4, 999999}, {3, true, 0.37, 0.725, 4, 9999999}};

const Kind& Of(Bet bet) {
  return kKinds[static_cast<size_t>(bet)];
}

int Odds(double money, int64_t votes, int most) {
  if (votes == 0) return most;
  return static_cast<int>(
      std::clamp(money / static_cast<double>(votes) * 10, 10.0, static_cast<double>(most)));
}

int Rank(const std::vector<Ticket>& tickets, int64_t votes) {
  return 1 + static_cast<int>(std::count_if(tickets.begin(), tickets.end(),
                                            [&](const Ticket& ticket) { return ticket.votes > votes; }));
}

/// Every order in which the first three can have passed the post, ties broken either way.
std::vector<std::array<const Runner*, 3>> TopThrees(const Race& race) {
  std::vector<const Runner*> placed;
  for (const Runner& runner : race.runners) {
    if (runner.place >= 1 && runner.place <= 3) placed.push_back(&runner);
  }
  std::vector<std::array<const Runner*, 3>> orders;
  for (const Runner* first : placed) {
    for (const Runner* second : placed) {
      for (const Runner* third : placed) {
        if (first == second || second == third || first == third) continue;
        if (first->place == 1 && second->place <= 2 && first->place <= second->place &&
            second->place <= third->place)
          orders.push_back({first, second, third});
      }
    }
  }
  return orders;
}

}  // namespace

Betting::Betting(uint64_t seed, const Race& race, double sales) : mSeed(seed), mRace(race) {
  Dice dice(seed, 'T', race.Key());
  const double popular = race.terms.grade == 'A'    ? 18
                         : race.terms.IsGraded()    ? 4
                         : race.number == kMainRace ? 2.2
                                                    : 0.7;
  mTurnover = 1e7 * popular * (0.8 + 0.4 * dice.Unit()) * sales;
  double sum = 0;
  for (const Runner& runner : race.runners) {
    // Early money is less well informed.
    const double standing = runner.standing + (1 - sales) * 0.4 * dice.Bell();
    mChances[static_cast<size_t>(runner.number)] = runner.Starts() ? std::exp(1.5 * standing) : 0;
    sum += mChances[static_cast<size_t>(runner.number)];
  }
  for (double& chance : mChances) chance /= sum;
  for (const Runner& runner : race.runners)
    mBrackets[static_cast<size_t>(runner.bracket)] += mChances[static_cast<size_t>(runner.number)];
}

bool Betting::IsSold(Bet bet) const {
  return !mRace.cancelled && static_cast<int>(mRace.runners.size()) >= Of(bet).fewest;
}

bool Betting::IsVoid(Bet bet) const {
  return IsSold(bet) && mRace.Starters() < std::min(Of(bet).fewest, 5);
}

int Betting::PlacesPaid() const {
  return mRace.runners.size() <= 7 ? 2 : 3;
}

bool Betting::IsBracketRefunded(int bracket) const {
  const auto in = [&](const Runner& runner) { return runner.bracket == bracket; };
  return std::any_of(mRace.runners.begin(), mRace.runners.end(), in) &&
         std::none_of(mRace.runners.begin(), mRace.runners.end(),
                      [&](const Runner& runner) { return in(runner) && runner.Starts(); });
}

int Betting::HorsesIn(int bracket) const {
  return static_cast<int>(std::count_if(mRace.runners.begin(), mRace.runners.end(),
                                        [&](const Runner& runner) { return runner.bracket == bracket; }));
}

bool Betting::IsBracketPairRefunded(int bracket) const {
  const auto starting = std::count_if(mRace.runners.begin(), mRace.runners.end(), [&](const Runner& runner) {
    return runner.bracket == bracket && runner.Starts();
  });
  return HorsesIn(bracket) > 1 && starting <= 1;
}

int64_t Betting::Total(const std::vector<Ticket>& tickets) {
  return std::accumulate(tickets.begin(), tickets.end(), int64_t{0},
                         [](int64_t sum, const Ticket& ticket) { return sum + ticket.votes; });
}

double Betting::Appeal(Bet bet, const std::array<uint8_t, 3>& numbers) const {
  const auto [a, b, c] = numbers;
  const auto& p = mChances;
  switch (bet) {
    case Bet::Win:
      return p[a];
    case Bet::Place:
      return std::pow(p[a], 0.8);
    case Bet::Bracket:
      return mBrackets[a] * mBrackets[b] * (a == b ? 0.5 : 2);
    case Bet::Quinella:
    case Bet::QuinellaPlace: {
      const double quinella = p[a] * p[b] * (1 / (1 - p[a]) + 1 / (1 - p[b]));
      return bet == Bet::Quinella ? quinella : std::pow(quinella, 0.85);
    }
    case Bet::Exacta:
      return p[a] * p[b] / (1 - p[a]);
    case Bet::Trio:
      return p[a] * p[b] * p[c];
    default:
      return p[a] * p[b] / (1 - p[a]) * p[c] / (1 - p[a] - p[b] + 1e-9);
  }
}

std::vector<std::array<uint8_t, 3>> Betting::Combinations(Bet bet) const {
  const Kind& kind = Of(bet);
  const auto count = static_cast<uint8_t>(mRace.runners.size());
  std::vector<std::array<uint8_t, 3>> combinations;
  if (bet == Bet::Bracket) {
    for (uint8_t a = 1; a <= 8; ++a) {
      for (uint8_t b = a; b <= 8; ++b) {
        const bool isPair = a != b || (HorsesIn(a) > 1 && !IsBracketPairRefunded(a));
        if (isPair && mBrackets[a] * mBrackets[b] > 0) combinations.push_back({a, b});
      }
    }
    return combinations;
  }
  for (uint8_t a = 1; a <= count; ++a) {
    if (kind.numbers == 1) combinations.push_back({a});
    for (uint8_t b = kind.ordered ? 1 : a + 1; kind.numbers > 1 && b <= count; ++b) {
      if (b == a) continue;
      if (kind.numbers == 2) combinations.push_back({a, b});
      for (uint8_t c = kind.ordered ? 1 : b + 1; kind.numbers > 2 && c <= count; ++c) {
        if (c != a && c != b) combinations.push_back({a, b, c});
      }
    }
  }
  return combinations;
}

std::vector<Ticket> Betting::Votes(Bet bet) const {
  std::vector<Ticket> tickets;
  std::vector<double> appeals;
  for (const auto& numbers : Combinations(bet)) {
    tickets.push_back({numbers});
    appeals.push_back(Appeal(bet, numbers));
  }
  const double money = mTurnover * Of(bet).share / std::accumulate(appeals.begin(), appeals.end(), 0.0);
  Dice dice(mSeed, 'V', mRace.Key(), static_cast<int>(bet));
  for (size_t i = 0; i < tickets.size(); ++i)
    tickets[i].votes = static_cast<int64_t>(money * appeals[i] * (0.85 + 0.3 * dice.Unit()));
  return tickets;
}

std::vector<Ticket> Betting::Tickets(Bet bet) const {
  if (!IsSold(bet)) return {};
  std::vector<Ticket> tickets = Votes(bet);
  std::vector<Ticket*> order;
  for (Ticket& ticket : tickets) {
    const bool withdrawn =
        bet != Bet::Bracket && std::any_of(ticket.numbers.begin(), ticket.numbers.end(),
                                           [&](uint8_t n) { return n != 0 && mChances[n] == 0; });
    if (!withdrawn) order.push_back(&ticket);
  }
  std::stable_sort(order.begin(), order.end(),
                   [](const Ticket* a, const Ticket* b) { return a->votes > b->votes; });
  for (size_t i = 0; i < order.size(); ++i) {
    order[i]->rank =
        i > 0 && order[i]->votes == order[i - 1]->votes ? order[i - 1]->rank : static_cast<int>(i) + 1;
  }
  SetOdds(bet, tickets);
  return tickets;
}

void Betting::SetOdds(Bet bet, std::vector<Ticket>& tickets) const {
  const Kind& kind = Of(bet);
  const auto total = static_cast<double>(Total(tickets));
  if (bet != Bet::Place && bet != Bet::QuinellaPlace) {
    for (Ticket& ticket : tickets) {
      if (ticket.rank != 0) ticket.odds = Odds(total * kind.payback, ticket.votes, kind.mostOdds);
    }
    return;
  }
  // The money of the losers is shared by all that are placed: least with favourites, most with outsiders.
  const int paid = bet == Bet::Place ? PlacesPaid() : 3;
  std::vector<double> votes;
  for (const Ticket& ticket : tickets) {
    if (ticket.rank != 0) votes.push_back(static_cast<double>(ticket.votes));
  }
  std::sort(votes.begin(), votes.end());
  const size_t others = std::min(votes.size(), static_cast<size_t>(paid)) - 1;
  const double least = std::accumulate(votes.begin(), votes.begin() + static_cast<long>(others), 0.0);
  const double most = std::accumulate(votes.end() - static_cast<long>(others), votes.end(), 0.0);
  for (Ticket& ticket : tickets) {
    if (ticket.rank == 0) continue;
    const auto own = static_cast<double>(ticket.votes);
    ticket.odds =
        Odds((own + std::max(0.0, total - own - most) / paid) * kind.payback, ticket.votes, kind.mostOdds);
    ticket.highOdds =
        Odds((own + std::max(0.0, total - own - least) / paid) * kind.payback, ticket.votes, kind.mostOdds);
  }
}

std::vector<std::array<uint8_t, 3>> Betting::WinningNumbers(Bet bet) const {
  std::vector<std::array<uint8_t, 3>> winning;
  const auto add = [&](std::array<int, 3> numbers) {
    std::array<uint8_t, 3> key{};
    std::transform(numbers.begin(), numbers.end(), key.begin(),
                   [](int n) { return static_cast<uint8_t>(n); });
    const auto swapIf = [&](size_t a, size_t b) {
      if (!Of(bet).ordered && key[b] != 0 && key[a] > key[b]) std::swap(key[a], key[b]);
    };
    swapIf(0, 1);
    swapIf(1, 2);
    swapIf(0, 1);
    if (std::find(winning.begin(), winning.end(), key) == winning.end()) winning.push_back(key);
  };
  for (const auto& [first, second, third] : TopThrees(mRace)) {
    switch (bet) {
      case Bet::Win:
        add({first->number});
        break;
      case Bet::Place:
        add({first->number});
        add({second->number});
        if (PlacesPaid() == 3) add({third->number});
        break;
      case Bet::Bracket:
        add({first->bracket, second->bracket});
        break;
      case Bet::QuinellaPlace:
        add({first->number, second->number});
        add({first->number, third->number});
        add({second->number, third->number});
        break;
      case Bet::Quinella:
      case Bet::Exacta:
        add({first->number, second->number});
        break;
      default:
        add({first->number, second->number, third->number});
    }
  }
  return winning;
}

std::vector<Payout> Betting::Payouts(Bet bet) const {
  if (!IsSold(bet) || IsVoid(bet)) return {};
  const std::vector<Ticket> tickets = Votes(bet);
  const auto total = static_cast<double>(Total(tickets));
  const std::vector<std::array<uint8_t, 3>> winning = WinningNumbers(bet);
  std::vector<const Ticket*> winners;
  for (const auto& numbers : winning) {
    const auto ticket =
        std::find_if(tickets.begin(), tickets.end(), [&](const Ticket& t) { return t.numbers == numbers; });
    if (ticket != tickets.end() && ticket->votes > 0) winners.push_back(&*ticket);
  }
  const double won = std::accumulate(
      winners.begin(), winners.end(), 0.0,
      [](double sum, const Ticket* ticket) { return sum + static_cast<double>(ticket->votes); });
  std::vector<Payout> payouts;
  for (const Ticket* winner : winners) {
    const double money =
        static_cast<double>(winner->votes) + (total - won) / static_cast<double>(winners.size());
    payouts.push_back({winner->numbers, 10 * Odds(money * Of(bet).payback, winner->votes, 99999999),
                       Rank(tickets, winner->votes)});
  }
  return payouts;
}
