/*
 * Lays out the races of a day with one column for each meeting: its caption in row 0, its races
 * below. DaysRacesGrid only places the cells, while a DayStyle supplies both texts and the viewer
 * that a race links to, so rows of another kind can share the layout. The rows have to arrive
 * grouped by meeting.
 */
#include "viewer/data/format/Colours.h"
#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Keys.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/race/RaceGrids.h"

namespace {

constexpr int kLeastColumns = 3;

QString MeetingCaption(const DataRow& race) {
  return " 第" + QString::number(race.Number("Kaiji")) + "回 " + Conv::KIBJ3(race.Text("JyoCD")) + " " +
         QString::number(race.Number("Nichiji")) + "日目";
}

/// Two lines in columns of fixed width.
QString RaceText(const DataRow& race) {
  const QString name = race.Text("Ryakusyo6") + Conv::GRAD3(race.Text("GradeCD").left(1));
  const QString course =
      "    " + FitSpaceStr(Conv::TRCK2(race.Text("TrackCD")), 5) + " " + race.Text("Kyori") + "m";
  return PadLeft(QString::number(race.Number("RaceNum")), 2) + "R " + FitWidth(name, 18) +
         Conv::KSSB6(race.Text("SyubetuCD")) + " " + Conv::KSJK4(race.Text("JyokenCD5")) + "\r\n" +
         FitWidth(course, 21) + " " + FitSpaceNum(race.Number("TorokuTosu"), 2) +
         "頭    発走: " + HHNN2(race.Text("HassoTime"));
}

}  // namespace

const DayStyle& RaceDayStyle() {
  static constexpr DayStyle kStyle{MeetingCaption, RaceText, "RA"};
  return kStyle;
}

clsGridData DaysRacesGrid(const DataRows& races, const DayStyle& style) {
  clsGridData grid;
  if (races.empty()) return grid;
  // Asking for this cell widens the grid to three columns, even on a day with a single racecourse.
  grid.Item(0, kLeastColumns - 1);
  int col = -1;
  int row = 0;
  QString meeting;
  for (const DataRow& race : races) {
    const QString dayAndRacecourse = race.Text("KeyCord").left(kMeetingKeyLength);
    // Only the row before is compared, so a meeting whose races were not adjacent would get a
    // second column.
    if (dayAndRacecourse != meeting) {
      meeting = dayAndRacecourse;
      row = 0;
      grid.Item(row, ++col).text = style.meeting(race);
    }
    // The row counts the races met so far in this meeting and doesn't use the race number; a race
    // that is absent leaves no gap.
    clsGridItem& item = grid.Item(++row, col);
    item.text = style.race(race);
    item.Tip(race.Text("Hondai") + Conv::GRAD2(race.Text("GradeCD")))
        .LinkTo(style.viewerName, race.Text("KeyCord"))
        .Fore(kNearBlack);
  }
  return grid;
}
