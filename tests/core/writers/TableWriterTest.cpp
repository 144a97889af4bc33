/*
 * Runs TableWriter on a small invented table to show that inserts and updates follow separate
 * rules. The fixture creates table T from the columns of the same FieldTable that the writer uses,
 * so both agree. The first Store of a key inserts, and later ones update that row.
 */
#include "core/writers/TableWriter.h"

#include <gtest/gtest.h>

#include <stdexcept>

#include "samples/RecordBytes.h"
#include "support/TempFolder.h"

namespace {

constexpr RecordType kType{"XX", kRaceHead, "Kyori 4 Name 8 Time1 3 Time2 3"};

const FieldTable& Fields() {
  // A line gives the rule for inserts, then the one for updates. "Time*" covers Time1 and Time2,
  // but the later line for Time2 takes its place for that column.
  static const FieldTable kTable("T", {"KeyCord"}, kType,
                                 {{"Kyori", kRawZero, kRawUnlessZeros, kRaw},
                                  {"Name", kQuote, kTrim},
                                  {"Time*", kNumber, kNumber},
                                  {"Time2", kRawUnlessZeros, kKeep}},
                                 {"KeyCord"});
  return kTable;
}

class TableWriterTest : public testing::Test {
protected:
  TableWriterTest() : mDatabase(mFolder / "test.db", Access::Create) {
    std::string columns;
    // SQLite doesn't enforce the length of CHAR(1), so longer values fit.
    for (const std::string& column : Fields().columns) columns += column + " CHAR(1),";
    mDatabase.Execute("CREATE TABLE T(" + columns + "PRIMARY KEY(KeyCord))");
  }

  Row TheRow() {
    const Rows rows = mDatabase.Query("SELECT * FROM T");
    EXPECT_EQ(rows.Size(), 1u);
    return rows[0];
  }

  // Must stay before mDatabase, whose file lies in this folder.
  TempFolder mFolder;
  Database mDatabase;
  RecordBytes mRecord{kType};
};

}  // namespace

TEST_F(TableWriterTest, InsertThenUpdateByTheirOwnRules) {
  TableWriter writer(mDatabase, Fields());
  // Kaiji is set to show that it stays out of the key: 2026, 1226, 06 and 11 give 202612260611.
  mRecord.Set("Year", "2026")
      .Set("MonthDay", "1226")
      .Set("JyoCD", "06")
      .Set("Kaiji", "99")
      .Set("RaceNum", "11");
  // The insert removes the apostrophe and the leading space. Zeros become "0" in Kyori but NULL in
  // Time2.
  mRecord.Set("Kyori", "0000").Set("Name", " O'Neil").Set("Time1", "012").Set("Time2", "000");
  writer.Store(mRecord.View());
  EXPECT_EQ(TheRow().Text("KeyCord"), "202612260611");
  EXPECT_EQ(TheRow().Text("Kyori"), "0");
  EXPECT_EQ(TheRow().Text("Name"), "ONeil");
  EXPECT_EQ(TheRow().Text("Time1"), "12");
  EXPECT_TRUE(TheRow().IsNull("Time2"));

  // The name is cut to its eight characters, "x',Time1", and the update keeps the apostrophe.
  // Time2 is never updated, so its 123 is ignored.
  mRecord.Set("Kyori", "2500").Set("Name", "x',Time1='").Set("Time2", "123");
  writer.Store(mRecord.View());
  mRecord.Set("Kyori", "0000");
  writer.Store(mRecord.View());
  EXPECT_EQ(TheRow().Text("Kyori"), "2500") << "zeros keep what is stored";
  EXPECT_EQ(TheRow().Text("Name"), "x',Time1") << "cut to its field, and only a text";
  EXPECT_EQ(TheRow().Text("Time1"), "12");
  EXPECT_TRUE(TheRow().IsNull("Time2"));
}

TEST(FieldTable, RefusesRulesForUnknownColumns) {
  EXPECT_THROW(FieldTable("T", {}, kType, {{"Kyorri", kRaw, kRaw}}), std::invalid_argument);
}
