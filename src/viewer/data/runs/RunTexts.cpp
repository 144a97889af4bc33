/*
 * Turns the stored figures of a run into the short texts that the grids share. Widths matter here,
 * as callers put the results side by side or cut them.
 */
#include "viewer/data/runs/RunTexts.h"

#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"

QString FutanText(const DataRow& run) {
  const int weight = run.Number("Futan");
  if (weight == 0) return "";
  // The weight is stored in tenths: 575 gives "57.5", 560 gives "56".
  return weight % 10 == 0 ? QString::number(weight / 10) : Tenths(weight);
}

QString BodyWeightText(const DataRow& run) {
  const int weight = run.Number("BaTaijyu");
  if (weight == 0) return "";
  if (weight == kUnknownFigure) return " ---- ";
  // Until the race has run, no change shows as the plain number.
  return " " + QString::number(weight) + WeightChangeText(run, run.Text("DataKubun") > "2");
}

QString WeightChangeText(const DataRow& run, bool marksNoChange) {
  const QString change = ValStr(run.Text("ZogenSa"));
  if (run.Number("ZogenSa") == kUnknownFigure) return " ---";
  // "+" and "4" are padded to "  +4". Every result has four characters as long as sign and figure
  // fit, and ListedWeight relies on the leading blank.
  return change == "0" && marksNoChange ? " ±0" : PadLeft(Trim(run.Text("ZogenFugo")) + change, 4);
}

QString LastFurlongsText(const DataRow& run) {
  return run.Number("HaronTimeL3") == kUnknownFigure ? "" : SSSs(run.Text("HaronTimeL3"));
}

QString TimeDiffText(const DataRow& run) {
  const QString text = run.Text("TimeDiff");
  const bool ahead = text.startsWith(u'-');
  // Without a sign there is no margin to show, not one of zero.
  if (!ahead && !text.startsWith(u'+')) return "";
  const QString seconds = Tenths(Val(text.sliced(1)));
  return ahead ? "-" + seconds : PadLeft(seconds, 4);
}

QString CornersText(const DataRow& run) {
  QString text;
  for (int corner = 1; corner <= 4; ++corner) {
    const int place = run.Number("Jyuni#c", corner);
    // A dash joins two neighbouring corners only if both places are known; otherwise a blank keeps
    // the width.
    if (corner > 1) text += place != 0 && run.Number("Jyuni#c", corner - 1) != 0 ? "-" : " ";
    text += FitSpaceNum(place, 2);
  }
  return text;
}

QString MeetingText(const DataRow& run) {
  const QString racecourse = Conv::KIBJ3(run.Text("JyoCD"));
  if (run.Number("Kaiji") == 0) return racecourse;
  return FitSpaceNum(run.Number("Kaiji"), 2) + racecourse + QString::number(run.Number("Nichiji"));
}
