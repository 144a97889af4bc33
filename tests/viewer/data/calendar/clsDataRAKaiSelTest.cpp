/*
 * Fills SCHEDULE with race days and checks the calendar made from them in two steps: ReadDays
 * picks the days of a year and racecourse, Grid orders and lays them out. The fixture writes
 * through its test database and reads through a second, read-only connection to the same file.
 */
#include "viewer/data/calendar/clsDataRAKaiSel.h"

#include <gtest/gtest.h>

#include "support/GridTexts.h"
#include "support/TestDatabase.h"
#include "viewer/data/calendar/MeetingYears.h"
#include "viewer/data/format/Colours.h"

namespace {

class Calendar : public testing::Test {
protected:
  // The key is year, month and day, then racecourse: "2018010606" is 6 January 2018 at racecourse
  // 06. The weekday is fixed, so every date shows 土.
  void InsertDay(std::string_view key, std::string_view dataKubun = "3") {
    mData.Insert("SCHEDULE", {{"KeyCord", key},
                              {"Year", key.substr(0, 4)},
                              {"MonthDay", key.substr(4, 4)},
                              {"JyoCD", key.substr(8, 2)},
                              {"YoubiCD", "1"},
                              {"DataKubun", dataKubun},
                              {"RaceOmo", "金杯 "},
                              {"Jyusyo1GradeCD", "G"},
                              {"Race5", "金杯"},
                              {"Race11", "金杯"}});
  }

  clsGridData Grid(const char* racecourse, MeetingOrder order) {
    return clsDataRAKaiSel::Grid(clsDataRAKaiSel::ReadDays(mDatabase, "2018", racecourse), order);
  }

  TestDatabase mData;
  Database mDatabase{mData.File(), Access::Read};
};

}  // namespace

TEST_F(Calendar, ListsTheMeetingsOfAYear) {
  for (const char* key :
       {"2018010606", "2018010605", "2018122806", "2017123105", "2019010505", "2018030344"}) {
    InsertDay(key);
  }
  InsertDay("2018020305", "9");
  // "00" asks for no particular racecourse. Even so, the day at racecourse 44 and the one with
  // DataKubun 9 stay out.
  EXPECT_EQ(ColumnTexts(Grid("00", MeetingOrder::NewestFirst), 0),
            "2018年12月28日(土)|2018年 1月 6日(土)|2018年 1月 6日(土)");
  // Racecourse 05 comes before 06, and within 06 the newest day is first.
  EXPECT_EQ(ColumnTexts(Grid("00", MeetingOrder::ByRacecourse), 0),
            "2018年 1月 6日(土)|2018年12月28日(土)|2018年 1月 6日(土)");
  EXPECT_EQ(ColumnTexts(Grid("05", MeetingOrder::NewestFirst), 1), "東京");
  EXPECT_EQ(ReadMeetingYears(mDatabase, "SCHEDULE", 2017), QStringList({"2018", "2017"}));
}

TEST_F(Calendar, LinksToTheRaces) {
  InsertDay("2018010606");
  const clsGridData grid = Grid("06", MeetingOrder::NewestFirst);
  EXPECT_EQ(grid.At(1, 2).key, "201801060611") << "the main race is one of the last five";
  EXPECT_EQ(grid.At(1, 3).text, "ＪＧⅡ");
  // Race n stands in column n + 3, so race 5 is in column 8 and twelve races make 16 columns. Race
  // 1 has no name and therefore no link.
  EXPECT_EQ(grid.At(1, 8).key, "201801060605");
  EXPECT_FALSE(grid.At(1, 4).HasAKey());
  EXPECT_EQ(grid.Cols(), 16);
}
