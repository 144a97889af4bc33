/*
 * Keeps a page to one running fetch by cancelling the old one before the crew starts the next.
 */
#include "viewer/data/access/FetchSlot.h"

#include <QCoreApplication>

void FetchSlot::Start(Work work) {
  Cancel();
  mFetch = mCrew.Start(std::move(work), [this](const std::string& error) {
    mFetch.reset();
    emit Finished(QString::fromStdString(error));
  });
}

void FetchSlot::Cancel() {
  if (mFetch) mFetch->Cancel();
  mFetch.reset();
}

// Queued even from the window's thread itself, so the call never runs inside `Post`.
void FetchSlot::Post(FetchCrew::Call call) {
  QMetaObject::invokeMethod(qApp, std::move(call), Qt::QueuedConnection);
}
