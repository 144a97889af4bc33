/*
 * Checks the list of horses that belong to a trainer, an owner or a breeder, and how clicks on its
 * heads sort it. Three horses, A, B and C, differ in birth, state, wins and people, so an order
 * can be read as a word such as CAB. Clicks() makes a list, sorts it click by click and collects
 * these words, while mOrder carries the chosen order on to the next list.
 */
#include "viewer/data/people/HorseListGrid.h"

#include <gtest/gtest.h>

#include "support/GridTexts.h"
#include "support/TestDatabase.h"

namespace {

using enum HorsesOf;

class HorseList : public testing::Test {
protected:
  HorseList() {
    // B, C, A is neither the order of names nor that of birth, so a list left unsorted would show.
    Insert("B", "20200401", "1", "0", "2", "1", "あ", "2", "Y");
    Insert("C", "20220301", "0", "1", "10", "2", "あ", "3", "X");
    Insert("A", "20210501", "1", "0", "0", "1", "い", "1", "Z");
    mData.Insert(
        "UMA", {{"KettoNum", "another's"}, {"ChokyosiCode", "2"}, {"BanusiCode", "2"}, {"BreederCode", "2"}});
  }

  /// The horse's number is its name.
  void Insert(const char* name, const char* born, const char* struckOff, const char* inStable,
              const char* wins, const char* centre, const char* trainer, const char* breeder,
              const char* origin) {
    mData.Insert("UMA", {{"KettoNum", name},
                         {"Bamei", name},
                         {"BirthDate", born},
                         {"DelKubun", struckOff},
                         {"ZaikyuFlag", inStable},
                         {"SogoChakukaisu1", wins},
                         {"TozaiCD", centre},
                         {"ChokyosiRyakusyo", trainer},
                         {"BreederName", breeder},
                         {"SanchiName", origin},
                         {"BanusiName", "主"},
                         {"SexCD", "1"},
                         {"UmaKigoCD", "06"},
                         {"ChokyosiCode", "1"},
                         {"BanusiCode", "1"},
                         {"BreederCode", "1"}});
  }

  clsGridData List(HorsesOf role) {
    // The two dates are years apart to tell them from each other: C, born in 2022, must be 2 by
    // the data of 2024, not 8 by today's 2030.
    const Person person{"1", ReadRow(mData.Writer(), "SELECT '20240101' AS MakeDate"), QDate(2030, 1, 1)};
    return HorseListGrid(mData.Writer(), person, role, mOrder);
  }

  /// The names after each click; "-" for a click that does nothing.
  QString Clicks(HorsesOf role, std::initializer_list<int> cols) {
    clsGridData grid = List(role);
    // The first word is the order before a click.
    QStringList orders{ColumnTexts(grid, 2).remove(u'|')};
    for (const int col : cols) {
      orders << (SortHorseList(grid, col, role, mOrder) ? ColumnTexts(grid, 2).remove(u'|') : "-");
      // The numbers stay in place while the horses move, and the key must move with its horse.
      EXPECT_EQ(ColumnTexts(grid, 0), "   1|   2|   3");
      EXPECT_EQ(grid.At(1, 2).key, grid.At(1, 2).text);
    }
    return orders.join(u' ');
  }

  TestDatabase mData;
  HorseOrder mOrder;
};

TEST_F(HorseList, ShowsTheTwoOtherPeopleAndTheAgeOnTheDayOfTheData) {
  const std::tuple<HorsesOf, const char*, const char*> cases[] = {
      {Trainer, "馬主名|生産者名", "主|3"},
      {Owner, "調教師名|生産者名", "(栗東)　あ|3"},
      {Breeder, "馬主名|調教師名", "主|(栗東)　あ"}};
  for (const auto& [role, heads, people] : cases) {
    const clsGridData grid = List(role);
    EXPECT_EQ(RowTexts(grid, 0),
              QString(" No |馬記号|馬 名|性齢|毛色|登録|在厩|総合着回数|獲得本賞金|%1|父|母|産地名|生年月日")
                  .arg(heads));
    EXPECT_EQ(RowTexts(grid, 1),
              QString("   1|(外)|C|牡 2|||在厩|10- 0- 0- 0- 0- 0|0万|%1|||X|2022年 3月 1日").arg(people));
    EXPECT_EQ(ColumnTexts(grid, 5), "|抹消|抹消");
  }
}

/// Lists are read in batches of 256: these end with a batch, and within the third one.
TEST_F(HorseList, HoldsEveryHorseOfALongList) {
  QStringList names{"C", "A", "B"};
  for (const int horses : {256, 600}) {
    WriteTransaction transaction(mData.Writer());
    while (names.size() < horses) {
      // Names start at 1003 and keep four digits, so their order as text is that of the numbers.
      // Born in 2010, these horses come after C, A and B.
      names << QString::number(1000 + names.size());
      Insert(qPrintable(names.last()), "20100101", "0", "0", "0", "1", "", "", "");
    }
    transaction.Commit();
    const clsGridData grid = List(Breeder);
    ASSERT_EQ(grid.Rows(), horses + 1);
    EXPECT_EQ(ColumnTexts(grid, 2), names.join(u'|'));
    EXPECT_EQ(grid.At(horses, 0).text.toInt(), horses);
  }
}

TEST_F(HorseList, OfAnOwnerTurnsRoundWithTheSecondClick) {
  // Columns 3 and 4 share the order of birth, so a click on 4 after 3 turns it round, from CAB to
  // BAC.
  EXPECT_EQ(Clicks(Owner, {2, 2, 2, 3, 4, 3}), "CAB ABC CBA ABC CAB BAC CAB");
  // Ties do not turn: A and B, both struck off, keep their order while C moves from the front to
  // the end. B and C, who share the trainer あ, do the same.
  EXPECT_EQ(Clicks(Owner, {5, 5, 9, 9, 10, 10, 13, 13}), "CAB CAB ABC BCA ABC ABC CBA CBA ABC");
  // The next list begins in the last order.
  EXPECT_EQ(Clicks(Owner, {1, 6, 7, 8, 11, 14}), "ABC - - - - - -");
}

TEST_F(HorseList, OfTrainersAndBreedersKeepsOnlyTheOrderOfBirth) {
  for (const HorsesOf role : {Trainer, Breeder}) {
    mOrder = {};
    // A second click on the name changes nothing here. Columns 3 and 4 show the order of birth in
    // its last direction, and 0 turns that direction round: CAB before it, BAC after it.
    EXPECT_EQ(Clicks(role, {2, 2, 3, 5, 4, 6, 0, 7, 3, 8, 9, 13, 2}),
              "CAB ABC ABC CAB ABC CAB ABC BAC ABC BAC - - - ABC");
    // The last click above was on the name, yet the new list begins by birth, with the direction
    // that column 0 left behind.
    EXPECT_EQ(Clicks(role, {0}), "BAC CAB");
    mOrder = {HorseOrder::By::Name};
    // An order by name that is handed in is not used either; the list still begins by birth.
    EXPECT_EQ(Clicks(role, {0}), "BAC CAB");
  }
}

}  // namespace
