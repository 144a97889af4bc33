/*
 * Turns a record into a row and writes it. Fill applies the field rules, adds the fixed texts of a
 * new row and lets CompleteKey and Complete finish the values; RowUpsert writes them, and Stored
 * follows only if a row was written. All attempts share one set of values, so each begins by
 * unsetting them.
 */
#include "core/writers/TableWriter.h"

TableWriter::TableWriter(Database& database, const FieldTable& fields)
    : mDatabase(database),
      mFields(fields),
      mRows(database, fields.table, fields.keyColumns, fields.columns),
      mValues(fields.columns.size()) {
  for (const std::string& key : fields.keyColumns) {
    const size_t index = fields.IndexOf(key);
    // Where KeyCord is a field of the record, its rule fills it; only a column behind the fields
    // is computed.
    if (key == "KeyCord" && index >= fields.fields.size()) mKeyCord = index;
  }
}

void TableWriter::Store(const RecordView& record) {
  // Most records are new, or known, like the one before them: trying that first saves a look at the table.
  if (Write(record, mLastPurpose)) return;
  // The row is filled afresh, since rules and computed columns depend on the purpose. The next
  // record starts with this purpose.
  mLastPurpose = mLastPurpose == Purpose::Insert ? Purpose::Update : Purpose::Insert;
  Write(record, mLastPurpose);
}

bool TableWriter::Write(const RecordView& record, Purpose purpose) {
  Fill(record, purpose);
  if (!(purpose == Purpose::Insert ? mRows.Insert(mValues) : mRows.Update(mValues))) return false;
  Stored(record, purpose, mValues);
  return true;
}

void TableWriter::Fill(const RecordView& record, Purpose purpose) {
  mValues.UnsetAll();
  for (size_t i = 0; i < mFields.fields.size(); ++i) {
    const Field& field = mFields.fields[i];
    const Rule& rule = field.For(purpose);
    const std::string_view bytes = record.Cut(field.position, field.length);
    mValues.SetFilled(i, rule.Apply(bytes, mValues.Buffer(i)));
    // With two followers, an empty field 4 leaves fields 5 and 6 unset and the loop goes on at 7.
    if (rule.followers > 0 && rule.IsEmpty(bytes)) i += static_cast<size_t>(rule.followers);
  }
  if (purpose == Purpose::Insert) {
    // The fixed texts belong to the last columns: of 20 columns, three texts fill 17 to 19.
    const size_t first = mFields.columns.size() - mFields.firstTexts.size();
    for (size_t i = 0; i < mFields.firstTexts.size(); ++i) mValues.Set(first + i, mFields.firstTexts[i]);
  }
  CompleteKey(record, mValues);
  Complete(record, purpose, mValues);
}

void TableWriter::CompleteKey(const RecordView& record, RowValues& values) {
  if (mKeyCord) values.Set(*mKeyCord, record.RaceKey());
}
