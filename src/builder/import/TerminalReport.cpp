/*
 * Keeps log lines and one progress line apart on the same terminal: `Log` and `Message` wipe the
 * progress line before they print, and the next drawing brings it back. Ctrl-C only sets a flag
 * for the whole process, which the job has to poll through `CancelAsked`. Nothing resets that
 * flag.
 */
#include "builder/import/TerminalReport.h"

#include <signal.h>
#include <unistd.h>

#include <atomic>
#include <cstdio>
#include <string>

#include "core/text/TerminalText.h"

namespace {

// Atomic because the signal handler writes it while the job reads it.
std::atomic<bool> gCancelled = false;

// The factor 100.0 comes first so that the division is not one of integers: 926 of 1000 gives
// 92.6.
double Share(int value, int maximum) {
  return maximum > 0 ? 100.0 * value / maximum : 0;
}

}  // namespace

TerminalReport::TerminalReport() : mIsTerminal(isatty(STDOUT_FILENO)) {
  signal(SIGINT, [](int) { gCancelled = true; });
}

void TerminalReport::Log(std::string_view line, LogStyle style) {
  ClearProgress();
  const char* const colour = !mIsTerminal                 ? ""
                             : style == LogStyle::Alarm   ? "\033[31m"
                             : style == LogStyle::Success ? "\033[32m"
                                                          : "";
  std::printf("%s%s%s\n", colour, TerminalText(line).c_str(), *colour ? "\033[0m" : "");
  std::fflush(stdout);
}

void TerminalReport::Total(int value, int maximum) {
  mTotal = Share(value, maximum);
  DrawProgress();
}

void TerminalReport::Step(int value, int maximum) {
  mStep = Share(value, maximum);
  DrawProgress();
}

// Every record counts, but a drawing needs both a multiple of 1024 and 100 ms since the last one,
// whoever drew it. If record 1024 comes too early, the next chance is record 2048.
void TerminalReport::CurrentRecord(std::string_view) {
  // The clock is asked now and then only: records come by the million.
  if (++mRecords % 1024 != 0 || std::chrono::steady_clock::now() - mDrawn < std::chrono::milliseconds(100))
    return;
  DrawProgress();
}

void TerminalReport::Message(std::string_view text) {
  ClearProgress();
  std::fprintf(stderr, "%s\n", TerminalText(text).c_str());
}

bool TerminalReport::CancelAsked() const {
  return gCancelled.load(std::memory_order_relaxed);
}

void TerminalReport::DrawProgress() {
  if (!mIsTerminal) return;
  // The count never gets shorter and the shares have a fixed width, so the new line covers the old
  // one without wiping it.
  std::printf("\r%5.1f %%  (%5.1f %%)  %ld ", mTotal, mStep, mRecords);
  std::fflush(stdout);
  mDrawn = std::chrono::steady_clock::now();
}

void TerminalReport::ClearProgress() {
  if (mIsTerminal) std::printf("\r\033[K");
}
