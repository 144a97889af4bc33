/*
 * Pools read connections to the database files. `GetCN` takes an idle one out of the pool or opens
 * a new one, and `GiveBack` resets its statements and puts it in front, to be reused first. Both
 * carry the round in which the connection was opened, and `CloseAll` raises the round to outdate
 * those still in use.
 */
#include "viewer/data/access/clsDatabaseMgr.h"

#include <sqlite3.h>

#include <algorithm>
#include <stdexcept>

namespace {

/// A statement that an exception left half read would hold on to what the connection saw then.
void EndAllStatements(Database& database) {
  sqlite3* handle = database.Raw().getHandle();
  for (sqlite3_stmt* statement = sqlite3_next_stmt(handle, nullptr); statement;
       statement = sqlite3_next_stmt(handle, statement))
    sqlite3_reset(statement);
}

/// Whether the connection's file was removed or replaced: it would go on reading the old one.
bool HasMoved(Database& database) {
  int moved = 0;
  // If the call fails, `moved` stays 0 and the connection counts as still good.
  sqlite3_file_control(database.Raw().getHandle(), "main", SQLITE_FCNTL_HAS_MOVED, &moved);
  return moved != 0;
}

}  // namespace

std::filesystem::path clsDatabaseMgr::Folder() const {
  const std::lock_guard lock(mMutex);
  return mFolder;
}

clsDatabaseMgr::Lease clsDatabaseMgr::GetCN(DatabaseFile file) {
  Lease lease;
  std::unique_lock lock(mMutex);
  mIdle.remove_if([&](Connection& idle) { return idle.file == file && HasMoved(idle.database); });
  const auto idle = std::ranges::find(mIdle, file, &Connection::file);
  if (idle != mIdle.end()) {
    lease.splice(lease.end(), mIdle, idle);
    return lease;
  }
  const std::filesystem::path path = mFolder / FileName(file);
  const int round = mRound;
  // Opening happens without the lock, so that a slow file does not hold up other threads.
  lock.unlock();
  try {
    lease.emplace_back(file, round, Database(path, Access::Read));
  } catch (const SQLite::Exception& error) {
    throw std::runtime_error(path.string() + ": " + error.what());
  }
  return lease;
}

void clsDatabaseMgr::GiveBack(Lease connection) {
  EndAllStatements(connection.front().database);
  const std::lock_guard lock(mMutex);
  // A connection of an earlier round stays in the parameter and is closed with it.
  if (connection.front().round == mRound) mIdle.splice(mIdle.begin(), connection);
}

void clsDatabaseMgr::CloseAll() {
  const std::lock_guard lock(mMutex);
  ++mRound;
  mIdle.clear();
}

void clsDatabaseMgr::SetFolder(std::filesystem::path folder) {
  {
    // The lock must end before `CloseAll`, which takes the same mutex.
    const std::lock_guard lock(mMutex);
    mFolder = std::move(folder);
  }
  CloseAll();
}
