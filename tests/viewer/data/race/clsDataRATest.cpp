/*
 * Checks the race page from stored rows to finished texts, links and colours. The tests write rows
 * through TestDatabase, then either read the race head alone or hand it on to clsDataRA::Fetch,
 * which passes its grids to two callbacks, one for single tabs and one for the results tab. The
 * fixture collects those grids and keeps the runners and result grids of the last fetch. Rows must
 * be written before the fetch that is to show them. Expected texts are compared whole, so padding
 * and full-width spaces count.
 */
#include "viewer/data/race/clsDataRA.h"

#include <gtest/gtest.h>

#include "support/GridTexts.h"
#include "support/TestDatabase.h"
#include "viewer/data/format/Colours.h"
#include "viewer/data/race/RaceGrids.h"
#include "viewer/data/runs/HorseGrids.h"
#include "viewer/grid/GridLayout.h"

namespace {

// The digits are the date 20231224, racecourse 06 and race 11. InsertRace stores the same values
// in columns of their own, so the two have to change together.
constexpr char kKey[] = "202312240611";
// Seen from this day the race is past: it is no longer a future race, and the card has its body
// weight column.
const QDate kNextDay(2023, 12, 25);

// Holds one database for writing and reading, plus what the last fetch delivered. A test starts
// with no rows, so it inserts the race and the runners it needs itself.
class RacePage : public testing::Test {
protected:
  using Values = std::initializer_list<std::pair<std::string_view, std::string_view>>;

  /// The race of the page, a flat one on turf over 2500 m.
  void InsertRace() {
    mData.Insert("RACE", {{"KeyCord", kKey},       {"Year", "2023"},          {"MonthDay", "1224"},
                          {"JyoCD", "06"},         {"Kaiji", "05"},           {"Nichiji", "08"},
                          {"RaceNum", "11"},       {"YoubiCD", "2"},          {"Hondai", "有馬記念"},
                          {"Nkai", "068"},         {"GradeCD", "A"},          {"SyubetuCD", "13"},
                          {"JyokenCD5", "999"},    {"JyuryoCD", "4"},         {"KigoCD", "A01"},
                          {"TrackCD", "17"},       {"Kyori", "2500"},         {"TenkoCD", "1"},
                          {"SibaBabaCD", "1"},     {"DirtBabaCD", "0"},       {"HassoTime", "1525"},
                          {"DataKubun", "7"},      {"SyussoTosu", "16"},      {"NyusenTosu", "16"},
                          {"TorokuTosu", "16"},    {"Ryakusyo6", "有馬記念"}, {"Honsyokin1", "5000000"},
                          {"Honsyokin2", "12345"}, {"Honsyokin3", "0"}});
  }

  // All runners get the same bracket, 3, and the same name, which the pedigree test relies on for
  // its neighbours. No UMA row is written here; a test that needs the horse's own data or a link
  // to its page adds one with the same KettoNum.
  void InsertRunner(std::string_view kettoNum, std::string_view umaban, std::string_view place = "0",
                    std::string_view abnormality = "0") {
    mData.Insert("UMA_RACE", {{"KeyCord", kKey},
                              {"KettoNum", kettoNum},
                              {"Umaban", umaban},
                              {"Wakuban", "3"},
                              {"Bamei", "テスト"},
                              {"KakuteiJyuni", place},
                              {"IJyoCD", abnormality},
                              {"DataKubun", "7"}});
  }

  // The text after UPDATE is taken as it is. Without a WHERE it changes each row of the table, so
  // a test with several runners has to tell them apart inside the expression.
  void Change(const std::string& change) { mData.Writer().Execute("UPDATE " + change); }

  // Reads the head anew at each call, so an earlier Change to the race takes effect. Calling
  // value() makes a missing race throw instead of giving an empty head.
  RaceHead Head(QDate today = kNextDay) { return ReadRaceHead(mDatabase, kKey, today).value(); }

