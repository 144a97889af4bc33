/*
 * Checks which fetches the race-day jobs ask for, in what order, and what they tell the user.
 * ScriptedFetch records the requests as text and fails those named in `failing`, so a test sets
 * the failures, runs a job, and compares calls and log. Calls and log pile up until they are taken
 * or cleared, which has to happen before checking that something is absent.
 */
#include "builder/shell/RaceDayJobs.h"

#include <gmock/gmock.h>

#include "builder/shell/ScriptedFetch.h"
#include "support/RecordingReport.h"

using namespace std::chrono_literals;
using testing::ContainsRegex;
using testing::HasSubstr;
using testing::MatchesRegex;
using testing::Not;

namespace {

constexpr std::chrono::year_month_day kSaturday = 2024y / 1 / 6;
constexpr std::chrono::year_month_day kSunday = 2024y / 1 / 7;

class RaceDayJobsTest : public testing::Test {
protected:
  ScriptedFetch mFetch;
  RaceDayJobs mJobs{mFetch};
  RecordingReport mReport;
};

}  // namespace

TEST_F(RaceDayJobsTest, RefreshesTheRestEvery19thRoundIfTheRacesSucceed) {
  const std::string rest = ", changes 20240106, weights 20240106, times 20240106, matches 20240106";
  // 57 is three times 19. Round 19 brings the rest, round 38 would but its races fail, and the
  // next turn comes at 57, not at 39.
  for (int round = 1; round <= 57; ++round) {
    // The 38th round fails and loses its turn.
    mFetch.failing = round == 38 ? std::set<std::string>{"open"} : std::set<std::string>{};
    mJobs.Refresh(kSaturday, mReport);
    EXPECT_EQ(mFetch.TakeCalls(), "open 20240106" + (round == 19 || round == 57 ? rest : "")) << round;
  }
  mJobs.Refresh(kSunday, mReport);
  EXPECT_EQ(mFetch.TakeCalls(), "open 20240107");
  // The pattern has to match the whole log, so 58 rounds leave one line: round 39 reports the
  // recovery, and the failure itself adds nothing.
  EXPECT_THAT(mReport.log, MatchesRegex("..:..:..　速報データの取得を再開しました。\n"));
}

TEST_F(RaceDayJobsTest, BeginsWithEverythingOfToday) {
  EXPECT_EQ(mJobs.Begin(kSaturday, mReport), Outcome::Done);
  EXPECT_EQ(mFetch.TakeCalls(),
            "all 20240106, weights 20240106, times 20240106, matches 20240106, changes 20240106");
  EXPECT_THAT(mReport.log,
              HasSubstr("JRA-VAN へ接続して、本日(2024年1月6日)の速報データを取得しております。\n"));
  EXPECT_THAT(mReport.log, ContainsRegex("- 終了時間 ..:..:.. -"));

  mFetch.failing = {"all"};
  mReport.log.clear();
  EXPECT_EQ(mJobs.Begin(kSaturday, mReport), Outcome::Failed);
  // Without the races the other four fetches are not attempted.
  EXPECT_EQ(mFetch.TakeCalls(), "all 20240106");
  EXPECT_THAT(mReport.log, HasSubstr("!速報データの取得に失敗しました。\n"
                                     "!速報データを取得できませんので、トレイの常駐を中止しました。\n"));
  EXPECT_THAT(mReport.log, Not(HasSubstr("終了時間")));
}

TEST_F(RaceDayJobsTest, TellsHowEachStepOfADateWent) {
  mFetch.failing = {"times"};
  EXPECT_EQ(mJobs.FetchDate("20240107", mReport), Outcome::Failed);
  // A failed step does not stop those after it, yet the outcome is Failed.
  EXPECT_EQ(mFetch.TakeCalls(),
            "changes 20240107, weights 20240107, times 20240107, matches 20240107, results 20240107, "
            "open 20240107");
  EXPECT_THAT(mReport.log, HasSubstr("開催情報を取得しています。\n開催情報の取得を完了しました。\n"));
  EXPECT_THAT(mReport.log, HasSubstr("データマイニング情報の取得に失敗しました。\n"));
  EXPECT_THAT(mReport.log,
              HasSubstr("レース情報を取得しています。\n単勝人気情報を取得しています。\n"
                        "単勝人気情報の取得を完了しました。\nレース情報の取得を完了しました。\n"));

  mFetch.failing = {"odds"};
  mReport.log.clear();
  // The races themselves succeed here; failing odds are enough to fail the date.
  EXPECT_EQ(mJobs.FetchDate("20240107", mReport), Outcome::Failed);
  EXPECT_THAT(mReport.log, HasSubstr("単勝人気情報の取得に失敗しました。\n"));

  mFetch.failing = {"results"};
  // Drops the calls of the previous run, whose "open" would spoil the check below.
  mFetch.TakeCalls();
  mJobs.FetchDate("20240107", mReport);
  EXPECT_THAT(mFetch.TakeCalls(), Not(HasSubstr("open")));
}
