#pragma once

#include <atomic>
#include <string>
#include <string_view>

/// How a job ended.
enum class Outcome { Done, NoData, Cancelled, Failed };

enum class LogStyle { Normal, Alarm, Success };

/// The overall bar's maximum, and that of a step whose length nobody can count.
inline constexpr int kWholeBar = 1000;

/// What a job may say and ask, from any thread. A window, a terminal or a test stands behind it.
class JobReport {
public:
  virtual ~JobReport() = default;

  virtual void Log(std::string_view line, LogStyle style = LogStyle::Normal) = 0;
  /// The overall bar and the bar of the current step, each as value of maximum.
  virtual void Total(int value, int maximum) = 0;
  virtual void Step(int value, int maximum) = 0;
  /// The record being worked on; said for every record, so it must cost next to nothing.
  virtual void CurrentRecord(std::string_view record) = 0;
  /// Something the user has to know.
  virtual void Message(std::string_view text) = 0;
  virtual bool CancelAsked() const = 0;
  /// True once the program itself is to end: then even the work stops that follows a cancel. May be missing.
  virtual const std::atomic<bool>* EndFlag() const { return nullptr; }
};
