/*
 * Checks the page of one horse: its facts, runs, best times, placings by condition and workouts.
 * The fixture stores one horse with a few columns; a test sets the further columns it needs, adds
 * runs, then reads the page afresh through Profile() or Runs() and compares texts, links and
 * colours. A run lives in UMA_RACE and its race in RACE under the same KeyCord, so one can be
 * changed or left out without the other.
 */
#include "viewer/data/horses/clsDataUM.h"

#include "HorsesTest.h"
#include "viewer/data/format/Colours.h"
#include "viewer/data/horses/RacehorseGrids.h"

namespace {

constexpr char kHorse[] = "2020000001";

class clsDataUMTest : public HorsesTest {
protected:
  clsDataUMTest() {
    mData.Insert("UMA", {{"KettoNum", kHorse},
                         {"MakeDate", "20240305"},
                         {"BirthDate", "20200401"},
                         {"Bamei", "テスト　　"},
                         {"SexCD", "1"},
                         {"KeiroCD", "03"},
                         {"DelKubun", "0"}});
  }

  /// Without a track the race has no row.
  void InsertRun(std::string_view key, std::string_view track = "11", std::string_view distance = "1600",
                 std::string_view time = "1345", std::string_view lastFurlongs = "345") {
    // The key is year, month and day, racecourse and race number: 202405190511 gives Year 2024,
    // MonthDay 0519 and JyoCD 05, with 11 left for the race. A key shorter than eight characters
    // would make substr throw.
    mData.Insert("UMA_RACE", {{"KeyCord", key},
                              {"KettoNum", kHorse},
                              {"DataKubun", "7"},
                              {"Year", key.substr(0, 4)},
                              {"MonthDay", key.substr(4, 4)},
                              {"JyoCD", key.substr(8, 2)},
                              {"Kaiji", "02"},
                              {"Nichiji", "08"},
                              {"Futan", "545"},
                              {"Time", time},
                              {"HaronTimeL3", lastFurlongs}});
    if (track.empty()) return;
    mData.Insert("RACE", {{"KeyCord", key},
                          {"TrackCD", track},
                          {"Kyori", distance},
                          {"JyokenCD5", "703"},
                          {"SibaBabaCD", "1"}});
  }

  HorseProfile Profile() { return clsDataUM::ReadProfile(mDatabase, kHorse).value(); }
  RunGrids Runs() { return clsDataUM::ReadRunGrids(mDatabase, Profile().row); }
};

}  // namespace

TEST_F(clsDataUMTest, TellsWhoTheHorseIs) {
  Set("UMA", "UmaKigoCD = '06', SanchiName = '安平町　　', RegDate = '20220610', ZaikyuFlag = '1'");
  // The letter after the number does not keep the horse from being found.
  const HorseProfile active = clsDataUM::ReadProfile(mDatabase, QString(kHorse) + "K").value();
  EXPECT_EQ(Linked(active.name), "(外)テスト");
  // The age is the difference of the years, 2024 from MakeDate less 2020, although on 5 March the
  // birthday is still to come.
  EXPECT_EQ(Facts(active, 0), "性齢 ：牡 4|毛色 ：鹿毛|産地 ：安平町");
  EXPECT_EQ(Facts(active, 1), "生年月日　：2020年 4月 1日|競走馬登録：2022年 6月10日|　　在厩しております。");

  // ZaikyuFlag is still '1' from above, yet a horse struck off shows that date instead and loses
  // its age. The blank origin and the zero date leave empty entries.
  Set("UMA", "DelKubun = '1', DelDate = '20240101', SanchiName = ' ', RegDate = '00000000'");
  EXPECT_EQ(Facts(Profile(), 0), "性齢 ：牡|毛色 ：鹿毛|");
  EXPECT_EQ(Facts(Profile(), 1), "生年月日　：2020年 4月 1日||抹消年月日：2024年 1月 1日");
}

TEST_F(clsDataUMTest, LinesItsFiguresUpAndCutsNone) {
  // Prizes are stored in hundreds and shown in units of 10,000: 1234560 / 100 gives 12,345.6.
  // 12335 gives 123.35, rounded to 123.4, and an unset column counts as 0. Padding fills the flat
  // figures to eight characters and the jump figures to seven.
  Set("UMA",
      "RuikeiHonsyoHeiti = '1234560', RuikeiFukaHeichi = '12340', RuikeiSyutokuHeichi = '500000', "
      "RuikeiFukaSyogai = '12335', RuikeiSyutokuSyogai = '100', Kyakusitu1 = '012', Kyakusitu4 = '3'");
  EXPECT_EQ(Facts(Profile(), 2),
            "平地本賞金　：12,345.6万|平地付加賞金：   123.4万|平地収得賞金：   5,000万");
  EXPECT_EQ(Facts(Profile(), 3), "障害本賞金　：      0万|障害付加賞金：  123.4万|障害収得賞金：      1万");
  EXPECT_EQ(Facts(Profile(), 4), "逃げ： 12回|先行：  0回|差し：  0回|追込：  3回");
}

