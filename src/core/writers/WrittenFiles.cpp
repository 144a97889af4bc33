/*
 * Opens the database files for writing and keeps at most one transaction among them. WriteTo comes
 * before the rows of a file: it commits the former file and begins anew. The last file needs a
 * Commit of its own.
 */
#include "core/writers/WrittenFiles.h"

#include <algorithm>
#include <tuple>

WrittenFiles::WrittenFiles(const std::filesystem::path& folder, const BuilderSettings& settings)
    : mFolder(folder) {
  // The database is built in place inside the map, so it need not be copied or moved.
  mFiles.emplace(std::piecewise_construct, std::forward_as_tuple(DatabaseFile::Main),
                 std::forward_as_tuple(folder / FileName(DatabaseFile::Main), Access::Write));
  if (settings.ImportsVotes()) Open(DatabaseFile::Votes);
  if (settings.ImportsTrifectaOdds()) Open(DatabaseFile::Trifecta);
}

void WrittenFiles::Open(DatabaseFile file) {
  if (!std::filesystem::exists(mFolder / FileName(file))) return;
  const auto [entry, isNew] = mFiles.emplace(std::piecewise_construct, std::forward_as_tuple(file),
                                             std::forward_as_tuple(mFolder / FileName(file), Access::Write));
  const std::vector<Table>& tables = AllTables();
  const bool isWhole = std::all_of(tables.begin(), tables.end(), [&](const Table& table) {
    return table.file != file || entry->second.HasTable(table.name);
  });
  // A file that lacks one of its tables is dropped again, and Find gives nullptr for it.
  if (!isWhole) mFiles.erase(entry);
}

Database* WrittenFiles::Find(DatabaseFile file) {
  const auto found = mFiles.find(file);
  return found == mFiles.end() ? nullptr : &found->second;
}

void WrittenFiles::WaitUnless(const std::function<bool()>& givesUp) {
  for (auto& [file, database] : mFiles) database.WaitUnless(givesUp);
}

void WrittenFiles::WriteTo(DatabaseFile file) {
  if (mTransaction && mWritten == file) return;
  Commit();
  // Throws std::out_of_range for a file that was not opened, so optional files need a look with
  // Find first.
  mTransaction.emplace(mFiles.at(file));
  mWritten = file;
}

void WrittenFiles::Commit() {
  if (!mTransaction) return;
  // The transaction is still open here, so rows that the action adds to this file are committed
  // with the others. It must not turn to another file, which would enter Commit again.
  if (mBeforeCommit) mBeforeCommit(mWritten);
  mTransaction->Commit();
  mTransaction.reset();
}
