#pragma once

#include <filesystem>
#include <string_view>
#include <vector>

/// Reads a file of records that each end in CR LF, however large, through one block of memory.
///
/// No byte of a Japanese character looks like a line end, so searching for one is safe.
class RecordFile {
public:
  RecordFile() = default;
  ~RecordFile() { Close(); }
  RecordFile(const RecordFile&) = delete;
  RecordFile& operator=(const RecordFile&) = delete;

  /// `JvResult::kOk`, `kFileMissing` or `kFileDamaged`.
  int Open(const std::filesystem::path& file);
  bool IsOpen() const { return mFile >= 0; }
  void Close();

  /// The record's length, `JvResult::kFileEnd`, or `kFileDamaged` when the rest is no whole record. `record`
  /// stays valid until the next call.
  int Next(std::string_view& record);

private:
  /// False when reading fails; otherwise there is more of the file in the block, or its end is reached.
  bool Fill();

  int mFile = -1;
  std::vector<char> mBlock;
  size_t mStart = 0;  ///< of the next record
  size_t mEnd = 0;    ///< of what is read
  bool mFileEnds = false;
};
