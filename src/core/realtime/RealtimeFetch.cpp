/*
 * Collects the records of one data spec in memory, without touching the database. ReadNext catches
 * a damaged record so that reading can go on, while any other JvError ends the loop and leaves the
 * records read so far in the result. A cancel returns a fresh result without them.
 */
#include "core/realtime/RealtimeFetch.h"

namespace {

void Fail(Fetched& fetched, const JvError& error) {
  fetched.outcome = Outcome::Failed;
  // The first error is kept, as later ones may follow after a damaged record.
  if (!fetched.error) fetched.error = error;
}

/// False at the end of the data.
bool ReadNext(JvSession& session, Fetched& fetched, JobReport& report) {
  std::string_view record;
  std::string fileName;
  try {
    const int result = session.Read(record, fileName, report);
    // A result of zero or less brings no record, but only kEnd ends the loop.
    if (result <= 0) return result != JvResult::kEnd;
    report.CurrentRecord(record.substr(0, JvLink::kShownBytes));
    fetched.records.emplace_back(record);
  } catch (const DamagedRecord& damage) {
    // The service delivers it again each time: it must not keep the others out.
    Fail(fetched, damage);
  }
  return true;
}

}  // namespace

Fetched RealtimeFetch(std::unique_ptr<JvLink> link, std::string_view dataSpec, std::string_view key,
                      JobReport& report) {
  if (report.CancelAsked()) return {.outcome = Outcome::Cancelled};
  Fetched fetched;
  try {
    JvSession session(std::move(link));
    if (!session.OpenRaceDay(dataSpec, key)) return {.outcome = Outcome::NoData};
    while (ReadNext(session, fetched, report)) {
      if (report.CancelAsked()) return {.outcome = Outcome::Cancelled};
    }
  } catch (const JvError& error) {
    Fail(fetched, error);
  }
  return fetched;
}
