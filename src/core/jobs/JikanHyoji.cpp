/*
 * Logs a text and the current clock time between two equal rows of hyphens.
 */
#include "core/jobs/JikanHyoji.h"

#include "core/jobs/LocalTime.h"

void JikanHyoji(JobReport& report, std::string_view text, size_t hyphens) {
  const std::string line(hyphens, '-');
  report.Log(line + " " + std::string(text) + ClockText() + " " + line);
}
