/*
 * Gathers the race-day announcements from five tables into one grid. Each table is paired with a
 * function that turns its row into a kind and a text, and `PutChange` writes these behind the
 * cells common to all. The rows arrive table by table and are put in order of their announcement
 * at the end. The changes come from one file, while the races they link to are looked up in the
 * main one.
 */
#include "viewer/data/changes/clsDataHK.h"

#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/grid/Heading.h"

namespace {

constexpr Heading kHeadings[] = {{"日 時"}, {"開 催"}, {"発表時間"}, {"変更種別"}, {"変更内容"}};
constexpr int kAnnouncedCol = 2;

/// The two last cells of a row. A row without a text is left out.
struct Change {
  QString kind;
  QString text;
};

/// The tables name what held before and what holds now by these beginnings.
const std::string kBefore = "Mae";
const std::string kAfter = "Ato";

// A width of 0 adds no padding; 2 keeps one-digit numbers in line with two-digit ones.
QString Number(const DataRow& row, const std::string& column, int width = 0) {
  return PadLeft(QString::number(row.Number(column)), width);
}

QString RaceAndHorse(const DataRow& row, int numberWidth) {
  return Number(row, "RaceNum", 2) + "R " + Number(row, "Umaban", numberWidth) + "番 " +
         Trim(row.Text("Bamei")) + "号 ";
}

Change JockeyChange(const DataRow& row) {
  // Called once with each beginning, so "Mae" reads `MaeKisyuName` and "Ato" reads `AtoKisyuName`.
  // A jockey not yet decided gets no title after the name, and a weight of 0 is left out.
  const auto jockey = [&](const std::string& when) {
    const QString name = Trim(row.Text(when + "KisyuName"));
    const int weight = row.Number(when + "Futan");
    return Conv::KSMN1(row.Text(when + "MinaraiCD")) + name + (name == "未定" ? " " : "騎手 ") +
           (weight == 0 ? "" : Tenths(weight) + "kg");
  };
  return {"騎手変更", RaceAndHorse(row, 0) + jockey(kBefore) + " → " + jockey(kAfter)};
}

/// "芝：良→稍重"; empty when the going stays.
QString GoingChange(const char* caption, const DataRow& row, const std::string& column) {
  const QString before = row.Text(kBefore + column);
  const QString after = row.Text(kAfter + column);
  // An earlier going that is empty drops the arrow too: nothing before and "2" after give "芝：稍重".
  if (before == after) return "";
  return caption + (Emp(before) ? "" : Conv::BBJT1(before) + "→") + Conv::BBJT1(after);
}

// Kind 1 tells the first state of weather and both goings, kind 2 a change of weather, and kind 3
// a change of going. With another kind the text stays empty, and `Fetch` leaves the row out.
Change WeatherChange(const DataRow& row) {
  const int kind = row.Number("HenkoID");
  const QString weather = Conv::KIBJ4(row.Text("JyoCD")) + " 天候：";
  QString text;
  if (kind == 1) {
    text = weather + Conv::TNKO1(row.Text("AtoTenkoCD")) + "　芝：" +
           FitSpaceStr(Conv::BBJT1(row.Text("AtoSibaBabaCD")), 3) + "ダート：" +
           Conv::BBJT1(row.Text("AtoDirtBabaCD"));
  } else if (kind == 2) {
    text = weather + Conv::TNKO1(row.Text("MaeTenkoCD")) + "→" + Conv::TNKO1(row.Text("AtoTenkoCD"));
  } else if (kind == 3) {
    text =
        FitSpaceStr(GoingChange("芝：", row, "SibaBabaCD"), 7) + GoingChange("　ダート：", row, "DirtBabaCD");
  }
  return {Conv::WE_HKBN(QString::number(kind)), text};
}

Change Scratch(const DataRow& row) {
  const QString kind = Conv::AV_DKBN(row.Text("DataKubun"));
  // The kind stands in its own cell and again inside the text, followed by the reason in brackets.
  return {kind, RaceAndHorse(row, 2) + kind + "(" + Conv::AV_JKBN(row.Text("JiyuKubun")) + ")"};
}

Change PostTimeChange(const DataRow& row) {
  const auto time = [&](const std::string& when) {
    // Hour and minute are stored as numbers, so each is filled up to two digits before they are
    // joined: 9 and 5 become "0905".
    return HHNN2(ZeroPadded(row.Number(when + "Ji"), 2) + ZeroPadded(row.Number(when + "Fun"), 2));
  };
  return {"発走時刻変更", Number(row, "RaceNum", 2) + "R " + time(kBefore) + "→" + time(kAfter)};
}

Change CourseChange(const DataRow& row) {
  const auto course = [&](const std::string& when) {
    return Conv::TRCK2(row.Text(when + "TruckCD")) + ":" + Number(row, when + "Kyori") + "m";
  };
  return {"コース変更", Number(row, "RaceNum") + "R " + course(kBefore) + " → " + course(kAfter)};
}

/// Announcements of the same minute stand in this order.
constexpr std::pair<const char*, Change (*)(const DataRow&)> kTables[] = {
    {"KISYU_CHANGE", JockeyChange},    {"TENKO_BABA", WeatherChange},   {"TORIKESI_JYOGAI", Scratch},
    {"HASSOU_CHANGE", PostTimeChange}, {"COURSE_CHANGE", CourseChange},
};

// Looks the key up among the races, so that only a race that exists supplies a link. This is one
// query for each row shown.
void PutChange(GridPen& pen, const DataRow& row, const Change& change, Database& races) {
  // The key of a weather row is that of a day, which is no race's.
  const QString race =
      ReadRow(races, "SELECT KeyCord FROM RACE WHERE KeyCord = ?", {row.Text("KeyCord")}).Text("KeyCord");
  pen.Put(YMD1(row.Text("Year") + row.Text("MonthDay"))).LinkTo("RA", race);
  pen.Put(KN1(row.Text("Kaiji") + row.Text("Nichiji")) + Conv::KIBJ4(row.Text("JyoCD"))).LinkTo("RA", race);
  pen.Put(MDHM(row.Text("HappyoTime")));
  pen.Put(change.kind);
  pen.Put(change.text);
}

}  // namespace

clsGridData clsDataHK::Fetch(PageReader& reader, const QString& day) {
  clsGridData grid;
  GridPen pen(grid);
  PutHeadings(pen, kHeadings);
  // Asked before the file is opened, since `File` throws when it is missing; the page then shows
  // the headings alone.
  if (!reader.Has(DatabaseFile::Changes)) return grid;

  for (const auto& [table, describe] : kTables) {
    const std::string query =
        std::string("SELECT * FROM ") + table + " WHERE KeyCord > ? AND KeyCord < ? ORDER BY KeyCord, rowid";
    for (const DataRow& row : ReadRows(reader.File(DatabaseFile::Changes), query, {day, day + "~"})) {
      const Change change = describe(row);
      // Must come before `NextRow`, or a change without a text would leave a blank row.
      if (change.text.isEmpty()) continue;
      pen.NextRow();
      PutChange(pen, row, change, reader.Main());
    }
  }
  // Starts at row 1 to keep the headings on top.
  grid.SortRows(1, kAnnouncedCol);
  return grid;
}
