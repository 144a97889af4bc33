/*
 * Stores special races, registered horses and earlier runs, and checks the three views built from
 * them: the race page, the calendar of a year and the races of a day. For the race page ReadHead
 * gives the head, and Fetch hands over its grids one by one through a callback and returns the
 * entrants, from which the grid of past runs is built separately. The fixture does both steps and
 * collects the grids by tab. The last test runs the queries of all three views against their
 * plans.
 */
#include "viewer/data/special/clsDataTK.h"

#include <gmock/gmock.h>

#include "support/GridTexts.h"
#include "support/QueryPlans.h"
#include "support/TestDatabase.h"
#include "viewer/data/format/Colours.h"
#include "viewer/data/special/RegisteredGrids.h"
#include "viewer/data/special/clsDataTKKaiSel.h"
#include "viewer/data/special/clsDataTKSel.h"

namespace {

// Race 11 on racecourse 05 on 26 May 2024, the race under which Register() files its horses.
constexpr char kKey[] = "202405260511";

class SpecialRaces : public testing::Test {
protected:
  // Date, racecourse and race number are cut from the key, whose last part from position 10 on is
  // the race number. The other columns are alike for every race, so tests differ only in key, name
  // and grade.
  void InsertRace(std::string_view key, std::string_view name = "東京優駿", std::string_view grade = "A") {
    mData.Insert("TOKU_RACE", {{"KeyCord", key},
                               {"MakeDate", "20240520"},
                               {"Year", key.substr(0, 4)},
                               {"MonthDay", key.substr(4, 4)},
                               {"JyoCD", key.substr(8, 2)},
                               {"RaceNum", key.substr(10)},
                               {"Kaiji", "02"},
                               {"Nichiji", "12"},
                               {"YoubiCD", "2"},
                               {"DataKubun", "1"},
                               {"Hondai", name},
                               {"Ryakusyo10", name},
                               {"Ryakusyo6", name},
                               {"Nkai", "091"},
                               {"GradeCD", grade},
                               {"SyubetuCD", "12"},
                               {"JyokenCD5", "999"},
                               {"KigoCD", "N01"},
                               {"JyuryoCD", "3"},
                               {"TrackCD", "11"},
                               {"Kyori", "2400"},
                               {"CourseKubunCD", "C "},
                               {"TorokuTosu", "018"},
                               {"HandiDate", "00000000"}});
  }

  // Does not create the race; InsertRace(kKey) has to supply the head before Fetch() is called.
  void Register(int number, std::string_view horse, std::string_view trainer = "01001") {
    mData.Insert("TOKU", {{"KeyCord", kKey},
                          {"Year", "2024"},
                          {"Num", std::to_string(number)},
                          {"KettoNum", horse},
                          {"Bamei", "ハルカゼ　"},
                          {"UmaKigoCD", "06"},
                          {"SexCD", "2"},
                          {"TozaiCD", "1"},
                          {"ChokyosiCode", trainer},
                          {"ChokyosiRyakusyo", "山田太郎"},
                          {"Futan", "545"},
                          {"Koryu", "2"}});
  }

  // Always a run of horse 2021000001, over the distance and track of the special race, so its time
  // can be compared with it. The horse must also be registered for the run to be seen.
  void InsertRun(std::string_view key, std::string_view time, std::string_view stage = "7") {
    mData.Insert("RACE", {{"KeyCord", key},
                          {"Kyori", "2400"},
                          {"TrackCD", "11"},
                          {"SibaBabaCD", "1"},
                          {"Ryakusyo6", "青葉賞"},
                          {"GradeCD", "B"}});
    mData.Insert("UMA_RACE", {{"KeyCord", key},
                              {"KettoNum", "2021000001"},
                              {"DataKubun", stage},
                              {"Year", key.substr(0, 4)},
                              {"MonthDay", key.substr(4, 4)},
                              {"JyoCD", key.substr(8, 2)},
                              {"Kaiji", "02"},
                              {"Nichiji", "03"},
                              {"Time", time},
                              {"HaronTimeL3", "345"},
                              {"KakuteiJyuni", "2"},
                              {"Futan", "570"}});
  }

  // Fails when the race is not stored, as value() needs a result.
  RaceHead Head() { return clsDataTK::ReadHead(mData.Writer(), kKey).value(); }

