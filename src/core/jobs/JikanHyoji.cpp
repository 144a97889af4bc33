#include "core/jobs/JikanHyoji.h"

#include "core/jobs/LocalTime.h"

void JikanHyoji(JobReport& report, std::string_view text) {
  const std::string line(26, '-');
  report.Log(line + " " + std::string(text) + ClockText() + " " + line);
}