TEST_F(clsDataUMTest, LinksOnlyToPeopleWhoHaveAPage) {
  // A code alone makes no link: BANUSI has no row for 200100 yet, so the owner's name stays plain
  // until one is inserted below. Spaces at the end of a name go, the one inside stays.
  Set("UMA",
      "TozaiCD = '1', ChokyosiCode = '01001', ChokyosiRyakusyo = '森一', BanusiCode = '200100', "
      "BanusiName = '山田　花子　', BreederCode = '0', BreederName = '　　 '");
  mData.Insert("CHOKYO", {{"ChokyosiCode", "01001"}});
  EXPECT_EQ(Facts(Profile(), 5), "調教師：(美浦) 森一>CH01001|馬主　：山田　花子|");

  Set("UMA", "BreederCode = '300100', BreederName = '山田牧場'");
  mData.Insert("BANUSI", {{"BanusiCode", "200100"}});
  mData.Insert("SEISAN", {{"BreederCode", "300100"}});
  EXPECT_EQ(Facts(Profile(), 5),
            "調教師：(美浦) 森一>CH01001|馬主　：山田　花子>BN200100|生産者：山田牧場>BR300100");
}

TEST_F(clsDataUMTest, ShowsARunInTheColumnsOfItsHeads) {
  InsertRun("202405190511");
  Set("RACE", "SyubetuCD = '12', SyussoTosu = '16'");
  // Figures are digits without a point: TimeDiff -003 is -0.3, Odds 35 is 3.5 and Honsyokin 55000
  // is 550万. KisyuCodeBefore differs from KisyuCode, which brings the red text and the tip with
  // both names.
  Set("UMA_RACE",
      "KisyuCode = '01002', KisyuRyakusyo = '佐藤', MinaraiCD = '3', KisyuCodeBefore = '01003', "
      "KisyuRyakusyoBefore = '鈴木', Wakuban = '3', Umaban = '05', Blinker = '1', KakuteiJyuni = '1', "
      "Ninki = '2', TimeDiff = '-003', Jyuni3c = '5', Jyuni4c = '4', Odds = '35', BaTaijyu = '480', "
      "ZogenFugo = '-', ZogenSa = '012', Honsyokin = '55000', Fukasyokin = '0', KettoNum1 = '2020000002', "
      "Bamei1 = 'アイテ'");
  const clsGridData history = Runs().history;
  EXPECT_EQ(
      RowTexts(history, 0),
      " 年月日 | 回場日 |レース名|条件|コース|馬場|騎手名|斤量|頭|枠|番|特記|順位|人気| タイム |着差|上り|"
      "通過順| 単勝 | 馬体重 | 本賞金 |付加賞金|1(2)着馬");
  EXPECT_EQ(RowTexts(history, 1),
            "2024/ 5/19| 2東京8|未勝利|３歳|芝左1600|良|佐藤▲3k|54.5|16|3|5|B|1|2|1.34.5|-0.3|34.5|"
            "       5- 4|3.5| 480-12|   550万||(アイテ)");
  EXPECT_EQ(history.At(1, 6).toolTip, "鈴木→佐藤");
  EXPECT_EQ(history.At(1, 6).fore, QColor(255, 0, 0));
  EXPECT_EQ(RowLinks(history, 1), "RA202405190511");

  mData.Insert("KISYU", {{"KisyuCode", "01002"}});
  mData.Insert("UMA", {{"KettoNum", "2020000002"}});
  EXPECT_EQ(RowLinks(Runs().history, 1), "RA202405190511 KS01002 UM2020000002");

  // A zero leaves the cell blank; the 16 of TorokuTosu does not step in for it.
  Set("RACE", "SyussoTosu = '0', TorokuTosu = '16'");
  EXPECT_EQ(Runs().history.At(1, 8).text, "") << "nobody started";
}

TEST_F(clsDataUMTest, ListsPastRunsNewestFirstEvenWithoutTheirRace) {
  InsertRun("202402040511");
  InsertRun("202405190511", "");
  InsertRun("202311050511");
  InsertRun("202406020511");
  InsertRun("202406090511");
  // Stages 2 and 1 keep these two runs out of the history. The first becomes a jump race as well,
  // so it also shows that hasShogai looks at the listed runs alone.
  Set("UMA_RACE", "DataKubun = '2' WHERE MonthDay = '0602'");
  Set("UMA_RACE", "DataKubun = '1' WHERE MonthDay = '0609'");
  Set("RACE", "SyubetuCD = '18' WHERE KeyCord = '202406020511'");
  const RunGrids grids = Runs();
  EXPECT_EQ(ColumnTexts(grids.history, 0), "2024/ 5/19|2024/ 2/ 4|2023/11/ 5");
  EXPECT_EQ(ColumnTexts(grids.history, 2), "|未勝利|未勝利");
  EXPECT_EQ(ColumnTexts(grids.history, 14), "1.34.5|1.34.5|1.34.5");
  EXPECT_FALSE(grids.hasShogai);

  Set("RACE", "SyubetuCD = '19' WHERE KeyCord = '202311050511'");
  EXPECT_TRUE(Runs().hasShogai);
}

