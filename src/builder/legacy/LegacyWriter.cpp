/*
 * Turns the source row on which the reader stands into one insert or update of the target. Store
 * looks up the key first, decides by the table's `stored` mode whether an existing row is left
 * alone, fills the value row from one or two readers, writes it and then runs the follow-ups. The
 * lookup, the upsert and the value row are made once and reused from row to row.
 */
#include "builder/legacy/LegacyWriter.h"

#include <stdexcept>

#include "core/text/FieldText.h"

namespace {

using Stored = LegacyTable::Stored;

// Year, MonthDay and JyoCD joined give ten characters; RaceNum adds two for a race.
constexpr size_t kDayKeyLength = 10;
constexpr size_t kRaceKeyLength = 12;

std::string LookupText(const LegacyTable& table) {
  // Selecting NULL still yields a row, so the lookup shows that the key exists even where no date
  // is compared.
  std::string sql = table.stored == Stored::RewrittenUnlessNewer ? "SELECT MakeDate" : "SELECT NULL";
  sql += " FROM " + table.target;
  for (const std::string& key : table.key)
    sql += (key == table.key[0] ? " WHERE [" : " AND [") + key + "] = ?";
  return sql;
}

}  // namespace

LegacyWriter::LegacyWriter(const LegacyTable& table, Database& main, LegacyReader& source,
                           LegacyReader* secondHalf)
    : mTable(table),
      mSource(source),
      mColumns(HasKeyCord() ? 1 : 0, "KeyCord"),
      mCopy(table.fields, source, mColumns),
      mSecondCopy(secondHalf ? std::make_optional<ColumnCopy>(table.secondHalf->fields, *secondHalf, mColumns)
                             : std::nullopt),
      mLookup(main.Raw(), LookupText(table)),
      mUpsert(main, table.target, table.key, mColumns),
      mValues(mColumns.size()),
      mFollowUps(table.followUps ? table.followUps(main, source) : FollowUps()) {}

std::string LegacyWriter::KeyText() {
  std::string text;
  for (const std::string& column : mTable.key) text += (text.empty() ? "" : " ") + KeyPart(column);
  return text;
}

std::string LegacyWriter::KeyPart(const std::string& column) {
  if (column != "KeyCord") return std::string(mSource.Text(column));
  std::string keyCord;
  for (const std::string& part : mTable.order) keyCord += mSource.Text(part);
  return keyCord;
}

std::optional<std::string> LegacyWriter::FindStored() {
  int parameter = 0;
  for (const std::string& column : mTable.key) {
    const std::string part = KeyPart(column);
    if (Trim(part).empty()) throw std::runtime_error("キー " + column + " に値がありません。");
    // Nobody would ever find a row under a key of another length.
    if (column == "KeyCord" &&
        part.size() != (mTable.target == "SCHEDULE" ? kDayKeyLength : kRaceKeyLength)) {
      throw std::runtime_error("キーの桁数が正しくありません。");
    }
    // Bound in the order of `mTable.key`, as LookupText wrote its placeholders.
    mLookup.bind(++parameter, part);
  }
  std::optional<std::string> makeDate;
  if (mLookup.executeStep()) makeDate = mLookup.getColumn(0).getString();
  mLookup.reset();
  return makeDate;
}

void LegacyWriter::Store(const std::function<bool()>& findSecondHalf) {
  const std::optional<std::string> storedDate = FindStored();
  const bool isNew = !storedDate;
  if (!isNew && mTable.stored == Stored::Kept) return;
  // Dates are compared as text, and an equal date rewrites the row. A source row without a date
  // counts as older than any stored date.
  if (!isNew && mTable.stored == Stored::RewrittenUnlessNewer && mSource.Text("MakeDate") < *storedDate)
    return;

  const std::string keyCord = HasKeyCord() ? KeyPart("KeyCord") : "";
  // The value row is reused, so what the previous row set must go first.
  mValues.UnsetAll();
  if (HasKeyCord()) mValues.Set(0, keyCord);
  mCopy.Fill(isNew, mValues);
  if (mSecondCopy && findSecondHalf()) mSecondCopy->Fill(isNew, mValues);
  isNew ? mUpsert.Insert(mValues) : mUpsert.Update(mValues);
  for (const auto& followUp : mFollowUps) followUp->Follow(keyCord, isNew);
}

void LegacyWriter::Flush() {
  for (const auto& followUp : mFollowUps) followUp->Flush();
}