  /// All tabs; each holds the results tab's first grid or its only one.
  std::map<RaceTab, clsGridData> Fetch(QDate today = kNextDay) {
    // Starts empty at each call, so it holds just the tabs this fetch delivered. Indexing the
    // returned map with a tab that did not come yields a default grid, not an error;
    // ShowsNothingWithoutRunners therefore tests the map itself.
    std::map<RaceTab, clsGridData> tabs;
    const auto results = [&](const ResultGrids& grids) {
      // Payouts and laps have no tab of their own in the map, so the whole set is kept for the
      // tests that look at them.
      mResults = grids;
      tabs[RaceTab::Results] = grids.finish;
    };
    mRunners = clsDataRA::Fetch(mDatabase, Head(today),
                                {[&](RaceTab tab, const clsGridData& grid) { tabs[tab] = grid; }, results});
    return tabs;
  }

  TestDatabase mData;
  // Opens the file that mData provides, so it must stay declared after mData: members are built in
  // this order and destroyed in reverse.
  Database mDatabase{mData.File(), Access::Read};
  Entrants mRunners;
  // Changes only when a fetch calls the results callback; otherwise it keeps the grids of the
  // fetch before.
  ResultGrids mResults;
};

}  // namespace

TEST_F(RacePage, KnowsItsHead) {
  InsertRace();
  const RaceHead head = Head();
  EXPECT_EQ(head.title, "２０２３年１２月２４日 (日)　天候 晴　　馬場 良　");
  EXPECT_EQ(head.name, "中山１１Ｒ　第６８回  有馬記念 (ＧⅠ)");
  EXPECT_EQ(head.conditions, "サラ系３歳以上　オープン (混合) (指定) 定量");
  EXPECT_EQ(head.course, "芝・右　距離 2500m  　馬場状態　芝:良");
  EXPECT_EQ(head.figures[0], "出走 16頭  ");
  // Stored prize money counts in hundreds of yen: 5000000 becomes 50000 and 12345 becomes 123.4,
  // in units of 10,000 yen. The third prize is 0 and is left out.
  EXPECT_EQ(head.figures[2], "本賞金    50000  123.4 万円  ");
  EXPECT_EQ(head.figures[3], "");
  EXPECT_EQ(head.postTime, " 発走 15：25");
  EXPECT_EQ(head.madeOn, "2023年12月24日作成");
  // The key is put together from 1, the date 20231224, racecourse 06, race 11, SyubetuCD 13,
  // distance 2500 and track 17. RecordSearch takes keys of this form.
  EXPECT_EQ(head.recordKey, "120231224061113250017");
  EXPECT_TRUE(head.isG1 && head.hasResults);
  EXPECT_FALSE(head.isFuture || head.isShougai);
}

// A flat turf race names the going of turf alone. Over obstacles both are told, here SibaBabaCD 1
// as 良 and DirtBabaCD 2 as 稍重.
TEST_F(RacePage, TellsTheGoingOfBothSurfacesOverObstacles) {
  InsertRace();
  Change("RACE SET SyubetuCD = '18', TrackCD = '52', Kyori = '3110', DirtBabaCD = '2'");
  EXPECT_EQ(Head().course, "芝・ダート 3110m  　馬場状態　芝:良 ダ:稍重");
}

TEST_F(RacePage, HasAHeadWithoutRaceNumberNameAndTime) {
  mData.Insert("RACE", {{"KeyCord", kKey},
                        {"Year", "2023"},
                        {"MonthDay", "1224"},
                        {"JyoCD", "06"},
                        {"RaceNum", "00"},
                        {"Nkai", "0"},
                        {"SyubetuCD", "11"},
                        {"JyokenCD5", "005"}});
  const RaceHead head = Head(QDate(2023, 12, 23));
  // Race number 00 leaves blanks of the same width, and without a name the age and class of the
  // race take its place.
  EXPECT_EQ(head.name, "中山　　　２歳　５００万下");
  EXPECT_EQ(head.postTime, " 発走      ");
  // Distance and track were not stored and are filled up with zeros, so the key keeps its 21
  // digits.
  EXPECT_EQ(head.recordKey, "120231224060011000000");
  EXPECT_TRUE(head.isFuture);
}

