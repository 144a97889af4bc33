/*
 * Fills the tables behind the six search tabs and compares the lists that clsDataFind::Fetch
 * returns for a typed name and a mode. A result is a grid with a heading row plus a text that is
 * empty unless the list was cut short. Horses come youngest first and may be read through indexes,
 * so their tests also cover the kana fallback, the limit of 2000 and the query plans. Other tabs
 * search the reading and the English name as well. The last test puts odd input through every tab
 * and mode.
 */
#include "viewer/data/search/clsDataFind.h"

#include <gtest/gtest.h>

#include "core/database/SearchIndexes.h"
#include "support/GridTexts.h"
#include "support/QueryPlans.h"
#include "support/TestDatabase.h"
#include "viewer/data/format/Colours.h"

using enum FindTab;
using enum FindMode;

class clsDataFindTest : public testing::Test {
protected:
  // The day is fixed because ages are worked out from it: a horse born on 1 March 2020 is 4 on 26
  // May 2024, whenever the test runs.
  FoundNames Find(FindTab tab, const QString& name, FindMode mode = Prefix) {
    return clsDataFind::Fetch(mData.Writer(), tab, name, mode, QDate(2024, 5, 26));
  }
  // Horses have a running number in column 0, so their name is one column further right than on
  // the other tabs.
  QString Names(FindTab tab, const QString& name, FindMode mode = Prefix) {
    return ColumnTexts(Find(tab, name, mode).grid, tab == Horses ? 1 : 0);
  }

  // The first four digits of the key become the year of birth, so a higher year in the key puts
  // the horse nearer the top of the list.
  void AddHorse(const char* key, const char* name, const char* english = " ") {
    const std::string born = std::string(key, 4) + "0401";
    mData.Insert("UMA", {{"KettoNum", key}, {"BirthDate", born}, {"Bamei", name}, {"BameiEng", english}});
  }

  /// "ウマ1" is the oldest, and "ウマ<count>" the youngest; the same as breeding horses.
  void AddHerd(int count) {
    // Adding 0 turns the bound text into a number. SQLite sorts integers before text, so n <
    // '1999' would hold for every n and the recursion would not end.
    const std::string numbers =
        "WITH RECURSIVE herd(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM herd WHERE n < ? + 0) ";
    // Each entry stops inside the column list; the statement below adds the two name columns and
    // the closing bracket.
    for (const char* table : {"UMA(KettoNum, BirthDate", "HANSYOKU(HansyokuNum, MakeDate"}) {
      // Rows that exist are passed over, so a later call with a larger count only adds the
      // difference. The date is 20000000 + n, which need not be a day of the calendar: it just has
      // to rise with n.
      mData.Writer().Execute(
          numbers + "INSERT OR IGNORE INTO " + table +
              ", Bamei, BameiEng) SELECT n, 20000000 + n, 'ウマ' || n, 'Uma ' || n FROM herd",
          {std::to_string(count)});
    }
  }

  void CreateIndexes() {
    for (const SearchIndex& index : SearchIndexes()) mData.Writer().Execute(index.CreateStatement());
  }

  TestDatabase mData;
};

TEST_F(clsDataFindTest, ListsHorsesFromTheYoungest) {
  mData.Insert("UMA", {{"KettoNum", "2020100001"},
                       {"BirthDate", "20200301"},
                       {"Bamei", "サンプルホース　　"},
                       {"BameiEng", "Sample Horse"},
                       {"UmaKigoCD", "06"},
                       {"SexCD", "2"},
                       {"DelKubun", "1"},
                       {"HinsyuCD", "1"},
                       {"KeiroCD", "03"},
                       {"TozaiCD", "2"},
                       {"ChokyosiRyakusyo", "佐藤太郎"},
                       {"BanusiName", "山田　花子　　"},
                       {"BreederName", "ヤマダ牧場"}});
  AddHorse("2022100001", "サンプルボーイ");
  // Zeros in number and date mean unknown. Such a horse is listed last, below the one of 2020, and
  // gets neither an age nor a link.
  mData.Insert(
      "UMA", {{"KettoNum", "0000000000"}, {"BirthDate", "00000000"}, {"Bamei", "サンプル"}, {"SexCD", "1"}});

  const auto [grid, limitText] = Find(Horses, "さんぷる");
  EXPECT_EQ(RowTexts(grid, 0),
            "番号|馬　名|馬名欧字|馬記号|性齢|抹消|品　種|毛色|所属|調教師略称|　馬 主 名|　生産者名");
  EXPECT_EQ(ColumnTexts(grid, 1), "サンプルボーイ|サンプルホース|サンプル");
  EXPECT_EQ(
      RowTexts(grid, 2),
      "2|サンプルホース|Sample Horse|(外)|牝4|抹消|サラブレッド|鹿毛|栗東|佐藤太郎|山田　花子|ヤマダ牧場");
  EXPECT_FALSE(grid.At(2, 0).HasAKey());
  // Eleven of the twelve cells link to the horse; the running number does not.
  EXPECT_EQ(RowLinks(grid, 2), QStringList(11, "UM2020100001").join(u' '));
  EXPECT_EQ(grid.At(2, 4).fore, kRed);
  EXPECT_EQ(grid.At(2, 1).fore, QColor(1, 0, 0));
  EXPECT_EQ(grid.At(3, 4).text, "牡") << "no age without a birth date";
  EXPECT_EQ(RowLinks(grid, 3), "");
  EXPECT_EQ(limitText, "");
}

