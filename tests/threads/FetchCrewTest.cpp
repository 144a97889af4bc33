/*
 * Tests the crew that reads pages on worker threads and hands the results to the window's thread.
 * A small queue plays the event loop: workers post calls to it and the test's thread runs them, so
 * callbacks can change plain variables without a lock. An endless query keeps a worker busy until
 * it is cancelled, and a separate connection writes while pages are read.
 */
#include "viewer/data/access/FetchCrew.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>

#include "support/TempFolder.h"

namespace {

/// Stands in for the window's thread and its event loop.
class Window {
public:
  void Post(FetchCrew::Call call) {
    const std::lock_guard lock(mMutex);
    mCalls.push_back(std::move(call));
    mPosted.notify_one();
  }

  // Runs posted calls one by one on the calling thread and checks `done` before each. After 60
  // seconds without a call the test is marked as failed, but ASSERT_TRUE returns from this
  // function alone, so the caller goes on.
  void RunUntil(const std::function<bool()>& done) {
    while (!done()) {
      std::unique_lock lock(mMutex);
      ASSERT_TRUE(mPosted.wait_for(lock, std::chrono::seconds(60), [this] { return !mCalls.empty(); }));
      const FetchCrew::Call call = std::move(mCalls.front());
      mCalls.pop_front();
      // The lock is let go before the call runs: the call may take long or post again, and Post
      // needs the same mutex.
      lock.unlock();
      call();
    }
  }

private:
  std::mutex mMutex;
  std::condition_variable mPosted;
  std::deque<FetchCrew::Call> mCalls;
};

// The recursion has no condition to stop it and max() needs all rows, so the query runs until it
// is interrupted.
constexpr auto kEndless =
    "WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n) SELECT max(i) FROM n";

class FetchCrewTest : public testing::Test {
protected:
  FetchCrewTest() {
    // With a write-ahead log a reader keeps its view of the file while another connection writes.
    mWriter->Query("PRAGMA journal_mode = WAL");
    mWriter->Execute("CREATE TABLE T(Value CHAR(9))");
    mWriter->Execute("INSERT INTO T VALUES('0')");
  }

  TempFolder mFolder;
  std::unique_ptr<Database> mWriter =
      std::make_unique<Database>(mFolder / std::string(FileName(DatabaseFile::Main)), Access::Create);
  clsDatabaseMgr mDatabases{mFolder.Path()};
  Window mWindow;
  // Declared last and so destroyed first, while the window it posts to and the databases still
  // exist.
  FetchCrew mCrew{mDatabases, [this](FetchCrew::Call call) { mWindow.Post(std::move(call)); }};
};

}  // namespace

TEST_F(FetchCrewTest, TheNewestOfManyRequestsWinsWhileTheBuilderWrites) {
  constexpr int kRequests = 200;
  std::vector<int> delivered;
  int finished = 0;
  std::shared_ptr<FetchCrew::Fetch> fetch;
  for (int request = 0; request < kRequests; ++request) {
    if (fetch) fetch->Cancel();
    const size_t before = delivered.size();
    fetch = mCrew.Start(
        [=, &delivered](PageReader& reader, const FetchCrew::Deliver& deliver) {
          const std::string seen = reader.Main().Query("SELECT Value FROM T")[0].Text("Value");
          for (int part = 0; part < 3; ++part) deliver([=, &delivered] { delivered.push_back(request); });
          EXPECT_EQ(reader.Main().Query("SELECT Value FROM T")[0].Text("Value"), seen)
              << "a page is read as the files stood when it began";
          // Even requests hang here until the next round cancels them; odd ones, with the last
          // (199) among them, can end by themselves. So cancels meet fetches at different stages.
          if (request % 2 == 0 && request + 1 < kRequests) reader.Main().Query(kEndless);
        },
        [&finished](const std::string& error) {
          EXPECT_EQ(error, "");
          ++finished;
        });
    mWriter->Execute("UPDATE T SET Value = Value + 1");
    // Now and then the window gets to its calls before the next request.
    if (request % 20 == 0) mWindow.RunUntil([&] { return delivered.size() > before; });
  }
  // One finish is expected in all. Earlier calls were run only after an even request, which hangs,
  // and each request but the last has been cancelled by now.
  mWindow.RunUntil([&] { return finished == 1; });
  ASSERT_GE(delivered.size(), 3u);
  EXPECT_TRUE(std::ranges::is_sorted(delivered));
  EXPECT_EQ(std::ranges::count(delivered, kRequests - 1), 3);
}

TEST_F(FetchCrewTest, EndsWithItsFetchesStillRunning) {
  std::atomic<int> begun = 0;
  {
    // Throws its calls away, so nothing but the end of the scope can stop the four fetches.
    // Without a cancel there, the test would hang.
    FetchCrew crew(mDatabases, [](const FetchCrew::Call&) {});
    for (int i = 0; i < 4; ++i)
      crew.Start(
          [&begun](PageReader& reader, const FetchCrew::Deliver&) {
            reader.Main();
            // Counted once the connection is open, so the crew ends with four fetches at their
            // endless query or just before it.
            ++begun;
            reader.Main().Query(kEndless);
          },
          [](const std::string&) {});
    while (begun < 4) std::this_thread::yield();
  }
  EXPECT_EQ(PageReader(mDatabases).Main().Query("SELECT * FROM T").Size(), 1u)
      << "a connection is sound after a cancel";
}

TEST_F(FetchCrewTest, ClosesConnectionsInUseWhenTheyComeBack) {
  std::atomic<bool> opened = false;
  std::atomic<bool> closed = false;
  bool finished = false;
  mCrew.Start(
      [&](PageReader& reader, const FetchCrew::Deliver&) {
        reader.Main();
        opened = true;
        while (!closed) std::this_thread::yield();
      },
      [&](const std::string&) { finished = true; });
  while (!opened) std::this_thread::yield();
  // The worker is held until `closed` is set, so its connection is in use during this call and can
  // come back only afterwards.
  mDatabases.CloseAll();
  closed = true;
  mWindow.RunUntil([&] { return finished; });
  // The last connection to close takes the log file with it.
  mWriter.reset();
  EXPECT_FALSE(std::filesystem::exists(mFolder / (std::string(FileName(DatabaseFile::Main)) + "-wal")));
}

TEST_F(FetchCrewTest, TellsWhenAllFetchesHaveEndedAndDoesNotWaitForThem) {
  std::atomic<bool> mayGoOn = false;
  std::atomic<int> running = 0;
  for (int fetch = 0; fetch < 3; ++fetch) {
    // Counted down when the worker has left the work, by whatever exception.
    ++running;
    mCrew.Start(
        [&](PageReader& reader, const FetchCrew::Deliver&) {
          // A shared_ptr calls its deleter for a null pointer too, so this counts down however the
          // work is left, also when the query throws.
          const std::shared_ptr<void> leaves(nullptr, [&](void*) { --running; });
          mayGoOn.wait(false);
          reader.Main().Query(kEndless);
        },
        [](const std::string&) { ADD_FAILURE() << "it was cancelled"; });
  }
  std::optional<int> runningAtTheEnd;
  mCrew.EndAll([&] { runningAtTheEnd = running; });
  // The workers can't get past `mayGoOn` yet, so three still running shows that EndAll returned
  // without waiting.
  EXPECT_EQ(running, 3);
  mayGoOn = true;
  mayGoOn.notify_all();
  mWindow.RunUntil([&] { return runningAtTheEnd.has_value(); });
  EXPECT_EQ(runningAtTheEnd, 0);
}