TEST_F(RacePage, IsMissingForAnUnknownKey) {
  InsertRace();
  // Pasted into the statement, this key would make the condition true for the stored race and
  // return it. Nothing is found because the whole text is compared as a key. The inserted race is
  // needed, since an empty table would pass either way.
  EXPECT_FALSE(ReadRaceHead(mDatabase, "x' OR '1'='1", kNextDay));
}

TEST_F(RacePage, ShowsNothingWithoutRunners) {
  InsertRace();
  EXPECT_TRUE(Fetch().empty());
  EXPECT_TRUE(mRunners.empty());
}

// Places are stored with and without a leading zero. Sorted as text, 02 would come before 1; by
// value the order is 1, 02, 10. A runner without a place goes last.
TEST_F(RacePage, OrdersTheFinishByValue) {
  InsertRace();
  InsertRunner("2020000001", "05", "1");
  InsertRunner("2020000002", "07", "10");
  InsertRunner("2020000003", "03", "02");
  InsertRunner("2020000004", "09", "0", "1");
  const clsGridData results = Fetch()[RaceTab::Results];
  // The hidden order starts with the place in two digits, 99 for none, and ends with the horse
  // number: place 10 of horse 07 gives 109007.
  EXPECT_EQ(ColumnTexts(results, 0), "019005|029003|109007|995009");
  EXPECT_EQ(ColumnTexts(results, 8), " 5| 3| 7| 9");
  // Row 4 is the runner with an abnormality code; column 11 holds its name.
  EXPECT_TRUE(results.At(4, 11).strikethru);
}

// At stages 3 and 4 the runners whose place is still 0 or 00 are left out, while at stage 7 they
// are listed, as the test above shows with horse 09.
TEST_F(RacePage, ShowsOnlyThePlacedWhileResultsComeIn) {
  InsertRace();
  InsertRunner("2020000001", "01", "01");
  InsertRunner("2020000002", "02", "00");
  InsertRunner("2020000003", "03", "2");
  InsertRunner("2020000004", "04", "0");
  for (const char* stage : {"3", "4"}) {
    Change("RACE SET DataKubun = " + std::string(stage));
    EXPECT_EQ(ColumnTexts(Fetch()[RaceTab::Results], 2), "1|2") << stage;
  }
}

TEST_F(RacePage, ShowsWhatARunnerDid) {
  mData.Insert("KISYU", {{"KisyuCode", "00123"}});
  InsertRace();
  InsertRunner("2020000001", "05", "4");
  Change(R"(UMA_RACE SET ChakusaCD = ' 12', ChakusaCDP = 'H  ', ChakusaCDPP = '   ', Time = '2329',
    TimeDiff = '+012', Jyuni1c = '0', Jyuni3c = '05', HaronTimeL3 = '345', Odds = '123', Ninki = '2',
    OddsFukuL = '0023', OddsFukuH = '0041', NinkiFuku = '06', Futan = '575', BaTaijyu = '480', ZogenFugo = '+',
    ZogenSa = '004', KisyuRyakusyo = '山田太郎', KisyuRyakusyoBefore = '佐藤', MinaraiCD = '1',
    KisyuCode = '00123', SexCD = '2', Barei = '03')");
  const clsGridData results = Fetch()[RaceTab::Results];
  // Time 2329 reads as 2 minutes 32.9 seconds. The margin in ChakusaCDP comes before the one in
  // ChakusaCD, and the blank ChakusaCDPP adds nothing. A corner place of 0 stays as empty as one
  // that was never stored.
  EXPECT_EQ(RowTexts(results, 1, 11),
            "テスト|牝3|57.5| 480  +4|山田太郎　☆1k|2.32.9|ハナ+1/2馬身| 1.2|||5||34.5|12.3|2|  2.3～4.1|6");
  EXPECT_EQ(results.At(1, 15).toolTip, "佐藤　　　☆1k→山田太郎　☆1k");
  EXPECT_EQ(results.At(1, 15).key, "00123");
  // Column 25 is the rank in the betting, here 2, coloured with the palette for finishing places.
  EXPECT_EQ(results.At(1, 25).back, GetChakujyunColor(2));
  // The jockey has a row in KISYU and gets a key; the horse has none in UMA, so its name gets
  // none.
  EXPECT_FALSE(results.At(1, 11).HasAKey()) << "the horse has no page";
}

