/*
 * Chooses the records of one list, groups them under titles and draws them as a grid. `Fetch`
 * picks one of three grouping functions by the list's number; these read just a few columns of
 * many records. It then thins each group to one record for each distance and reads the full row
 * only for those that are left. The thinning keeps the first of neighbours with equal distance, so
 * every grouping has to deliver its records sorted by distance, with the preferred one in front.
 */
#include "viewer/data/records/clsDataRCSel.h"

#include <algorithm>

#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/runs/RunTexts.h"
#include "viewer/data/runs/RunnerCells.h"

namespace {

// Stands in the order of the cells that `PutRecord` puts. Their number also sets how far title
// rows and row colours reach.
constexpr Heading kHeadings[] = {
    {.text = "距離", .width = 885},           {.text = "タイム", .width = 885},
    {.text = "馬 名", .width = 2000},         {.text = "性齢", .width = 600},
    {.text = "血統（父/母）", .width = 2500}, {.text = "斤量", .width = 600},
    {.text = "騎手", .width = 1400},          {.text = "年月日", .width = 1140},
    {.text = "場名", .width = 600},           {.text = "天候", .width = 600},
    {.text = "馬場", .width = 600},
};
constexpr QColor kTitleBack(204, 204, 204);
constexpr QColor kRowBacks[] = {{240, 240, 255}, {223, 223, 255}};

/// Records that are shown under one title, by distance; of each distance the first one counts.
struct Group {
  QString title;
  DataRows records;
};

/// Just the columns by which records are chosen: few of them are shown.
DataRows ReadCandidates(Database& database, const char* rest, std::initializer_list<QString> values = {}) {
  const std::string columns = "KeyCord, Kyori, TrackCD, SyubetuCD, RecKubun, RecTime, Hondai";
  // `rest` has to end in its ORDER BY list, because another sort column is appended to it. The
  // rowid settles ties, so that the same record is chosen each time.
  return ReadRows(database, "SELECT " + columns + " FROM RECORD WHERE " + rest + ", rowid", values);
}

/// The two-year-olds' and the older horses' records on turf, or on dirt and sand.
std::vector<Group> AgeGroups(const DataRows& records, bool turf, const QString& prefix = {}) {
  // The index matters below: 0 takes type 11, and 1 takes the other types under 20.
  std::vector<Group> groups{{prefix + "サラブレッド系2歳", {}}, {prefix + "サラブレッド系3歳以上", {}}};
  for (const DataRow& record : records) {
    const Surface surface = SurfaceOf(record.Text("TrackCD"));
    if (turf ? surface != Surface::Turf : surface != Surface::Dirt && surface != Surface::Sand) continue;
    // The types from 20 on are those of other breeds.
    if (const int type = record.Number("SyubetuCD"); type < 20) groups[type != 11].records.push_back(record);
  }
  return groups;
}

// Sorted by time within a distance, so the fastest record is the one that survives the thinning in
// `Fetch`. The track codes only narrow the reading; `AgeGroups` still checks the surface of each
// record.
std::vector<Group> SurfaceGroups(Database& database, bool turf) {
  return AgeGroups(
      ReadCandidates(database, "RecInfoKubun = '1' AND TrackCD BETWEEN ? AND ? ORDER BY Kyori, RecTime",
                     {turf ? "10" : "23", turf ? "22" : "29"}),
      turf);
}

// Sorted from the newest day and race back within a distance, so here the latest record survives,
// whatever its time. One reading serves both surfaces and yields four groups, turf before dirt.
std::vector<Group> RacecourseGroups(Database& database, int racecourse) {
  const DataRows records = ReadCandidates(
      database, "RecInfoKubun = '1' AND JyoCD = ? ORDER BY Kyori, Year DESC, MonthDay DESC, RaceNum DESC",
      {ZeroPadded(racecourse, 2)});
  std::vector<Group> groups = AgeGroups(records, true, "芝 ");
  std::ranges::move(AgeGroups(records, false, "ダート "), std::back_inserter(groups));
  return groups;
}

/// The best time of each race, and behind it the best of those that count for reference only.
std::vector<Group> G1Groups(Database& database) {
  QStringList races;
  // Keyed by the group's title, so a race's reference times never compete with those that count.
  QHash<QString, DataRows> best;
  const QString reference = "(参考記録)";
  for (const DataRow& record :
       ReadCandidates(database, "RecInfoKubun = '2' AND RecKubun IN ('2', '3') ORDER BY Kyori")) {
    const QString race = Trim(record.Text("Hondai"));
    const bool counts = record.Number("RecKubun") == 2;
    // Only a time that counts brings a race into the list; the order is that in which the races
    // are first met, by distance.
    if (counts && !races.contains(race)) races << race;
    DataRows& fastest = best[counts ? race : race + reference];
    const int time = record.Number("RecTime");
    // A faster time empties the list and an equal one joins it. Times 1345, 1339 and 1339 leave
    // the last two; should both be of one distance, `Fetch` shows the first.
    if (!fastest.empty() && time < fastest.front().Number("RecTime")) fastest.clear();
    if (fastest.empty() || time == fastest.front().Number("RecTime")) fastest.push_back(record);
  }
  std::vector<Group> groups;
  for (const QString& race : races) {
    // A title without records yields an empty group, which `Fetch` passes over.
    for (const QString& title : {race, race + reference}) groups.push_back({title, best.value(title)});
  }
  return groups;
}

/// A code is NULL when it has no page.
constexpr char kRecordAndHolder[] = R"(
  SELECT r.*, RecUmaFutan1 AS Futan, u.KettoNum, u.Ketto3InfoBamei1, u.Ketto3InfoBamei2, KISYU.KisyuCode
  FROM RECORD r
  LEFT JOIN UMA u ON u.KettoNum = RecUmaKettoNum1
  LEFT JOIN KISYU ON KISYU.KisyuCode = RecUmaKisyuCode1
  WHERE r.KeyCord = ?)";

