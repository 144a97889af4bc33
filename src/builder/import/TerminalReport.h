#pragma once

#include <chrono>

#include "core/jobs/JobReport.h"

/// A job's words on a terminal: log lines on standard output, and below them a progress line that is drawn
/// over and over; into a file or a pipe only the log lines go. Ctrl-C asks the job to stop.
class TerminalReport : public JobReport {
public:
  TerminalReport();

  void Log(std::string_view line, LogStyle style) override;
  void Total(int value, int maximum) override;
  void Step(int value, int maximum) override;
  void CurrentRecord(std::string_view record) override;
  void Message(std::string_view text) override;
  bool CancelAsked() const override;

private:
  void DrawProgress();
  void ClearProgress();

  bool mIsTerminal;
  double mTotal = 0;
  double mStep = 0;
  long mRecords = 0;
  std::chrono::steady_clock::time_point mDrawn;
};
