#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "core/records/RecordType.h"
#include "core/records/RecordView.h"

/// A record being written, field by field: how the sample world and the tests make what the service would
/// deliver. All fields are blank until they are set. A type without a name is a block of another record.
///
/// Copies share the layout: whoever writes many records keeps a blank one and copies it.
class RecordBytes {
public:
  explicit RecordBytes(const RecordType& type);

  /// From now on the field is filled with full-width blanks, unless its text is of half width.
  RecordBytes& MakeFullWidth(std::string_view field);
  /// Takes UTF-8; a longer text is cut at a whole character, a shorter one filled with blanks.
  RecordBytes& Set(std::string_view field, std::string_view text);
  /// Right-aligned with leading zeros.
  RecordBytes& SetNumber(std::string_view field, long long number);
  /// Fills the field and those that follow it.
  template <typename Numbers>
  RecordBytes& SetNumbers(std::string_view firstField, const Numbers& numbers) {
    const Layout::Slot* slot = &mLayout->Find(firstField);
    for (const auto number : numbers) PutNumber(*slot++, number);
    return *this;
  }
  /// Puts a block, written by its own layout, where the record has it.
  RecordBytes& SetBlock(std::string_view field, const RecordBytes& block);

  RecordView View() const { return RecordView(mBytes); }
  /// The record as the service delivers it, CR LF included.
  const std::string& Bytes() const { return mBytes; }

private:
  void PutNumber(const Layout::Slot& slot, long long number);
  char* Place(const Layout::Slot& slot) { return mBytes.data() + slot.position - 1; }
  size_t IndexOf(const Layout::Slot& slot) const {
    return static_cast<size_t>(&slot - mLayout->Slots().data());
  }

  std::shared_ptr<const Layout> mLayout;
  std::string mBytes;
  std::vector<bool> mIsFullWidth;  ///< by field
};
