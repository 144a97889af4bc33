/*
 * Stores one record repeatedly through the same writer and compares the table's only row each
 * time; fields set for one delivery stay set for those after it.
 */
#include "support/Deliveries.h"

#include <gtest/gtest.h>

void ExpectDeliveries(TestDatabase& database, std::string_view table, RecordWriter& writer,
                      RecordBytes record, const std::vector<Delivery>& deliveries) {
  int number = 0;
  for (const Delivery& delivery : deliveries) {
    SCOPED_TRACE(std::string(table) + ", delivery " + std::to_string(++number));
    for (const auto& [field, text] : delivery.fields) record.Set(field, text);
    writer.Store(record.View());
    const Rows rows = database.Read(table);
    // Must stop here, as rows[0] needs a row.
    ASSERT_EQ(rows.Size(), 1u);
    for (const auto& [column, text] : delivery.row) EXPECT_EQ(rows[0].Get(column), text) << column;
  }
}
