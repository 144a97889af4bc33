/*
 * Feeds single slope training records to the last of the plans and checks at which date it ends
 * the file.
 */
#include "builder/import/SpecPlan.h"

#include <gtest/gtest.h>

#include "core/records/SlopeTrainingRecord.h"
#include "samples/RecordBytes.h"

using namespace std::chrono;

TEST(SpecPlan, SlopeTrainingIsReadFromThreeMonthsBeforeThisMonth) {
  // The limit is the first of the month three months back. On 15 or 31 July it is 20240401, so
  // 20240331 ends the file; in January and February it falls in the year before.
  const std::tuple<year_month_day, std::string_view, bool> cases[] = {
      {2024y / July / 15, "20240401", false},    {2024y / July / 15, "20240331", true},
      {2024y / July / 31, "20240401", false},    {2024y / February / 10, "20231101", false},
      {2024y / February / 10, "20231031", true}, {2024y / January / 1, "20231001", false},
      {2024y / December / 31, "20240831", true}, {2024y / December / 31, "20240901", false},
  };
  const SpecPlan& plan = SpecPlans().back();
  ASSERT_EQ(plan.spec, "SLOP");
  for (const auto& [today, date, endsFile] : cases) {
    const RecordBytes workout = RecordBytes(kSlopeTrainingRecord).Set("ChokyoDate", date);
    EXPECT_EQ(plan.endsFile(workout.View(), today), endsFile) << date;
  }
}
