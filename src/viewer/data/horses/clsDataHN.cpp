/*
 * Turns a row of HANSYOKU into the profile of a breeding horse, and lists its foals from SANKU.
 * ReadProfile hands the row on inside the profile, and ReadProduce takes the sex and the
 * HansyokuNum from such a row to find the foals. Each foal is joined with its row in UMA, which
 * supplies career, owner and trainer; a foal without one passes an empty row to those cells. Dead
 * links are dropped last, when the grid is complete.
 */
#include "viewer/data/horses/clsDataHN.h"

#include <QHash>

#include "viewer/data/access/DeadLinks.h"
#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/runs/Entrants.h"
#include "viewer/data/runs/HorseCells.h"

namespace {

// Column 0 holds the row number and column 1 the name, whose link ReadProduce picks by the table
// in which the foal was found.
constexpr int kFirstColAfterName = 2;

/// A parent that is not registered shows as its number.
HorseProfile::Fact Parent(Database& database, const char* caption, const QString& number) {
  // Without a number the caption stands alone and no query is made.
  if (Emp(number)) return {caption};
  const QString name =
      BreedingName(ReadRow(database, "SELECT Bamei, BameiEng FROM HANSYOKU WHERE HansyokuNum = ?", {number}));
  return {caption, NameLink(database, name.isEmpty() ? number : name, "HN", number)};
}

/// Each with the columns of its row in UMA beside its own; `Racehorse` is NULL when it has none.
DataRows ReadFoals(Database& database, const DataRow& parent) {
  // A horse with SexCD 1 is looked for only among the fathers, others in both columns. The
  // placeholder is numbered because the longer condition uses the one bound value twice.
  const char* isFoal = parent.Number("SexCD") == 1 ? "FNum = ?1" : "FNum = ?1 OR MNum = ?1";
  return ReadRows(database,
                  std::string("SELECT foal.*, UMA.KettoNum AS Racehorse, Bamei, ") + kHorseCellColumns + R"(
    FROM (SELECT KettoNum, BirthDate, SexCD, KeiroCD, SanchiName, BreederCode AS BredBy FROM SANKU WHERE )" +
                      isFoal + R"() foal
    LEFT JOIN UMA ON UMA.KettoNum = foal.KettoNum ORDER BY foal.BirthDate DESC)",
                  {parent.Text("HansyokuNum")});
}

/// SANKU holds only the breeder's code; any racehorse that he bred knows his name.
class Breeders {
public:
  explicit Breeders(Database& database) : mDatabase(database) {}

  /// A row with `BreederCode` and `BreederName`.
  DataRow Of(const DataRow& foal) {
    // BredBy is SANKU's code, renamed in ReadFoals to keep it apart from the BreederCode that
    // comes with the racehorse. Where both agree, the foal's row serves as it is, without a query.
    const QString code = foal.Text("BredBy");
    // Zeros are shared by all breeders who have no code.
    if (Emp(code) || code == foal.Text("BreederCode")) return foal;
    // A search that finds nothing is remembered too, so ten foals with the same code cost one
    // query at most.
    if (!mKnown.contains(code)) {
      mKnown[code] = ReadRow(
          mDatabase, "SELECT BreederCode, BreederName FROM UMA WHERE BreederCode = ? LIMIT 1", {code});
    }
    return mKnown[code];
  }

private:
  Database& mDatabase;
  QHash<QString, DataRow> mKnown;
};

// The headings must keep the order in which ReadProduce puts the cells. The parent on the page is
// known, so a mare's foals show their sire and a stallion's their dam.
void PutProduceHeadings(GridPen& pen, bool ofMare) {
  for (const char* text : {"No", "馬 名", "性齢", "毛色"}) PutHeading(pen, {text});
  PutHeadings(pen, CareerHeadings());
  const Heading others[] = {{.text = "   馬主名   ", .maxWidth = 2800},
                            {" 調教師名 "},
                            {.text = "　生産者名　", .maxWidth = 2430},
                            {.text = ofMare ? "父" : "母", .maxWidth = 1740},
                            {"産地名"},
                            {"生年月日"}};
  PutHeadings(pen, others);
}

}  // namespace

std::optional<HorseProfile> clsDataHN::ReadProfile(Database& database, const QString& key) {
  const DataRow horse = ReadRow(database, "SELECT * FROM HANSYOKU WHERE HansyokuNum = ?", {key});
  if (!horse.Found()) return std::nullopt;
  // A year of import takes precedence; the code for the origin is read only when that year is 0.
  const QString origin = horse.Number("ImportYear") != 0
                             ? "輸入年：" + horse.Text("ImportYear")
                             : Conv::HN_HansyokuMochiKubun(horse.TextOr("HansyokuMochiKubun", "0"));
  return HorseProfile{
      horse,
      NameLink(database, BreedingName(horse), "UM", horse.Text("KettoNum")),
      {{{"性齢：" + Conv::SEIB4(horse.Text("SexCD"))},
        {"毛色：" + Conv::KEIR1(horse.Text("KeiroCD"))},
        {"産地：" + horse.Text("SanchiName")}},
       {Captioned("生年：", horse.Text("BirthYear")), {origin}, {Conv::HN_DelKubun(horse.Text("DelKubun"))}},
       {Parent(database, "父：", horse.Text("HansyokuFNum")),
        Parent(database, "母：", horse.Text("HansyokuMNum"))}}};
}

clsGridData clsDataHN::ReadProduce(Database& database, const DataRow& parent, QDate today) {
  const bool isMare = IsFemale(parent);
  const QString year = QString::number(today.year());
  Breeders breeders(database);
  clsGridData grid;
  GridPen pen(grid);
  PutProduceHeadings(pen, isMare);
  for (const DataRow& foal : ReadFoals(database, parent)) {
    const QString number = foal.Text("KettoNum");
    const QString birth = foal.Text("BirthDate");
    const bool isRacehorse = !foal.IsNull("Racehorse");
    // Keeps the calls below the same for every foal, in step with the headings.
    const DataRow racehorse = isRacehorse ? foal : DataRow();
    pen.NextRow();
    // The headings stand in row 0, so the row is also the foal's number, counted from 1.
    PutRowNumber(pen, pen.Row());
    pen.Put(isRacehorse ? foal.Text("Bamei") : number).LinkTo(isRacehorse ? "UM" : "SK", number);
    PutSexAndAge(pen, foal, Age(year, birth));
    PutCoat(pen, foal);
    PutCareer(pen, racehorse);
    PutOwner(pen, racehorse);
    PutTrainer(pen, racehorse);
    PutBreeder(pen, breeders.Of(foal));
    (isMare ? PutSire : PutDam)(pen, racehorse);
    pen.Put(foal.Text("SanchiName"));
    pen.Put(YMD1(birth), Align::Centre);
  }
  DropDeadLinks(database, grid, kFirstColAfterName);
  return grid;
}
