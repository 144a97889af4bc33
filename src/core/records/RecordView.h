#pragma once

#include <string>
#include <string_view>

#include "core/records/RecordType.h"
#include "core/text/Cp932.h"

/// One delivered record, cut by 1-based byte positions. A cut past its end gives a shorter text; the line end
/// behind the last field is no part of it.
class RecordView {
public:
  explicit RecordView(std::string_view bytes)
      : mBytes(bytes.substr(0, bytes.size() - (bytes.ends_with("\r\n") ? 2 : 0))) {}

  std::string_view Bytes() const { return mBytes; }
  std::string_view Cut(int position, int length) const {
    const size_t begin = static_cast<size_t>(position) - 1;
    return begin < mBytes.size() ? mBytes.substr(begin, static_cast<size_t>(length)) : std::string_view();
  }
  std::string_view Cut(const Layout::Slot& field) const { return Cut(field.position, field.length); }
  std::string Text(const Layout::Slot& field) const { return Utf8FromCp932(Cut(field)); }

  std::string_view Type() const { return Cut(1, 2); }
  std::string_view DataKubun() const { return Cut(3, 1); }

  /// Of a record that begins like `kRaceHead`; the first two also of one about a meeting day.
  std::string_view Day() const { return Cut(12, 8); }
  std::string_view MeetingKey() const { return Cut(12, 10); }  ///< the day and the racecourse
  std::string_view RaceNum() const { return Cut(26, 2); }
  std::string RaceKey() const { return std::string(MeetingKey()).append(RaceNum()); }

private:
  std::string_view mBytes;
};
