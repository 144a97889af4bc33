#pragma once

#include <iostream>

#include "core/jobs/JobReport.h"
#include "core/text/TerminalText.h"

/// For jobs without a window: only what goes wrong is told, on standard error.
class QuietReport : public JobReport {
public:
  void Log(std::string_view line, LogStyle style) override {
    if (style == LogStyle::Alarm) Message(line);
  }
  void Total(int, int) override {}
  void Step(int, int) override {}
  void CurrentRecord(std::string_view) override {}
  void Message(std::string_view text) override { std::cerr << TerminalText(text) << std::endl; }
  bool CancelAsked() const override { return false; }
};
