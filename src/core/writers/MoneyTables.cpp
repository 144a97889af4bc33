/*
 * Describes how payout, odds and vote records become rows keyed by KeyCord. The tables are built
 * once, on the first call, and callers get references into them. Odds and votes share one scheme:
 * a lambda fills a map from record type to FieldTable, and Find searches it.
 */
#include "core/writers/MoneyTables.h"

#include <map>
#include <stdexcept>

#include "core/records/OddsRecords.h"
#include "core/records/PayoutRecord.h"
#include "core/records/VoteRecords.h"

namespace {

constexpr Rule kAmount{Rule::Amount};

using Tables = std::map<std::string_view, FieldTable>;

// Throws std::invalid_argument for a type without a table. The reference stays valid because it
// points into a static map that nothing changes after it is built.
const FieldTable& Find(const Tables& tables, std::string_view recordType) {
  const auto found = tables.find(recordType);
  if (found == tables.end()) throw std::invalid_argument("no table for records " + std::string(recordType));
  return found->second;
}

}  // namespace

const FieldTable& HaraiFields() {
  static const FieldTable kTable("HARAI", {"KeyCord"}, kPayoutRecord, {{"Pay*Pay*", kAmount, kAmount}},
                                 {"KeyCord"});
  return kTable;
}

const FieldTable& OddsFields(std::string_view recordType) {
  static const Tables kTables = [] {
    Tables tables;
    const auto add = [&](std::string_view table, const RecordType& record) {
      tables.emplace(record.name,
                     FieldTable(table, {"KeyCord"}, record,
                                {{"HappyoTime", kRawZero, kRawUnlessZeros}, {"TotalHyosu*", kZero, kZero}},
                                {"KeyCord"}));
    };
    add("ODDS_TANPUKUWAKU", kWinOddsRecord);
    add("ODDS_UMAREN", kQuinellaOddsRecord);
    add("ODDS_WIDE", kQuinellaPlaceOddsRecord);
    add("ODDS_UMATAN", kExactaOddsRecord);
    add("ODDS_SANREN", kTrioOddsRecord);
    add("ODDS_SANRENTAN", kTrifectaOddsRecord);
    return tables;
  }();
  return Find(kTables, recordType);
}

const FieldTable& VoteFields(std::string_view recordType) {
  static const Tables kTables = [] {
    Tables tables;
    // Only the first pair is spelled out, as its type fixes that of the whole list.
    for (const auto& [table, record] :
         {std::pair{"HYOSU1", &kVotesRecord}, {"HYOSU6", &kTrifectaVotesRecord}}) {
      tables.emplace(record->name,
                     FieldTable(table, {"KeyCord"}, *record, {{"HyoTotal*", kZero, kZero}}, {"KeyCord"}));
    }
    return tables;
  }();
  return Find(kTables, recordType);
}
