/*
 * Builds one record as bytes in code page 932. It starts as blanks of the type's full length, and
 * each setter overwrites the bytes of one field in place, so later fields never move and the order
 * of calls doesn't matter.
 */
#include "core/records/RecordBytes.h"

#include <stdexcept>

RecordBytes::RecordBytes(const RecordType& type)
    : mLayout(type), mBytes(static_cast<size_t>(mLayout.Length()), ' ') {
  // A type without a name is a block such as `kResultsBlock`: it has no `RecordSpec` field, and a
  // line end would make it two bytes too long for `SetBlock`.
  if (type.name.empty()) return;
  mBytes += "\r\n";
  Set("RecordSpec", type.name);
}

RecordBytes& RecordBytes::Set(std::string_view field, std::string_view text) {
  const Layout::Slot& slot = mLayout.Find(field);
  std::optional<std::string> bytes = Cp932FromUtf8(text);
  if (!bytes) throw std::invalid_argument("no such text in code page 932: " + std::string(text));
  const size_t length = static_cast<size_t>(slot.length);
  if (bytes->size() > length) {
    // A cut through a double-byte character leaves half of it, which the way back drops.
    bytes = Cp932FromUtf8(Utf8FromCp932(std::string_view(*bytes).substr(0, length)));
  }
  // The blanks also fill the byte that a dropped half character leaves.
  bytes->resize(length, ' ');
  mBytes.replace(static_cast<size_t>(slot.position) - 1, length, *bytes);
  return *this;
}

RecordBytes& RecordBytes::SetNumber(std::string_view field, long long number) {
  const std::string digits = std::to_string(number);
  const size_t length = static_cast<size_t>(mLayout.Find(field).length);
  if (digits.size() > length) throw std::invalid_argument(digits + " is too long for " + std::string(field));
  // 42 in a field of four bytes becomes "0042".
  return Set(field, std::string(length - digits.size(), '0') + digits);
}

RecordBytes& RecordBytes::SetBlock(std::string_view field, const RecordBytes& block) {
  const Layout::Slot& slot = mLayout.Find(field);
  if (block.mBytes.size() != static_cast<size_t>(slot.length)) {
    throw std::invalid_argument("a block of another length than " + std::string(field));
  }
  mBytes.replace(static_cast<size_t>(slot.position) - 1, block.mBytes.size(), block.mBytes);
  return *this;
}
