#pragma once

#include <string_view>

#include "core/jobs/JobReport.h"

/// Writes one of the two lines that frame a job's log. `text` is "開始時間 " or "終了時間 "; the clock
/// follows.
void JikanHyoji(JobReport& report, std::string_view text, size_t hyphens = 26);
