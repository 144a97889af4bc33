#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "core/text/FieldList.h"

/// One record type of the service: its fields in order, without gaps, from byte 1 on. The notation is that of
/// ExpandFields; a field named "-" is never read. Every record ends with CR LF behind its last field.
struct RecordType {
  std::string_view name;
  /// The fields that the type shares with others, then its own.
  std::string_view head;
  std::string_view fields;
  /// Blocks at the end, each with a layout of its own and stored as a row of its own.
  std::string_view blocks = {};

  constexpr int Length() const { return TotalWidth(head) + TotalWidth(fields) + TotalWidth(blocks); }
};

/// How every record begins.
#define RANIKA_RECORD_START "RecordSpec 2 DataKubun 1 MakeDate 8 "

/// How every record of one race begins. The race key is `Year` to `JyoCD` followed by `RaceNum`.
inline constexpr std::string_view kRaceHead =
    RANIKA_RECORD_START "Year 4 MonthDay 4 JyoCD 2 Kaiji 2 Nichiji 2 RaceNum 2 ";

/// The fields of a record type with their places.
class Layout {
public:
  struct Slot {
    std::string name;
    int position;  ///< of the first byte, from 1
    int length;
  };

  explicit Layout(const RecordType& type);

  const std::vector<Slot>& Slots() const { return mSlots; }
  /// Throws std::out_of_range for a name that the type lacks.
  const Slot& Find(std::string_view name) const;
  int Length() const { return mLength; }

private:
  std::vector<Slot> mSlots;
  std::vector<uint16_t> mByName;  ///< the slots' indices in the order of their names
  int mLength = 0;
};
