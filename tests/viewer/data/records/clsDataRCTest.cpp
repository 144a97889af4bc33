/*
 * Writes RECORD rows into a fresh database, reads one back by its key and compares the finished
 * page texts, colours and links. The key itself holds date, racecourse and race number, and its
 * neighbours are the records before and after it in time. Blank codes, names and whole rows must
 * give empty cells rather than errors.
 */
#include "viewer/data/records/clsDataRC.h"

#include <gtest/gtest.h>

#include "support/GridTexts.h"
#include "support/RecordRows.h"
#include "viewer/data/format/Colours.h"

TEST(clsDataRCTest, ShowsARecordWithItsHoldersAndNeighbours) {
  TestDatabase data;
  // Neighbours of the record below: they share its racecourse 06 and the ending 200017 but differ
  // in the two digits before it (12, 13, 14). This one has race number 00, so its text ends after
  // the date.
  InsertRecord(data, "120190105060012200017");
  InsertRecord(data, "120230305060914200017");
  InsertRecord(data, "120200412061113200017",
               "MakeDate='20200413', RecTime='1574', TenkoCD='1', SibaBabaCD='1', DirtBabaCD='0', "
               "RecUmaBamei1='アオ　　', RecUmaSexCD1='1', RecUmaKettoNum1='2016100001', RecUmaFutan1='570', "
               "RecUmaKisyuName1='山田　太郎　', RecUmaChokyosiName1='林', RecUmaBamei2='　　', "
               "RecUmaBamei3='ウメ', RecUmaSexCD3='2', RecUmaKettoNum3='2017100001', RecUmaFutan3='545', "
               "RecUmaKisyuName3='アレクサンダー'");
  const clsDataRC record = clsDataRC::Fetch(data.Writer(), "120200412061113200017").value();
  EXPECT_EQ(record.title, "中山 2000m 芝・右 サラ系３歳上");
  EXPECT_EQ(record.madeOn, "2020年 4月13日作成");
  EXPECT_EQ(record.race, "2020年 4月12日 11R 天候 晴　芝：良");
  EXPECT_EQ(record.next.text + "|" + record.next.key, "2023年 3月 5日 9R|120230305060914200017");
  EXPECT_EQ(record.previous.text + "|" + record.previous.key, "2019年 1月 5日 |120190105060012200017");
  EXPECT_EQ(ColumnTexts(record.holders, 1, 0),
            "1分57秒4|アオ　　　　　　　|牡 4|山田　太郎　(57.0)|林　　　　　　　　");
  EXPECT_EQ(ColumnTexts(record.holders, 2, 0), "||||");
  // The jockey's name is cut to six characters to leave room for the weight, 545 becoming 54.5.
  EXPECT_EQ(record.holders.At(3, 3).text, "アレクサンダ(54.5)");
  EXPECT_EQ(record.holders.At(2, 3).fore, kRed);
  EXPECT_FALSE(record.holders.At(2, 1).fore.isValid());
}

TEST(clsDataRCTest, NamesTheRaceOfAG1Record) {
  TestDatabase data;
  InsertRecord(data, "220231223061019410052",
               "Hondai='大障害　　', GradeCD='F', SibaBabaCD='2', DirtBabaCD='3'");
  const clsDataRC record = clsDataRC::Fetch(data.Writer(), "220231223061019410052").value();
  EXPECT_TRUE(record.title.startsWith("大障害(J･ＧⅠ)中山 4100m 障害")) << record.title.toStdString();
  EXPECT_EQ(record.race, "2023年12月23日 10R 天候 　芝：稍重 ダ：重");
  EXPECT_FALSE(record.next.HasAKey() || record.previous.HasAKey());
}

TEST(clsDataRCTest, BearsAnyKeyAndARowOfNulls) {
  TestDatabase data;
  data.Insert("RECORD", {{"KeyCord", "1"}});
  // Without a holder only column 0 is left, whereas a blank second holder between two others keeps
  // its column.
  EXPECT_EQ(clsDataRC::Fetch(data.Writer(), "1").value().holders.Cols(), 1);
  // The key has to be compared as plain text; as part of the SQL it would match the row above.
  EXPECT_FALSE(clsDataRC::Fetch(data.Writer(), "' OR '1'='1"));
}
