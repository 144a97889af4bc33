#include "core/records/RecordType.h"

#include <algorithm>
#include <stdexcept>

Layout::Layout(const RecordType& type) {
  for (const std::string_view part : {type.head, type.fields, type.blocks}) {
    for (auto& [name, width] : ExpandFields(part)) {
      mSlots.push_back({std::move(name), mLength + 1, width});
      mLength += width;
    }
  }
}

const Layout::Slot& Layout::Find(std::string_view name) const {
  const auto found =
      std::find_if(mSlots.begin(), mSlots.end(), [&](const Slot& slot) { return slot.name == name; });
  if (found == mSlots.end()) throw std::out_of_range("no field " + std::string(name));
  return *found;
}
