/*
 * Builds the records of payouts, odds and votes for one race. Each of the three public functions
 * returns an empty text for a cancelled race; otherwise it sets up a Betting for the race, starts
 * the record with BeginMoney and walks through Bets() for the bets that belong in it. The tickets
 * of a bet become one long string of entries with fixed widths, put together by AppendNumber, so a
 * wrong width would shift all entries behind it.
 */
#include "Betting.h"
#include "RecordParts.h"
#include "Records.h"
#include "core/records/OddsRecords.h"
#include "core/records/PayoutRecord.h"
#include "core/records/VoteRecords.h"

namespace {

// Fills the width with zeros and then writes the digits from the right: 345 with width 5 gives
// 00345, and 0 stays all zeros. The number must not be negative and must fit, since further digits
// would land in the text before it.
void AppendNumber(std::string& text, int64_t number, int width) {
  const size_t end = text.size() + static_cast<size_t>(width);
  text.resize(end, '0');
  for (size_t i = end; number != 0; number /= 10) text[--i] = static_cast<char>('0' + number % 10);
}

// Just the first Size() of the three numbers are used: 3 and 12 with two digits give 0312.
std::string NumbersOf(const Bet& bet, const std::array<int, 3>& numbers) {
  std::string text;
  for (size_t i = 0; i < bet.Size(); ++i) AppendNumber(text, numbers[i], bet.digits);
  return text;
}

/// Stars for a horse that was withdrawn.
std::string OddsEntries(const Bet& bet, const std::vector<Ticket>& tickets) {
  std::string text;
  for (const Ticket& ticket : tickets) {
    // The odds are built even for a withdrawn horse, whose rank is 0, because their length tells
    // how many stars are needed.
    std::string odds;
    AppendNumber(odds, ticket.odds, bet.oddsDigits);
    if (bet.HasRange()) AppendNumber(odds, ticket.highOdds, bet.oddsDigits);
    AppendNumber(odds, ticket.rank, bet.rankDigits);
    text += NumbersOf(bet, ticket.numbers) + (ticket.rank != 0 ? odds : std::string(odds.size(), '*'));
  }
  return text;
}

std::string VoteEntries(const Bet& bet, const std::vector<Ticket>& tickets) {
  std::string text;
  for (const Ticket& ticket : tickets) {
    text += NumbersOf(bet, ticket.numbers);
    // Unlike the odds, the votes stay readable without a rank; only the rank turns to stars.
    AppendNumber(text, ticket.votes, 11);
    if (ticket.rank != 0)
      AppendNumber(text, ticket.rank, bet.rankDigits);
    else
      text.append(static_cast<size_t>(bet.rankDigits), '*');
  }
  return text;
}

int64_t Total(const std::vector<Ticket>& tickets) {
  int64_t total = 0;
  for (const Ticket& ticket : tickets) total += ticket.votes;
  return total;
}

/// How the service says that a bet is sold, and that it is not.
char SaleFlag(const Betting& betting, const Bet& bet) {
  return betting.IsSold(bet) ? '7' : '0';
}

RecordBytes BeginMoney(const RecordType& type, const Race& race, char kind, Day made) {
  RecordBytes record = Begin(type, kind, made);
  SetRaceKey(record, race);
  // All runners are counted first, then those that start; the difference is the number withdrawn.
  record.SetNumber("TorokuTosu", static_cast<int>(race.runners.size()));
  return record.SetNumber("SyussoTosu", race.Starters());
}

void SetRefunds(RecordBytes& record, const Race& race) {
  for (const Runner& runner : race.runners) {
    if (!runner.Starts()) record.Set(Indexed("HenkanUma", runner.number), "1");
  }
}

/// A bracket without starters, and one without two of them where two had been entered.
void SetBracketRefunds(RecordBytes& record, const Race& race) {
  // Nine places let the brackets 1 to 8 serve as indexes. With two entered and one starting,
  // HenkanWaku is 0 and HenkanDoWaku 1; with neither starting both are 1; with a single horse
  // entered and withdrawn it is 1 and 0.
  std::array<int, 9> entered{}, starting{};
  for (const Runner& runner : race.runners) {
    ++entered[static_cast<size_t>(runner.bracket)];
    starting[static_cast<size_t>(runner.bracket)] += runner.Starts();
  }
  for (size_t bracket = 1; bracket <= 8; ++bracket) {
    const int number = static_cast<int>(bracket);
    record.SetNumber(Indexed("HenkanWaku", number), entered[bracket] > 0 && starting[bracket] == 0);
    record.SetNumber(Indexed("HenkanDoWaku", number), entered[bracket] > 1 && starting[bracket] < 2);
  }
}

}  // namespace