TEST_F(clsDataUMTest, KeepsTheBestTimeOfEachSurfaceAndDistance) {
  InsertRun("202401010501", "54", "3000", "3200");
  // Equal times over 2000 are settled by the last furlongs: the 355 of the 3rd beats the 999 of
  // the 2nd.
  InsertRun("202401020501", "11", "2000", "2012", "999");
  InsertRun("202401030501", "11", "2000", "2012", "355");
  // Track 00 does not count as turf: its 1300 would beat the turf times over 1600, but it gets a
  // row of its own below an empty one.
  InsertRun("202401040501", "00", "1600", "1300");
  // The 5th and 6th tie in full and the 5th stays. Track 17 competes with 11, and its 1350 loses
  // to 1345 in spite of faster last furlongs.
  InsertRun("202401050501");
  InsertRun("202401060501");
  InsertRun("202401070501", "17", "1600", "1350", "330");
  // A time of 0 means no time; taken as a number it would win.
  InsertRun("202401080501", "11", "1600", "0");
  InsertRun("202401090501", "24", "1000", "0590");
  InsertRun("202401100501", "24", "900", "0540");
  InsertRun("202401110501", "");
  Set("UMA_RACE", "KakuteiJyuni = '04'");
  // Must follow the general setting, which would overwrite it. A demoted run still counts as a
  // best time.
  Set("UMA_RACE", "KakuteiJyuni = '3', IJyoCD = '7' WHERE MonthDay = '0105'");
  const clsGridData grid = Runs().bestTimes;

  QStringList days;
  for (int row = 1; row < grid.Rows(); ++row) days << grid.At(row, 5).key.mid(6, 2);
  EXPECT_EQ(days.join(u'|'), "05|03|10|09|01||04");
  EXPECT_EQ(RowTexts(grid, 1), "1600|1.34.5|34.5|2024年 1月 5日(金)| 2東京8|未勝利|3|降着|良|54.5|芝左");
  EXPECT_EQ(grid.At(1, 6).back, GetChakujyunColor(3));
  EXPECT_EQ(grid.At(2, 6).back, QColor(192, 255, 192));
  EXPECT_EQ(grid.At(3, 0).back, QColor(251, 243, 206));
  EXPECT_EQ(grid.At(7, 0).back, kWhite);
}

TEST_F(clsDataUMTest, CountsPlacingsByCondition) {
  // Ba2 has 3 + 1 + 2 = 6 runs. The rates add up the places from the left, 3/6 and then 4/6 four
  // times; the last one is the unplaced 2/6.
  Set("UMA",
      "Ba2Chakukaisu1 = '3', Ba2Chakukaisu2 = '001', Ba2Chakukaisu6 = '2', Ba4Chakukaisu1 = '9', "
      "Ba5Chakukaisu1 = '5', Jyotai10Chakukaisu2 = '7', Kyori6Chakukaisu3 = '8'");
  const auto [byCourse, byGoing, byDistance] = PlacingsByCondition(Profile().row);
  EXPECT_EQ(RowTexts(byCourse, 2, 1), "芝右回|3|1||||2|6|50.0%|66.7%|66.7%|66.7%|66.7%|33.3%");
  // The 9 of Ba4 has no row, so Ba5 stands in row 4.
  EXPECT_EQ(ColumnTexts(byCourse, 8), "|6||5||");
  EXPECT_EQ(ColumnTexts(byGoing, 8), "|||||||||7||");
  EXPECT_EQ(ColumnTexts(byDistance, 8), "|||||8");
}

TEST_F(clsDataUMTest, ListsTheNewestWorkouts) {
  // Makes 1200 workouts, two a day back from 19 May 2024, to go beyond the 999 that the list
  // holds. i = 0 is at 0700 and i = 1 at 0701, so the latter is the newest.
  mData.Writer().Execute(R"(
    WITH RECURSIVE n(i) AS (SELECT 0 UNION ALL SELECT i + 1 FROM n WHERE i < 1199)
    INSERT INTO HANRO (KettoNum, TresenKubun, ChokyoDate, ChokyoTime, HaronTime4, LapTime4, LapTime1)
    SELECT '2020000001', '1', strftime('%Y%m%d', '2024-05-19', -(i / 2) || ' days'), '0' || (700 + i % 2),
      '0543', '000', '125' FROM n)");
  // Later than the rest but another horse's, so it must not take the first row.
  mData.Insert(
      "HANRO",
      {{"KettoNum", "2020000002"}, {"TresenKubun", "0"}, {"ChokyoDate", "20240601"}, {"ChokyoTime", "0600"}});
  const clsGridData grid = clsDataUM::ReadWorkouts(mDatabase, Profile().row);
  EXPECT_EQ(RowTexts(grid, 2), "   1|2024年 5月19日(日)| 7時 1分|栗東|54.3||||||12.5");
  EXPECT_EQ(grid.At(grid.Rows() - 1, 0).text, " 999");
  EXPECT_EQ(grid.At(0, 4).text + grid.At(1, 4).text, "４ハロン合計");
}
