/*
 * Finds the special races of one day and hands them to the shared grid of a day's races, along
 * with the functions that write a meeting's caption and a race's text, and the page that a race
 * leads to.
 */
#include "viewer/data/special/clsDataTKSel.h"

#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Keys.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/race/RaceGrids.h"

namespace {

QString MeetingCaption(const DataRow& race) {
  return Conv::KIBJ3(race.Text("JyoCD")) + KN1(race.Text("Kaiji") + race.Text("Nichiji"));
}

/// Two lines in columns of fixed width.
QString RaceText(const DataRow& race) {
  const QString track = race.Text("TrackCD");
  const QString name = Trim(race.Text("Ryakusyo6")) + Conv::GRAD3(race.Text("GradeCD"));
  // The track code is compared as text, which works for codes of two digits: from "51" on, the
  // race is marked "障害".
  return PadLeft(QString::number(race.Number("RaceNum")), 2) + "R " + FitWidth(name, 18) + " " +
         (track >= "51" ? "障害" : "") + Conv::KSSB6(race.Text("SyubetuCD")) + " " +
         Conv::KSJK4(race.Text("JyokenCD5")) + "\r\n      " + FitWidth(Conv::TRCK2(track), 18) + " " +
         FitSpaceNum(race.Number("Kyori"), 4) + "m " + FitSpaceNum(race.Number("TorokuTosu"), 3) + "頭";
}

}  // namespace

clsDataTKSel::Day clsDataTKSel::Fetch(Database& database, const QString& key) {
  // For "20240106" the keys lie between "20240106" and "2024010611", as the racecourse follows the
  // day in the key.
  const QString day = key.left(kDayLength);
  // The keys of the central racecourses lie below "11".
  const DataRows races = ReadRows(database, R"(
    SELECT * FROM TOKU_RACE WHERE KeyCord > ?1 AND KeyCord < ?1 || '11' AND Year || MonthDay = ?1
    ORDER BY KeyCord)",
                                  {day});
  // All the races are of the same day, so the first one can give the weekday.
  return {YMD1(day) + (races.empty() ? "" : Conv::YOBI7(races.front().Text("YoubiCD"))),
          DaysRacesGrid(races, {MeetingCaption, RaceText, "TK"})};
}