  // Uses a new reader for each call, so nothing a reader may hold is carried from one call to the
  // next.
  std::map<SpecialTab, clsGridData> Fetch() {
    PageReader reader(mDatabases);
    return Fetch(reader);
  }

  std::map<SpecialTab, clsGridData> Fetch(PageReader& reader) {
    std::map<SpecialTab, clsGridData> tabs;
    // The callback stores a copy of each grid under its tab. A tab that is not delivered is
    // missing from the map, which is what the tests look for with contains() and empty().
    const Entrants horses =
        clsDataTK::Fetch(reader, Head(), [&](SpecialTab tab, const clsGridData& grid) { tabs[tab] = grid; });
    // Built only now because it needs the entrants that Fetch returns, with up to ten runs each.
    // Without horses there is no such tab.
    if (!horses.empty()) tabs[SpecialTab::PastRuns] = RegisteredPastRunsGrid(Head().race, horses, 10);
    return tabs;
  }

  TestDatabase mData;
  // Declared after mData, whose folder it is given when it is constructed.
  clsDatabaseMgr mDatabases{mData.Folder()};
};

}  // namespace

TEST_F(SpecialRaces, KnowTheirHead) {
  EXPECT_FALSE(clsDataTK::ReadHead(mData.Writer(), kKey));
  InsertRace(kKey);
  const RaceHead head = Head();
  EXPECT_EQ(head.title, "２０２４年５月２６日 (日)");
  EXPECT_EQ(head.name, "東京 11R　第91回 東京優駿　(ＧⅠ)");
  EXPECT_EQ(head.course, "C  コース 芝・左 距離 2400ｍ");
  EXPECT_EQ(head.figures[0], "登録頭数　　18頭");
  // Both texts must be empty: the race is no handicap, and a HandiDate of zeros is no date.
  EXPECT_EQ(head.stage + head.figures[1], "");
  EXPECT_EQ(head.madeOn, "2024年 5月20日作成");
  // A race without registered horses has a head but not a single tab.
  EXPECT_TRUE(Fetch().empty());

  // JyuryoCD 1 makes it a handicap and brings in the stage and the date of the weights. Without
  // Nkai the count of runnings goes, and grade E adds nothing to the name.
  mData.Writer().Execute(
      "UPDATE TOKU_RACE SET JyuryoCD = '1', HandiDate = '20240506', Nkai = NULL, GradeCD = 'E'");
  EXPECT_EQ(Head().name, "東京 11R　東京優駿");
  EXPECT_EQ(Head().stage, "ハンデ発表前");
  EXPECT_EQ(Head().figures[1], "ハンデ発表　2024年5月6日");
}

TEST_F(SpecialRaces, ListTheirHorsesAndLinkOnlyToPagesThatExist) {
  InsertRace(kKey);
  Register(1, "2021000001");
  // The horse has no number and the trainer no row in CHOKYO, so neither name may become a link.
  Register(3, "0000000000", "09999");
  mData.Insert("CHOKYO", {{"ChokyosiCode", "01001"}});
  mData.Insert("BANUSI", {{"BanusiCode", "100001"}});
  mData.Insert("UMA", {{"KettoNum", "2021000001"},
                       {"SexCD", "2"},
                       {"KeiroCD", "03"},
                       {"RuikeiHonsyoHeiti", "150000"},
                       {"RuikeiHonsyoSyogai", "20000"},
                       {"BanusiCode", "100001"},
                       {"BanusiName", "佐藤　花子"},
                       {"BreederCode", "300001"},
                       {"BreederName", "北の牧場"}});
  std::map<SpecialTab, clsGridData> tabs = Fetch();
  const clsGridData& list = tabs[SpecialTab::Horses];
  // The prizes are added, 150000 + 20000 = 170000, and shown as 1,700万. The age comes from the
  // number and the race, 2021 to 2024, as no date of birth is stored.
  EXPECT_EQ(RowTexts(list, 1),
            " 1|(外)|ハルカゼ|牝3|鹿毛|54.5| 1,700万||佐藤花子|(美浦)　山田太郎|北の牧場|外国馬");
  // The breeder's name is shown without a link, since SEISAN has no row for the code 300001.
  EXPECT_EQ(RowLinks(list, 1), "UM2021000001 BN100001 CH01001");
  EXPECT_EQ(list.At(1, 3).fore, kRed);
  // Registered as number 3 but shown as 2: the first column counts the rows.
  EXPECT_EQ(RowTexts(list, 2), " 2|(外)|ハルカゼ|||54.5||||山田太郎||外国馬");
  EXPECT_EQ(RowLinks(list, 2), "");
  // This grid has two heading rows, so the second horse is in row 3, not 2.
  EXPECT_EQ(RowTexts(tabs[SpecialTab::BestTimes], 3).left(8), " 2|ハルカゼ|");
  EXPECT_EQ(RowLinks(tabs[SpecialTab::BestTimes], 3), "");
}

