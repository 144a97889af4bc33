#pragma once

#include <optional>
#include <string>

#include "core/records/RecordView.h"

/// Why a record can't be what the service sent, in words for the user; nothing when it is sound.
///
/// Records carry no checksum. What shows is damage to their frame: a type that the service doesn't have, a
/// length that is not the type's, a race key that is none.
std::optional<std::string> RecordDamage(const RecordView& record);
