#pragma once

#include "core/records/RecordView.h"

/// Stores the records of one type, inside a transaction that its caller holds. They are sound: JvSession lets
/// no others through. Errors of the database are thrown; the caller then rolls back and drops the writer.
class RecordWriter {
public:
  virtual ~RecordWriter() = default;

  virtual void Store(const RecordView& record) = 0;
  /// Writes what was kept in memory; called before every commit.
  virtual void Flush() {}
};