TEST_F(clsDataFindTest, FindsHorsesByEitherNameWithAndWithoutIndexes) {
  AddHorse("2024100001", "ディープサンプル　　", "Deep Sample");
  AddHorse("2023100001", "Deep Blue  ", "Deep Blue");
  AddHorse("2022100001", "ＤＥＥＰ　　");
  AddHorse("2021100001", "サンプルディープ", "Sample Deep");
  // The first round runs on the bare tables and the second with the indexes, and the lists must
  // not differ. CreateIndexes() is called after the second round too, so its statements have to
  // bear being executed twice.
  for (int round = 1; round <= 2; ++round) {
    EXPECT_EQ(Names(Horses, "deep sample"), "ディープサンプル");
    EXPECT_EQ(Names(Horses, "ｄｅｅｐ"), "ディープサンプル|Deep Blue  |ＤＥＥＰ");
    // The second horse is found by its English name, Sample Deep, although its Japanese name does
    // not contain the typed letters. A horse that matches by either name is listed once.
    EXPECT_EQ(Names(Horses, "DEEP", Suffix), "ＤＥＥＰ|サンプルディープ");
    EXPECT_EQ(Names(Horses, "ｻﾝﾌﾟﾙ"), "サンプルディープ");
    EXPECT_EQ(Names(Horses, "ｻﾝﾌﾟﾙ", Suffix), "ディープサンプル");
    EXPECT_EQ(Names(Horses, "ｻﾝﾌﾟﾙ", Contains), "ディープサンプル|サンプルディープ");
    CreateIndexes();
  }
}

TEST_F(clsDataFindTest, TriesKanaOfTheOtherSizeWhenNoHorseIsSpeltAsTyped) {
  AddHorse("1980100001", "シヨウリノカゼ");
  AddHorse("1985100001", "シヨウリノホシ");
  // No horse is spelt with the small ょ, so the search is repeated with small and large kana taken
  // as equal.
  const clsGridData grid = Find(Horses, "しょうり").grid;
  // The list of this second search has thirteen columns instead of twelve: age and sex stand
  // apart, and the breeder comes before the owner.
  EXPECT_EQ(RowTexts(grid, 0),
            "番号|馬　名|馬名欧字|馬記号|馬齢|抹消区分|性別|品種|毛色|所属|調教師略称|生産者名|馬主名");
  EXPECT_EQ(ColumnTexts(grid, 1), "シヨウリノカゼ|シヨウリノホシ");
  // The horse of 1980 stands above the one of 1985, so the youngest is not on top as it is in the
  // usual list.
  EXPECT_EQ(ColumnTexts(grid, 4), "44|39");
  EXPECT_EQ(RowLinks(grid, 1), QStringList(12, "UM1980100001").join(u' '));

  AddHorse("2020100001", "ショウリノウタ");
  // One horse with the exact spelling is enough to keep the second search from running, and the
  // two older horses are no longer listed.
  EXPECT_EQ(Names(Horses, "しょうり"), "ショウリノウタ");
  // The fallback works in the other direction too: large よ is typed and small ョ is found.
  EXPECT_EQ(Names(Horses, "しようりのうた"), "ショウリノウタ");
}

