/*
 * Refreshes odds and results race by race, or fetches one kind of data for a whole day. Both
 * public methods work inside WithStore, which opens a LiveStore for the call and turns exceptions
 * into an alarm and a false result. Below it, the private Fetch reads one data spec, stores the
 * records and logs service errors. RefreshRaces keeps mDate and mFinalRaces between calls, so that
 * later rounds can pass over finished races.
 */
#include "core/realtime/RaceDay.h"

#include "core/jobs/LocalTime.h"
#include "core/realtime/RealtimeFetch.h"
#include "core/text/CodeTexts.h"
#include "core/text/FieldText.h"

namespace {

struct Step {
  std::string_view dataSpec;
  std::string_view text;  ///< behind the racecourse and the race's number
};

constexpr Step kOddsSteps[] = {
    {"0B31", "Rの単勝オッズデータを取り込んでいます。"},
    {"0B32", "Rの馬連オッズデータを取り込んでいます。"},
    {"0B33", "Rのワイドオッズデータを取り込んでいます。"},
    {"0B34", "Rの馬単オッズデータを取り込んでいます。"},
    {"0B35", "Rの３連複オッズデータを取り込んでいます。"},
    {"0B36", "Rの３連単オッズデータを取り込んでいます。"},
};
constexpr std::string_view kTrifectaSpec = "0B36";
constexpr Step kResultsStep{"0B12", "Rのレース情報(配当)データを取り込んでいます。"};

std::string_view SpecOf(RaceDayFetch::Data data) {
  switch (data) {
    case RaceDayFetch::Data::Changes:
      return "0B14";
    case RaceDayFetch::Data::Weights:
      return "0B11";
    case RaceDayFetch::Data::TimeForecasts:
      return "0B13";
    case RaceDayFetch::Data::MatchForecasts:
      return "0B17";
    case RaceDayFetch::Data::Results:
      break;
  }
  return kResultsStep.dataSpec;
}

// The subject stands directly before the fixed text, so it brings its own spacing or particle, as
// in "[0B12] ".
void Complain(std::string_view subject, std::string_view reason, JobReport& report) {
  report.Log(ClockText() + "　" + std::string(subject) + "取込みに失敗しました。" + std::string(reason),
             LogStyle::Alarm);
}

}  // namespace

struct RaceDay::Race {
  std::string key;
  std::string name;  ///< racecourse and number
  bool isFinal;      ///< by what was stored before the refresh: a race's last results are fetched once more

  static std::vector<Race> OfDate(const std::filesystem::path& databaseFolder, const std::string& date) {
    // Kinds up to 5 leave a race open; from 6 on it counts as final.
    constexpr int kLastOpenKind = 5;
    Database main(databaseFolder / FileName(DatabaseFile::Main), Access::Read);
    std::vector<Race> races;
    // "~" sorts behind the digits, so the range from "20240106" to "20240106~" holds each key that
    // begins with that date. The rows are copied out and this connection is closed before the
    // first fetch writes anything.
    for (const Row row : main.Query("SELECT KeyCord, JyoCD, RaceNum, DataKubun FROM RACE "
                                    "WHERE KeyCord >= ? AND KeyCord < ? ORDER BY HassoTime, KeyCord",
                                    {date, date + "~"})) {
      races.push_back(
          {.key = row.Text("KeyCord"),
           .name = std::string(JyoCDToName(row.Text("JyoCD"))) + std::to_string(Val(row.Text("RaceNum"))),
           .isFinal = Val(row.Text("DataKubun")) > kLastOpenKind});
    }
    return races;
  }
};

Outcome RaceDay::Fetch(Data data, std::string_view date, JobReport& report) {
  // Stays Failed if an exception ends the work before the assignment.
  Outcome outcome = Outcome::Failed;
  WithStore(report, [&](LiveStore& store) { outcome = Fetch(SpecOf(data), date, store, report); });
  return outcome;
}

RaceDay::Refreshed RaceDay::RefreshRaces(Races which, std::string_view date, JobReport& report) {
  // The remembered keys belong to one date; another date starts with an empty set.
  if (date != mDate) {
    mFinalRaces.clear();
    mDate = date;
  }
  Refreshed all;
  const bool goesWell = WithStore(report, [&](LiveStore& store) {
    const std::vector<Race> races = Race::OfDate(BuilderSettings(mProgramFolder).DatabaseFolder(), mDate);
    if (races.empty()) all.results = Outcome::NoData;
    for (const Race& race : races) {
      // `All` fetches final races again too, though it also adds to the set.
      if (which == Races::NotFinal && mFinalRaces.contains(race.key)) continue;
      const Refreshed one = Refresh(race, which == Races::All, store, report);
      // A failure of odds is kept to the end but does not stop the round, whereas results other
      // than Done stop it at once.
      if (one.odds == Outcome::Failed) all.odds = Outcome::Failed;
      all.results = one.results;
      if (one.results != Outcome::Done) return;
      // If a round stores kind 7 over kind 5, isFinal is still false in that round. The next one
      // reads 7, fetches the race once more and remembers it, and the round after that skips it.
      // Failed odds keep the race out of the set, so it is tried again.
      if (race.isFinal && one.odds == Outcome::Done) mFinalRaces.insert(race.key);
    }
  });
  // An exception skips the assignments in the lambda, so the default Done must be replaced here.
  if (!goesWell) all.results = Outcome::Failed;
  return all;
}

RaceDay::Refreshed RaceDay::Refresh(const Race& race, bool logsSteps, LiveStore& store, JobReport& report) {
  const auto run = [&](const Step& step) {
    if (logsSteps) report.Log(ClockText() + "　" + race.name + std::string(step.text));
    const Outcome outcome = Fetch(step.dataSpec, race.key, store, report);
    // A race for which the service has no data yet counts as done; otherwise the first such race
    // would end the round for those behind it.
    return outcome == Outcome::NoData ? Outcome::Done : outcome;
  };
  Refreshed refreshed;
  for (const Step& step : kOddsSteps) {
    if (step.dataSpec == kTrifectaSpec && !store.Writes(DatabaseFile::Trifecta)) continue;
    const Outcome outcome = run(step);
    // Cancelling sets both outcomes, so RefreshRaces stops without asking for the results.
    if (outcome == Outcome::Cancelled) return {outcome, outcome};
    if (outcome == Outcome::Failed) refreshed.odds = outcome;
  }
  refreshed.results = run(kResultsStep);
  return refreshed;
}

Outcome RaceDay::Fetch(std::string_view dataSpec, std::string_view key, LiveStore& store, JobReport& report) {
  const Fetched fetched = RealtimeFetch(mMakeLink(), dataSpec, key, report);
  store.Store(fetched.records);
  // Only service errors are logged here. Errors of the database leave through Store and are logged
  // by WithStore.
  if (fetched.error) Complain("[" + std::string(dataSpec) + "] ", fetched.error->what(), report);
  return fetched.outcome;
}

bool RaceDay::WithStore(JobReport& report, const std::function<void(LiveStore&)>& work) {
  try {
    const BuilderSettings settings(mProgramFolder);
    LiveStore store(settings.DatabaseFolder(), settings);
    // The wait for a locked database ends when the job is cancelled; the resulting exception is
    // logged below like any other.
    store.WaitUnless([&report] { return report.CancelAsked(); });
    work(store);
    return true;
  } catch (const SQLite::Exception& error) {
    Complain("速報データの", ReasonText(error), report);
  } catch (const std::exception& error) {
    Complain("速報データの", error.what(), report);
  }
  return false;
}
