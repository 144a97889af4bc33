#include "core/writers/TableWriter.h"

#include <algorithm>
#include <stdexcept>

TableWriter::TableWriter(Database& database, const FieldTable& fields)
    : mDatabase(database),
      mFields(fields),
      mRows(database, fields.table, fields.keyColumns, fields.columns),
      mValues(fields.columns.size()),
      mLength(fields.fields.back().position + fields.fields.back().length - 1) {
  for (const std::string& key : fields.keyColumns) {
    const size_t index = fields.IndexOf(key);
    if (index < fields.fields.size()) mKeyFields.push_back(index);
    if (key == "KeyCord" && index >= fields.fields.size()) mKeyCord = index;
  }
}

void TableWriter::Store(const RecordView& record) {
  if (record.Bytes().size() < static_cast<size_t>(mLength)) {
    throw std::invalid_argument("a record " + std::string(record.Type()) + " of " +
                                std::to_string(record.Bytes().size()) + " bytes is cut short");
  }
  mValues.UnsetAll();
  for (const size_t index : mKeyFields) {
    const Field& field = mFields.fields[index];
    mValues.SetFilled(index, kRaw.Apply(record.Cut(field.position, field.length), mValues.Buffer(index)));
  }
  CompleteKey(record, mValues);
  const Purpose purpose = mRows.Exists(mValues) ? Purpose::Update : Purpose::Insert;
  Fill(record, purpose);
  Complete(record, purpose, mValues);
  if (purpose == Purpose::Insert) {
    mRows.Insert(mValues);
  } else {
    mRows.Update(mValues);
  }
  Stored(record, purpose, mValues);
}

void TableWriter::Fill(const RecordView& record, Purpose purpose) {
  for (size_t i = 0; i < mFields.fields.size(); ++i) {
    if (std::find(mKeyFields.begin(), mKeyFields.end(), i) != mKeyFields.end()) continue;
    const Field& field = mFields.fields[i];
    mValues.SetFilled(i,
                      field.For(purpose).Apply(record.Cut(field.position, field.length), mValues.Buffer(i)));
  }
}

void TableWriter::CompleteKey(const RecordView& record, RowValues& values) {
  if (mKeyCord) values.Set(*mKeyCord, record.RaceKey());
}