TEST_F(RacePage, WeighsHorsesFromTheRaceDayOn) {
  mData.Insert("CHOKYO", {{"ChokyosiCode", "01084"}});
  mData.Insert("BANUSI", {{"BanusiCode", "000123"}});
  InsertRace();
  InsertRunner("2020000001", "05");
  mData.Insert("UMA", {{"KettoNum", "2020000001"}, {"RuikeiHonsyoHeiti", "123400"}, {"Kyakusitu2", "007"}});
  Change("UMA SET RuikeiSyutokuHeichi = '50000', RuikeiSyutokuSyogai = '100'");
  Change("UMA_RACE SET ChokyosiCode = '01084', BanusiCode = '000123', BreederCode = '000456'");
  const clsGridData before = Fetch(QDate(2023, 12, 23))[RaceTab::Card];
  const clsGridData onTheDay = Fetch(QDate(2023, 12, 24))[RaceTab::Card];
  // The body weight enters at column 12 on race day and moves the later columns one to the right:
  // the owner stands in column 19 the day before and in column 20 from then on.
  EXPECT_EQ(before.Cols(), 26);
  EXPECT_EQ(before.At(0, 19).text, "馬主名");
  EXPECT_EQ(onTheDay.Cols(), 27);
  EXPECT_EQ(onTheDay.At(0, 12).text, " 馬体重 ");
  EXPECT_EQ(onTheDay.At(1, 17).text, " 1,234万");
  // Taken from RuikeiSyutokuHeichi alone: 50000 hundreds of yen are 500万. Adding the 100 won over
  // obstacles would give 501万.
  EXPECT_EQ(onTheDay.At(1, 18).text, "   500万") << "over flat courses";
  QStringList people;
  for (int col = 19; col < 22; ++col) people << onTheDay.At(1, col).link + " " + onTheDay.At(1, col).key;
  EXPECT_EQ(people, QStringList({"CH 01084", "BN 000123", "BR "})) << "the breeder has no page";
  EXPECT_EQ(onTheDay.At(1, 23).text, "7");
  EXPECT_EQ(onTheDay.At(1, 7).key, "2020000001");
}

TEST_F(RacePage, ListsPayouts) {
  InsertRace();
  InsertRunner("2020000001", "05");
  // The comma runs the fetch first, then counts the rows it left in mResults. Without a HARAI row
  // the grid has not even a heading.
  EXPECT_EQ((Fetch(), mResults.payouts.Rows()), 0);
  mData.Insert("HARAI", {{"KeyCord", kKey},
                         {"FuseirituFlag7", "1"},
                         {"FuseirituFlag6", "1"},
                         {"TokubaraiFlag1", "0"},
                         {"PayTansyoUmaban1", "05"},
                         {"PayTansyoPay1", " "},
                         {"PayUmatanKumi1", "1205"},
                         {"PayUmatanPay1", "1234567"},
                         {"PayUmatanNinki1", "012"},
                         {"PayWakurenKumi2", "36"},
                         {"PayWakurenPay2", "150"},
                         {"PayWakurenNinki2", "1"},
                         {"HenkanUma3", "1"}});
  Fetch();
  QStringList rows;
  for (int row = 1; row < mResults.payouts.Rows(); ++row) rows << RowTexts(mResults.payouts, row);
  // The win bet has a number but a blank payout and gets no line. Flag 6 belongs to 馬単 and puts
  // its 不成立 line ahead of the payout, while flag 7 shows nothing. The first 枠連 slot is empty, yet
  // the second is still listed.
  EXPECT_EQ(rows.join("\n"),
            "枠連　|3-6|150|1\n馬単　|不成立|不成立|不成立\n馬単　|12→5|1,234,567|12\n返還馬番|　 3番|　 "
            "3番|　 3番");
}

