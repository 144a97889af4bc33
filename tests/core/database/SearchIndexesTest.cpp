/*
 * Creates the search indexes on an in-memory copy of the main file's tables, then counts them,
 * asks the query planner whether one is used and drops them again. The tables must come first,
 * since an index can't be created without its table.
 */
#include "core/database/SearchIndexes.h"

#include <gtest/gtest.h>

#include <set>

#include "core/database/Database.h"
#include "core/database/Schema.h"

TEST(SearchIndexesTest, StandOnTheTablesOfTheMainFile) {
  Database database(":memory:", Access::Create);
  for (const Table& table : AllTables()) {
    if (table.file == DatabaseFile::Main) database.Execute(table.CreateStatement());
  }
  // The second round finds every index in place.
  for (int round = 1; round <= 2; ++round) {
    for (const SearchIndex& index : SearchIndexes()) database.Execute(index.CreateStatement());
  }
  // SQLite leaves sql NULL for the indexes it makes itself for primary keys, so this counts only
  // those created by a statement.
  const std::string made = "SELECT name FROM sqlite_master WHERE type = 'index' AND sql IS NOT NULL";
  EXPECT_EQ(database.Query(made).Size(), 31u);

  // Equal pairs of table and column collapse in the set, which makes it smaller than the list when
  // two indexes overlap.
  std::set<std::pair<std::string_view, std::string_view>> columns;
  for (const SearchIndex& index : SearchIndexes()) columns.emplace(index.table, index.column);
  EXPECT_EQ(columns.size(), SearchIndexes().size()) << "two serve the same column";

  const Rows plan = database.Query("EXPLAIN QUERY PLAN SELECT * FROM UMA WHERE Bamei = 'a' COLLATE NOCASE");
  // The blank after Bamei ends the index name, so a longer name that begins alike doesn't match.
  // The planner can use the index for this comparison only if its collation is NOCASE too.
  EXPECT_NE(plan[0].Text("detail").find("USING INDEX Bamei "), std::string::npos) << plan[0].Text("detail");

  for (const SearchIndex& index : SearchIndexes()) database.Execute(index.DropStatement());
  EXPECT_TRUE(database.Query(made).Empty());
}
