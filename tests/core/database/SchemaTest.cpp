#include "core/database/Schema.h"

#include <gmock/gmock.h>

#include "support/TestDatabase.h"

using testing::ElementsAre;

namespace {

// Takes the first column of each row. The value is dereferenced without a check, so the query must
// not yield NULL there.
std::vector<std::string> Texts(const Rows& rows) {
  std::vector<std::string> texts;
  for (const Row row : rows) texts.emplace_back(*row.Get(0));
  return texts;
}

}  // namespace

TEST(SchemaTest, FilesHoldTheirTablesAndColumns) {
  TestDatabase database;
  std::vector<std::string> sizes;
  for (const DatabaseFile file : kDatabaseFiles) {
    // The join pairs each table with each of its columns: count(*) therefore counts columns, and
    // the distinct names count tables.
    const Rows count = database.Writer(file).Query(
        "SELECT count(DISTINCT m.name) || ' tables, ' || count(*) || ' columns' "
        "FROM sqlite_master m, pragma_table_info(m.name) WHERE m.type = 'table'");
    sizes.emplace_back(*count[0].Get(0));
  }
  EXPECT_THAT(sizes, ElementsAre("25 tables, 1746 columns", "2 tables, 119 columns", "1 tables, 16 columns",
                                 "7 tables, 267 columns"));
}

TEST(SchemaTest, ReadersNeverWaitForAWriter) {
  TestDatabase database;
  for (const DatabaseFile file : kDatabaseFiles) {
    // Write-ahead logging lets readers work beside a writer, so it has to be on in each file.
    EXPECT_EQ(database.Writer(file).Query("PRAGMA journal_mode")[0].Get(0), "wal") << FileName(file);
  }
}

TEST(SchemaTest, KeysStandInTheirOrder) {
  TestDatabase database;
  const auto keys = [&](const char* table) {
    // The pk value is 0 outside the primary key and otherwise the column's place in it from 1, so
    // sorting by it gives the key's order even where the table lists its columns differently.
    return Texts(database.Writer(FindTable(table).file)
                     .Query("SELECT name FROM pragma_table_info(?) WHERE pk > 0 ORDER BY pk", {table}));
  };
  EXPECT_THAT(keys("HANRO"), ElementsAre("TresenKubun", "ChokyoDate", "ChokyoTime", "KettoNum"));
  EXPECT_THAT(keys("TENKO_BABA"), ElementsAre("KeyCord", "HappyoTime", "HenkoID"));
  EXPECT_THAT(keys("SALE"), ElementsAre("Kettonum", "Salecode", "Fromdate"));
}

TEST(SchemaTest, StatementsCarryTheNamesOfExistingFiles) {
  // The constraint's name differs from the table's and has to stay as it is; the text is compared
  // character by character.
  EXPECT_EQ(FindTable("HASSOU_CHANGE").CreateStatement(),
            "CREATE TABLE IF NOT EXISTS HASSOU_CHANGE(RecordSpec CHAR(2),DataKubun CHAR(1),MakeDate CHAR(8),"
            "KeyCord CHAR(12),[Year] CHAR(4),MonthDay CHAR(4),JyoCD CHAR(2),Kaiji CHAR(2),Nichiji CHAR(2),"
            "RaceNum CHAR(2),HappyoTime CHAR(8),AtoJi CHAR(2),AtoFun CHAR(2),MaeJi CHAR(2),MaeFun CHAR(2),"
            "CONSTRAINT PK_HASSOU_JIKOKU_CHANGE PRIMARY KEY (KeyCord,HappyoTime));");
  // One letter less than the real name: the lookup is exact and throws instead of returning an
  // empty result.
  EXPECT_THROW(FindTable("HASSO_CHANGE"), std::out_of_range);
}
