/*
 * Declares the writer that stores race rows and, through ScheduleUpkeep on the same database,
 * follows them in the schedule.
 */
#pragma once

#include "core/writers/RaceSpecOptions.h"
#include "core/writers/ScheduleUpkeep.h"
#include "core/writers/TableWriter.h"

/// Stores races, and keeps the schedule of their days in step.
class RaceWriter : public TableWriter {
public:
  RaceWriter(Database& main, const RaceSpecOptions& options);

private:
  void Complete(const RecordView& record, Purpose purpose, RowValues& values) override;
  void Stored(const RecordView& record, Purpose purpose, const RowValues& values) override;

  const RaceSpecOptions mOptions;
  ScheduleUpkeep mSchedule;
  // Column indexes are looked up once here, after the base class has its table.
  const size_t mYear = IndexOf("Year");
  const size_t mTrackBefore = IndexOf("TrackCDBefore");
};
