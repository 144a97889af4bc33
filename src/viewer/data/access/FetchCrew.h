#pragma once

#include <atomic>
#include <functional>
#include <list>
#include <memory>
#include <string>
#include <thread>

#include "viewer/data/access/PageReader.h"

/// Runs fetches beside the window, each on a thread of its own. Free of Qt, so that the thread sanitizer can
/// watch it: pages use `FetchSlot`.
///
/// Fetches are started and cancelled in the window's thread, where their deliveries run too; that is why
/// nothing is delivered any more once `Cancel` returns.
class FetchCrew {
public:
  using Call = std::function<void()>;
  /// Runs the call in the window's thread, later and in order. Used from any thread.
  using Post = std::function<void(Call)>;
  using Deliver = std::function<void(Call)>;
  using Work = std::function<void(PageReader&, const Deliver&)>;

  class Fetch {
  public:
    void Cancel() { mCancelled = true; }

  private:
    friend class FetchCrew;
    std::atomic<bool> mCancelled = false;
    std::atomic<bool> mEnded = false;
  };

  FetchCrew(clsDatabaseMgr& databases, Post post) : mDatabases(databases), mPost(std::move(post)) {}
  /// Cancels everything and waits for it.
  ~FetchCrew();

  /// `finished` comes after the last delivery, with what went wrong or "". An exception ends the fetch, one
  /// in a delivery too.
  std::shared_ptr<Fetch> Start(Work work, std::function<void(const std::string& error)> finished);

  /// Cancels all fetches and returns at once. `ended` is delivered when the last of them has given back its
  /// connections.
  void EndAll(Call ended);

private:
  struct Worker {
    std::shared_ptr<Fetch> fetch;
    std::thread thread;
  };

  clsDatabaseMgr& mDatabases;
  Post mPost;
  std::list<Worker> mWorkers;
};
