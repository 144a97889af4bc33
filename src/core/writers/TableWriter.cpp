#include "core/writers/TableWriter.h"

#include <algorithm>
#include <stdexcept>

TableWriter::TableWriter(Database& database, const FieldTable& fields)
    : mDatabase(database),
      mFields(fields),
      mRows(database, fields.table, fields.keyColumns, fields.columns),
      mValues(fields.columns.size()) {
  for (const std::string& key : fields.keyColumns) {
    const size_t index = fields.IndexOf(key);
    if (index < fields.fields.size()) mKeyFields.push_back(index);
    if (key == "KeyCord" && index >= fields.fields.size()) mKeyCord = index;
  }
}

void TableWriter::Store(const RecordView& record) {
  FillKey(record);
  Write(record, mRows.Exists(mValues) ? Purpose::Update : Purpose::Insert);
}

void TableWriter::StoreMissing(const RecordView& record) {
  FillKey(record);
  if (!mRows.Exists(mValues)) Write(record, Purpose::Insert);
}

void TableWriter::StoreKnown(const RecordView& record) {
  FillKey(record);
  if (mRows.Exists(mValues)) Write(record, Purpose::Update);
}

void TableWriter::FillKey(const RecordView& record) {
  if (record.Bytes().size() < static_cast<size_t>(mFields.recordLength)) {
    throw std::invalid_argument("a record " + std::string(record.Type()) + " of " +
                                std::to_string(record.Bytes().size()) + " bytes is cut short");
  }
  mValues.UnsetAll();
  for (const size_t index : mKeyFields) {
    const Field& field = mFields.fields[index];
    mValues.SetFilled(index, kRaw.Apply(record.Cut(field.position, field.length), mValues.Buffer(index)));
  }
  CompleteKey(record, mValues);
}

void TableWriter::Write(const RecordView& record, Purpose purpose) {
  Fill(record, purpose);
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
    const Rule& rule = field.For(purpose);
    const std::string_view bytes = record.Cut(field.position, field.length);
    mValues.SetFilled(i, rule.Apply(bytes, mValues.Buffer(i)));
    if (rule.followers > 0 && rule.IsEmpty(bytes)) i += static_cast<size_t>(rule.followers);
  }
  if (purpose == Purpose::Insert) {
    const size_t first = mFields.columns.size() - mFields.firstTexts.size();
    for (size_t i = 0; i < mFields.firstTexts.size(); ++i) mValues.Set(first + i, mFields.firstTexts[i]);
  }
  Complete(record, purpose, mValues);
}

void TableWriter::CompleteKey(const RecordView& record, RowValues& values) {
  if (mKeyCord) values.Set(*mKeyCord, record.RaceKey());
}
