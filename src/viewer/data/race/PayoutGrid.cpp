/*
 * Lists what a race paid, one bet type after another, and then the horses and brackets whose
 * stakes were returned. Two tables drive it: kBetTypes says which columns a type has and how its
 * numbers are cut, and kRefunds does the same for the returns. Each row goes through PutLine with
 * four texts, matching the four heads.
 */
#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/race/RaceGrids.h"
#include "viewer/grid/Heading.h"

namespace {

constexpr Heading kHeadings[] = {
    {.text = "馬券式別", .align = Align::Left, .merged = true}, {"払戻番号"}, {" 払戻金 "}, {"人気順"}};

/// One bet type: its flags are numbered, its payout lines have columns named after `stem`.
struct BetType {
  const char* label;
  int flag;
  const char* stem;
  const char* numbers;
  int lines;
  int digits;  ///< of one horse or bracket within the numbers
  const char* separator;
  QColor back;
};

// The flags skip 6, so a flag can't be worked out from the position in the table. The order of the
// entries is the order of the rows in the grid.
constexpr BetType kBetTypes[] = {
    {"単勝　", 1, "PayTansyo", "Umaban#", 3, 2, "", {223, 223, 255}},
    {"複勝　", 2, "PayFukusyo", "Umaban#", 5, 2, "", {255, 223, 223}},
    {"枠連　", 3, "PayWakuren", "Kumi#", 3, 1, "-", {223, 255, 223}},
    {"馬連　", 4, "PayUmaren", "Kumi#", 3, 2, "-", {255, 223, 255}},
    {"ワイド ", 5, "PayWide", "Kumi#", 7, 2, "-", {223, 255, 255}},
    {"馬単　", 7, "PayUmatan", "Kumi#", 6, 2, "→", {255, 223, 191}},
    {"３連複 ", 8, "PaySanrenpuku", "Kumi#", 3, 2, "-", {255, 255, 223}},
    {"３連単 ", 9, "PaySanrentan", "Kumi#", 6, 2, "→", {255, 255, 255}},
};

// The column is a family of numbered flags, and count is the highest number in it.
struct Refund {
  const char* label;
  const char* column;
  int count;
  const char* unit;
};

constexpr Refund kRefunds[] = {
    {"返還馬番", "HenkanUma#", 28, "番"},
    {" 返還枠 ", "HenkanWaku#", 8, "枠"},
    {"返還同枠", "HenkanDoWaku#", 8, "枠"},
};

// Cuts the text into pieces of equal width and drops leading zeros: "0112" with two digits becomes
// "1-12", and "12" with one digit becomes "1-2". A single number such as "07" becomes "7" without
// a separator.
QString Numbers(const QString& combination, const BetType& bet) {
  QStringList numbers;
  for (qsizetype at = 0; at < combination.size(); at += bet.digits) {
    numbers << QString::number(Val(combination.mid(at, bet.digits)));
  }
  return numbers.join(bet.separator);
}

// The label in column 0 is set to the right in every row; the alignment passed in applies only to
// the three cells behind it.
void PutLine(GridPen& pen, const QStringList& texts, Align align, QColor back) {
  pen.NextRow();
  for (const QString& text : texts) pen.Put(text, pen.Col() == 0 ? Align::Right : align).Back(back);
}

void PutBetType(GridPen& pen, const DataRow& payouts, const BetType& bet) {
  // Neither flag ends the method, so payout lines that are stored for the type are still listed
  // below.
  if (payouts.Text("FuseirituFlag#", bet.flag) == "1") {
    PutLine(pen, {bet.label, "不成立", "不成立", "不成立"}, Align::Centre, bet.back);
  }
  if (payouts.Text("TokubaraiFlag#", bet.flag) == "1") {
    PutLine(pen, {bet.label, "特払", "70", ""}, Align::Right, bet.back);
  }
  const std::string stem = bet.stem;
  for (int line = 1; line <= bet.lines; ++line) {
    const QString amount = ValStr(payouts.Text(stem + "Pay#", line));
    // Skips only this line; a later one with an amount is still shown.
    if (amount.isEmpty()) continue;
    PutLine(pen,
            {bet.label, Numbers(payouts.Text(stem + bet.numbers, line), bet), Grouped(Val(amount)),
             QString::number(payouts.Number(stem + "Ninki#", line))},
            Align::Right, bet.back);
  }
}

}  // namespace

clsGridData PayoutGrid(const DataRow& payouts) {
  clsGridData grid;
  // Without a row not even the heads are written, so the grid is really empty.
  if (!payouts.Found()) return grid;
  GridPen pen(grid);
  PutHeadings(pen, kHeadings);
  for (const BetType& bet : kBetTypes) PutBetType(pen, payouts, bet);
  for (const Refund& refund : kRefunds) {
    for (int n = 1; n <= refund.count; ++n) {
      // The number of the flag is the number of the horse or bracket: a "1" in the fifth HenkanUma
      // column gives a row for horse 5.
      if (payouts.Text(refund.column, n) != "1") continue;
      const QString text = "　" + PadLeft(QString::number(n), 2) + refund.unit;
      PutLine(pen, {refund.label, text, text, text}, Align::Left, {192, 192, 192});
    }
  }
  return grid;
}
