#pragma once

#include <QObject>

#include "viewer/data/access/FetchCrew.h"

/// The one running fetch of a page. The newest request wins: a fetch that was cancelled or replaced, or whose
/// page is gone, says nothing more. Everything here but the work itself happens in the window's thread.
class FetchSlot : public QObject {
  Q_OBJECT
public:
  /// Hands a piece of work over to the window's thread, in order. Capture values, and the page by `this`.
  using Deliver = FetchCrew::Deliver;
  /// Runs on a worker thread. `PageReader` gives it the database files, read as they stood when it began.
  /// It is left by an exception when the fetch is cancelled; any other exception ends it with that error.
  using Work = FetchCrew::Work;

  explicit FetchSlot(FetchCrew& crew, QObject* parent = nullptr) : QObject(parent), mCrew(crew) {}
  /// Cancels; does not wait for the worker.
  ~FetchSlot() override { Cancel(); }

  void Start(Work work);
  void Cancel();

  /// How a `FetchCrew` reaches the window's thread of a running application.
  static void Post(FetchCrew::Call call);

signals:
  /// After the last delivery of a fetch that was not cancelled; `error` is empty when all went well.
  void Finished(const QString& error);

private:
  FetchCrew& mCrew;
  std::shared_ptr<FetchCrew::Fetch> mFetch;
};
