/*
 * Checks the pages of jockeys, trainers, owners and breeders, which are described by four
 * PersonSource objects of the same shape. A test writes columns for the person "1" with Set(),
 * then Head() or Grid() finds that person anew and runs the source's own functions on the row.
 * Recent runs, graded wins and first rides are stored in the person's row as references, so much
 * of the checking is about how these are split, looked up and shown when their target is absent.
 */
#include "viewer/data/people/PersonSource.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "core/database/SearchIndexes.h"
#include "support/GridTexts.h"
#include "support/QueryPlans.h"
#include "support/TestDatabase.h"

namespace {

using Values = std::initializer_list<std::pair<std::string_view, std::string_view>>;

const PersonSource* const kSources[] = {&clsDataKS(), &clsDataCH(), &clsDataBN(), &clsDataBR()};

class People : public testing::Test {
protected:
  /// Gives the person "1" these columns.
  void Set(const PersonSource& source, Values values) {
    // A row that is already there stays, so repeated calls add to the columns of the same person.
    mData.Writer().Execute("INSERT OR IGNORE INTO " + source.table + "(" + source.codeColumn +
                           ") VALUES('1')");
    for (const auto& [column, value] : values) {
      // A column name cannot be bound as a parameter and goes into the text; the value is bound.
      mData.Writer().Execute("UPDATE " + source.table + " SET " + std::string(column) + " = ? WHERE " +
                                 source.codeColumn + " = '1'",
                             {value});
    }
  }

  Person Find(const PersonSource& source) { return source.Find(mData.Writer(), "1", mToday).value(); }

  clsGridData Grid(const PersonSource& source, int tab, int grid = 0) {
    return source.tabs.at(tab).grids.at(grid).make(mData.Writer(), Find(source));
  }
  clsGridData Runs(const PersonSource& source) {
    // The first tab of an owner has the performance before the runs, so the runs are taken from
    // the end.
    return Grid(source, 0, std::ssize(source.tabs[0].grids) - 1);
  }

  QString Head(const PersonSource& source) {
    const PersonProfile profile = source.profile(mData.Writer(), Find(source));
    QStringList texts{profile.madeOn, profile.name, profile.reading};
    // Text, link text, kind and key are run together. A label without content still leaves its
    // place between two bars.
    for (const PersonProfile::Label& label : profile.labels)
      texts << label.text + label.link.text + label.link.link + label.link.key;
    return texts.join(u'|');
  }

  /// A run of the horse "2020000001" under the jockey "1" on a day of June 2024, named after that day.
  void InsertRun(const std::string& day, std::string_view stage = "7") {
    mData.Insert("UMA_RACE", {{"KeyCord", "202406" + day + "0511"},
                              {"KettoNum", "2020000001"},
                              {"KisyuCode", "1"},
                              {"Bamei", day},
                              {"DataKubun", stage},
                              {"IJyoCD", "1"}});
  }
  static std::string Entry(const PersonSource& source, const std::string& day) {
    // A jockey's entry is the race key alone; for the others the horse's number follows it.
    return "202406" + day + "0511" + (&source == &clsDataKS() ? "" : "2020000001");
  }

