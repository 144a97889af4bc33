/*
 * Runs the race-day fetches in four different sequences and turns their outcomes into log lines
 * and one result. Succeeds guards the single fetches: after a cancel it fetches nothing and
 * reports a failure. Begin and Refresh go on to other data only when the races are Done, while
 * FetchAll tries everything. Only Refresh keeps state from call to call: the count of rounds,
 * whether the races failed last time, and the alarms of the last round.
 */
#include "builder/shell/RaceDayJobs.h"

#include "core/jobs/JikanHyoji.h"
#include "core/jobs/LocalTime.h"

namespace {

using Data = RaceDayFetch::Data;
using Races = RaceDayFetch::Races;

// The other data comes with rounds 19, 38, 57 and so on, and is left out when the races of that
// round aren't Done.
constexpr int kRoundsBetweenOthers = 19;

bool IsSuccess(Outcome outcome) {
  return outcome == Outcome::Done || outcome == Outcome::NoData;
}

std::string JapaneseDate(std::chrono::year_month_day date) {
  return std::to_string(static_cast<int>(date.year())) + "年" +
         std::to_string(static_cast<unsigned>(date.month())) + "月" +
         std::to_string(static_cast<unsigned>(date.day())) + "日";
}

/// Passes on what a job says, but of its alarms only those that are new. What they begin with, the clock,
/// doesn't count.
class NewAlarms : public JobReport {
public:
  // The known alarms are held by reference and must not change while this object is in use.
  NewAlarms(JobReport& report, const std::set<std::string>& known) : mReport(report), mKnown(known) {}

  /// The known ones too.
  const std::set<std::string>& All() const { return mAll; }

  void Log(std::string_view line, LogStyle style) override {
    if (style == LogStyle::Alarm) {
      // The clock is cut off by its length; min keeps a shorter line from making substr throw.
      const std::string text(line.substr(std::min(ClockText().size(), line.size())));
      // Known alarms are entered in mAll as well, or one that lasts would be told again every
      // second round.
      if (!mAll.insert(text).second || mKnown.contains(text)) return;
    }
    mReport.Log(line, style);
  }
  void Total(int value, int maximum) override { mReport.Total(value, maximum); }
  void Step(int value, int maximum) override { mReport.Step(value, maximum); }
  void CurrentRecord(std::string_view record) override { mReport.CurrentRecord(record); }
  void Message(std::string_view text) override { mReport.Message(text); }
  bool CancelAsked() const override { return mReport.CancelAsked(); }

private:
  JobReport& mReport;
  const std::set<std::string>& mKnown;
  std::set<std::string> mAll;
};

}  // namespace

bool RaceDayJobs::Succeeds(Data data, const std::string& date, JobReport& report) {
  return !report.CancelAsked() && IsSuccess(mFetch.Fetch(data, date, report));
}

Outcome RaceDayJobs::Begin(std::chrono::year_month_day today, JobReport& report) {
  const std::string date = DateText(today);
  report.Log("JRA-VAN へ接続して、本日(" + JapaneseDate(today) + ")の速報データを取得しております。");
  // Odds that fail are in the log; the next minute brings them.
  const Outcome races = mFetch.RefreshRaces(Races::All, date, report).results;
  // NoData isn't enough here. A fetch that fails below doesn't count, but a cancel during it does,
  // in the test that follows.
  if (races == Outcome::Done) {
    report.Log(ClockText() + "　馬体重情報の取得を行っております。");
    Succeeds(Data::Weights, date, report);
    report.Log(ClockText() + "　データマイニング情報と天候情報の取得を行っております。");
    for (const Data data : {Data::TimeForecasts, Data::MatchForecasts, Data::Changes}) {
      Succeeds(data, date, report);
    }
  }
  if (report.CancelAsked() || races != Outcome::Done) {
    if (!report.CancelAsked()) report.Log("速報データの取得に失敗しました。", LogStyle::Alarm);
    report.Log("速報データを取得できませんので、トレイの常駐を中止しました。", LogStyle::Alarm);
    return report.CancelAsked() ? Outcome::Cancelled : Outcome::Failed;
  }
  report.CurrentRecord("");
  JikanHyoji(report, "終了時間 ");
  return Outcome::Done;
}

Outcome RaceDayJobs::Refresh(std::chrono::year_month_day today, JobReport& report) {
  const std::string date = DateText(today);
  ++mRounds;
  NewAlarms alarms(report, mAlarms);
  const Outcome races = mFetch.RefreshRaces(Races::NotFinal, date, alarms).results;
  if (races == Outcome::Done && mRounds % kRoundsBetweenOthers == 0) {
    for (const Data data : {Data::Changes, Data::Weights, Data::TimeForecasts, Data::MatchForecasts}) {
      Succeeds(data, date, alarms);
    }
  }
  if (mIsFailing && races == Outcome::Done) {
    report.Log(ClockText() + "　速報データの取得を再開しました。");
  }
  mIsFailing = races == Outcome::Failed;
  // Replaces the set rather than adding to it: an alarm that stays away for one round is told
  // again when it returns.
  mAlarms = alarms.All();
  return races;
}

Outcome RaceDayJobs::FetchDate(const std::string& date, JobReport& report) {
  bool allSucceed = true;
  const auto step = [&](const std::string& name, auto work) {
    // After a cancel, the remaining steps leave no line in the log.
    if (report.CancelAsked()) return;
    report.Log(name + "を取得しています。");
    const bool succeeds = work();
    report.Log(name + (succeeds ? "の取得を完了しました。" : "の取得に失敗しました。"));
    allSucceed = allSucceed && succeeds;
  };

  JikanHyoji(report, "開始時間 ");
  step("開催情報", [&] { return Succeeds(Data::Changes, date, report); });
  step("馬体重情報", [&] { return Succeeds(Data::Weights, date, report); });
  step("データマイニング情報", [&] {
    // Fetched before the &&, so that the second forecast is tried even when the first fails.
    const bool byTime = Succeeds(Data::TimeForecasts, date, report);
    return Succeeds(Data::MatchForecasts, date, report) && byTime;
  });
  step("レース情報", [&] {
    if (!Succeeds(Data::Results, date, report)) return false;
    // Runs inside the race step, so its lines stand between the two of that step. Its failure
    // reaches allSucceed directly, and the race step still counts as completed.
    step("単勝人気情報", [&] {
      const RaceDayFetch::Refreshed races = mFetch.RefreshRaces(Races::NotFinal, date, report);
      return races.results == Outcome::Done && races.odds == Outcome::Done;
    });
    return true;
  });
  report.CurrentRecord("");
  JikanHyoji(report, "終了時間 ");
  if (report.CancelAsked()) return Outcome::Cancelled;
  return allSucceed ? Outcome::Done : Outcome::Failed;
}

Outcome RaceDayJobs::FetchAll(std::chrono::year_month_day today, JobReport& report) {
  const std::string date = DateText(today);
  bool allSucceed = true;
  for (const Data data :
       {Data::Changes, Data::Weights, Data::TimeForecasts, Data::MatchForecasts, Data::Results}) {
    // The right side of &= is evaluated in any case, so one failure doesn't keep the rest from
    // being fetched.
    allSucceed &= Succeeds(data, date, report);
  }
  const RaceDayFetch::Refreshed races = mFetch.RefreshRaces(Races::NotFinal, date, report);
  allSucceed &= IsSuccess(races.results) && IsSuccess(races.odds);
  return allSucceed ? Outcome::Done : Outcome::Failed;
}
