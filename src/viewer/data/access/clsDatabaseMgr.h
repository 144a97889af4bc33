#pragma once

#include <filesystem>
#include <list>
#include <mutex>

#include "core/database/Database.h"
#include "core/database/Schema.h"

/// The database folder as all pages read it. Connections are kept open with their prepared statements:
/// opening one parses the schema anew. May be used from any thread.
class clsDatabaseMgr {
public:
  struct Connection {
    DatabaseFile file;
    int round;
    Database database;
  };
  /// Moves from the pool to its user and back without a copy.
  using Lease = std::list<Connection>;

  explicit clsDatabaseMgr(std::filesystem::path folder) : mFolder(std::move(folder)) {}

  std::filesystem::path Folder() const;
  std::filesystem::path Path(DatabaseFile file) const { return Folder() / FileName(file); }
  bool Has(DatabaseFile file) const {
    std::error_code unreadable;
    return std::filesystem::exists(Path(file), unreadable);
  }

  /// One connection, for reading; throws when the file is missing or can't be opened.
  Lease GetCN(DatabaseFile file);
  void GiveBack(Lease connection);

  /// Closes all connections, those in use as soon as they are given back.
  void CloseAll();
  /// Closes all connections and reads another folder from now on.
  void SetFolder(std::filesystem::path folder);

private:
  mutable std::mutex mMutex;
  std::filesystem::path mFolder;
  Lease mIdle;
  int mRound = 0;
};
