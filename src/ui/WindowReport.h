#pragma once

#include <atomic>
#include <mutex>
#include <optional>
#include <string>
#include <vector>

#include "core/jobs/JobReport.h"

/// What a job has said since the last look.
struct JobNews {
  struct Line {
    std::string text;
    LogStyle style;
  };
  struct Bar {
    int value;
    int maximum;
  };

  std::vector<Line> lines;
  std::optional<Bar> total;
  std::optional<Bar> step;
  std::optional<std::string> record;  ///< the start of a record, as the service delivers it
  std::vector<std::string> messages;
};

/// Stands between a job and a window: the job speaks at its own speed and never waits, the window looks now
/// and then and asks the job to stop.
class WindowReport : public JobReport {
public:
  void Log(std::string_view line, LogStyle style) override;
  void Total(int value, int maximum) override;
  void Step(int value, int maximum) override;
  void CurrentRecord(std::string_view record) override;
  void Message(std::string_view text) override;
  bool CancelAsked() const override { return mCancelled.load(std::memory_order_relaxed); }
  const std::atomic<bool>* EndFlag() const override { return &mEnding; }

  /// For the window's side.
  JobNews Take();
  void AskCancel() { mCancelled = true; }
  void AskEnd() { mCancelled = mEnding = true; }
  /// Before the next job.
  void Reset() { mCancelled = mEnding = false; }

private:
  std::mutex mMutex;
  JobNews mNews;
  std::atomic<bool> mWantsRecord = true;
  std::atomic<bool> mCancelled = false;
  std::atomic<bool> mEnding = false;
};