TEST_F(clsDataFindTest, FindsJockeysAndTrainersByNameAndReading) {
  mData.Insert("KISYU", {{"KisyuCode", "01001"},
                         {"KisyuName", "佐藤　花子　　"},
                         {"KisyuNameKana", "サトウ ハナコ"},
                         {"KisyuRyakusyo", "佐藤花"},
                         {"KisyuNameEng", "Hanako Sato"},
                         {"SexCD", "2"},
                         {"SikakuCD", "2"},
                         {"MinaraiCD", "3"},
                         {"TozaiCD", "1"}});
  mData.Insert("KISYU",
               {{"KisyuCode", "01002"}, {"KisyuName", "加藤　花子"}, {"KisyuNameKana", "カトウ ハナコ"}});
  mData.Insert("CHOKYO", {{"ChokyosiCode", "01003"},
                          {"ChokyosiName", "鈴木　一郎"},
                          {"ChokyosiNameKana", "スズキ イチロウ"},
                          {"ChokyosiRyakusyo", "鈴木一"},
                          {"ChokyosiNameEng", "Ichiro Suzuki"},
                          {"SexCD", "1"},
                          {"TozaiCD", "1"}});

  // The three inputs match the reading, the name and the English name in turn. The space in the
  // middle may be typed or left out.
  for (const char* typed : {"さとうはなこ", "佐藤 花子", "hanako"}) {
    const clsGridData grid = Find(Jockeys, typed).grid;
    EXPECT_EQ(RowTexts(grid, 1), "佐藤　花子|サトウ ハナコ|佐藤花|Hanako Sato|女性|平地|▲3k|関東") << typed;
    EXPECT_EQ(RowLinks(grid, 1), QStringList(8, "KS01001").join(u' '));
  }
  // The reading begins with the family name, so the given name is no prefix of it.
  EXPECT_EQ(Names(Jockeys, "はなこ"), "");
  // The order follows the readings, カトウ before サトウ, not the codes or the order of insertion.
  EXPECT_EQ(Names(Jockeys, "はなこ", Suffix), "加藤　花子|佐藤　花子");

  const clsGridData grid = Find(Trainers, "ｲﾁﾛ", Contains).grid;
  EXPECT_EQ(RowTexts(grid, 1), "鈴木　一郎|スズキ イチロウ|鈴木一|Ichiro Suzuki|男性|美浦");
  EXPECT_EQ(RowLinks(grid, 1), QStringList(6, "CH01003").join(u' '));
}

TEST_F(clsDataFindTest, FindsOwnersAndBreedersWhoseNamesMixScripts) {
  mData.Insert("BANUSI", {{"BanusiCode", "100001"},
                          {"BanusiName", "ＡＢＣ商事　　"},
                          {"BanusiNameKana", "エービーシー"},
                          {"BanusiNameEng", "Ebishi Co."},
                          {"Fukusyoku", "赤，白袖"}});
  mData.Insert("BANUSI", {{"BanusiCode", "100002"}, {"BanusiName", "いろは"}, {"BanusiNameEng", "ABC Club"}});
  mData.Insert("SEISAN", {{"BreederCode", "300001"},
                          {"BreederName", "ヤマダ牧場"},
                          {"BreederNameKana", "ヤマダボクジョウ"},
                          {"BreederNameEng", "Yamada Farm"},
                          {"Address", "日高町　　"}});

  // The first owner is found only by its English name, ABC Club, the second by the wide letters of
  // its own name.
  EXPECT_EQ(Names(Owners, "ＡＢＣ"), "いろは|ＡＢＣ商事");
  const clsGridData owners = Find(Owners, "ＡＢＣ商事").grid;
  EXPECT_EQ(RowTexts(owners, 1), "ＡＢＣ商事|エービーシー|Ebishi Co.|赤，白袖");
  EXPECT_EQ(RowLinks(owners, 1), QStringList(4, "BN100001").join(u' '));

  const clsGridData breeders = Find(Breeders, "ヤマダ牧場").grid;
  EXPECT_EQ(RowTexts(breeders, 1), "ヤマダ牧場|ヤマダボクジョウ|Yamada Farm|日高町");
  EXPECT_EQ(RowLinks(breeders, 1), QStringList(4, "BR300001").join(u' '));
  // Matches the end of the reading, with a large よ typed for the small ョ stored there. The name
  // itself ends in 牧場.
  EXPECT_EQ(Names(Breeders, "ぼくじよう", Suffix), "ヤマダ牧場");
}

TEST_F(clsDataFindTest, ListsBreedingHorsesByName) {
  mData.Insert("HANSYOKU", {{"HansyokuNum", "22000001"},
                            {"Bamei", "サンプルホース　"},
                            {"BameiEng", "Sample Horse"},
                            {"SexCD", "2"},
                            {"HinsyuCD", "1"},
                            {"KeiroCD", "01"},
                            {"ImportYear", "1998"},
                            {"SanchiName", "英　　"}});
  mData.Insert("HANSYOKU", {{"HansyokuNum", "22000002"}, {"Bamei", "サンプルアイ"}});
  // Sorted by name, アイ before ホース, so the horse inserted first is in row 2.
  const clsGridData grid = Find(BreedingHorses, "ｻﾝﾌﾟﾙ").grid;
  EXPECT_EQ(RowTexts(grid, 2), "サンプルホース|Sample Horse|牝|サラブレッド|栗毛|1998|英");
  EXPECT_EQ(RowLinks(grid, 2), QStringList(7, "HN22000001").join(u' '));
  // Row 1 has no year of import, and just that empty cell goes without a link; the other blank
  // cells keep theirs.
  EXPECT_EQ(RowLinks(grid, 1), QStringList(6, "HN22000002").join(u' ')) << "none for the year of import";
}

