/*
 * Writes fields into one fixed-width string of code page 932 bytes, blank at first. The layout
 * gives each field its position and length. mIsFullWidth remembers which fields are padded with
 * full-width blanks, and as MakeFullWidth also empties its field, it has to come before the text.
 */
#include "samples/RecordBytes.h"

#include <algorithm>
#include <stdexcept>

RecordBytes::RecordBytes(const RecordType& type)
    : mLayout(std::make_shared<const Layout>(type)),
      mBytes(static_cast<size_t>(mLayout->Length()), ' '),
      mIsFullWidth(mLayout->Slots().size()) {
  // A block gets no CR LF, so its size can equal the length of its slot in SetBlock.
  if (type.name.empty()) return;
  mBytes += "\r\n";
  Set("RecordSpec", type.name);
}

RecordBytes& RecordBytes::MakeFullWidth(std::string_view field) {
  mIsFullWidth[IndexOf(mLayout->Find(field))] = true;
  return Set(field, "");
}

RecordBytes& RecordBytes::Set(std::string_view field, std::string_view text) {
  const Layout::Slot& slot = mLayout->Find(field);
  const size_t length = static_cast<size_t>(slot.length);
  std::optional<std::string> converted;
  // Plain ASCII is the same in both encodings and stays unconverted, which also leaves its padding
  // half width.
  if (std::any_of(text.begin(), text.end(), [](char c) { return static_cast<signed char>(c) < 0; })) {
    converted = Cp932FromUtf8(text);
    if (!converted) throw std::invalid_argument("no such text in code page 932: " + std::string(text));
    if (converted->size() > length) {
      // A cut through a double-byte character leaves half of it, which the way back drops.
      converted = Cp932FromUtf8(Utf8FromCp932(std::string_view(*converted).substr(0, length)));
    }
    text = *converted;
  }
  text = text.substr(0, length);
  char* rest = std::copy(text.begin(), text.end(), Place(slot));
  char* const end = Place(slot) + length;
  // Three free bytes become one full-width blank and one ordinary space.
  if (mIsFullWidth[IndexOf(slot)] && (converted || text.empty())) {
    while (end - rest >= 2) rest = std::copy_n("\x81\x40", 2, rest);
  }
  std::fill(rest, end, ' ');
  return *this;
}

RecordBytes& RecordBytes::SetNumber(std::string_view field, long long number) {
  PutNumber(mLayout->Find(field), number);
  return *this;
}

void RecordBytes::PutNumber(const Layout::Slot& slot, long long number) {
  // Digits are laid from the right: 57 in four places gives 0057 and no rest. In three places 1234
  // leaves a rest of 1 and throws, with the field already overwritten.
  long long rest = number;
  for (char* digit = Place(slot) + slot.length; digit != Place(slot); rest /= 10) {
    *--digit = static_cast<char>('0' + rest % 10);
  }
  if (rest != 0 || number < 0)
    throw std::invalid_argument(std::to_string(number) + " doesn't fit " + slot.name);
}

RecordBytes& RecordBytes::SetBlock(std::string_view field, const RecordBytes& block) {
  const Layout::Slot& slot = mLayout->Find(field);
  if (block.mBytes.size() != static_cast<size_t>(slot.length)) {
    throw std::invalid_argument("a block of another length than " + std::string(field));
  }
  std::copy(block.mBytes.begin(), block.mBytes.end(), Place(slot));
  return *this;
}
