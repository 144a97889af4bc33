/*
 * Lends one fetch a connection for each file it asks for, holds a read transaction on it, and
 * gives it back at the end.
 */
#include "viewer/data/access/PageReader.h"

PageReader::PageReader(clsDatabaseMgr& databases, const std::atomic<bool>* cancelled)
    : mDatabases(databases), mCancelled(cancelled) {}

PageReader::~PageReader() {
  for (auto& [file, opened] : mOpened) {
    // The flag may stay true, and would refuse the end of the transaction.
    opened.connection.front().database.CancelWith(nullptr);
    // The transaction ends before its connection goes back, where another thread may take it.
    opened.transaction.reset();
    mDatabases.GiveBack(std::move(opened.connection));
  }
}

Database& PageReader::File(DatabaseFile file) {
  if (mCancelled && *mCancelled) throw FetchCancelled();
  const auto found = mOpened.find(file);
  if (found != mOpened.end()) return found->second.connection.front().database;

  clsDatabaseMgr::Lease connection = mDatabases.GetCN(file);
  Database& database = connection.front().database;
  Opened& opened = mOpened[file];
  // Moving the list keeps its element in place, so `database` stays valid.
  opened.connection = std::move(connection);
  opened.transaction.emplace(database);
  database.CancelWith(mCancelled);
  return database;
}
