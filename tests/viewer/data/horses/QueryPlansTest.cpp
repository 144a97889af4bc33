/*
 * Runs the reads behind the horse, foal and breeding-horse pages on the fixture's read-only
 * connection and checks that none of them goes through a whole table.
 */
#include "support/QueryPlans.h"

#include <gmock/gmock.h>

#include "HorsesTest.h"
#include "core/database/SearchIndexes.h"
#include "viewer/data/horses/clsDataHN.h"
#include "viewer/data/horses/clsDataSK.h"
#include "viewer/data/horses/clsDataUM.h"

TEST_F(HorsesTest, SourcesReadNoWholeTable) {
  // The indexes must exist before the reads, as SQLite picks its plans by them.
  for (const SearchIndex& index : SearchIndexes()) mData.Writer().Execute(index.CreateStatement());
  mData.Insert("UMA", {{"KettoNum", "2020000001"}});
  mData.Insert("SANKU",
               {{"KettoNum", "2024000001"}, {"FNum", "1"}, {"MNum", "2"}, {"BreederCode", "300100"}});
  // The number equals the sex code, so both a sire and a mare are tried.
  for (const char* sex : {"1", "2"}) mData.Insert("HANSYOKU", {{"HansyokuNum", sex}, {"SexCD", sex}});

  const auto reads = WholeTableReads(mDatabase, [&] {
    const DataRow horse = clsDataUM::ReadProfile(mDatabase, "2020000001").value().row;
    clsDataUM::ReadRunGrids(mDatabase, horse);
    clsDataUM::ReadWorkouts(mDatabase, horse);
    EXPECT_TRUE(clsDataSK::ReadProfile(mDatabase, "2024000001"));
    for (const char* key : {"1", "2"}) {
      const DataRow parent = clsDataHN::ReadProfile(mDatabase, key).value().row;
      // Heading plus one foal: the query really found something.
      EXPECT_EQ(clsDataHN::ReadProduce(mDatabase, parent, QDate(2024, 6, 1)).Rows(), 2);
    }
  });
  EXPECT_THAT(reads, testing::IsEmpty());
}