// Ordered bets are joined by arrows, the others by hyphens. Numbers have two digits and lose a
// leading zero, except for 枠連, where each digit is a bracket of its own: 36 is 3-6.
TEST_F(RacePage, WritesEachBetItsWay) {
  InsertRace();
  InsertRunner("2020000001", "05");
  mData.Insert("HARAI", {{"KeyCord", kKey}, {"TokubaraiFlag8", "1"}});
  const struct {
    const char* bet;
    const char* column;
    const char* stored;
    const char* shown;
  } cases[] = {
      {"単勝　", "PayTansyoUmaban", "05", "5"},
      {"複勝　", "PayFukusyoUmaban", "12", "12"},
      {"枠連　", "PayWakurenKumi", "36", "3-6"},
      {"馬連　", "PayUmarenKumi", "0512", "5-12"},
      {"ワイド ", "PayWideKumi", "0512", "5-12"},
      {"馬単　", "PayUmatanKumi", "1205", "12→5"},
      {"３連複 ", "PaySanrenpukuKumi", "030512", "3-5-12"},
      {"３連単 ", "PaySanrentanKumi", "120503", "12→5→3"},
  };
  QStringList expected;
  for (const auto& [bet, column, stored, shown] : cases) {
    const std::string name(column);
    // Cuts the name at its last capital U or K, so PayTansyoUmaban gives PayTansyo. Searching from
    // the end matters for PayUmarenKumi, which has a U further forward.
    const std::string stem = name.substr(0, name.find_last_of("UK"));
    Change("HARAI SET " + name + "1 = '" + stored + "', " + stem + "Pay1 = '150', " + stem + "Ninki1 = '02'");
    // Flag 8 belongs to this bet, although it is seventh in the table. The special payout of 70
    // precedes the normal line, so it must be added first.
    if (QString(bet) == "３連複 ") expected << QString(bet) + "|特払|70|";
    expected << QString(bet) + "|" + shown + "|150|2";
  }
  Fetch();
  QStringList rows;
  for (int row = 1; row < mResults.payouts.Rows(); ++row) rows << RowTexts(mResults.payouts, row);
  EXPECT_EQ(rows.join("\n"), expected.join("\n"));
}

TEST_F(RacePage, ListsLapsAndCorners) {
  InsertRace();
  InsertRunner("2020000001", "05");
  Change(
      R"(RACE SET Kyori = '1150', LapTime1 = '095', LapTime2 = '110', HaronTimeS3 = '345', HaronTimeL4 = '480',
    Corner1 = '3', Syukaisu1 = '1', Jyuni1 = ' 5,(1,2) ')");
  Fetch();
  const clsGridData& laps = mResults.laps;
  // The odd part of the distance is run first: 1150 m are one lap of 150 m and five of 200 m. The
  // first three therefore make 550 m, the length named beside HaronTimeS3.
  EXPECT_EQ(RowTexts(laps, 0), "  150m|  350m|  550m|  750m|  950m|  1150m||||      550 合計|34.5");
  EXPECT_EQ(RowTexts(laps, 1), "   9.5|  11.0| | | | |||||");
  EXPECT_EQ(RowTexts(laps, 3, 9), "後４ハロン合計|48.0");
  // The stored order has blanks around it, which are trimmed before it follows the corner's name.
  EXPECT_EQ(laps.At(kFirstCornerRow, 0).text, "1周目3コーナー 5,(1,2)");
  EXPECT_EQ(laps.Rows(), 11);
}

TEST_F(RacePage, ListsTheDaysRaces) {
  InsertRace();
  InsertRunner("2020000001", "05");
  for (const char* key : {"202312240901", "202312240902", "202312244401", "202312230601"}) {
    // Characters 9 and 10 of the key are the racecourse. RaceNum is 01 throughout, so the rows
    // cannot be told apart by it.
    mData.Insert("RACE",
                 {{"KeyCord", key}, {"JyoCD", std::string_view(key).substr(8, 2)}, {"RaceNum", "01"}});
  }
  const clsGridData races = Fetch()[RaceTab::DaysRaces];
  EXPECT_EQ(races.Cols(), 3);
  EXPECT_EQ(races.Rows(), 3);
  EXPECT_EQ(races.At(0, 0).text, " 第5回 中山 8日目");
  EXPECT_EQ(races.At(1, 0).text,
            "11R 有馬記念(ＧⅠ)    ３歳上 オープン\r\n    芝・右　　 2500m  16頭    発走: 15:25");
  // Each racecourse has its column, and races fill it from row 1 in the order of their keys. The
  // second race of racecourse 09 thus stands in row 2, though its RaceNum is 01 as well.
  EXPECT_EQ(races.At(2, 1).key, "202312240902");
}

