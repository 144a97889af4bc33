/*
 * Checks that the window opens on the first day of the month three months back and that this day
 * itself is inside.
 */
#include "core/writers/SlopeTrainingWindow.h"

#include <gtest/gtest.h>

#include "core/records/RecordBytes.h"
#include "core/records/SlopeTrainingRecord.h"

TEST(SlopeTrainingWindow, BeginsThreeMonthsBeforeThisMonth) {
  using namespace std::chrono;
  // The count goes by month, not by day: three months before 31 July would be 31 April, which
  // doesn't exist. January and February reach back into the year before.
  const std::tuple<year_month_day, std::string_view, bool> cases[] = {
      {2024y / July / 15, "20240401", false},    {2024y / July / 15, "20240331", true},
      {2024y / July / 31, "20240401", false},    {2024y / February / 10, "20231101", false},
      {2024y / February / 10, "20231031", true}, {2024y / January / 1, "20231001", false},
      {2024y / December / 31, "20240831", true}, {2024y / December / 31, "20240901", false},
  };
  for (const auto& [today, date, isBefore] : cases) {
    const RecordBytes record = RecordBytes(kSlopeTrainingRecord).Set("ChokyoDate", date);
    EXPECT_EQ(IsBeforeSlopeTrainingWindow(record.View(), today), isBefore) << date;
  }
}