TEST_F(SpecialRaces, NumberMoreThanAHundredHorses) {
  InsertRace(kKey);
  for (int number = 1; number <= 101; ++number) Register(number, std::to_string(2021000000 + number));
  const std::map<SpecialTab, clsGridData> tabs = Fetch();
  EXPECT_EQ(tabs.size(), 5u);
  // Every tab ends with the last horse, and its number must keep three digits.
  for (const auto& [tab, grid] : tabs) EXPECT_EQ(grid.At(grid.Rows() - 1, 0).text, "101");
}

TEST_F(SpecialRaces, GiveEachHorseItsOwnRuns) {
  InsertRace(kKey);
  for (const int number : {1, 2, 3}) {
    const std::string horse = std::to_string(2021000000 + number);
    // The last digit of the race is the number of the horse, so a run given to the wrong horse
    // shows in the link of its row.
    const std::string race = "20240310060" + std::to_string(number);
    Register(number, horse);
    mData.Insert("RACE", {{"KeyCord", race}});
    mData.Insert("UMA_RACE", {{"KeyCord", race}, {"KettoNum", horse}});
  }
  const clsGridData runs = Fetch()[SpecialTab::PastRuns];
  for (const int row : {1, 2, 3}) EXPECT_EQ(RowLinks(runs, row), "RA20240310060" + QString::number(row));
}

TEST_F(SpecialRaces, ShowPastRunsAndBestTimesUnderTheirOwnHeadings) {
  InsertRace(kKey);
  Register(1, "2021000001");
  InsertRun("202403100611", "2250");
  InsertRun("202404270511", "2261");
  // The newest of the three, but with stage 9 and no time.
  InsertRun("202405040511", "0000", "9");
  std::map<SpecialTab, clsGridData> tabs = Fetch();
  const clsGridData& runs = tabs[SpecialTab::PastRuns];
  EXPECT_EQ(RowTexts(runs, 0).left(15), "No|馬　名|前　走|２走前|");
  EXPECT_EQ(runs.At(0, 11).text, "１０走前");
  EXPECT_EQ(RowLinks(runs, 1), "RA202404270511 RA202403100611") << "a race that was called off is no run";

  const clsGridData& best = tabs[SpecialTab::BestTimes];
  EXPECT_EQ(best.At(0, 10).text, "東京競馬場　芝コース　2400ｍ");
  EXPECT_EQ(best.At(0, 11).text, "芝コース　2400ｍ");
  // Over all racecourses the 2.25.0 from racecourse 06 wins; on racecourse 05 only the run of
  // 2.26.1 counts. That is why the next check sees two different links.
  EXPECT_EQ(RowTexts(best, 2, 11), "2.25.0|34.5|2024/ 3/10| 2中山3|青葉賞　　　　(ＧⅡ)|2||良|57");
  EXPECT_EQ(RowLinks(best, 2), "RA202404270511 RA202403100611");

  // For track 27 no grid of best times is delivered at all, rather than an empty one.
  mData.Writer().Execute("UPDATE TOKU_RACE SET TrackCD = '27'");
  EXPECT_FALSE(Fetch().contains(SpecialTab::BestTimes));
}

