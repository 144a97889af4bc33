/*
 * Turns one row of RECORD into the texts, links and holders' grid of a record's page. `Fetch`
 * reads that row once and passes it to the helpers. The neighbouring records are searched by key
 * alone and their rows are not read here: the day and race number in a link's text are cut out of
 * the key it leads to.
 */
#include "viewer/data/records/clsDataRC.h"

#include "viewer/data/format/Colours.h"
#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/records/RecordSearch.h"

namespace {

constexpr int kMostHolders = 3;
// One caption for each row of the holders' grid, in the order of `texts` in `HoldersGrid`.
// `kSexRow` counts in the same order, so a new row changes all three.
constexpr const char* kCaptions[] = {" タイム ", " 馬　名 ", " 性　齢 ", " 騎　手 ", " 調教師 "};
constexpr int kSexRow = 2;

// Kind 1 is named by its course and type, kind 2 starts with the race's name and grade. Any other
// kind has an empty title.
QString Title(const DataRow& record) {
  const QString course = Conv::KIBJ3(record.Text("JyoCD")) + " " + ValStr(record.Text("Kyori")) + "m ";
  const QString track = record.Text("TrackCD");
  const QString type = record.Text("SyubetuCD");
  switch (record.Number("RecInfoKubun")) {
    case 1:
      return course + Conv::TRCK2(track) + " " + Conv::KSSB3(type);
    case 2:
      return record.Text("Hondai") + Conv::GRAD2(record.Text("GradeCD")) + course + Conv::TRCK1(track) + " " +
             Conv::KSSB4(type);
    default:
      return "";
  }
}

QString DayAndRace(const QString& day, int race) {
  return YMD1(day) + " " + (race == 0 ? "" : QString::number(race) + "R");
}

QString RaceLine(const DataRow& record) {
  QStringList going;
  // Only a surface with a going code adds its part, so a race run on turf alone shows no entry for
  // dirt.
  for (const auto& [caption, column] : {std::pair{"芝：", "SibaBabaCD"}, {"ダ：", "DirtBabaCD"}}) {
    if (!Emp(record.Text(column))) going << caption + Conv::BBJT1(record.Text(column));
  }
  return DayAndRace(record.Text("Year") + record.Text("MonthDay"), record.Number("RaceNum")) + " 天候 " +
         Conv::TNKO1(record.Text("TenkoCD")) + (going.isEmpty() ? "" : "　" + going.join(" "));
}

clsGridItem Neighbour(const QString& key) {
  clsGridItem link;
  if (!key.isEmpty()) link.LinkTo("RC", key).text = DayAndRace(RecordDay(key), RecordRace(key));
  return link;
}

/// "1574" as "1分57秒4".
QString SpokenTime(const QString& time) {
  const QString dotted = RaceTime(time);
  // Works by position: the separators of the dotted time are expected at 1 and 4, which holds for
  // one digit of minutes and two of seconds. Each is replaced by a single character, so nothing
  // shifts.
  return dotted.isEmpty() ? "" : QString(dotted).replace(4, 1, "秒").replace(1, 1, "分");
}

clsGridData HoldersGrid(const DataRow& record) {
  clsGridData grid;
  for (int row = 0; const char* caption : kCaptions) grid.Item(row++, 0).text = caption;
  for (int n = 1; n <= kMostHolders; ++n) {
    const QString name = Trim(record.Text("RecUmaBamei#", n));
    // A holder without a name leaves its column unfilled; the others keep the column of their
    // number.
    if (name.isEmpty()) continue;
    const QString sex = record.Text("RecUmaSexCD#", n);
    const QString texts[] = {
        SpokenTime(record.Text("RecTime")),
        FitSpaceStr(name, 9),
        Conv::SEIB4(sex) + Age(record.Text("Year"), record.Text("RecUmaKettoNum#", n)),
        FitSpaceStr(record.Text("RecUmaKisyuName#", n), 6) + "(" + Tenths(record.Number("RecUmaFutan#", n)) +
            ")",
        FitSpaceStr(record.Text("RecUmaChokyosiName#", n), 9),
    };
    for (int row = 0; const QString& text : texts) {
      clsGridItem& item = grid.Item(row++, n);
      item.text = text;
      item.align = Align::Centre;
    }
    if (sex == "2") grid.Item(kSexRow, n).Fore(kRed);
  }
  return grid;
}

}  // namespace

std::optional<clsDataRC> clsDataRC::Fetch(Database& database, const QString& key) {
  const DataRow record = ReadRow(database, "SELECT * FROM RECORD WHERE KeyCord = ?", {key});
  if (!record.Found()) return std::nullopt;
  // The initialisers have to stay in the order in which the struct declares its fields.
  return clsDataRC{.title = Title(record),
                   .madeOn = MadeOn(record),
                   .race = RaceLine(record),
                   .next = Neighbour(NextRecordKey(database, key)),
                   .previous = Neighbour(PreviousRecordKey(database, key)),
                   .holders = HoldersGrid(record)};
}
