#pragma once

#include <optional>
#include <string_view>
#include <utility>
#include <vector>

#include "core/writers/RecordWriter.h"
#include "samples/RecordBytes.h"
#include "support/TestDatabase.h"

/// One more delivery of the same record: what changes in it, and what the table's only row holds afterwards.
struct Delivery {
  std::vector<std::pair<std::string_view, std::string_view>> fields;
  std::vector<std::pair<std::string_view, std::optional<std::string_view>>> row;
};

/// Stores them one after another and compares each time.
void ExpectDeliveries(TestDatabase& database, std::string_view table, RecordWriter& writer,
                      RecordBytes record, const std::vector<Delivery>& deliveries);