TEST_F(SpecialRaces, ShareARowOfTheCalendarForEachMeeting) {
  InsertRace("202401070605", "障害Ｓ", "F");
  InsertRace("202401070607", "七草賞", " ");
  InsertRace("202401070608", "初春賞", " ");
  InsertRace("202401070609", "若竹賞", " ");
  InsertRace("202401070611", "金杯", "C");
  InsertRace("202401070612", "初夢賞", " ");
  // The only race of its meeting, with a blank name and a low number: the meeting still gets its
  // row, with the other cells empty.
  InsertRace("202401070803", "　　", "A");
  InsertRace("202401060611", "睦月Ｓ", "E");
  // Neither this race of 2023 nor the next one on racecourse 44 may show up in the calendar of
  // 2024.
  InsertRace("202312240611");
  InsertRace("202401074411");
  // Racecourse 00 stands for all of them; another code keeps just the meetings held there.
  const auto calendar = [&](const char* racecourse) {
    return clsDataTKKaiSel::Grid(clsDataTKKaiSel::ReadRaces(mData.Writer(), "2024", racecourse));
  };
  const clsGridData grid = calendar("00");
  ASSERT_EQ(grid.Rows(), 4);
  EXPECT_EQ(RowTexts(grid, 1), "2024年 1月 7日(日)|京都|||||||");
  // Column 2 holds the main race and columns 4 to 8 the races 8 to 12, so races 5 and 7 have no
  // cell of their own. The ungraded race 12 does not push out the graded race 11.
  EXPECT_EQ(RowTexts(grid, 2), "2024年 1月 7日(日)|中山|金杯| ＧⅢ |初春賞|若竹賞||金杯|初夢賞");
  EXPECT_EQ(RowLinks(grid, 2), "TK202401070611 TK202401070608 TK202401070609 TK202401070611 TK202401070612");
  EXPECT_FALSE(grid.At(2, 3).fore.isValid()) << "the red of the earlier G1 is gone";
  EXPECT_EQ(grid.At(2, 0).fore, kDarkRed);
  EXPECT_EQ(grid.At(2, 8).back, kShadedRow);
  // One link where a graded race 11 gives two: grade E does not make a main race.
  EXPECT_EQ(RowLinks(grid, 3), "TK202401060611");
  EXPECT_EQ(calendar("08").Rows(), 2);
}

TEST_F(SpecialRaces, OfADayStandInAColumnForEachRacecourse) {
  // Racecourse 05 has two races and the others one, so only its column reaches row 2. Racecourse
  // 44 gets no column.
  for (const char* key :
       {"202405260211", "202405260411", "202405260509", kKey, "202405260811", "202405264411"}) {
    InsertRace(key);
  }
  // Only the date in the key matters. The digits 05 behind it do not limit the result to that
  // racecourse.
  const clsDataTKSel::Day day = clsDataTKSel::Fetch(mData.Writer(), "2024052605");
  EXPECT_EQ(day.dateLine, "2024年 5月26日(日)");
  EXPECT_EQ(RowTexts(day.races, 0), "函館 2回12日|新潟 2回12日|東京 2回12日|京都 2回12日");
  EXPECT_EQ(RowLinks(day.races, 2), "TK202405260511");
  EXPECT_EQ(day.races.At(1, 2).text,
            " 9R 東京優駿(ＧⅠ)     ３歳 オープン\r\n      芝・左             2400m  18頭");
  // A day without races, a key too short for a date and an empty key give an empty grid, without a
  // heading.
  for (const char* key : {"20240527", "2024", ""})
    EXPECT_EQ(clsDataTKSel::Fetch(mData.Writer(), key).races.Rows(), 0);
}

TEST_F(SpecialRaces, AreFoundWithoutReadingAWholeTable) {
  // Plans depend on the indexes that exist, so these have to be there before the first query.
  CreateEssentialIndexes(mData.Writer());
  InsertRace(kKey);
  Register(1, "2021000001");
  // The runs are read on other connections, by the race page's query.
  PageReader reader(mDatabases);
  const auto readAll = [&] {
    Fetch(reader);
    // The fixture reads the head through mData.Writer(), which is not watched, so it is read once
    // more on the connection whose plans are collected.
    clsDataTK::ReadHead(reader.Main(), kKey);
    clsDataTKKaiSel::ReadRaces(reader.Main(), "2024", "00");
    clsDataTKSel::Fetch(reader.Main(), kKey);
  };
  EXPECT_THAT(WholeTableReads(reader.Main(), readAll), testing::IsEmpty());
}
