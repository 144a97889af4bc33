#include "ui/WindowReport.h"

#include <utility>

void WindowReport::Log(std::string_view line, LogStyle style) {
  const std::lock_guard lock(mMutex);
  mNews.lines.push_back({std::string(line), style});
}

void WindowReport::Total(int value, int maximum) {
  const std::lock_guard lock(mMutex);
  mNews.total = {value, maximum};
}

void WindowReport::Step(int value, int maximum) {
  const std::lock_guard lock(mMutex);
  mNews.step = {value, maximum};
}

void WindowReport::CurrentRecord(std::string_view record) {
  // Records come by the million: the first one after each look is shown. The empty one clears the display.
  if (!record.empty() && !mWantsRecord.load(std::memory_order_relaxed)) return;
  const std::lock_guard lock(mMutex);
  mNews.record = record;
  mWantsRecord = false;
}

void WindowReport::Message(std::string_view text) {
  const std::lock_guard lock(mMutex);
  mNews.messages.emplace_back(text);
}

JobNews WindowReport::Take() {
  const std::lock_guard lock(mMutex);
  mWantsRecord = true;
  return std::exchange(mNews, {});
}
