#pragma once

#include <string>
#include <vector>

#include "core/jobs/JobReport.h"

/// Keeps what a job says, and asks it to stop when a test wants it.
class RecordingReport : public JobReport {
public:
  void Log(std::string_view line, LogStyle style = LogStyle::Normal) override {
    log += std::string(style == LogStyle::Alarm     ? "!"
                       : style == LogStyle::Success ? "+"
                                                    : "") +
           std::string(line) + "\n";
  }
  void Total(int value, int) override { totals.push_back(value); }
  void Step(int value, int) override { steps.push_back(value); }
  void CurrentRecord(std::string_view) override { ++records; }
  void Message(std::string_view text) override { messages.emplace_back(text); }
  bool CancelAsked() const override { return cancelAfter >= 0 && records >= cancelAfter; }

  std::string log;  ///< one line each; "!" begins an alarm, "+" a success
  std::vector<int> totals;
  std::vector<int> steps;
  std::vector<std::string> messages;
  int records = 0;
  int cancelAfter = -1;  ///< records; never while it is negative
};
