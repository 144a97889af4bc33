#include "viewer/data/access/FetchCrew.h"

FetchCrew::~FetchCrew() {
  for (Worker& worker : mWorkers) worker.fetch->Cancel();
  for (Worker& worker : mWorkers) worker.thread.join();
}

std::shared_ptr<FetchCrew::Fetch> FetchCrew::Start(Work work,
                                                   std::function<void(const std::string&)> finished) {
  mWorkers.remove_if([](Worker& worker) {
    if (!worker.fetch->mEnded) return false;
    worker.thread.join();
    return true;
  });

  auto fetch = std::make_shared<Fetch>();
  const Deliver deliver = [this, fetch](Call call) {
    if (fetch->mCancelled) throw FetchCancelled();
    mPost([fetch, call = std::move(call)] {
      if (!fetch->mCancelled) call();
    });
  };
  const auto run = [this, fetch, deliver, work = std::move(work), finished = std::move(finished)] {
    std::string error;
    try {
      PageReader reader(mDatabases, &fetch->mCancelled);
      work(reader, deliver);
    } catch (const std::exception& failure) {
      error = failure.what();
      if (error.empty()) error = "?";
    }
    // A cancelled fetch ends here by whatever exception; the window drops what it posts.
    mPost([fetch, finished, error] {
      if (!fetch->mCancelled) finished(error);
    });
    fetch->mEnded = true;
  };
  mWorkers.push_back({fetch, std::thread(run)});
  return fetch;
}
