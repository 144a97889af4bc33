#pragma once

#include "core/writers/TableWriter.h"

/// Keeps the day's row of `SCHEDULE` in step with its races: the label of the race, which the calendar shows.
/// The schedule itself comes first and makes the rows; a missing one is made from the first race of the day,
/// the block of its graded race included.
class ScheduleUpkeep : private TableWriter {
public:
  explicit ScheduleUpkeep(Database& main);

  /// `raceIsNew`: the race was stored for the first time.
  void Follow(const RecordView& race, bool raceIsNew);

private:
  void CompleteKey(const RecordView& race, RowValues& values) override;
  void Complete(const RecordView& race, Purpose purpose, RowValues& values) override;
  void CompleteNewDay(RowValues& values) const;

  bool mRaceIsNew = false;
};

const FieldTable& RaceDayFields();