  TestDatabase mData;
  QDate mToday{2024, 6, 15};
};

TEST_F(People, AJockeysHeadLinksToTheStableThatHasAPage) {
  Set(clsDataKS(), {{"MakeDate", "20240603"},
                    {"KisyuName", "山田　太郎　　"},
                    {"KisyuNameKana", "ヤマダ　タロウ"},
                    {"MinaraiCD", "1"},
                    {"TozaiCD", "2"},
                    {"SikakuCD", "2"},
                    {"BirthDate", "20000616"},
                    {"SexCD", "2"},
                    {"ChokyosiCode", "1"},
                    {"ChokyosiRyakusyo", "森一"}});
  // The birthday is 16 June and today is the 15th, so 24 is not yet reached. %1 is the place of
  // the trainer's label.
  const QString head =
      "2024年 6月 3日作成|山田　太郎 ☆1k|ヤマダ   タロウ|所属 ：栗東|資格 ：平地|生年月日：2000年 "
      "6月16日||性別 ：女性（23歳）|%1||";
  EXPECT_EQ(Head(clsDataKS()), head.arg(""));
  // Even without values this inserts the row, which is what brings the label with its link.
  Set(clsDataCH(), {});
  EXPECT_EQ(Head(clsDataKS()), head.arg("所属調教師 ：森一CH1"));
}

TEST_F(People, ATrainersHeadCountsTheYearsUntilRetirement) {
  // From 15 June 2004 to today, 15 June 2024, is exactly twenty years, so the day itself counts.
  // The blank and zero codes and the zero birth date leave their labels empty.
  Set(clsDataCH(), {{"ChokyosiName", "高橋　一"},
                    {"ChokyosiNameKana", "タカハシ　ハジメ"},
                    {"TozaiCD", "　"},
                    {"IssueDate", "20040615"},
                    {"BirthDate", "00000000"},
                    {"SexCD", "0"},
                    {"Syotai", "フランス　"}});
  EXPECT_EQ(Head(clsDataCH()),
            "作成| 高橋　一|タカハシ   ハジメ||経験 ：20年||初免許　：2004年 6月15日||||招待地域 ：フランス");
  // The zero IssueDate takes away both the years and the date of the licence, while the columns
  // not named here keep their values.
  Set(clsDataCH(), {{"DelKubun", "1"}, {"DelDate", "20240229"}, {"IssueDate", "00000000"}, {"Syotai", " "}});
  EXPECT_EQ(Head(clsDataCH()), "作成| 高橋　一|タカハシ   ハジメ|||||||抹消 ：2024年 2月29日|");
}

TEST_F(People, OwnersHaveColoursAndBreedersAnAddress) {
  Set(clsDataBN(), {{"BanusiName", "Ｋ商事"},
                    {"BanusiNameKana", "ケイ"},
                    {"BanusiNameEng", "K & Co"},
                    {"Fukusyoku", "赤"}});
  Set(clsDataBR(), {{"BreederName", "山牧場"}, {"BreederNameKana", "ヤマ"}, {"Address", "新冠"}});
  EXPECT_EQ(Head(clsDataBN()), "作成|Ｋ商事|ケイ|K & Co|服色 ：赤");
  EXPECT_EQ(Head(clsDataBR()), "作成|山牧場|ヤマ||所在地：新冠");
}

TEST_F(People, ARecentRunFillsItsColumnsWithOrWithoutItsRace) {
  // Stored without its race at first, to show what the run can tell by itself.
  mData.Insert("UMA_RACE", {{"KeyCord", "202406020511"},
                            {"KettoNum", "2020000001"},
                            {"Year", "2024"},
                            {"MonthDay", "0602"},
                            {"JyoCD", "05"},
                            {"RaceNum", "11"},
                            {"Bamei", "テスト"},
                            {"Futan", "575"},
                            {"Wakuban", "3"},
                            {"Umaban", "05"},
                            {"Blinker", "1"},
                            {"IJyoCD", "0"},
                            {"KakuteiJyuni", "01"},
                            {"Ninki", "12"},
                            {"Time", "1345"},
                            {"TimeDiff", "-003"},
                            {"HaronTimeL3", "345"},
                            {"Jyuni3c", "05"},
                            {"Jyuni4c", "4"},
                            {"Odds", "0035"},
                            {"BaTaijyu", "480"},
                            {"ZogenSa", "000"},
                            {"Honsyokin", "00012300"},
                            {"Bamei1", "ニチャク"},
                            {"KettoNum1", "2020000002"}});
  // The entry is the race key 202406020511 followed by the horse's number 2020000001.
  Set(clsDataBR(), {{"Maesou1", "2024060205112020000001"}});
  // %1 covers the four columns that need the RACE row, hence three bars when it is missing, and %2
  // is the number of starters. ZogenSa 000 reads ±0 and Honsyokin 00012300 is 123万.
  const QString row =
      "2024/ 6/ 2|東京 11|%1|テスト|57.5|%2|3|5|B|1|12|1.34.5|-0.3|34.5|       5- 4|3.5| 480±0|   "
      "123万|(ニチャク)";
  clsGridData grid = Runs(clsDataBR());
  EXPECT_EQ(RowTexts(grid, 0),
            "年 月 日|場所 Ｒ|レース名|条件|コース|馬場|馬　名|斤量|頭|枠|番|特記|順位|人気| タイム "
            "|着差|上り|通過順| 単勝 | 馬体重 |本賞金|1(2)着馬");
  EXPECT_EQ(RowTexts(grid, 1), row.arg("|||", ""));
  EXPECT_FALSE(grid.At(1, 0).fore.isValid());

  mData.Insert("RACE", {{"KeyCord", "202406020511"},
                        {"YoubiCD", "2"},
                        {"JyokenCD5", "703"},
                        {"SyubetuCD", "18"},
                        {"TrackCD", "54"},
                        {"Kyori", "3000"},
                        {"SibaBabaCD", "2"},
                        {"SyussoTosu", "14"}});
  grid = Runs(clsDataBR());
  EXPECT_EQ(RowTexts(grid, 1), row.arg("未勝利|障３歳上|障害3000|稍重", "14"));
  // Both horses are linked by their numbers, though the test puts no row for them into UMA.
  EXPECT_EQ(RowLinks(grid, 1), "RA202406020511 UM2020000001 UM2020000002");
  EXPECT_EQ(grid.At(1, 0).fore, QColor(112, 0, 0));
}

TEST_F(People, RecentRunsEndAtABlankEntryAndTreatGapsByPage) {
  InsertRun("04");
  // This run has stage 9 as well as the IJyoCD of 1. Jockeys and trainers show the remark for the
  // code, owners and breeders the one for the stage.
  InsertRun("02", "9");
  InsertRun("01");
  // Another horse in the same race under another jockey. A jockey's entry has no horse number, so
  // a search by race alone could pick this run.
  mData.Insert(
      "UMA_RACE",
      {{"KeyCord", "202406040511"}, {"KettoNum", "2019000001"}, {"KisyuCode", "2"}, {"Bamei", "another"}});
  // Three rows and 28 empty ones make the 31 of a jockey's or trainer's list; the other two end
  // with the last run.
  const std::tuple<const PersonSource&, QString, QString> cases[] = {
      {clsDataKS(), "04||02" + QString(28, u'|'), "出走取消"},
      {clsDataCH(), "04||02" + QString(28, u'|'), "出走取消"},
      {clsDataBN(), "04||02", "開催中止"},
      {clsDataBR(), "04|02", "開催中止"}};
  for (const auto& [source, horses, remark] : cases) {
    // The second entry names a run that is not stored. It stays as an empty row, except with the
    // breeder, who closes the gap. The blank fourth entry ends the list, so the 01 behind it is
    // not shown.
    Set(source, {{"Maesou1", Entry(source, "04")},
                 {"Maesou2", Entry(source, "03")},
                 {"Maesou3", Entry(source, "02")},
                 {"Maesou4", " "},
                 {"Maesou5", Entry(source, "01")}});
    const clsGridData grid = Runs(source);
    EXPECT_EQ(ColumnTexts(grid, 6), horses) << source.table;
    // The run of day 02 is in row 3, or in row 2 for the breeder, whose list has no gap.
    EXPECT_EQ(grid.At(std::min(3, grid.Rows() - 1), 11).text, remark) << source.table;

    // Fills the 32 entries, the blank one included. A page with a single tab shows them all, the
    // others stop at 31. The strings made here live until the end of the statement, long enough
    // for the views in Set().
    for (int n = 1; n <= 32; ++n) Set(source, {{"Maesou" + std::to_string(n), Entry(source, "01")}});
    EXPECT_EQ(ColumnTexts(Runs(source), 6).count("01"), source.tabs.size() == 1 ? 32 : 31) << source.table;
  }
}

TEST_F(People, ResultsStandUnderTheirPeriodDistanceAndRacecourse) {
  Set(clsDataCH(), {});
  // Num tells the period: 0 is this year, 1 last year and 2 the total.
  mData.Insert("CHOKYO_SEISEKI", {{"ChokyosiCode", "1"},
                                  {"Num", "0"},
                                  {"SetYear", "2024"},
                                  {"HonSyokinHeichi", "1234567"},
                                  {"FukaSyokinHeichi", " "},
                                  {"HeichiChakukaisu1", "21"},
                                  {"HeichiChakukaisu6", "59"},
                                  {"Kyori2Chakukaisu1", "2"},
                                  {"Jyo9Chakukaisu2", "9"}});
  mData.Insert(
      "CHOKYO_SEISEKI",
      {{"ChokyosiCode", "1"}, {"Num", "2"}, {"FukaSyokinSyogai", "1200"}, {"SyogaiChakukaisu3", "1"}});
  // Last year's row is missing.
  const clsGridData periods = Grid(clsDataCH(), 1);
  // The missing row leaves its heading without a year and its lines empty.
  EXPECT_EQ(ColumnTexts(periods, 0), "本年(2024年)|平地|障害|前年(年)|平地|障害|累計　　|平地|障害");
  // 1234567 hundreds are 12,345.67万, shown as 1億 2,345.7万. 21 of 80 is 26.25%, rounded to 26.3%.
  // The blank prize gives an empty cell, while the unset one in row 9 reads 0万.
  EXPECT_EQ(RowTexts(periods, 2), "平地|1億 2,345.7万||21|||||59|80|26.3%|26.3%|26.3%|26.3%|26.3%|73.8%");
  EXPECT_EQ(RowTexts(periods, 5), "平地" + QString(15, u'|'));
  EXPECT_EQ(RowTexts(periods, 9), "障害|0万|12万|||1||||1|0.0%|0.0%|100.0%|100.0%|100.0%|0.0%");

  mData.Insert("CHOKYO_SEISEKI", {{"ChokyosiCode", "1"},
                                  {"Num", "1"},
                                  {"SetYear", "2023"},
                                  {"Kyori6Chakukaisu1", "6"},
                                  {"Jyo20Chakukaisu1", "20"}});
  const clsGridData distances = Grid(clsDataCH(), 2, 0);
  EXPECT_EQ(ColumnTexts(distances, 0, 2), "本年度|～1600M|～2200M|2200M～|前年度|～1600M|～2200M|2200M～");
  // Kyori2 of this year is turf up to 2200 metres, in row 4. Kyori6 of last year is dirt beyond
  // 2200 metres, in row 9.
  EXPECT_EQ(ColumnTexts(distances, 1, 0), "　芝　|１着|||2|||||");
  EXPECT_EQ(ColumnTexts(distances, 14, 0), "ダート|１着||||||||6");
  const clsGridData courses = Grid(clsDataCH(), 2, 1);
  EXPECT_EQ(ColumnTexts(courses, 0, 3), "札幌|函館|福島|新潟|東京|中山|中京|京都|阪神|小倉");
  // A racecourse has two numbers, flat and then jumps: 9 = 2 x 5 - 1 is the flat at the fifth, 東京,
  // and 20 = 2 x 10 the jumps at the tenth, 小倉.
  EXPECT_EQ(ColumnTexts(courses, 2, 0), "平地|本年度|２着|||||9|||||");
  EXPECT_EQ(ColumnTexts(courses, 40, 0), "障害|前年度|１着||||||||||20");

  // With today in 2025 the stored 2024 is no longer the current year, so the heads name the years
  // instead of calling them this year and last year.
  mToday = QDate(2025, 1, 2);
  EXPECT_EQ(ColumnTexts(Grid(clsDataCH(), 1), 0), "2024年　|平地|障害|2023年　|平地|障害|累計　　|平地|障害");
  EXPECT_EQ(Grid(clsDataCH(), 2, 0).At(6, 0).text, "2023年　");
  EXPECT_EQ(Grid(clsDataCH(), 2, 1).At(1, 14).text, "2023年度");
}

TEST_F(People, AnOwnersPerformanceComesFromTheMasterRow) {
  // The H_ columns fill the row 本年 and the R_ columns the row 累計. The year 2018 is shown as stored
  // although today is in 2024, and the total shows no year.
  Set(clsDataBN(), {{"H_SetYear", "2018"},
                    {"H_HonSyokinTotal", "12346"},
                    {"H_ChakuKaisu1", "3"},
                    {"H_ChakuKaisu6", "1"},
                    {"R_SetYear", "2018"},
                    {"R_FukaSyokin", "1200"}});
  const clsGridData grid = Grid(clsDataBN(), 0);
  EXPECT_EQ(ColumnTexts(grid, 10, 0), "着回数| 合計 |4|");
  EXPECT_EQ(ColumnTexts(grid, 11, 0), "着回率|勝　率|75.0%|");
  EXPECT_EQ(RowTexts(grid, 2), " 本年 |2018年| 123.5万|0万|3|||||1|4|75.0%|75.0%|75.0%|75.0%|75.0%|25.0%");
  // Without placings the count and the rates stay empty rather than showing 0.
  EXPECT_EQ(RowTexts(grid, 3), " 累計 ||0万|12万" + QString(13, u'|'));
}

TEST_F(People, GradedWinsLinkToStoredRacesAndLeaveUnusedEntriesEmpty) {
  mData.Insert("RACE", {{"KeyCord", "202404130611"}, {"Hondai", "春の大障害　"}, {"GradeCD", "F"}});
  for (const auto& [source, tab, meeting] :
       {std::tuple{&clsDataKS(), 4, "第3回 中山 7日目"}, {&clsDataCH(), 3, "中山 3回 7日"}}) {
    // The 16 characters are date, racecourse, meeting, day and race: 20240413 06 03 07 11. Leaving
    // out meeting and day gives the key in RACE, 202404130611.
    Set(*source, {{"SaikinJyusyo1SaikinJyusyoid", "2024041306030711"},
                  {"SaikinJyusyo1Ryakusyo6", "大障害　　　"},
                  {"SaikinJyusyo1GradeCD", "F"},
                  {"SaikinJyusyo1SyussoTosu", "08"},
                  {"SaikinJyusyo1KettoNum", "2020000001"},
                  {"SaikinJyusyo1Bamei", "テスト"},
                  {"SaikinJyusyo2SaikinJyusyoid", "1990041306030711"},
                  {"SaikinJyusyo2Hondai", "昔の賞"},
                  {"SaikinJyusyo3SaikinJyusyoid", "0"},
                  {"SaikinJyusyo3GradeCD", "0"}});
    const clsGridData grid = Grid(*source, tab);
    EXPECT_EQ(RowTexts(grid, 1), QString("2024年 4月13日(土)|%1|11|大障害(J･ＧⅠ)| 8頭|テスト").arg(meeting));
    EXPECT_EQ(RowLinks(grid, 1), QString("RA202404130611 ").repeated(4) + "UM2020000001");
    // The tip takes the full name from the stored race. The race of row 2 is not stored, so there
    // the name comes from the entry itself and no link is made.
    EXPECT_EQ(grid.At(1, 3).toolTip, "春の大障害(JGⅠ)");
    EXPECT_EQ(RowLinks(grid, 2), "");
    EXPECT_EQ(grid.At(2, 3).toolTip, "昔の賞");
    // The head and three entries: the unused third one keeps its row.
    EXPECT_EQ(grid.Rows(), 4);
    EXPECT_EQ(RowTexts(grid, 3), "|||||");
  }
}

TEST_F(People, FirstRidesAndWinsHaveARowEach) {
  mData.Insert("RACE", {{"KeyCord", "200503010511"}});
  // This id ends in racecourse 05, meeting 01, day 02 and race 11, so it leads to the race
  // 200503010511. No horse number is set, which leaves the name without a link.
  Set(clsDataKS(), {{"HatuKiJyo1Hatukijyoid", "2005030105010211"},
                    {"HatuKiJyo1SyussoTosu", "16"},
                    {"HatuKiJyo1Bamei", "ハツ"},
                    {"HatuKiJyo1KakuteiJyuni", "01"},
                    {"HatuKiJyo1IJyoCD", "7"},
                    {"HatuKiJyo2Hatukijyoid", "0"},
                    {"HatuKiJyo2KettoNum", "0000000000"},
                    {"HatuSyori2Hatusyoriid", "2006030106010204"}});
  const clsGridData grid = Grid(clsDataKS(), 3);
  EXPECT_EQ(RowTexts(grid, 1), "初騎乗|平地|2005年 3月 1日(火)|第1回 東京 2日目|11|16頭|ハツ|1着|降着");
  EXPECT_EQ(RowLinks(grid, 1), "RA200503010511 RA200503010511 RA200503010511");
  // An id of 0 marks an entry as unused: the row keeps its two titles, and the number of ten zeros
  // makes no link.
  EXPECT_EQ(RowTexts(grid, 2) + RowLinks(grid, 2), "初騎乗|障害|||||||");
  // This race is not stored, so date, meeting and race number come from the id alone and have no
  // link.
  EXPECT_EQ(RowTexts(grid, 4) + RowLinks(grid, 4), "初勝利|障害|2006年 3月 1日(水)|第1回 中山 2日目|4||||");
}

TEST_F(People, ARowOfNullsIsShownWithoutReadingAWholeTable) {
  // The indexes must come first, because the query plans checked below depend on them.
  for (const SearchIndex& index : SearchIndexes()) mData.Writer().Execute(index.CreateStatement());
  for (const PersonSource* source : kSources) {
    // Apart from the code this is the one column with a value, and it is too short to be a race
    // key. The head and the grids must still be made.
    Set(*source, {{"Maesou1", "x"}});
    const auto reads = WholeTableReads(mData.Writer(), [&] {
      // The code is compared as a plain value. Joined into the SQL text, it would match the person
      // "1" and a row would come back.
      EXPECT_FALSE(source->Find(mData.Writer(), "0' OR '1'='1", mToday));
      EXPECT_TRUE(Head(*source).startsWith("作成|"));
      for (const PersonSource::Tab& tab : source->tabs) {
        for (const PersonSource::Grid& grid : tab.grids)
          EXPECT_GT(grid.make(mData.Writer(), Find(*source)).Cols(), 5);
      }
      // A source without a list of horses has no role to pass on.
      if (source->horses) HorseListGrid(mData.Writer(), Find(*source), *source->horses, {});
    });
    EXPECT_THAT(reads, testing::IsEmpty());
  }
}

}  // namespace
