#include "MoneyRecords.h"

#include <numeric>

#include "RecordParts.h"
#include "core/records/OddsRecords.h"
#include "core/records/PayoutRecord.h"
#include "core/records/VoteRecords.h"

namespace {

/// How the records name a kind of bet, and the widths of its entries.
struct Form {
  std::string_view name;
  int numbers;  ///< how many
  int digits;   ///< of one of them
  int odds;
  int rank;
  int payouts;  ///< lines in the payout record
  int flag;     ///< its place among the payout record's flags
};

constexpr Form kForms[kBets] = {{"Tansyo", 1, 2, 4, 2, 3, 1},     {"Fukusyo", 1, 2, 4, 2, 5, 2},
                                {"Wakuren", 2, 1, 5, 2, 3, 3},    {"Umaren", 2, 2, 6, 3, 3, 4},
                                {"Wide", 2, 2, 5, 3, 7, 5},       {"Umatan", 2, 2, 6, 3, 6, 7},
                                {"Sanrenpuku", 3, 2, 6, 3, 3, 8}, {"Sanrentan", 3, 2, 7, 4, 6, 9}};

const Form& Of(Bet bet) {
  return kForms[static_cast<size_t>(bet)];
}

void AppendNumber(std::string& text, int64_t number, int width) {
  const size_t end = text.size() + static_cast<size_t>(width);
  text.resize(end, '0');
  for (size_t i = end; number != 0; number /= 10) text[--i] = static_cast<char>('0' + number % 10);
}

void AppendNumbers(std::string& text, const Form& form, const std::array<uint8_t, 3>& numbers) {
  for (int i = 0; i < form.numbers; ++i) AppendNumber(text, numbers[static_cast<size_t>(i)], form.digits);
}

bool HasTwoOdds(Bet bet) {
  return bet == Bet::Place || bet == Bet::QuinellaPlace;
}

std::string OddsEntries(Bet bet, const std::vector<Ticket>& tickets) {
  const Form& form = Of(bet);
  std::string text;
  for (const Ticket& ticket : tickets) {
    AppendNumbers(text, form, ticket.numbers);
    const int width = form.odds * (HasTwoOdds(bet) ? 2 : 1);
    if (ticket.rank == 0) {
      text.append(static_cast<size_t>(width + form.rank), '*');
      continue;
    }
    AppendNumber(text, ticket.odds, form.odds);
    if (HasTwoOdds(bet)) AppendNumber(text, ticket.highOdds, form.odds);
    AppendNumber(text, ticket.rank, form.rank);
  }
  return text;
}

constexpr int kVoteDigits = 11;

std::string VoteEntries(Bet bet, const std::vector<Ticket>& tickets) {
  const Form& form = Of(bet);
  std::string text;
  for (const Ticket& ticket : tickets) {
    AppendNumbers(text, form, ticket.numbers);
    AppendNumber(text, ticket.votes, kVoteDigits);
    if (ticket.rank == 0)
      text.append(static_cast<size_t>(form.rank), '*');
    else
      AppendNumber(text, ticket.rank, form.rank);
  }
  return text;
}

/// Sold, as the records have it: 0 not at all, 7 sold.
std::string_view SaleFlag(const Betting& betting, Bet bet) {
  return betting.IsSold(bet) ? "7" : "0";
}

void SetRefunds(RecordBytes& record, const Race& race, const Betting& betting, int horses) {
  for (const Runner& runner : race.runners) {
    if (runner.number <= horses && betting.IsRefunded(runner))
      record.Set(Indexed("HenkanUma", runner.number), "1");
  }
  if (horses < 28) return;
  for (int bracket = 1; bracket <= 8; ++bracket) {
    if (betting.IsBracketRefunded(bracket)) record.Set(Indexed("HenkanWaku", bracket), "1");
    if (betting.IsBracketPairRefunded(bracket)) record.Set(Indexed("HenkanDoWaku", bracket), "1");
  }
}

void SetField(RecordBytes& record, const Race& race) {
  SetRaceKey(record, race.meeting, race.number);
  record.SetNumber("TorokuTosu", static_cast<int>(race.runners.size()))
      .SetNumber("SyussoTosu", race.Starters());
}

}  // namespace

std::string MoneyRecords::Payouts(const Race& race, char stage, Day made) const {
  static const RecordBytes blank = ZeroFilled(kPayoutRecord, {"Pay"});
  if (race.cancelled) return {};
  const Betting betting(mSeed, race);
  RecordBytes record = Begin(blank, stage, made);
  SetField(record, race);
  SetRefunds(record, race, betting, 28);
  const bool refunds = race.Starters() < static_cast<int>(race.runners.size());
  for (int i = 0; i < kBets; ++i) {
    const auto bet = static_cast<Bet>(i);
    const Form& form = Of(bet);
    if (!betting.IsSold(bet)) continue;
    if (refunds) record.Set(Indexed("HenkanFlag", form.flag), "1");
    if (betting.IsVoid(bet)) {
      record.Set(Indexed("FuseirituFlag", form.flag), "1");
      continue;
    }
    const std::vector<Payout> payouts = betting.Payouts(bet);
    // Nobody had it: everybody gets a part of the stake.
    if (payouts.empty()) record.Set(Indexed("TokubaraiFlag", form.flag), "1");
    const std::string stem = "Pay" + std::string(form.name);
    for (int line = 1; line <= std::min(form.payouts, static_cast<int>(payouts.size())); ++line) {
      const Payout& payout = payouts[static_cast<size_t>(line) - 1];
      std::string numbers;
      AppendNumbers(numbers, form, payout.numbers);
      record.Set(Indexed(stem + (form.numbers == 1 ? "Umaban" : "Kumi"), line), numbers);
      record.SetNumber(Indexed(stem + "Pay", line), payout.yen)
          .SetNumber(Indexed(stem + "Ninki", line), payout.rank);
    }
  }
  return record.Bytes();
}