TEST_F(RacePage, CardAndResultsTellTheBodyWeightEachInTheirOwnWay) {
  InsertRace();
  InsertRunner("2020000001", "01");
  InsertRunner("2020000002", "02");
  // The update reaches both runners, so iif gives horse 01 a weight of 480 and horse 02 the value
  // 999, which both tabs show as dashes.
  Change("UMA_RACE SET DataKubun = '2', ZogenSa = '000', BaTaijyu = iif(Umaban = '01', '480', '999')");
  std::map<RaceTab, clsGridData> tabs = Fetch();
  EXPECT_EQ(ColumnTexts(tabs[RaceTab::Card], 12), " 480   0| ---- ");
  EXPECT_EQ(ColumnTexts(tabs[RaceTab::Results], 14), " 480 ±0| ---");
}

TEST_F(RacePage, AddsAbsurdCountsWithoutOverflow) {
  InsertRace();
  InsertRunner("2020000001", "01");
  mData.Insert(
      "UMA",
      {{"KettoNum", "2020000001"}, {"Ba1Chakukaisu1", "2000000000"}, {"Ba2Chakukaisu1", "2000000000"}});
  // The sum of the two turf counts exceeds 2147483647, the largest 32-bit signed integer, so the
  // addition needs a wider type.
  EXPECT_EQ(Fetch()[RaceTab::Conditions].At(2, 9).text, "4000000000");
}

TEST_F(RacePage, CountsPlacesUnderTheRacesConditions) {
  InsertRace();
  InsertRunner("2020000001", "05");
  mData.Insert("UMA", {{"KettoNum", "2020000001"}, {"Ba4Chakukaisu1", "2"}, {"Ba6Chakukaisu1", "001"}});
  const auto captions = [](const clsGridData& grid) {
    QStringList texts;
    // Each group spans six columns, the first one starting at column 3, and has its caption in its
    // first column.
    for (int col = 3; col < grid.Cols(); col += 6) texts << grid.At(0, col).text;
    return texts.join(u' ');
  };
  // The distances lie on the edges of the ranges: 1600 is still in the lowest, 1601 opens the
  // middle one and 2201 the highest. Obstacle races have no groups for direction or distance, and
  // track 27 leaves only the overall group.
  const std::tuple<const char*, const char*, const char*> cases[] = {
      {"29", "1601", "総合 ダート ダート直 ダート1601m～2200m ダート良 ダート稍重 ダート重 ダート不良"},
      {"16", "2201", "総合 芝 芝左 芝2201m以上 芝良 芝稍重 芝重 芝不良"},
      {"10", "1600", "総合 芝 芝直 芝1600m以下 芝良 芝稍重 芝重 芝不良"},
      {"51", "3000", "総合 障害 障害良 障害稍重 障害重 障害不良"},
      {"27", "1600", "総合"},
  };
  for (const auto& [track, distance, groups] : cases) {
    Change("RACE SET TrackCD = '" + std::string(track) + "', Kyori = '" + distance + "'");
    EXPECT_EQ(captions(Fetch()[RaceTab::Conditions]), groups);
  }
  Change("RACE SET TrackCD = '29'");
  const clsGridData grid = Fetch()[RaceTab::Conditions];
  // Row 2 is the first horse. The dirt group adds Ba4 and Ba6, 2 + 1 = 3, and the group for
  // straight courses shows Ba4 alone.
  EXPECT_EQ(grid.At(2, 9).text, "3");
  EXPECT_EQ(grid.At(2, 15).text, "2");
  EXPECT_EQ(grid.At(2, 3).text, "");
}

