#include "builder/shell/RaceDayJobs.h"

#include "core/jobs/JikanHyoji.h"
#include "core/jobs/LocalTime.h"

namespace {

using Data = RaceDayFetch::Data;
using Races = RaceDayFetch::Races;

constexpr int kRoundsBetweenOthers = 19;

bool IsSuccess(Outcome outcome) {
  return outcome == Outcome::Done || outcome == Outcome::NoData;
}

std::string JapaneseDate(std::chrono::year_month_day date) {
  return std::to_string(static_cast<int>(date.year())) + "年" +
         std::to_string(static_cast<unsigned>(date.month())) + "月" +
         std::to_string(static_cast<unsigned>(date.day())) + "日";
}

}  // namespace

bool RaceDayJobs::Succeeds(Data data, const std::string& date, JobReport& report) {
  return !report.CancelAsked() && IsSuccess(mFetch.Fetch(data, date, report));
}

Outcome RaceDayJobs::Begin(std::chrono::year_month_day today, JobReport& report) {
  const std::string date = DateText(today);
  report.Log("JRA-VAN へ接続して、本日(" + JapaneseDate(today) + ")の速報データを取得しております。");
  // Odds that fail are in the log; the next minute brings them.
  const Outcome races = mFetch.RefreshRaces(Races::All, date, report).results;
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
  JikanHyoji(report, "終了時間 ");
  return Outcome::Done;
}

Outcome RaceDayJobs::Refresh(std::chrono::year_month_day today, JobReport& report) {
  const std::string date = DateText(today);
  ++mRounds;
  const Outcome races = mFetch.RefreshRaces(Races::NotFinal, date, report).results;
  if (races != Outcome::Done || mRounds % kRoundsBetweenOthers != 0) return races;
  for (const Data data : {Data::Changes, Data::Weights, Data::TimeForecasts, Data::MatchForecasts}) {
    Succeeds(data, date, report);
  }
  return races;
}

Outcome RaceDayJobs::FetchDate(const std::string& date, JobReport& report) {
  bool allSucceed = true;
  const auto step = [&](const std::string& name, auto work) {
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
    const bool byTime = Succeeds(Data::TimeForecasts, date, report);
    return Succeeds(Data::MatchForecasts, date, report) && byTime;
  });
  step("レース情報", [&] {
    if (!Succeeds(Data::Results, date, report)) return false;
    step("単勝人気情報", [&] {
      const RaceDayFetch::Refreshed races = mFetch.RefreshRaces(Races::NotFinal, date, report);
      return races.results == Outcome::Done && races.odds == Outcome::Done;
    });
    return true;
  });
  JikanHyoji(report, "終了時間 ");
  if (report.CancelAsked()) return Outcome::Cancelled;
  return allSucceed ? Outcome::Done : Outcome::Failed;
}

Outcome RaceDayJobs::FetchAll(std::chrono::year_month_day today, JobReport& report) {
  const std::string date = DateText(today);
  bool allSucceed = true;
  for (const Data data :
       {Data::Changes, Data::Weights, Data::TimeForecasts, Data::MatchForecasts, Data::Results}) {
    allSucceed &= Succeeds(data, date, report);
  }
  const RaceDayFetch::Refreshed races = mFetch.RefreshRaces(Races::NotFinal, date, report);
  allSucceed &= IsSuccess(races.results) && IsSuccess(races.odds);
  return allSucceed ? Outcome::Done : Outcome::Failed;
}
