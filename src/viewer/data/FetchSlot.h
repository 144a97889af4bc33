#pragma once

#include <QObject>
#include <functional>
#include <memory>

class PageReader;

/// The one running fetch of a page. The newest request wins: a fetch that was cancelled or replaced, or whose
/// page is gone, says nothing more. Everything here but the work itself happens in the window's thread.
class FetchSlot : public QObject {
  Q_OBJECT
public:
  /// Hands a piece of work over to the window's thread, in order. Capture values, and the page by `this`.
  using Deliver = std::function<void(std::function<void()>)>;
  /// Runs on a worker thread. `PageReader` gives it the database files, read as they stood when it began.
  /// It is left by an exception when the fetch is cancelled.
  using Work = std::function<void(PageReader&, const Deliver&)>;

  explicit FetchSlot(QObject* parent = nullptr);
  /// Cancels; does not wait for the worker.
  ~FetchSlot() override;

  void Start(Work work);
  void Cancel();
  bool Running() const;

signals:
  /// After the last delivery of a fetch that was not cancelled; `error` is empty when all went well.
  void Finished(const QString& error);

private:
  struct Private;
  std::unique_ptr<Private> d;
};
