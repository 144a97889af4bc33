#include "core/database/Database.h"

#include <sqlite3.h>

#include <chrono>
#include <thread>

namespace {

constexpr int kWriterWaitMs = 10'000;
/// Readers meet a lock only for the moment in which the log is recovered or removed, and a window may be
/// waiting for them.
constexpr int kReaderWaitMs = 1'000;
constexpr int kLockPauseMs = 20;

int OpenFlags(Access access) {
  // The engine's memory statistics, which nobody reads, would cost a lock for every allocation. They can only
  // be turned off before the first connection.
  [[maybe_unused]] static const int result = sqlite3_config(SQLITE_CONFIG_MEMSTATUS, 0);
  // One thread at a time uses a connection: it needs no locks of its own.
  return SQLite::OPEN_READWRITE | SQLite::OPEN_NOMUTEX | (access == Access::Create ? SQLite::OPEN_CREATE : 0);
}

void Bind(SQLite::Statement& statement, std::initializer_list<std::string_view> values) {
  int index = 0;
  for (const std::string_view value : values) statement.bind(++index, std::string(value));
}

}  // namespace

std::string ReasonText(const SQLite::Exception& error) {
  switch (error.getErrorCode()) {
    case SQLITE_BUSY:
      return "データベースは他のプログラムが使用しています。";
    case SQLITE_READONLY:
      return "データベースに書き込めません。フォルダとその中のファイルのアクセス権を確認してください。";
    default:
      return error.what();
  }
}

Database::Database(const std::filesystem::path& file, Access access)
    : mDatabase(file.string(), OpenFlags(access), access == Access::Read ? kReaderWaitMs : kWriterWaitMs) {
  if (access == Access::Read) {
    // Opened read-only, the last reader to close would leave the log files behind.
    mDatabase.exec("PRAGMA query_only = ON");
    // In KiB. The runs of a page's horses lie on thousands of pages, and share many of their races.
    mDatabase.exec("PRAGMA cache_size = -32768");
  } else {
    mDatabase.exec("PRAGMA synchronous = NORMAL");
    // In KiB. Rows arrive in any order of their keys: with the default of 2 MB, storing hundreds of thousands
    // takes twice as long, because index pages are read again and again.
    mDatabase.exec("PRAGMA cache_size = -65536");
  }
}

SQLite::Statement& Database::Prepared(const std::string& sql) {
  auto found = mStatements.find(sql);
  if (found == mStatements.end()) found = mStatements.emplace(sql, SQLite::Statement(mDatabase, sql)).first;
  found->second.tryReset();
  found->second.clearBindings();
  return found->second;
}

Rows Database::Query(const std::string& sql, std::initializer_list<std::string_view> values) {
  SQLite::Statement& statement = Prepared(sql);
  Bind(statement, values);
  return Rows(statement);
}

int Database::Execute(const std::string& sql, std::initializer_list<std::string_view> values) {
  SQLite::Statement& statement = Prepared(sql);
  Bind(statement, values);
  const int changed = statement.exec();
  statement.reset();
  return changed;
}

bool Database::HasTable(std::string_view table) {
  return !Query("SELECT 1 FROM sqlite_master WHERE type = 'table' AND name = ? COLLATE NOCASE", {table})
              .Empty();
}

void Database::CancelWith(const std::atomic<bool>* cancelled) {
  const auto isCancelled = [](void* flag) {
    return static_cast<int>(static_cast<const std::atomic<bool>*>(flag)->load());
  };
  constexpr int kInstructionsBetweenLooks = 1000;
  sqlite3_progress_handler(mDatabase.getHandle(), kInstructionsBetweenLooks,
                           cancelled ? +isCancelled : nullptr, const_cast<std::atomic<bool>*>(cancelled));
}

void Database::WaitUnless(std::function<bool()> givesUp) {
  const auto waits = [](void* function, int pauses) -> int {
    if (pauses * kLockPauseMs >= kWriterWaitMs || (*static_cast<std::function<bool()>*>(function))())
      return 0;
    std::this_thread::sleep_for(std::chrono::milliseconds(kLockPauseMs));
    return 1;
  };
  mGivesUp = std::make_unique<std::function<bool()>>(std::move(givesUp));
  sqlite3_busy_handler(mDatabase.getHandle(), waits, mGivesUp.get());
}

void Database::Checkpoint() {
  // Readers may keep it from finishing; a later writer then empties the log.
  sqlite3_wal_checkpoint_v2(mDatabase.getHandle(), nullptr, SQLITE_CHECKPOINT_TRUNCATE, nullptr, nullptr);
}

WriteTransaction::WriteTransaction(Database& database) : mDatabase(database) {
  mDatabase.Execute("BEGIN IMMEDIATE");
  mOpen = true;
}

WriteTransaction::~WriteTransaction() {
  if (!mOpen) return;
  try {
    mDatabase.Execute("ROLLBACK");
  } catch (const SQLite::Exception&) {
    // The engine has rolled back by itself, as it does when the disk is full.
  }
}

void WriteTransaction::Commit() {
  mDatabase.Execute("COMMIT");
  mOpen = false;
}

ReadTransaction::ReadTransaction(Database& database) : mDatabase(database) {
  mDatabase.Execute("BEGIN");
}

ReadTransaction::~ReadTransaction() {
  try {
    mDatabase.Execute("COMMIT");
  } catch (const SQLite::Exception&) {
    // A cancelled connection refuses even this; closing it ends the transaction.
  }
}
