#pragma once

#include <chrono>

#include "core/records/RecordView.h"

/// Slope training is kept from the first day of the month three months ago. True for a record of an earlier
/// day: it is still stored, but the rest of its file is not worth reading.
bool IsBeforeSlopeTrainingWindow(const RecordView& record, std::chrono::year_month_day today);
