/*
 * Fills a grid with links of seven kinds, drops those whose target has no row, and checks that the
 * cell texts survive.
 */
#include "viewer/data/access/DeadLinks.h"

#include <gtest/gtest.h>

#include "support/GridTexts.h"
#include "support/TestDatabase.h"
#include "viewer/grid/GridPen.h"

TEST(DeadLinks, BecomePlainTextWhileTheOthersStay) {
  TestDatabase data;
  data.Insert("UMA", {{"KettoNum", "1"}});
  data.Insert("HANSYOKU", {{"HansyokuNum", "2"}});
  data.Insert("KISYU", {{"KisyuCode", "3"}});
  data.Insert("CHOKYO", {{"ChokyosiCode", "4"}});
  data.Insert("BANUSI", {{"BanusiCode", "5"}});
  data.Insert("SEISAN", {{"BreederCode", "6"}});
  clsGridData grid;
  GridPen pen(grid);
  // Keys 1 to 6 each exist in a single table, so a row keeps one looked-up link. RA stays although
  // no race was inserted. The second "1" shows that a repeated key is treated alike in both rows.
  for (const char* key : {"1", "2", "3", "4", "5", "6", "1"}) {
    for (const char* page : {"UM", "HN", "KS", "CH", "BN", "BR", "RA"}) pen.Put(page).LinkTo(page, key);
    pen.NextRow();
  }
  DropDeadLinks(data.Writer(), grid);

  QStringList links;
  for (int row = 0; row < grid.Rows(); ++row) links << RowLinks(grid, row);
  EXPECT_EQ(links.join(u'|'), "UM1 RA1|HN2 RA2|KS3 RA3|CH4 RA4|BN5 RA5|BR6 RA6|UM1 RA1");
  EXPECT_EQ(RowTexts(grid, 0), "UM|HN|KS|CH|BN|BR|RA");
}
