/*
 * Puts the cells about a horse that several grids have in common. Each function writes at the
 * pen's position and moves it on; where there is nothing to show it skips the same number of
 * cells, so the columns behind stay in line.
 */
#include "viewer/data/runs/HorseCells.h"

#include "viewer/data/format/Colours.h"
#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/runs/RunnerCells.h"

namespace {

constexpr Heading kCareer[] = {{"総合着回数", "1着-2着-3着-4着-5着-着外"},
                               {"獲得本賞金", "平地本賞金+障害本賞金"}};

QString WithoutGaps(QString name) {
  name.remove(u'　');
  return name;
}

// The name decides whether there is a cell at all; the code only serves the link.
void PutName(GridPen& pen, const QString& name, const QString& viewerName, const QString& code) {
  if (name.isEmpty()) return pen.Skip();
  LinkTo(pen.Put(name), viewerName, code);
}

}  // namespace

// Accepts both the code and a text that contains the character for a female horse.
bool IsFemale(const DataRow& horse) {
  const QString sex = horse.Text("SexCD");
  return sex == u"2" || sex.contains(u'牝');
}

void PutRowNumber(GridPen& pen, int number) {
  pen.Put(PadLeft(QString::number(number), 4), Align::Centre);
}

// Hands back the cell, so that the caller can go on formatting it.
clsGridItem& PutSexAndAge(GridPen& pen, const DataRow& horse, const QString& age) {
  clsGridItem& item = pen.Put(Conv::SEIB4(horse.Text("SexCD")) + age, Align::Centre);
  return IsFemale(horse) ? item.Fore(kRed) : item;
}

clsGridItem& PutCoat(GridPen& pen, const DataRow& horse) {
  return pen.Put(Conv::KEIR1(horse.Text("KeiroCD")));
}

std::span<const Heading> CareerHeadings() {
  return kCareer;
}

void PutCareer(GridPen& pen, const DataRow& horse) {
  const PlaceCounts counts = ReadPlaceCounts(horse, "SogoChakukaisu#");
  // Skips both columns of `kCareer`, so the prize money is left out too when all counts are zero.
  if (counts == PlaceCounts{}) return pen.Skip(2);
  QString text;
  // Room for two digits and a dash for each count.
  text.reserve(3 * std::ssize(counts));
  for (const qint64 count : counts) {
    if (!text.isEmpty()) text += u'-';
    text += TwoWide(count);
  }
  pen.Put(text, Align::Centre);
  // Widening the first amount makes the sum in 64 bits.
  pen.Put(Money4(qint64{horse.Number("RuikeiHonsyoHeiti")} + horse.Number("RuikeiHonsyoSyogai")),
          Align::Right);
}

void PutTrainer(GridPen& pen, const DataRow& horse) {
  // Without this, a missing row would still put the wide space between region and name.
  if (!horse.Found()) return pen.Skip();
  const QString name = WithoutGaps(horse.Text("ChokyosiRyakusyo"));
  LinkTo(pen.Put(Conv::TZSZ4(horse.Text("TozaiCD")) + u'　' + name), QStringLiteral("CH"),
         horse.Text("ChokyosiCode"));
}

void PutOwner(GridPen& pen, const DataRow& horse) {
  PutName(pen, WithoutGaps(horse.Text("BanusiName")), QStringLiteral("BN"), horse.Text("BanusiCode"));
}

void PutBreeder(GridPen& pen, const DataRow& horse) {
  const QString name = horse.Text("BreederName");
  const QString code = horse.Text("BreederCode");
  // The wide gaps are taken out only of a name that has a code.
  PutName(pen, Emp(code) ? name : WithoutGaps(name), QStringLiteral("BR"), code);
}

void PutSire(GridPen& pen, const DataRow& horse) {
  PutName(pen, horse.Text("Ketto3InfoBamei1"), QStringLiteral("HN"), horse.Text("Ketto3InfoHansyokuNum1"));
}

void PutDam(GridPen& pen, const DataRow& horse) {
  PutName(pen, horse.Text("Ketto3InfoBamei2"), QStringLiteral("HN"), horse.Text("Ketto3InfoHansyokuNum2"));
}
