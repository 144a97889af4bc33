/*
 * Supplies the racehorse page from the database: the profile, the grids of its runs and the grid
 * of its workouts. ReadProfile comes first, as the other two take the KettoNum from the row of UMA
 * that it returns in the profile. The facts are put together by small helpers, one for each group,
 * while the layout of the grids is left to the functions of RacehorseGrids, which get rows that
 * are already sorted and, for runs, filtered.
 */
#include "viewer/data/horses/clsDataUM.h"

#include <algorithm>

#include "viewer/data/access/DeadLinks.h"
#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/horses/RacehorseGrids.h"
#include "viewer/data/runs/Runs.h"

namespace {

using Fact = HorseProfile::Fact;
using Facts = std::vector<Fact>;

// A caption and the column of UMA whose number follows it; Aligned turns a list of these into
// lines.
struct Figure {
  const char* caption;
  const char* column;
};

constexpr Figure kFlatPrizes[] = {{"平地本賞金　：", "RuikeiHonsyoHeiti"},
                                  {"平地付加賞金：", "RuikeiFukaHeichi"},
                                  {"平地収得賞金：", "RuikeiSyutokuHeichi"}};
constexpr Figure kObstaclePrizes[] = {{"障害本賞金　：", "RuikeiHonsyoSyogai"},
                                      {"障害付加賞金：", "RuikeiFukaSyogai"},
                                      {"障害収得賞金：", "RuikeiSyutokuSyogai"}};
constexpr Figure kRunningStyles[] = {
    {"逃げ：", "Kyakusitu1"}, {"先行：", "Kyakusitu2"}, {"差し：", "Kyakusitu3"}, {"追込：", "Kyakusitu4"}};

/// Figures below each other, right-aligned in `width` characters or as many as the longest has.
Facts Aligned(const DataRow& horse, std::span<const Figure> figures, QString (*format)(qint64), int width,
              const char* unit) {
  const auto text = [&](const Figure& figure) { return format(horse.Number(figure.column)); };
  // The width is settled over all figures before the first is padded, so that their units line up.
  // With a width of 3, texts of one and two characters get two blanks and one; if one has five
  // characters, all are padded to five.
  for (const Figure& figure : figures) width = std::max(width, static_cast<int>(text(figure).size()));
  Facts facts;
  for (const Figure& figure : figures)
    facts.push_back({figure.caption + PadLeft(text(figure), width) + unit});
  return facts;
}

/// The age is that in the year of the data; a horse that was struck off has none.
Facts Looks(const DataRow& horse) {
  const QString age =
      horse.Number("DelKubun") == 0 ? Age(horse.Text("MakeDate"), horse.Text("BirthDate")) : "";
  return {{"性齢 ：" + Conv::SEIB4(horse.Text("SexCD")) + age},
          {"毛色 ：" + Conv::KEIR1(horse.Text("KeiroCD"))},
          Captioned("産地 ：", horse.Text("SanchiName"))};
}

Facts Dates(const DataRow& horse) {
  Fact state;
  // Being struck off outranks the stable flag. If neither applies, the third fact stays empty.
  if (!Conv::UM_DelKubun(horse.Text("DelKubun")).isEmpty()) {
    state.text = "抹消年月日：" + YMD1(horse.Text("DelDate"));
  } else if (horse.Number("ZaikyuFlag") == 1) {
    state.text = "　　在厩しております。";
  }
  return {Captioned("生年月日　：", YMD1(horse.Text("BirthDate"))),
          Captioned("競走馬登録：", YMD1(horse.Text("RegDate"))), state};
}

Facts People(Database& database, const DataRow& horse) {
  // Looks up a name and its code by column and links them to the given viewer; the caption goes
  // when the name is empty.
  const auto person = [&](const char* caption, const QString& before, const char* name,
                          const char* viewerName, const char* code) -> Fact {
    return {Emp(horse.Text(name)) ? "" : caption,
            NameLink(database, before + horse.Text(name), viewerName, horse.Text(code))};
  };
  return {
      person("調教師：", Conv::TZSZ4(horse.Text("TozaiCD")) + " ", "ChokyosiRyakusyo", "CH", "ChokyosiCode"),
      person("馬主　：", "", "BanusiName", "BN", "BanusiCode"),
      person("生産者：", "", "BreederName", "BR", "BreederCode")};
}

// DataKubun is compared as text, and rows with other values count as run or called off.
bool IsStillToCome(const DataRow& run) {
  return run.Text("DataKubun") == "1" || run.Text("DataKubun") == "2";
}

bool IsOverObstacles(const DataRow& run) {
  return run.Number("SyubetuCD") == 18 || run.Number("SyubetuCD") == 19;
}

}  // namespace

std::optional<HorseProfile> clsDataUM::ReadProfile(Database& database, const QString& key) {
  const DataRow horse = ReadRow(database, "SELECT * FROM UMA WHERE KettoNum = ?", {key.left(10)});
  if (!horse.Found()) return std::nullopt;
  clsGridItem name;
  // The mark for the kind of horse goes straight in front of the name. This item is plain text, as
  // the page is already that of the horse.
  name.text = Conv::UMKG1(horse.Text("UmaKigoCD")) + horse.Text("Bamei");
  return HorseProfile{horse,
                      name,
                      {Looks(horse), Dates(horse), Aligned(horse, kFlatPrizes, TenThousands, 7, "万"),
                       Aligned(horse, kObstaclePrizes, TenThousands, 7, "万"),
                       Aligned(horse, kRunningStyles, Grouped, 3, "回"), People(database, horse)}};
}

RunGrids clsDataUM::ReadRunGrids(Database& database, const DataRow& horse) {
  DataRows runs = ReadRuns(database, horse.Text("KettoNum"));
  // Must come before the grids are built, as both of them and the obstacle flag use this one list.
  // Erasing keeps the order of the remaining runs, which the grids expect to be newest first.
  std::erase_if(runs, IsStillToCome);
  // With no runs left the flag is false.
  RunGrids grids{HistoryGrid(runs), std::ranges::any_of(runs, IsOverObstacles), OwnBestTimesGrid(runs)};
  DropDeadLinks(database, grids.history);
  return grids;
}

// WorkoutsGrid numbers the rows as they come, so sorting by day and then time, both descending,
// makes number 1 the latest workout.
clsGridData clsDataUM::ReadWorkouts(Database& database, const DataRow& horse) {
  // The plus sign keeps the engine from walking the index of all days.
  return WorkoutsGrid(ReadRows(
      database, "SELECT * FROM HANRO WHERE KettoNum = ? ORDER BY +ChokyoDate DESC, ChokyoTime DESC LIMIT 999",
      {horse.Text("KettoNum")}));
}
