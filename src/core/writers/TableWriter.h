#pragma once

#include "core/writers/FieldTable.h"
#include "core/writers/RecordWriter.h"
#include "core/writers/RowUpsert.h"

/// Stores the records of one type in one table, by its field table. Writers derive from it where a column
/// needs more than its own field.
class TableWriter : public RecordWriter {
public:
  /// `fields` must outlive the writer: a constant of the program.
  TableWriter(Database& database, const FieldTable& fields);

  /// Inserts the record's row, or updates it when its key is there. Throws SQLite::Exception when the
  /// database refuses it.
  void Store(const RecordView& record) override;

  // These tell whether they stored the record.

  /// Inserts the record's row; one that is there stays as it is.
  bool StoreMissing(const RecordView& record) { return Write(record, Purpose::Insert); }
  /// Updates the record's row if it is there.
  bool StoreKnown(const RecordView& record) { return Write(record, Purpose::Update); }
  /// Brings the record's row up to date on a race day, if it is there.
  virtual bool Refresh(const RecordView& record) { return Write(record, Purpose::Live); }

protected:
  /// Sets the computed columns, which are unset before, and may change what the fields gave. The key columns
  /// must be set by `CompleteKey`. Called once more, with the other purpose, when the row proves to be there
  /// or to be missing.
  virtual void Complete(const RecordView& record, Purpose purpose, RowValues& values) {
    (void)record, (void)purpose, (void)values;
  }
  /// Sets the computed key columns. By default `KeyCord`, where the table has one, is the race key.
  virtual void CompleteKey(const RecordView& record, RowValues& values);
  /// After the row is stored.
  virtual void Stored(const RecordView& record, Purpose purpose, const RowValues& values) {
    (void)record, (void)purpose, (void)values;
  }

  Database& Connection() { return mDatabase; }
  const FieldTable& Fields() const { return mFields; }
  size_t IndexOf(std::string_view column) const { return mFields.IndexOf(column); }
  /// What the record holds for a column that is a field of its own.
  std::string_view Bytes(const RecordView& record, size_t column) const {
    const Field& field = mFields.fields[column];
    return record.Cut(field.position, field.length);
  }

private:
  void Fill(const RecordView& record, Purpose purpose);
  bool Write(const RecordView& record, Purpose purpose);

  Database& mDatabase;
  const FieldTable& mFields;
  RowUpsert mRows;
  RowValues mValues;
  std::optional<size_t> mKeyCord;
  Purpose mLastPurpose = Purpose::Insert;
};
