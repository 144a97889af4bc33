/*
 * Builds a grid with one row for each horse of a race and one cell for each of its earlier runs.
 * PastRunsGrid walks an entrant's runs in the order they are held, passes over those called off or
 * not before the race, and gives the rest to PastRunText. That joins six line builders, which pad
 * their fields with blanks when a value is missing, so that the same detail stands at the same
 * place in neighbouring cells.
 */
#include "viewer/data/format/Colours.h"
#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/runs/HorseGrids.h"
#include "viewer/data/runs/RunTexts.h"

namespace {

/// Orders races by day, then by number: it is not known how racecourses' post times mingle.
QString Moment(const DataRow& race) {
  // Compared as text, so the order holds only while both parts keep a fixed width: "20240106" with
  // "09" sorts before "20240106" with "11".
  return RaceDay(race) + race.Text("RaceNum");
}

/// A number with its unit, or blanks of the same width.
QString WithUnit(const DataRow& run, const char* column, const char* unit) {
  const int number = run.Number(column);
  return FitSpaceNum(number, 2) + (number == 0 ? "　" : unit);
}

QString MeetingLine(const DataRow& run) {
  const QString weather = Conv::TNKO1(run.Text("TenkoCD"));
  // Day 0 becomes the empty text, which is still fitted to two places, so the weather behind it
  // does not move.
  const QString day = run.Number("Nichiji") == 0 ? "" : QString::number(run.Number("Nichiji"));
  return YMD2(RaceDay(run)) + " " + FitSpaceNum(run.Number("Kaiji"), 2) +
         FitSpaceStr(Conv::KIBJ3(run.Text("JyoCD")), 2) + FitWidth(day, 2) +
         FitWidth(weather.isEmpty() ? "" : weather + Conv::BabaGrid(run), 8) + WithUnit(run, "Ninki", "人") +
         WithUnit(run, "KakuteiJyuni", "着");
}

QString RaceLine(const DataRow& run) {
  const QString name = FitSpaceStr(run.Text("Ryakusyo6").remove("（中"), 6) + " ";
  // What follows comes from the joined race row. So does the name, hence a run without its race
  // leaves only a blank name field.
  if (!HasRace(run)) return name;
  const QString grade = Conv::GRAD4(run.Text("GradeCD"));
  const int horses = run.Number("TorokuTosu");
  // A grade takes the place of the condition; the two are not shown together.
  return name + (grade.isEmpty() ? Conv::KSJK5(run.Text("JyokenCD5")) : grade) + " " +
         FitSpaceStr(Conv::TRCK5(run.Text("TrackCD")), 2) + FitSpaceNum(run.Number("Kyori"), 4) + " " +
         (horses == 0 ? "" : "  " + FitSpaceNum(horses, 2) + "頭");
}

QString TimeLine(const DataRow& run) {
  return PadLeft(RaceTime(run.Text("Time")), 6) + "  " + PadLeft(LastFurlongsText(run), 4) + "  " +
         FitSpaceStr(Conv::JRSB1(run.Text("JyuryoCD")), 3) + "  " + CornersText(run);
}

/// The weight and its change in eight places.
QString BodyWeight(const DataRow& run) {
  const int weight = run.Number("BaTaijyu");
  if (weight == 0) return QString(8, u' ');
  if (weight == kUnknownFigure) return "---     ";
  const int change = run.Number("ZogenSa");
  const QString sign = run.Text("ZogenFugo");
  QString text = " ±0";
  // A missing change has to be caught before the test for 0, or it would pass for the "±0" of an
  // unchanged weight.
  if (run.IsNull("ZogenSa") || change == kUnknownFigure) {
    text = sign + "不明";
  } else if (change != 0) {
    // The width leaves one blank before the sign: "+4" in three places gives "480 +4", "+12" in
    // four gives "480 +12".
    text = PadLeft(Trim(sign) + QString::number(change), change < 10 ? 3 : 4);
  }
  return FitWidth(QString::number(weight) + text, 8);
}

QString JockeyLine(const DataRow& run) {
  const int carried = run.Number("Futan");
  return FitSpaceStr(run.Text("KisyuRyakusyo"), 6) + " " + PadLeft(carried == 0 ? "" : Tenths(carried), 4) +
         "  " + BodyWeight(run) + (run.Number("Blinker") == 0 ? "  " : "B ") +
         (Emp(run.Text("KyakusituKubun")) ? "" : Conv::SE_KRKH(run.Text("KyakusituKubun")));
}

QString DrawLine(const DataRow& run) {
  const int bracket = run.Number("Wakuban");
  const int odds = run.Number("Odds");
  return (bracket == 0 ? "    " : QString::number(bracket) + "枠 ") + FitSpaceNum(run.Number("Umaban"), 2) +
         "番 " + (odds == 0 ? "" : "単勝" + PadLeft(Tenths(odds), 5));
}

/// The winners, or the seconds behind a winner.
QString OpponentLine(const DataRow& run) {
  const QString margin = Trim(TimeDiffText(run));
  QString text;
  // Stops at the first slot without a number, so a gap hides the slots after it.
  for (int n = 1; n <= 3 && run.Amount("KettoNum#", n) != 0; ++n) {
    text += (run.Number("KakuteiJyuni") == 1 ? "2着馬 " : "1着馬 ") + run.Text("Bamei#", n) +
            (margin.isEmpty() ? QString(12, u' ') : "  着差 " + margin + " ");
  }
  return text;
}

}  // namespace

// Empty lines are joined too, which keeps each kind of detail on its own line of the cell.
QString PastRunText(const DataRow& run) {
  return QStringList{MeetingLine(run), RaceLine(run), TimeLine(run),
                     JockeyLine(run),  DrawLine(run), OpponentLine(run)}
      .join("\r\n");
}

const LeadColumns& PastRunsLead() {
  // Static, because callers keep only a reference. The headings and the cells put by the function
  // must agree in number and order.
  static const LeadColumns kLead = {
      {{"枠", "枠番号", Align::Right}, {"番", "馬番号", Align::Right}, {"馬名", "", Align::Left}},
      [](GridPen& pen, const Entrant& entrant, int) {
        PutBracket(pen, entrant.entry).Tip("枠番");
        PutNumber(pen, entrant.entry).Tip("馬番");
        PutHorse(pen, entrant);
      }};
  return kLead;
}

clsGridData PastRunsGrid(const DataRow& race, const Entrants& entrants, int count, const LeadColumns& lead) {
  clsGridData grid;
  GridPen pen(grid);
  PutHeadings(pen, lead.headings);
  const int firstRun = pen.Col();
  for (int n = 1; n <= count; ++n) pen.Put(n == 1 ? "前走" : QString::number(n) + "走前");

  const QString now = Moment(race);
  int index = 0;
  for (const Entrant& entrant : entrants) {
    pen.NextRow();
    lead.put(pen, entrant, index++);
    for (const DataRow& run : entrant.runs) {
      // Counts filled cells, not runs looked at, since skipped runs take no cell. With three lead
      // columns and a count of 5 it stops at column 8.
      if (pen.Col() == firstRun + count) break;
      // An equal moment is left out as well, which drops the race itself. The cells match "前走",
      // "2走前" only if the runs come newest first, as ReadRuns sorts them.
      if (IsCancelled(run) || Moment(run) >= now) continue;
      pen.Put(PastRunText(run), Align::LeftTop)
          .LinkTo("RA", run.Text("RaceKey"))
          .Back(GetChakujyunColor(run.Number("KakuteiJyuni")))
          .Fore(kNearBlack);
    }
  }
  return grid;
}
