#pragma once

#include "core/database/Schema.h"
#include "core/writers/MasterNames.h"
#include "core/writers/TableWriter.h"

/// Payouts, odds and vote counts.
inline constexpr std::string_view kMoneyRecords[] = {"HR", "O1", "O2", "O3", "O4", "O5", "O6", "H1", "H6"};

/// They go to plain tables. A later record corrects an earlier one completely, a flag or payout line that it
/// clears included.
const FieldTable& MoneyFields(std::string_view recordType);
/// The same on race days, when a stored row keeps what was settled before the day.
const FieldTable& LiveMoneyFields(std::string_view recordType);
/// The database file that has their table.
DatabaseFile MoneyFile(std::string_view recordType);

class MoneyWriter : public TableWriter {
public:
  /// `names` hears of new place odds, which runners take from here.
  MoneyWriter(Database& database, const FieldTable& fields, MasterNames& names)
      : TableWriter(database, fields), mNames(names) {}

  /// Adds a missing row, too: race days bring these records first.
  bool Refresh(const RecordView& record) override;

private:
  void Stored(const RecordView& record, Purpose purpose, const RowValues& values) override;

  MasterNames& mNames;
};