TEST_F(clsDataFindTest, EndsListsOfHorsesAndSaysSo) {
  AddHerd(1999);
  // One horse below the limit: nothing is cut and nothing is said.
  EXPECT_EQ(Find(Horses, "ウマ").limitText, "");
  // Few enough to be sorted, and so many that they are read in their order.
  for (const int count : {2000, 2500, 4500}) {
    // The herd grows from round to round, since the rows of earlier calls stay.
    AddHerd(count);
    for (const char* typed : {"ウマ", "uma", " "}) {
      const FoundNames horses = Find(Horses, typed);
      // The heading and 2000 horses. The notice appears with exactly 2000 horses already, even
      // though none is left out then.
      ASSERT_EQ(horses.grid.Rows(), 2001);
      EXPECT_EQ(horses.grid.At(1, 1).text, "ウマ" + QString::number(count));
      // With 2500 horses the list runs from ウマ2500 down to ウマ501, so it is the oldest that are
      // cut.
      EXPECT_EQ(horses.grid.At(2000, 1).text, "ウマ" + QString::number(count - 1999));
      EXPECT_TRUE(horses.limitText.contains("制限値(2000)"));
    }
    const FoundNames breeding = Find(BreedingHorses, "ウマ");
    EXPECT_EQ(breeding.grid.Rows(), 2001);
    // Breeding horses are sorted by name as text, so ウマ10 follows ウマ1 and comes before ウマ2.
    EXPECT_EQ(breeding.grid.At(2, 0).text, "ウマ10");
    EXPECT_TRUE(breeding.limitText.contains("設定値(2000)"));
  }
}

TEST_F(clsDataFindTest, ReadsHorsesThroughTheIndexesOfTheirNames) {
  AddHerd(4500);
  CreateIndexes();
  // Gathers the full reads of UMA that the plans report while the search runs, without the part
  // from the first colon on. A walk along an index from end to end is reported as SCAN too.
  const auto scans = [&](const char* typed, FindMode mode) {
    QStringList plans;
    for (const std::string& read : WholeTableReads(mData.Writer(), [&] { Find(Horses, typed, mode); })) {
      if (read.starts_with("SCAN UMA")) plans << QString::fromStdString(read).section(u':', 0, 0);
    }
    return plans.join(u'|');
  };
  EXPECT_EQ(scans("ウマ123", Prefix), "");
  EXPECT_EQ(scans("ma 123", Contains), "");
  // These letters are in the English name of all 4500 horses. Reading along the index of birth
  // dates gives the matches in list order, so the reading can end at the limit without a sort.
  EXPECT_EQ(scans("ma", Contains), "SCAN UMA USING INDEX UmaBirthDateKey");
}

TEST_F(clsDataFindTest, TakesAnyTextOnEveryTab) {
  for (const FindTab tab : {Horses, Jockeys, Trainers, Owners, Breeders, BreedingHorses}) {
    mData.Insert(ListOf(tab).table, {{ListOf(tab).keyField, "1"}, {ListOf(tab).names.front(), "ウマ"}});
    // A name of one blank must not be found by letters, yet it belongs in the list when nothing is
    // typed.
    mData.Insert(ListOf(tab).table, {{ListOf(tab).keyField, "2"}, {ListOf(tab).names.front(), " "}});
    for (const FindMode mode : {Prefix, Suffix, Contains}) {
      for (const QString& typed :
           QStringList{"(株", "*", "%", "_", "\\", "' OR '1'='1", "\"", "🐎", QString(32767, u'ア')}) {
        // When nothing is found there is no heading row either, hence 0 and not 1.
        EXPECT_EQ(Find(tab, typed, mode).grid.Rows(), 0) << typed.left(20).toStdString();
      }
      // Blanks and a lone apostrophe leave nothing to compare, so both rows are listed below the
      // heading.
      for (const char* nothing : {"", " 　", "'"}) EXPECT_EQ(Find(tab, nothing, mode).grid.Rows(), 3);
    }
  }
}
