/*
 * Holds the open database files of one import and the single transaction that may be running on
 * them. WriteTo moves that transaction from file to file, committing the former one, and Commit
 * runs the hook before it closes. Main is opened at once and the others on request.
 */
#include "builder/import/ImportFiles.h"

#include <algorithm>
#include <tuple>

ImportFiles::ImportFiles(const std::filesystem::path& folder) : mFolder(folder) {
  mFiles.emplace(std::piecewise_construct, std::forward_as_tuple(DatabaseFile::Main),
                 std::forward_as_tuple(folder / FileName(DatabaseFile::Main), Access::Write));
}

void ImportFiles::Open(DatabaseFile file) {
  if (!std::filesystem::exists(mFolder / FileName(file))) return;
  // Builds the database in place inside the map, whose entries don't move, so pointers from Find
  // hold until the entry is erased.
  const auto [entry, isNew] = mFiles.emplace(std::piecewise_construct, std::forward_as_tuple(file),
                                             std::forward_as_tuple(mFolder / FileName(file), Access::Write));
  const std::vector<Table>& tables = AllTables();
  const bool isWhole = std::all_of(tables.begin(), tables.end(), [&](const Table& table) {
    return table.file != file || entry->second.HasTable(table.name);
  });
  if (!isWhole) mFiles.erase(entry);
}

Database* ImportFiles::Find(DatabaseFile file) {
  const auto found = mFiles.find(file);
  return found == mFiles.end() ? nullptr : &found->second;
}

void ImportFiles::WriteTo(DatabaseFile file) {
  if (mTransaction && mWritten == file) return;
  Commit();
  // Throws when the file was never opened, so callers ask Find first.
  mTransaction.emplace(mFiles.at(file));
  mWritten = file;
}

void ImportFiles::Commit() {
  if (!mTransaction) return;
  // The hook runs while the transaction is still open, so rows that writers have held back are
  // committed with it.
  if (mBeforeCommit) mBeforeCommit(mWritten);
  mTransaction->Commit();
  mTransaction.reset();
}
