#include "core/realtime/RealtimeFetch.h"

Fetched RealtimeFetch(std::unique_ptr<JvLink> link, std::string_view dataSpec, std::string_view key,
                      JobReport& report) {
  if (report.CancelAsked()) return {.outcome = Outcome::Cancelled};
  Fetched fetched;
  try {
    JvSession session(std::move(link));
    if (!session.OpenRaceDay(dataSpec, key)) return {.outcome = Outcome::NoData};
    std::string_view record;
    std::string fileName;
    while (const int result = session.Read(record, fileName, report)) {
      if (result > 0) report.CurrentRecord(record.substr(0, JvLink::kShownBytes));
      if (report.CancelAsked()) return {.outcome = Outcome::Cancelled};
      if (result > 0) fetched.records.emplace_back(record);
    }
  } catch (const JvError& error) {
    fetched.outcome = Outcome::Failed;
    fetched.error = error;
  }
  return fetched;
}
