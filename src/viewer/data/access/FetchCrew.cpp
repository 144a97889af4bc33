/*
 * Runs fetches on worker threads and hands their results to the window through mPost. What Start's
 * worker posts, deliveries and end alike, looks at mCancelled again before it acts, so a fetch
 * reports its end at most once and not after a cancel. mWorkers owns the threads, and each is
 * joined before it is dropped.
 */
#include "viewer/data/access/FetchCrew.h"

#include <utility>

namespace {

/// What went wrong, or "".
std::string Attempt(const FetchCrew::Call& call) {
  // An empty result means success, so an exception without a text becomes "?".
  try {
    call();
    return "";
  } catch (const std::exception& failure) {
    return *failure.what() ? failure.what() : "?";
  }
}

}  // namespace

FetchCrew::~FetchCrew() {
  // All are told first, so that they wind down side by side rather than one after another.
  for (Worker& worker : mWorkers) worker.fetch->Cancel();
  for (Worker& worker : mWorkers) worker.thread.join();
}

std::shared_ptr<FetchCrew::Fetch> FetchCrew::Start(Work work,
                                                   std::function<void(const std::string&)> finished) {
  mWorkers.remove_if([](Worker& worker) {
    // Setting mEnded is a worker's last step, so the join below hardly waits.
    if (!worker.fetch->mEnded) return false;
    worker.thread.join();
    return true;
  });

  auto fetch = std::make_shared<Fetch>();
  const Deliver deliver = [this, fetch, finished](Call call) {
    // On the worker's thread: the exception leaves the work at its next delivery.
    if (fetch->mCancelled) throw FetchCancelled();
    mPost([fetch, finished, call = std::move(call)] {
      if (fetch->mCancelled) return;
      const std::string error = Attempt(call);
      // The call may have ended the fetch itself, and its page with it.
      if (!error.empty() && !fetch->mCancelled.exchange(true)) finished(error);
    });
  };
  const auto run = [this, fetch, deliver, work = std::move(work), finished = std::move(finished)] {
    const std::string error = Attempt([&] {
      PageReader reader(mDatabases, &fetch->mCancelled);
      work(reader, deliver);
    });
    // A cancelled fetch ends here by whatever exception; the window drops what it posts.
    mPost([fetch, finished, error] {
      if (!fetch->mCancelled) finished(error);
    });
    fetch->mEnded = true;
  };
  mWorkers.push_back({fetch, std::thread(run)});
  return fetch;
}

void FetchCrew::EndAll(Call ended) {
  for (Worker& worker : mWorkers) worker.fetch->Cancel();
  // The waiter takes the old threads along, so the caller goes on at once. It is listed like a
  // worker itself, and Start or the destructor joins it later.
  auto waiting = std::make_shared<Fetch>();
  std::thread waiter(
      [this, waiting, ended = std::move(ended), workers = std::exchange(mWorkers, {})]() mutable {
        for (Worker& worker : workers) worker.thread.join();
        mPost(ended);
        waiting->mEnded = true;
      });
  mWorkers.push_back({waiting, std::move(waiter)});
}
