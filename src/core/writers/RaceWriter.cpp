/*
 * Keeps a stored former track when the options ask for it, and passes stored races on to the
 * schedule, except on race days.
 */
#include "core/writers/RaceWriter.h"

#include "core/writers/RaceFields.h"

RaceWriter::RaceWriter(Database& main, const RaceSpecOptions& options)
    : TableWriter(main, RaceFields()), mOptions(options), mSchedule(main) {}

void RaceWriter::Complete(const RecordView&, Purpose purpose, RowValues& values) {
  if (purpose == Purpose::Update && mOptions.keepsFormerTrack && values.Text(mTrackBefore) == "00") {
    values.Unset(mTrackBefore);
  }
}

void RaceWriter::Stored(const RecordView& record, Purpose purpose, const RowValues& values) {
  if (purpose == Purpose::Live) return;
  // Local and overseas races have letters for their kind, and no schedule.
  const std::string_view kind = record.DataKubun();
  if (kind < "1" || kind > "9") return;
  const bool isNew = purpose == Purpose::Insert;
  const std::string& year = values.Text(mYear);
  // Years compare as text, which suits four digits. After "2000", an updated race counts from 2001
  // on, a new one from 2000.
  if (isNew ? year >= "2000" : year > mOptions.scheduleAfter) mSchedule.Follow(record, isNew);
}
