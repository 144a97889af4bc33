#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <set>

#include "core/database/Schema.h"
#include "core/writers/MasterFields.h"
#include "core/writers/MoneyWriter.h"
#include "core/writers/RaceFields.h"
#include "core/writers/ScheduleUpkeep.h"

/// Every column that a writer fills is in its table, once, and holds its field.
TEST(FieldTables, FitTheSchema) {
  std::vector<const FieldTable*> tables = {
      &HorseFields(),          &JockeyFields(),        &JockeyResultsFields(), &TrainerFields(),
      &TrainerResultsFields(), &OwnerFields(),         &BreederFields(),       &CourseRecordFields(),
      &MeetingDayFields(),     &BreedingHorseFields(), &ProduceFields(),       &SpecialRaceFields(),
      &SpecialEntryFields(),   &SlopeTrainingFields(), &RaceFields(),          &RunnerFields(),
      &RaceDayFields()};
  for (const std::string_view type : kMoneyRecords) tables.push_back(&MoneyFields(type));

  for (const FieldTable* table : tables) {
    SCOPED_TRACE(table->table);
    const Table& schema = FindTable(table->table);
    EXPECT_EQ(table->keyColumns, schema.keys);
    std::map<std::string, int> widths;
    for (const NamedWidth& column : schema.columns) widths[column.name] = column.width;
    for (const Field& field : table->fields) {
      EXPECT_LE(field.length, widths[field.column]) << field.column;
    }
    for (const std::string& column : table->columns) EXPECT_TRUE(widths.contains(column)) << column;
    EXPECT_EQ(std::set(table->columns.begin(), table->columns.end()).size(), table->columns.size());
  }
}
