/*
 * Prepares the texts, flags and record keys that pages about a race share, all from its one row.
 * ReadRaceHead fetches the row and passes it to MakeRaceHead, which needs no database and so also
 * serves callers that already have the row. The helpers return an empty text for what is not
 * known, and MakeRaceHead uses that to decide where the figures go.
 */
#include "viewer/data/race/RaceHead.h"

#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Keys.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"

namespace {

QString Title(const DataRow& race) {
  const QString track = race.Text("TrackCD");
  const Surface surface = SurfaceOf(track);
  const QString weather = Conv::TNKO1(race.Text("TenkoCD"));
  const QString day = ReadableDay(race.Text("KeyCord")) + Conv::YOBI7(race.Text("YoubiCD"));
  // The going is named for turf and dirt, except on the dirt track with code 29. For other
  // surfaces, or without weather, the title is the day alone.
  const bool hasGoing = surface == Surface::Turf || (surface == Surface::Dirt && track != "29");
  if (weather.isEmpty() || !hasGoing) return day;
  return day + "　天候 " + FitSpaceStr(weather, 2) + "　馬場 " + FitSpaceStr(Conv::BabaGrid(race), 2);
}

QString Name(const DataRow& race) {
  const int number = race.Number("RaceNum");
  // Race number 3 is padded to " 3R" before it is widened, so that names line up; a number of 0
  // leaves just a blank.
  const QString place = Conv::KIBJ3(race.Text("JyoCD")) +
                        (number == 0 ? "　" : ToFullWidth(PadLeft(QString::number(number), 2) + "R"));
  // A null ends the name at the racecourse and number. A 0 is different: it means no edition, and
  // the name goes on with the title or the kind.
  if (race.IsNull("Nkai")) return place;
  const QString title = Trim(race.Text("Hondai"));
  if (const int edition = race.Number("Nkai")) {
    return place + "　第" + ToFullWidth(QString::number(edition)) + "回  " + title + " " +
           Conv::GRAD2(race.Text("GradeCD"));
  }
  // Without a title the kind of race takes its place; with one, the kind follows in brackets.
  const QString kind = Conv::KSSB6(race.Text("SyubetuCD")) + Conv::KSJK4(race.Text("JyokenCD5"));
  return title.isEmpty() ? place + "　　" + ToFullWidth(kind) : place + "　" + title + "　（" + kind + "）";
}

QString Course(const DataRow& race) {
  const QString type = race.Text("SyubetuCD");
  // Decided by the type of race here, not by the track code as in IsShougai.
  const bool overObstacles = type == "18" || type == "19";
  const QString turf = Conv::BBJT1(race.Text("SibaBabaCD"));
  const QString dirt = Conv::BBJT1(race.Text("DirtBabaCD"));

  QString going;
  if (overObstacles || SurfaceOf(race.Text("TrackCD")) == Surface::Turf) {
    if (!turf.isEmpty()) going = "　馬場状態　芝:" + turf;
    // Obstacle races can touch both surfaces, so the dirt is added behind the turf, but only when
    // both are known.
    if (overObstacles && !turf.isEmpty() && !dirt.isEmpty()) going += " ダ:" + dirt;
  } else if (!dirt.isEmpty()) {
    going = "　馬場状態　ダ:" + dirt;
  }

  const QString kind = Trim(race.Text("CourseKubunCD"));
  return (kind.isEmpty() ? "" : kind + "コース　") +
         (overObstacles ? "芝・ダート " : Conv::TRCK2(race.Text("TrackCD")) + "　距離 ") +
         FitSpaceNum(race.Number("Kyori"), 4) + "m  " + going;
}

// An empty result for 0 is what tells MakeRaceHead that the number is not known yet.
QString Runners(const char* caption, int count) {
  return count == 0 ? "" : caption + PadLeft(QString::number(count), 2) + "頭  ";
}

/// Amounts are stored in units of 100 yen and shown in units of 10,000, up to the first that is 0.
QString Prizes(const char* caption, const DataRow& race, const char* column, int places) {
  QString text;
  for (int place = 1; place <= places; ++place) {
    // A null place is passed over, whereas a 0 ends the list.
    if (race.IsNull(column, place)) continue;
    const qint64 amount = race.Amount(column, place);
    if (amount == 0) break;
    // An amount of 5550 becomes 555 tenths and is shown as 55.5; 5000 gives 50.0, which is cut to
    // 50.
    const QString tenths = Tenths(amount / 10);
    text += "  " + (tenths.endsWith(".0") ? tenths.chopped(2) : tenths);
  }
  return text.isEmpty() ? "" : caption + text + " 万円  ";
}

/// A record's key names the race's category behind its kind, all in fixed widths.
QString RecordKey(const char* kind, const DataRow& race) {
  constexpr std::pair<const char*, int> kParts[] = {{"Year", 4},    {"MonthDay", 4},  {"JyoCD", 2},
                                                    {"RaceNum", 2}, {"SyubetuCD", 2}, {"Kyori", 4},
                                                    {"TrackCD", 2}};
  QString key(kind);
  // Short values are filled with zeros on the left, so race number "5" becomes "05". The parts
  // have 20 characters together, 21 with the kind in front.
  for (const auto& [column, width] : kParts) key += race.Text(column).rightJustified(width, u'0');
  return key;
}

}  // namespace

