/*
 * Turns the field notation of a record type into slots with byte positions, and finds them by
 * name. The slots stay in byte order; a separate index, sorted once, serves the binary search in
 * `Find`.
 */
#include "core/records/RecordType.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

Layout::Layout(const RecordType& type) {
  for (const std::string_view part : {type.head, type.fields, type.blocks}) {
    for (auto& [name, width] : ExpandFields(part)) {
      // Positions count from 1: after `RecordSpec 2`, `DataKubun` starts at 3 and `MakeDate` at 4.
      mSlots.push_back({std::move(name), mLength + 1, width});
      mLength += width;
    }
  }
  mByName.resize(mSlots.size());
  std::iota(mByName.begin(), mByName.end(), uint16_t{0});
  std::sort(mByName.begin(), mByName.end(),
            [&](uint16_t a, uint16_t b) { return mSlots[a].name < mSlots[b].name; });
}

const Layout::Slot& Layout::Find(std::string_view name) const {
  const auto found =
      std::lower_bound(mByName.begin(), mByName.end(), name,
                       [&](uint16_t i, std::string_view wanted) { return mSlots[i].name < wanted; });
  if (found == mByName.end() || mSlots[*found].name != name) {
    throw std::out_of_range("no field " + std::string(name));
  }
  return mSlots[*found];
}
