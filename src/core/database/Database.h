#pragma once

#include <SQLiteCpp/SQLiteCpp.h>

#include <atomic>
#include <filesystem>
#include <functional>
#include <initializer_list>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "core/database/Rows.h"

enum class Access {
  Read,    ///< of an existing file; never waits for a writer
  Write,   ///< to an existing file; waits a few seconds for another writer
  Create,  ///< as Write, and makes the file when it is missing: for the creator only
};

/// Why the engine refused something, as a log tells it to the user.
std::string ReasonText(const SQLite::Exception& error);

/// One connection to one database file. Statements are prepared once and kept. Errors are thrown as
/// SQLite::Exception. A connection belongs to one thread at a time; only the cancel flag is shared.
class Database {
public:
  Database(const std::filesystem::path& file, Access access);
  Database(Database&&) = default;
  /// It would close the connection before its statements.
  Database& operator=(Database&&) = delete;

  /// Kept for the life of the connection; reset and without bindings. Not to be used inside itself.
  SQLite::Statement& Prepared(const std::string& sql);

  /// Binds the texts in order and reads all rows.
  Rows Query(const std::string& sql, std::initializer_list<std::string_view> values = {});
  /// Runs a statement that gives no rows; returns how many rows it changed.
  int Execute(const std::string& sql, std::initializer_list<std::string_view> values = {});

  bool HasTable(std::string_view table);

  /// While the flag is true, every running and new statement ends with an SQLITE_INTERRUPT exception.
  /// The flag must outlive the connection; nullptr takes it away.
  void CancelWith(const std::atomic<bool>* cancelled);

  /// `givesUp` is asked while the connection waits for another writer: when it says so, the wait ends with an
  /// SQLITE_BUSY exception.
  void WaitUnless(std::function<bool()> givesUp);

  /// Writes the log back into the file and empties it, when no reader needs it any more.
  void Checkpoint();

  SQLite::Database& Raw() { return mDatabase; }

private:
  SQLite::Database mDatabase;
  std::map<std::string, SQLite::Statement, std::less<>> mStatements;
  std::unique_ptr<std::function<bool()>> mGivesUp;  ///< the engine keeps its address
};

/// A write transaction (BEGIN IMMEDIATE); rolled back when it is left without `Commit`.
class WriteTransaction {
public:
  explicit WriteTransaction(Database& database);
  ~WriteTransaction();
  WriteTransaction(const WriteTransaction&) = delete;
  WriteTransaction& operator=(const WriteTransaction&) = delete;

  void Commit();

private:
  Database& mDatabase;
  bool mOpen = false;
};

/// Holds what the connection sees steady while one page is read.
class ReadTransaction {
public:
  explicit ReadTransaction(Database& database);
  ~ReadTransaction();
  ReadTransaction(const ReadTransaction&) = delete;
  ReadTransaction& operator=(const ReadTransaction&) = delete;

private:
  Database& mDatabase;
};
