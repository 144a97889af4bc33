/*
 * Checks the page of a breeding horse: its profile and the table of its foals. The constructor
 * adds a sire and a mare, and the tests then add foals and the rows that names and links depend
 * on. Both helpers read the database anew at each call, so a test can change rows in between.
 */
#include "viewer/data/horses/clsDataHN.h"

#include "HorsesTest.h"

namespace {

constexpr char kSire[] = "11200001";
constexpr char kMare[] = "21200002";

class clsDataHNTest : public HorsesTest {
protected:
  clsDataHNTest() {
    mData.Insert("HANSYOKU",
                 {{"HansyokuNum", kSire}, {"Bamei", "チチ　"}, {"SexCD", "1"}, {"KeiroCD", "03"}});
    // The blank Japanese name makes the page fall back on the English one, "Dam".
    mData.Insert("HANSYOKU", {{"HansyokuNum", kMare}, {"Bamei", " "}, {"BameiEng", "Dam"}, {"SexCD", "2"}});
  }

  // The first four digits of the number are also the birth year, with 1 April as the day. Each
  // foal is by kSire, so only the dam varies.
  void InsertFoal(std::string_view number, std::string_view dam, std::string_view breeder = "300100") {
    mData.Insert("SANKU", {{"KettoNum", number},
                           {"BirthDate", std::string(number.substr(0, 4)) + "0401"},
                           {"SexCD", "2"},
                           {"KeiroCD", "01"},
                           {"SanchiName", "安平町"},
                           {"BreederCode", breeder},
                           {"FNum", kSire},
                           {"MNum", dam}});
  }

  HorseProfile Profile(const char* key) { return clsDataHN::ReadProfile(mDatabase, key).value(); }
  // The fixed date keeps ages stable: a foal of 2020 is 4 and one of 2024 is 0.
  clsGridData Produce(const char* key) {
    return clsDataHN::ReadProduce(mDatabase, Profile(key).row, QDate(2024, 6, 1));
  }
};

}  // namespace

TEST_F(clsDataHNTest, TellsWhoTheHorseIs) {
  // Set has no WHERE, so the mare's row changes as well. Years and numbers made of zeros count as
  // unknown, and the name gets no link while UMA has no such horse.
  Set("HANSYOKU", "KettoNum = '2005000001', BirthYear = '0000', HansyokuFNum = '00000000'");
  EXPECT_EQ(Linked(Profile(kSire).name), "チチ");
  EXPECT_EQ(Facts(Profile(kSire), 1), "|内国産|");
  EXPECT_EQ(Facts(Profile(kSire), 2), "父：|母：");

  mData.Insert("UMA", {{"KettoNum", "2005000001"}});
  Set("HANSYOKU",
      "SanchiName = '米', BirthYear = '2005', ImportYear = '2010', DelKubun = '1', HansyokuFNum = "
      "'11100009', "
      "HansyokuMNum = '21200002'");
  const HorseProfile sire = Profile(kSire);
  EXPECT_EQ(Linked(sire.name), "チチ>UM2005000001");
  EXPECT_EQ(Facts(sire, 0), "性齢：牡|毛色：鹿毛|産地：米");
  EXPECT_EQ(Facts(sire, 1), "生年：2005|輸入年：2010|抹消");
  // The sire's father has no row, so his bare number stands without a link. The mother has one and
  // gets both name and link.
  EXPECT_EQ(Facts(sire, 2), "父：11100009|母：Dam>HN21200002");
}

TEST_F(clsDataHNTest, ListsFoalsYoungestFirstWithTheOtherParent) {
  InsertFoal("2020000001", kMare);
  InsertFoal("2024000002", "21200009");
  // Only the foal of 2020 has a UMA row, which supplies its name, results, owner and trainer. Its
  // prize money of 12000 shows as 120万.
  mData.Insert("UMA", {{"KettoNum", "2020000001"},
                       {"Bamei", "テスト"},
                       {"SogoChakukaisu1", "3"},
                       {"SogoChakukaisu6", "123"},
                       {"RuikeiHonsyoHeiti", "12000"},
                       {"BanusiCode", "200100"},
                       {"BanusiName", "山田　花子"},
                       {"TozaiCD", "1"},
                       {"ChokyosiCode", "01001"},
                       {"ChokyosiRyakusyo", "森一"},
                       {"BreederCode", "300100"},
                       {"BreederName", "山田牧場"},
                       {"Ketto3InfoHansyokuNum1", kSire},
                       {"Ketto3InfoBamei1", "チチ"},
                       {"Ketto3InfoHansyokuNum2", kMare},
                       {"Ketto3InfoBamei2", "ハハ"}});
  // Owner and breeder get links because of these rows. The trainer has none and stays plain text.
  mData.Insert("BANUSI", {{"BanusiCode", "200100"}});
  mData.Insert("SEISAN", {{"BreederCode", "300100"}});

  const clsGridData ofSire = Produce(kSire);
  EXPECT_EQ(
      RowTexts(ofSire, 0),
      "No|馬 名|性齢|毛色|総合着回数|獲得本賞金|   馬主名   | 調教師名 |　生産者名　|母|産地名|生年月日");
  // This foal has no UMA row, so its number serves as the name. The breeder's name comes from the
  // other foal, which has the same breeder code 300100.
  EXPECT_EQ(RowTexts(ofSire, 1), "   1|2024000002|牝 0|栗毛|||||山田牧場||安平町|2024年 4月 1日");
  EXPECT_EQ(RowLinks(ofSire, 1), "SK2024000002 BR300100");
  EXPECT_EQ(RowTexts(ofSire, 2),
            "   2|テスト|牝 4|栗毛| 3- 0- 0- 0- 0-123|   120万|山田花子|(美浦)　森一|山田牧場|ハハ|安平町|"
            "2020年 4月 1日");
  EXPECT_EQ(RowLinks(ofSire, 2), "UM2020000001 BN200100 BR300100 HN21200002");
  // Seen from the mare, the same column holds the sire, and its heading changes from 母 to 父.
  EXPECT_EQ(ColumnTexts(Produce(kMare), 9, 0), "父|チチ");
}

TEST_F(clsDataHNTest, LendsNoFoalTheNameOfAnotherBreederWithoutACode) {
  // Both foals have the code 000000, which stands for no breeder. Matching by it would give the
  // younger foal the name Green Farm, so its cell must stay blank.
  InsertFoal("2020000001", kMare, "000000");
  InsertFoal("2024000002", kMare, "000000");
  mData.Insert("UMA", {{"KettoNum", "2020000001"}, {"BreederCode", "000000"}, {"BreederName", "Green Farm"}});
  EXPECT_EQ(ColumnTexts(Produce(kSire), 8), "|Green Farm");
}
