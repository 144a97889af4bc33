/*
 * Tells whether the day in a record lies before the first day of the month three months back.
 */
#include "core/writers/SlopeTrainingWindow.h"

#include "core/text/FieldText.h"

bool IsBeforeSlopeTrainingWindow(const RecordView& record, std::chrono::year_month_day today) {
  // For 10 February 2024 this is 1 November 2023, compared below as 20231101.
  const std::chrono::year_month_day start =
      today.year() / today.month() / std::chrono::day(1) - std::chrono::months(3);
  return Val(record.Cut(13, 8)) <
         int(start.year()) * 10000 + int(unsigned(start.month())) * 100 + int(unsigned(start.day()));
}
