#pragma once

#include <vector>

#include "Race.h"
#include "ServiceFiles.h"

/// The race-day data of one day as they stand at a time, in minutes after midnight: one file a day for
/// announcements, weights and forecasts, one a race for odds and votes, both for results.
ServiceFiles::LiveRecords LiveRecordsOf(const std::vector<Race>& races, int time);