void PutRecord(GridPen& pen, const DataRow& record) {
  const QString year = record.Text("Year");
  pen.Put(record.Text("Kyori")).LinkTo("RC", record.Text("KeyCord"));
  pen.Put(RaceTime(record.Text("RecTime")));
  LinkTo(pen.Put(Trim(record.Text("RecUmaBamei1"))), "UM", record.Text("KettoNum"));
  pen.Put(Conv::SEIB4(record.Text("RecUmaSexCD1")) + Trim(Age(year, record.Text("RecUmaKettoNum1").left(4))));
  pen.Put(record.Text("Ketto3InfoBamei1") + "\n" + record.Text("Ketto3InfoBamei2"));
  pen.Put(FutanText(record));
  LinkTo(pen.Put(Trim(record.Text("RecUmaKisyuName1"))), "KS", record.Text("KisyuCode"));
  pen.Put(YMD2(year + record.Text("MonthDay")));
  pen.Put(Conv::KIBJ3(record.Text("JyoCD")));
  pen.Put(Conv::TNKO1(record.Text("TenkoCD")));
  pen.Put(Conv::BabaGrid(record));
}

}  // namespace

clsDataRCSel clsDataRCSel::Fetch(Database& database, int list) {
  // Any number other than the three named lists is taken as a racecourse code.
  std::vector<Group> groups = list == kG1                      ? G1Groups(database)
                              : list == kTurf || list == kDirt ? SurfaceGroups(database, list == kTurf)
                                                               : RacecourseGroups(database, list);
  clsDataRCSel shown;
  GridPen pen(shown.grid);
  PutHeadings(pen, kHeadings);
  // After the headings the pen stands behind the last column, which gives the grid's width.
  const int cols = pen.Col();
  for (auto& [title, records] : groups) {
    if (records.empty()) continue;
    pen.NextRow();
    shown.titleRows << pen.Row();
    while (pen.Col() < cols) pen.Put(title).Back(kTitleBack);

    // Only neighbours are compared, hence the need for sorted records: distances 1200, 1200, 1600
    // keep the first 1200 and the 1600.
    const auto repeats = std::ranges::unique(records, {}, [](const DataRow& r) { return r.Number("Kyori"); });
    records.erase(repeats.begin(), repeats.end());
    for (size_t i = 0; i < records.size(); ++i) {
      pen.NextRow();
      PutRecord(pen, ReadRow(database, kRecordAndHolder, {records[i].Text("KeyCord")}));
      // The colours come after the cells are filled. Counting starts anew in each group, so the
      // first row below a title has the same shade everywhere.
      for (int col = 0; col < cols; ++col) shown.grid.Item(pen.Row(), col).Back(kRowBacks[i % 2]);
    }
  }
  return shown;
}
