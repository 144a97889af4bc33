/*
 * Holds the column rules for payouts, odds and votes, once for imports and once for race days, and
 * the writer that applies them. The race-day tables start as copies of the import tables and then
 * get their own rules, so a change in MoneyFields reaches both unless LiveMoneyFields overrides
 * it. Both lookups throw std::out_of_range for an unknown record type.
 */
#include "core/writers/MoneyWriter.h"

#include <map>

#include "core/records/OddsRecords.h"
#include "core/records/PayoutRecord.h"
#include "core/records/VoteRecords.h"

namespace {

constexpr Rule kAmount{Rule::Amount};

}  // namespace

const FieldTable& MoneyFields(std::string_view recordType) {
  constexpr ColumnRules kAmounts{"Pay*Pay*", kAmount, kAmount};
  constexpr ColumnRules kTotals{"*Total*", kZero, kZero};
  constexpr ColumnRules kAnnounced{"HappyoTime", kRawZero, kRawUnlessZeros};

  static const std::map<std::string_view, FieldTable> kTables = [&] {
    std::map<std::string_view, FieldTable> tables;
    const auto add = [&](std::string_view table, const RecordType& record,
                         std::initializer_list<ColumnRules> rules) {
      tables.emplace(record.name, FieldTable(table, {"KeyCord"}, record, rules, {"KeyCord"}));
    };
    add("HARAI", kPayoutRecord, {kAmounts});
    add("ODDS_TANPUKUWAKU", kWinOddsRecord, {kTotals, kAnnounced});
    add("ODDS_UMAREN", kQuinellaOddsRecord, {kTotals, kAnnounced});
    add("ODDS_WIDE", kQuinellaPlaceOddsRecord, {kTotals, kAnnounced});
    add("ODDS_UMATAN", kExactaOddsRecord, {kTotals, kAnnounced});
    add("ODDS_SANREN", kTrioOddsRecord, {kTotals, kAnnounced});
    add("ODDS_SANRENTAN", kTrifectaOddsRecord, {kTotals, kAnnounced});
    add("HYOSU1", kVotesRecord, {kTotals});
    add("HYOSU6", kTrifectaVotesRecord, {kTotals});
    return tables;
  }();
  return kTables.at(recordType);
}

const FieldTable& LiveMoneyFields(std::string_view recordType) {
  static const std::map<std::string_view, FieldTable> kTables = [] {
    std::map<std::string_view, FieldTable> tables;
    for (const std::string_view type : kMoneyRecords) {
      // The table is copied into the map and Apply changes that copy, so the import rules stay as
      // they are.
      tables.emplace(type, MoneyFields(type)).first->second.Apply({{"Kaiji Nichiji", kRaw, kKeep}});
    }
    for (const std::string_view type : {"O1", "O2", "O3", "O4", "O5", "O6", "H6"}) {
      tables.at(type).Apply({{"TorokuTosu", kRaw, kKeep}});
    }
    tables.at("H1").Apply({{"HyoTotal*", kRaw, kRaw}});
    // The patterns overlap: "Pay*Ninki*" also matches the PayReserved1Ninki columns, which the
    // next line gives a rule of their own.
    tables.at("HR").Apply({{"Pay*Ninki*", kNumber, kRaw},
                           {"PayReserved1Ninki*", kRaw, kRaw},
                           {"PayReserved1Pay*", kRaw, kAmount}});
    return tables;
  }();
  return kTables.at(recordType);
}

DatabaseFile MoneyFile(std::string_view recordType) {
  return FindTable(MoneyFields(recordType).table).file;
}

// The result is true in every case, because Store adds the row where there is none to update.
bool MoneyWriter::Refresh(const RecordView& record) {
  Store(record);
  return true;
}

// Runs for new and corrected odds alike, since either can change the place odds that runners take
// over.
void MoneyWriter::Stored(const RecordView& record, Purpose, const RowValues&) {
  if (record.Type() == kWinOddsRecord.name) mNames.PlaceOddsChanged();
}