std::optional<RaceHead> ReadRaceHead(Database& database, const QString& key, QDate today) {
  // Only the leading part of the key is used, so a longer key that begins with a race key finds
  // its race too.
  const DataRow race = ReadRow(database, "SELECT * FROM RACE WHERE KeyCord = ?", {key.left(kRaceKeyLength)});
  if (!race.Found()) return std::nullopt;
  return MakeRaceHead(race, today);
}

RaceHead MakeRaceHead(const DataRow& race, QDate today) {
  const QString date = race.Text("Year") + race.Text("MonthDay");
  const QString stage = race.Text("DataKubun");
  const QString grade = race.Text("GradeCD");

  RaceHead head;
  head.key = race.Text("KeyCord");
  head.race = race;
  head.title = Title(race);
  head.name = Name(race);
  head.stage = Conv::RA_DKBN(stage);
  head.conditions = RaceConditions(race);
  head.course = Course(race);

  const QString prizes = Prizes("本賞金  ", race, "Honsyokin#", 7);
  const QString addedPrizes = Prizes("付加賞金", race, "Fukasyokin#", 5);
  const QString starters = Runners("出走 ", race.Number("SyussoTosu"));
  const QString finishers = Runners("入線 ", race.Number("NyusenTosu"));
  // Before the runners are known, the prizes move to the first two places, and the other two stay
  // empty.
  if (starters.isEmpty() && finishers.isEmpty()) {
    head.figures[0] = prizes;
    head.figures[1] = addedPrizes;
  } else {
    head.figures[0] = starters;
    head.figures[1] = finishers;
    head.figures[2] = prizes;
    head.figures[3] = addedPrizes;
  }

  head.madeOn = YMD1(date) + "作成";
  head.timeKind = Conv::RA_RKBN(race.Text("RecordUpKubun"));
  // Without a post time, blanks stand in for it behind the caption.
  head.postTime = race.Number("HassoTime") == 0 ? " 発走      " : " 発走 " + HHNN3(race.Text("HassoTime"));

  // Both sides are year, month and day in fixed width, so comparing them as text compares the
  // dates. A race held today is not in the future.
  head.isFuture = date > today.toString("yyyyMMdd");
  head.isG1 = grade == "A" || grade == "F";
  head.isShougai = IsShougai(race);
  // The stage is a character code, compared as text: "3" to "7", "A" and "B" count as having
  // results.
  head.hasResults = (stage >= "3" && stage <= "7") || stage == "A" || stage == "B";
  // The two keys differ only in the first character, which is the kind of record.
  head.recordKey = RecordKey("1", race);
  head.g1RecordKey = RecordKey("2", race);
  return head;
}

bool IsShougai(const DataRow& race) {
  const Surface surface = SurfaceOf(race.Text("TrackCD"));
  return surface == Surface::Obstacle || surface == Surface::Sand;
}

QString RaceConditions(const DataRow& race) {
  return Conv::KSSB4(race.Text("SyubetuCD")) + "　" + Conv::KSJK4(race.Text("JyokenCD5")) + " " +
         Conv::KSKG1(race.Text("KigoCD"), race.Text("Year")) + " " + Conv::JRSB1(race.Text("JyuryoCD"));
}

// Takes the date from the first eight characters and drops leading zeros: a key that begins with
// 20240105 gives ２０２４年１月５日 and a blank.
QString ReadableDay(const QString& key) {
  const auto number = [&](int position, int width) {
    return ToFullWidth(QString::number(Val(key.mid(position, width))));
  };
  return number(0, 4) + "年" + number(4, 2) + "月" + number(6, 2) + "日 ";
}
