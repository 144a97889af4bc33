/*
 * Tests the slot that runs one job at a time on another thread and passes on its news by signals.
 * The fixture gathers these in plain members, and waiting for the slot keeps Qt's event loop going
 * meanwhile. Flags hold a job at a chosen point, so that the tests can look at the slot while it
 * is busy.
 */
#include "ui/JobSlot.h"

#include <gmock/gmock.h>

#include <QTest>

#include "support/Patience.h"
#include "support/TempFolder.h"

namespace {

class JobSlotTest : public testing::Test {
protected:
  JobSlotTest() {
    QObject::connect(&mSlot, &JobSlot::Said, [this](const JobNews& news) {
      for (const JobNews::Line& line : news.lines) mLog += line.text + "\n";
      // Adds 1 for news with a record and 0 for other news, so it counts deliveries and not the
      // records that a job named.
      mRecords += news.record.has_value();
    });
    QObject::connect(&mSlot, &JobSlot::MayQuit, [this] { mMayQuit = true; });
  }

  bool WaitUntilFree() {
    return QTest::qWaitFor([this] { return !mSlot.IsBusy(); }, kPatience);
  }

  TempFolder mFolder;
  std::string mLog;
  int mRecords = 0;
  bool mMayQuit = false;
  // Declared last, so that it is destroyed before the members its signals write to.
  JobSlot mSlot{mFolder.Path(), "DAVadu"};
};

}  // namespace

TEST_F(JobSlotTest, HoldsOneJobUntilItHasReallyEnded) {
  // The job ends only when it was asked to cancel and this is set too, which lets the test look at
  // the time between the two.
  std::atomic<bool> mayEnd = false;
  Outcome ended = Outcome::Failed;
  ASSERT_TRUE(mSlot.Start(
      [&](JobReport& report) {
        while (!report.CancelAsked() || !mayEnd) std::this_thread::yield();
        return Outcome::Cancelled;
      },
      [&](Outcome outcome) {
        EXPECT_FALSE(mSlot.IsBusy()) << "the next job can start right here";
        ended = outcome;
      }));
  const auto other = [](JobReport&) { return Outcome::Done; };
  EXPECT_FALSE(mSlot.Start(other));
  mSlot.Cancel();
  EXPECT_FALSE(mSlot.Start(other)) << "while the cancelled job still winds down";
  EXPECT_TRUE(mSlot.IsBusy());
  mayEnd = true;
  ASSERT_TRUE(WaitUntilFree());
  EXPECT_EQ(ended, Outcome::Cancelled);

  ASSERT_TRUE(
      mSlot.Start([](JobReport& report) { return report.CancelAsked() ? Outcome::Failed : Outcome::Done; },
                  [&](Outcome outcome) { ended = outcome; }));
  ASSERT_TRUE(WaitUntilFree());
  EXPECT_EQ(ended, Outcome::Done) << "an old cancel is forgotten";
}

TEST_F(JobSlotTest, IsFreeAgainAfterAnUnexpectedError) {
  // Begins as the opposite of what is expected, so a callback that never comes is noticed.
  Outcome ended = Outcome::Done;
  mSlot.Start([](JobReport&) -> Outcome { throw std::runtime_error("disk full"); },
              [&](Outcome outcome) { ended = outcome; });
  ASSERT_TRUE(WaitUntilFree());
  EXPECT_EQ(ended, Outcome::Failed);
  EXPECT_THAT(mLog, testing::HasSubstr("disk full"));
  EXPECT_TRUE(std::filesystem::exists(mFolder / "ErrorLog.txt"));
}

TEST_F(JobSlotTest, PassesEveryLineOnButFewRecords) {
  mSlot.Start([](JobReport& report) {
    // Records may be merged on the way, so 100,000 of them have to shrink to fewer than 10,000
    // deliveries. Lines may not: all 1000 must arrive, in order.
    for (int i = 0; i < 100'000; ++i) report.CurrentRecord("RA7");
    for (int i = 0; i < 1000; ++i) report.Log(std::to_string(i));
    return Outcome::Done;
  });
  ASSERT_TRUE(WaitUntilFree());
  std::string all;
  for (int i = 0; i < 1000; ++i) all += std::to_string(i) + "\n";
  EXPECT_EQ(mLog, all);
  EXPECT_GE(mRecords, 1);
  EXPECT_LT(mRecords, 10'000);
}

TEST_F(JobSlotTest, LetsTheProgramEndOnceTheJobHasStopped) {
  // Watches EndFlag instead of CancelAsked, so the job ends only if the request to stop reaches
  // that flag as well.
  mSlot.Start([](JobReport& report) {
    while (!*report.EndFlag()) std::this_thread::yield();
    return Outcome::Cancelled;
  });
  mSlot.Cancel();
  EXPECT_TRUE(mSlot.IsBusy());
  mSlot.Quit();
  // The job may still be running, so leave to quit must not have come yet; it is due once the slot
  // is free.
  EXPECT_FALSE(mMayQuit);
  ASSERT_TRUE(WaitUntilFree());
  EXPECT_TRUE(mMayQuit);
  // After Quit the slot takes no further job, though it is free.
  EXPECT_FALSE(mSlot.Start([](JobReport&) { return Outcome::Done; }));
}
