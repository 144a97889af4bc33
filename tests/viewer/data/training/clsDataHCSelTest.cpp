/*
 * Fills a small database with three horses and five workouts and checks the table drawn up from
 * them: its texts, colours and links, the choice by centre, the order after clicks and the way the
 * database is read. Tests get their table from List. It has two head rows, so the workouts begin
 * at row 2, which is why the column checks start there.
 */
#include "viewer/data/training/clsDataHCSel.h"

#include <gmock/gmock.h>

#include "support/GridTexts.h"
#include "support/QueryPlans.h"
#include "support/TestDatabase.h"
#include "viewer/data/format/Colours.h"

namespace {

using Centre = clsDataHCSel::Centre;

class clsDataHCSelTest : public testing::Test {
protected:
  // The rows differ where a test needs it: two totals of 0523 make a tie, 0000 has to sort behind
  // the real times, one owner is empty, and 2022000009 has no UMA row at all.
  clsDataHCSelTest() {
    Horse("2021000001", "ウメ", "2", "加藤", "山田　太郎　　");
    Horse("2012000002", "アオ", "1", "佐藤", "");
    Horse("2022000003", "イネ", "1", "伊藤", "中村");
    mData.Insert("CHOKYO", {{"ChokyosiCode", "00001"}});
    mData.Insert("BANUSI", {{"BanusiCode", "000001"}});
    Workout("20240501", "0605", "1", "2021000001", "0523");
    Workout("20240501", "0700", "0", "2012000002", "0000");
    Workout("20240501", "0910", "1", "2022000003", "0523");
    Workout("20240501", "1000", "0", "2022000009", "1012");
    Workout("20240430", "0600", "0", "2021000001", "0600");
  }

  void Horse(const char* number, const char* name, const char* sex, const char* trainer, const char* owner) {
    mData.Insert("UMA", {{"KettoNum", number},
                         {"Bamei", name},
                         {"SexCD", sex},
                         {"ChokyosiRyakusyo", trainer},
                         {"ChokyosiCode", "00001"},
                         {"BanusiName", owner},
                         {"BanusiCode", "000001"},
                         {"BreederName", "北　牧場"},
                         {"BreederCode", "000007"}});
  }

  void Workout(const char* day, const char* time, const char* centre, const char* horse, const char* total) {
    mData.Insert("HANRO", {{"ChokyoDate", day},
                           {"ChokyoTime", time},
                           {"TresenKubun", centre},
                           {"KettoNum", horse},
                           {"HaronTime4", total},
                           {"LapTime4", "141"},
                           {"HaronTime3", "0382"},
                           {"LapTime3", "133"},
                           {"HaronTime2", "0249"},
                           {"LapTime2", "126"},
                           {"LapTime1", "123"}});
  }

  clsGridData List(Centre centre = Centre::All) {
    return clsDataHCSel::Fetch(mData.Writer(), "20240501", centre);
  }

  TestDatabase mData;
};

}  // namespace

TEST_F(clsDataHCSelTest, ListsTheWorkoutsOfADay) {
  const clsGridData list = List();
  // Two head rows and four workouts; the one of 20240430 stays out.
  ASSERT_EQ(list.Rows(), 6);
  EXPECT_EQ(RowTexts(list, 0), "||||||４ハロン|４ハロン|３ハロン|３ハロン|２ハロン|２ハロン|１ハロン||");
  // No date of birth is stored, so the age comes from the year that begins the number: 2024 - 2021
  // = 3. The wide blanks within and behind the owner's name are dropped.
  EXPECT_EQ(RowTexts(list, 2),
            "   1| 6時 5分|栗東|加藤|ウメ|牝 3|52.3|14.1|38.2|13.3|24.9|12.6|12.3|山田太郎|北牧場");
  EXPECT_EQ(list.At(2, 5).fore, kRed);
  EXPECT_FALSE(list.At(3, 5).fore.isValid());
  const auto link = [&](int col) { return list.At(2, col).link + list.At(2, col).key; };
  EXPECT_EQ(link(3) + " " + link(4) + " " + link(13), "CH00001 UM2021000001 BN000001");
  // CHOKYO and BANUSI have rows for the linked codes, but nothing was inserted for breeder 000007,
  // so the name shows without a key.
  EXPECT_FALSE(list.At(2, 14).HasAKey()) << "this breeder has no page";

  // Without a UMA row the workout is still listed: the number takes the place of the name, and
  // trainer, sex, owner and breeder stay blank.
  EXPECT_EQ(RowTexts(list, 5), "   4|10時 0分|美浦||2022000009||101.2|14.1|38.2|13.3|24.9|12.6|12.3||");
  EXPECT_EQ(list.At(5, 4).toolTip, "この馬の詳細情報はありません");
  EXPECT_FALSE(list.At(5, 4).HasAKey());

  EXPECT_EQ(ColumnTexts(List(Centre::Miho), 4, 2), "アオ|2022000009");
  EXPECT_EQ(ColumnTexts(List(Centre::Ritto), 4, 2), "ウメ|イネ");
}

TEST_F(clsDataHCSelTest, SortsByWhatTheClickedColumnShows) {
  // Rows with nothing to show in the clicked column go to the end. In column 6, 52.3 comes before
  // 101.2, which a comparison of texts would turn round, and アオ with its 0000 is last. Column 12
  // shows 12.3 in all four rows, so its entry checks the ties alone.
  const struct {
    int col;
    const char* horses;
  } clicks[] = {
      {1, "2022000009|イネ|アオ|ウメ"},  {0, "ウメ|アオ|イネ|2022000009"},  {2, "アオ|2022000009|ウメ|イネ"},
      {3, "イネ|アオ|ウメ|2022000009"},  {4, "アオ|イネ|ウメ|2022000009"},  {5, "イネ|アオ|ウメ|2022000009"},
      {6, "イネ|ウメ|2022000009|アオ"},  {12, "アオ|イネ|ウメ|2022000009"}, {13, "イネ|ウメ|アオ|2022000009"},
      {14, "イネ|ウメ|アオ|2022000009"}, {1, "ウメ|アオ|イネ|2022000009"},
  };
  // Carried from click to click, as the effect depends on what came before: column 1 puts the
  // latest workout first when clicked on the fresh order, but the earliest first when clicked
  // after column 14.
  WorkoutOrder order;
  for (const auto& [col, horses] : clicks) {
    order = clsDataHCSel::OrderAfterClick(order, col);
    // Sorts a fresh list, so the result rests on the order alone and not on how the rows lay after
    // the last click.
    const clsGridData list = clsDataHCSel::Sorted(List(), order);
    EXPECT_EQ(ColumnTexts(list, 4, 2), horses) << col;
    EXPECT_EQ(ColumnTexts(list, 0, 2), "   1|   2|   3|   4") << col;
  }
}

TEST_F(clsDataHCSelTest, ReadsNoWholeTable) {
  CreateEssentialIndexes(mData.Writer());
  // Both queries run inside the callable handed to WholeTableReads, after the indexes exist.
  const auto read = [&] {
    List();
    EXPECT_EQ(clsDataHCSel::NewestDay(mData.Writer()), "20240501");
  };
  EXPECT_THAT(WholeTableReads(mData.Writer(), read), testing::IsEmpty());
}
