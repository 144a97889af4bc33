/*
 * Hands out CR LF records as views into one reused block. Next searches the unread bytes from
 * mStart to mEnd, and only when they hold no record end does Fill move them to the front and read
 * more behind them. Open must succeed before Next is called.
 */
#include "core/link/RecordFile.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>

#include "core/link/JvLink.h"

namespace {

constexpr size_t kBlockSize = 1 << 20;
// Next calls Fill with at most kLongestRecord unread bytes, so the block still has room and a read
// of 0 bytes can only mean the end of the file.
static_assert(kBlockSize > 2 * JvLink::kLongestRecord);

}  // namespace

int RecordFile::Open(const std::filesystem::path& file) {
  Close();
  mFile = open(file.c_str(), O_RDONLY | O_CLOEXEC);
  if (mFile < 0) return errno == ENOENT ? JvResult::kFileMissing : JvResult::kFileDamaged;
  mBlock.resize(kBlockSize);
  mStart = mEnd = 0;
  mFileEnds = false;
  return JvResult::kOk;
}

void RecordFile::Close() {
  if (mFile >= 0) close(mFile);
  mFile = -1;
}

bool RecordFile::Fill() {
  std::memmove(mBlock.data(), mBlock.data() + mStart, mEnd - mStart);
  mEnd -= mStart;
  mStart = 0;
  ssize_t count;
  do {
    count = read(mFile, mBlock.data() + mEnd, mBlock.size() - mEnd);
  } while (count < 0 && errno == EINTR);
  if (count < 0) return false;
  mFileEnds = count == 0;
  mEnd += count;
  return true;
}

int RecordFile::Next(std::string_view& record) {
  size_t searched = 0;
  while (true) {
    const std::string_view rest(mBlock.data() + mStart, mEnd - mStart);
    const size_t lineFeed = rest.find('\n', searched);
    if (lineFeed != rest.npos) {
      searched = lineFeed + 1;
      // A line feed without a carriage return before it belongs to the record, so the search goes
      // on behind it.
      if (lineFeed == 0 || rest[lineFeed - 1] != '\r') continue;
      if (searched > JvLink::kLongestRecord) return JvResult::kFileDamaged;
      record = rest.substr(0, searched);
      mStart += searched;
      return static_cast<int>(searched);
    }
    searched = rest.size();
    if (mFileEnds) return rest.empty() ? JvResult::kFileEnd : JvResult::kFileDamaged;
    if (searched > JvLink::kLongestRecord || !Fill()) return JvResult::kFileDamaged;
  }
}