std::string MoneyRecords::Odds(const Race& race, int number, char stage, Day made, std::string_view time,
                               double sales) const {
  struct Single {
    const RecordType& type;
    Bet bet;
    std::string_view name;
  };
  static const RecordBytes blankWin = ZeroFilled(kWinOddsRecord, {"TanData", "FukuData", "WakuData"});
  static const Single kSingles[] = {{kQuinellaOddsRecord, Bet::Quinella, "Umaren"},
                                    {kQuinellaPlaceOddsRecord, Bet::QuinellaPlace, "Wide"},
                                    {kExactaOddsRecord, Bet::Exacta, "Umatan"},
                                    {kTrioOddsRecord, Bet::Trio, "Sanren"},
                                    {kTrifectaOddsRecord, Bet::Trifecta, "Sanrentan"}};
  if (race.cancelled) return {};
  const Betting betting(mSeed, race, sales);
  if (number == 1) {
    RecordBytes record = Begin(blankWin, stage, made);
    SetField(record, race);
    record.Set("HappyoTime", time).Set("FukuChakuBaraiKey", race.runners.size() <= 7 ? "2" : "3");
    for (const auto& [bet, data] :
         {std::pair(Bet::Win, "TanData"), {Bet::Place, "FukuData"}, {Bet::Bracket, "WakuData"}}) {
      const std::vector<Ticket> tickets = betting.Tickets(bet);
      const std::string name(Of(bet).name);
      record.Set(data, OddsEntries(bet, tickets)).Set(name + "Flag", SaleFlag(betting, bet));
      record.SetNumber("TotalHyosu" + name, Betting::Total(tickets));
    }
    return record.Bytes();
  }
  const Single& single = kSingles[number - 2];
  RecordBytes record = Begin(ZeroFilled(single.type, {"Data"}), stage, made);
  SetField(record, race);
  const std::vector<Ticket> tickets = betting.Tickets(single.bet);
  const std::string name(single.name);
  record.Set("HappyoTime", time).Set(name + "Flag", SaleFlag(betting, single.bet));
  return record.Set("Data", OddsEntries(single.bet, tickets))
      .SetNumber("TotalHyosu" + name, Betting::Total(tickets))
      .Bytes();
}

std::string MoneyRecords::Votes(const Race& race, char stage, Day made, double sales) const {
  static const RecordBytes blank = ZeroFilled(
      kVotesRecord, {"TanHyo", "FukuHyo", "WakukuHyo", "UmarenHyo", "WideHyo", "UmatanHyo", "SanrenpukuHyo"});
  constexpr std::string_view kData[] = {"TanHyo",  "FukuHyo",   "WakukuHyo",    "UmarenHyo",
                                        "WideHyo", "UmatanHyo", "SanrenpukuHyo"};
  if (race.cancelled) return {};
  const Betting betting(mSeed, race, sales);
  RecordBytes record = Begin(blank, stage, made);
  SetField(record, race);
  SetRefunds(record, race, betting, 28);
  record.Set("FukuChakuBaraiKey", race.runners.size() <= 7 ? "2" : "3");
  for (int i = 0; i < 7; ++i) {
    const auto bet = static_cast<Bet>(i);
    const std::vector<Ticket> tickets = betting.Tickets(bet);
    record.Set(Indexed("HatubaiFlag", i + 1), SaleFlag(betting, bet));
    record.Set(kData[i], VoteEntries(bet, tickets))
        .SetNumber(Indexed("HyoTotal", i + 1), Betting::Total(tickets));
  }
  return record.Bytes();
}

std::string MoneyRecords::TrifectaVotes(const Race& race, char stage, Day made, double sales) const {
  static const RecordBytes blank = ZeroFilled(kTrifectaVotesRecord, {"SanrentanHyo"});
  if (race.cancelled) return {};
  const Betting betting(mSeed, race, sales);
  RecordBytes record = Begin(blank, stage, made);
  SetField(record, race);
  SetRefunds(record, race, betting, 18);
  const std::vector<Ticket> tickets = betting.Tickets(Bet::Trifecta);
  record.Set("HatubaiFlag1", SaleFlag(betting, Bet::Trifecta))
      .SetNumber("HyoTotal1", Betting::Total(tickets));
  return record.Set("SanrentanHyo", VoteEntries(Bet::Trifecta, tickets)).Bytes();
}
