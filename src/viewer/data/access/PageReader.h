#pragma once

#include <atomic>
#include <map>
#include <optional>
#include <stdexcept>

#include "viewer/data/access/clsDatabaseMgr.h"

struct FetchCancelled : std::runtime_error {
  FetchCancelled() : std::runtime_error("cancelled") {}
};

/// The database files as one fetch reads them: each opened when first asked for, and unchanged from then on
/// whatever the builder writes. Used by a worker for a whole fetch, and by the window's thread for a page's
/// master row.
class PageReader {
public:
  explicit PageReader(clsDatabaseMgr& databases, const std::atomic<bool>* cancelled = nullptr);
  ~PageReader();
  PageReader(const PageReader&) = delete;
  PageReader& operator=(const PageReader&) = delete;

  Database& Main() { return File(DatabaseFile::Main); }
  /// Throws when the file is missing, or when the fetch is cancelled.
  Database& File(DatabaseFile file);
  bool Has(DatabaseFile file) const { return mDatabases.Has(file); }

  /// A reader for another thread of the same fetch, cancelled with it. It may see a later state of the data.
  PageReader Another() const { return PageReader(mDatabases, mCancelled); }

private:
  struct Opened {
    clsDatabaseMgr::Lease connection;
    std::optional<ReadTransaction> transaction;
  };

  clsDatabaseMgr& mDatabases;
  const std::atomic<bool>* mCancelled;
  std::map<DatabaseFile, Opened> mOpened;
};