std::string PayoutRecord(const Race& race, char kind, Day made) {
  if (race.cancelled) return {};
  const Betting betting(race);
  RecordBytes record = BeginMoney(kPayoutRecord, race, kind, made);
  SetRefunds(record, race);
  SetBracketRefunds(record, race);
  for (const Bet& bet : Bets()) {
    // A bet that is not sold leaves its flags and payout fields as Begin made them.
    if (!betting.IsSold(bet)) continue;
    record.SetNumber(Indexed("HenkanFlag", bet.flag),
                     race.Starters() < static_cast<int>(race.runners.size()));
    record.SetNumber(Indexed("FuseirituFlag", bet.flag), betting.IsVoid(bet));
    const std::string stem = "Pay" + std::string(bet.name);
    for (int line = 1; const Payout& payout : betting.Payouts(bet)) {
      record.Set(Indexed(stem + (bet.Size() == 1 ? "Umaban" : "Kumi"), line), NumbersOf(bet, payout.numbers));
      record.SetNumber(Indexed(stem + "Pay", line), payout.yen);
      // The line moves on with the last field, so that numbers, yen and rank of a payout share it.
      record.SetNumber(Indexed(stem + "Ninki", line++), payout.rank);
    }
  }
  return record.Bytes();
}

std::string OddsRecord(const Race& race, int number, char kind, Day made, std::string_view time,
                       double sales) {
  static const RecordType* const kTypes[] = {&kWinOddsRecord,           &kQuinellaOddsRecord,
                                             &kQuinellaPlaceOddsRecord, &kExactaOddsRecord,
                                             &kTrioOddsRecord,          &kTrifectaOddsRecord};
  if (race.cancelled) return {};
  const Betting betting(race, sales);
  // The number must lie between 1 and 6, as it picks the type without a check.
  RecordBytes record = BeginMoney(*kTypes[number - 1], race, kind, made);
  record.Set("HappyoTime", time);
  if (number == 1) record.SetNumber("FukuChakuBaraiKey", 3);
  for (const Bet& bet : Bets()) {
    if (bet.oddsRecord != number) continue;
    const std::vector<Ticket> tickets = betting.Tickets(bet);
    const std::string name(bet.oddsName);
    SetCode(record, name + "Flag", SaleFlag(betting, bet));
    record.Set(bet.odds, OddsEntries(bet, tickets)).SetNumber("TotalHyosu" + name, Total(tickets));
  }
  return record.Bytes();
}

std::string VotesRecord(const Race& race, bool trifecta, char kind, Day made, double sales) {
  if (race.cancelled) return {};
  const Betting betting(race, sales);
  RecordBytes record = BeginMoney(trifecta ? kTrifectaVotesRecord : kVotesRecord, race, kind, made);
  SetRefunds(record, race);
  if (!trifecta) SetBracketRefunds(record, race);
  if (!trifecta) record.SetNumber("FukuChakuBaraiKey", 3);
  for (int number = 1; const Bet& bet : Bets()) {
    // The trifecta is known by its address as the last of Bets(), so it has to stay at the end of
    // that list.
    if (trifecta != (&bet == &Bets().back())) continue;
    const std::vector<Ticket> tickets = betting.Tickets(bet);
    SetCode(record, Indexed("HatubaiFlag", number), SaleFlag(betting, bet));
    // Skipped bets do not raise the number, so the trifecta, alone in its record, gets number 1.
    record.SetNumber(Indexed("HyoTotal", number++), Total(tickets)).Set(bet.votes, VoteEntries(bet, tickets));
  }
  return record.Bytes();
}
