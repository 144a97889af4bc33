/*
 * Fills the cells about one horse of a race that several grids have in common, from its entry and,
 * for links and prize money, its own row. The functions that return the item let the caller go on
 * with it: PutRunner adds a tip and a strike to what PutHorse put, and PastRunsLead adds tips to
 * bracket and number. RunnerLead bundles three of them as the usual first columns.
 */
#include "viewer/data/runs/RunnerCells.h"

#include "viewer/data/format/Colours.h"
#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/runs/HorseCells.h"

clsGridItem& PutBracket(GridPen& pen, const DataRow& runner) {
  // The text colour is derived from the bracket's colour, so the number stays readable on each.
  const QColor back = GetWakubanColor(runner.Number("Wakuban"));
  return pen.Put(FitSpaceNum(runner.Number("Wakuban"), 2), Align::Right)
      .Back(back)
      .Fore(ContrastTextColor(back));
}

clsGridItem& PutNumber(GridPen& pen, const DataRow& runner) {
  return pen.Put(FitSpaceNum(runner.Number("Umaban"), 2), Align::Right);
}

clsGridItem& PutHorse(GridPen& pen, const Entrant& entrant) {
  clsGridItem& item = pen.Put(Trim(entrant.entry.Text("Bamei")));
  // The name comes from the entry and shows even when the horse's own row was not found; only the
  // link depends on that row.
  if (entrant.horse.Found()) item.LinkTo("UM", entrant.entry.Text("KettoNum"));
  return item;
}

clsGridItem& PutRunner(GridPen& pen, const Entrant& entrant) {
  return PutHorse(pen, entrant)
      .Tip(Conv::IJKB1(entrant.entry.Text("IJyoCD")))
      .Strike(DidNotStart(entrant.entry));
}

bool DidNotStart(const DataRow& runner) {
  const QString code = runner.Text("IJyoCD");
  // Compared as text, so an empty code lies below "1" and counts as having started.
  return code >= "1" && code <= "3";
}

void PutMarks(GridPen& pen, const DataRow& runner) {
  for (const char* column : {"YosoMark", "YosoMark2", "YosoMark3"}) pen.Put(runner.Text(column));
}

clsGridItem& PutHorseSymbol(GridPen& pen, const DataRow& runner) {
  return pen.Put(Conv::UMKG1(runner.Text("UmaKigoCD")), Align::Centre);
}

void PutBlinker(GridPen& pen, const DataRow& runner) {
  pen.Put(Emp(runner.Text("Blinker")) ? "" : "B", Align::Centre);
}

void PutSexAndAge(GridPen& pen, const DataRow& runner) {
  PutSexAndAge(pen, runner, ValStr(runner.Text("Barei")));
}

void PutJockey(GridPen& pen, const DataRow& runner) {
  const QString mark = runner.Number("MinaraiCD") == 0 ? "" : Conv::KSMN1(runner.Text("MinaraiCD"));
  const auto name = [&](const char* column) {
    const QString text = Trim(runner.Text(column));
    // With a mark the name is fitted to five places, so that the marks stand below each other.
    return mark.isEmpty() ? text : FitSpaceStr(text, 5) + mark;
  };
  clsGridItem& item = pen.Put(name("KisyuRyakusyo"));
  LinkTo(item, "KS", runner.Text("KisyuCode"));
  if (!Trim(runner.Text("KisyuRyakusyoBefore")).isEmpty()) {
    // A name in the column for the earlier jockey means a change: the tip reads old name, arrow,
    // new name, both with the present jockey's mark.
    item.Fore(kRed).Tip(name("KisyuRyakusyoBefore") + "→" + name("KisyuRyakusyo"));
  }
}

void PutPrizeSum(GridPen& pen, const DataRow& horse, const char* flat, const char* obstacles) {
  // One known sum is enough to show a total; the cell stays empty only when both are NULL.
  if (horse.IsNull(flat) && horse.IsNull(obstacles)) return pen.Skip();
  pen.Put(Money4(horse.Amount(flat) + horse.Amount(obstacles)), Align::Right);
}

void PutPlaceOdds(GridPen& pen, const DataRow& runner) {
  const int low = runner.Number("OddsFukuL");
  const int high = runner.Number("OddsFukuH");
  // Passes over two cells, for the odds and the popularity, as both are put below.
  if (low == 0 || high == 0) return pen.Skip(2);
  pen.Put(PadLeft(Tenths(low), 5) + "～" + Tenths(high), Align::Centre);
  PutRank(pen, runner.Number("NinkiFuku"));
}

clsGridItem& PutRank(GridPen& pen, int rank) {
  // Puts a cell without colour instead of skipping, as the caller gets a reference to it.
  if (rank == 0) return pen.Put("");
  return pen.Put(QString::number(rank), Align::Right).Back(GetChakujyunColor(rank));
}

void LinkTo(clsGridItem& item, const QString& viewerName, const QString& code) {
  if (!Emp(code)) item.LinkTo(viewerName, code);
}

const LeadColumns& RunnerLead() {
  static const LeadColumns kLead = {{{"枠", "枠番", Align::Right}, {"番", "馬番", Align::Right}, {"馬　名"}},
                                    [](GridPen& pen, const Entrant& entrant, int) {
                                      PutBracket(pen, entrant.entry);
                                      PutNumber(pen, entrant.entry);
                                      PutRunner(pen, entrant);
                                    }};
  return kLead;
}