// Each count column of a family holds its own number, so the result tells which columns were read.
// On turf the sum is 1 + 2 + 3 = 6, on dirt 4 + 5 + 6 = 15.
TEST_F(RacePage, TakesTheCountsOfEachCondition) {
  InsertRace();
  InsertRunner("2020000001", "05");
  mData.Insert("UMA", {{"KettoNum", "2020000001"}});
  // Ba: straight, right and left on turf, the same on dirt, obstacles. Jyotai: four goings on each.
  for (const auto& [family, count] : {std::pair{"Ba", 7}, {"Jyotai", 12}, {"Kyori", 6}}) {
    for (int n = 1; n <= count; ++n) {
      const std::string number = std::to_string(n);
      Change("UMA SET " + std::string(family) + number + "Chakukaisu1 = " + number);
    }
  }
  const std::tuple<const char*, const char*, const char*> cases[] = {
      {"10", "1000", "6|1|1|1|2|3|4"},  {"11", "2000", "6|3|2|1|2|3|4"},  {"17", "2500", "6|2|3|1|2|3|4"},
      {"24", "1200", "15|5|4|5|6|7|8"}, {"23", "2100", "15|6|5|5|6|7|8"}, {"29", "2400", "15|4|6|5|6|7|8"},
      {"54", "3000", "7|9|10|11|12"},
  };
  for (const auto& [track, distance, counts] : cases) {
    Change("RACE SET TrackCD = '" + std::string(track) + "', Kyori = '" + distance + "'");
    const clsGridData grid = Fetch()[RaceTab::Conditions];
    QStringList wins;
    // Starts at the second group, as column 3 holds the overall counts, which are not set here.
    for (int col = 9; col < grid.Cols(); col += 6) wins << grid.At(2, col).text;
    EXPECT_EQ(wins.join('|'), counts) << track;
  }
}

TEST_F(RacePage, NamesAncestors) {
  InsertRace();
  InsertRunner("2020000001", "05");
  InsertRunner("2020000002", "06");
  mData.Insert("UMA", {{"KettoNum", "2020000001"},
                       {"Ketto3InfoHansyokuNum1", "1120000001"},
                       {"Ketto3InfoHansyokuNum2", "1120000002"},
                       {"Ketto3InfoBamei2", "母"},
                       {"Ketto3InfoHansyokuNum7", "0"}});
  mData.Insert("HANSYOKU", {{"HansyokuNum", "1120000001"}, {"Bamei", " "}, {"BameiEng", "Sire"}});
  const clsGridData grid = Fetch()[RaceTab::Pedigrees];
  EXPECT_EQ(grid.Rows(), 17);
  // A horse takes eight rows, so each parent is repeated over four. The sire's Japanese name is
  // blank in HANSYOKU and gives way to the English one; the dam has no row there and keeps the
  // name stored with the horse.
  EXPECT_EQ(ColumnTexts(grid, 3), "Sire|Sire|Sire|Sire|母|母|母|母||||||||");
  EXPECT_EQ(grid.At(1, 3).key, "1120000001");
  EXPECT_FALSE(grid.At(5, 3).HasAKey()) << "no page to show";
  EXPECT_EQ(grid.At(1, 5).text, ".......");
  // An unknown ancestor is written as dots in the colour of the background, so they do not show.
  EXPECT_EQ(grid.At(1, 5).fore, grid.At(1, 5).back);
  // Both runners are in bracket 3, yet the second horse's cell starts at row 9 and covers its own
  // eight rows instead of merging with the first.
  EXPECT_EQ(GridLayout(grid, {}).SpanAt(9, 0), GridSpan(9, 0, 8)) << "neighbours in one bracket";
}

TEST_F(RacePage, ShowsForecasts) {
  InsertRace();
  InsertRunner("2020000001", "05");
  Change(
      "UMA_RACE SET DMTime = '13456', DMGosaP = '0123', DMGosaM = '0000', DMJyuni = '01', TMScore = '0523'");
  // The time has hundredths here, unlike a race time: 13456 is 1.34.56. An error of 0000 is a
  // value and shows as 0.00.
  EXPECT_EQ(RowTexts(Fetch()[RaceTab::Mining], 1, 3), "1.34.56|1.23|0.00|1|52.3|");
}
