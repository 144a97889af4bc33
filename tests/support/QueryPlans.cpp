/*
 * Collects the SQL that SQLite traces while some work runs, then asks for the plan of each
 * distinct text and keeps the steps that are scans.
 */
#include "support/QueryPlans.h"

#include <sqlite3.h>

#include <set>

#include "core/database/SearchIndexes.h"

std::vector<std::string> WholeTableReads(Database& database, const std::function<void()>& work) {
  std::set<std::string> statements;
  const auto remember = [](unsigned, void* context, void* statement, void*) {
    static_cast<std::set<std::string>*>(context)->insert(sqlite3_sql(static_cast<sqlite3_stmt*>(statement)));
    return 0;
  };
  sqlite3_trace_v2(database.Raw().getHandle(), SQLITE_TRACE_STMT, remember, &statements);
  work();
  // The trace has to end here: `remember` writes into a local set, and the EXPLAIN queries below
  // would otherwise be added to it.
  sqlite3_trace_v2(database.Raw().getHandle(), 0, nullptr, nullptr);

  std::vector<std::string> reads;
  for (const std::string& statement : statements) {
    for (const Row& step : database.Query("EXPLAIN QUERY PLAN " + statement)) {
      const std::string plan = step.Text("detail");
      // SQLite begins a step with SCAN when it goes through a table or index in full, and with
      // SEARCH when a key narrows it down.
      if (plan.starts_with("SCAN")) reads.push_back(plan + ": " + statement);
    }
  }
  return reads;
}

void CreateEssentialIndexes(Database& database) {
  for (const SearchIndex& index : SearchIndexes()) {
    if (index.isEssential) database.Execute(index.CreateStatement());
  }
}
