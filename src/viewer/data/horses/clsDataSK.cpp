/*
 * Builds the profile of a foal from its row in SANKU, with its name and breeder looked up in other
 * tables. The row is read first, and without it no other query is made.
 */
#include "viewer/data/horses/clsDataSK.h"

#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/runs/Entrants.h"

namespace {

/// Its name as a racehorse, else that as a breeding horse, else its number.
QString Name(Database& database, const QString& number) {
  // Trimmed so that a name of blanks counts as missing and the search goes on.
  QString name = Trim(ReadRow(database, "SELECT Bamei FROM UMA WHERE KettoNum = ?", {number}).Text("Bamei"));
  if (name.isEmpty()) {
    // HANSYOKU is searched by KettoNum here, not by its own HansyokuNum, since a foal is known by
    // the former.
    name =
        BreedingName(ReadRow(database, "SELECT Bamei, BameiEng FROM HANSYOKU WHERE KettoNum = ?", {number}));
  }
  return name.isEmpty() ? number : name;
}

HorseProfile::Fact Breeder(Database& database, const QString& code) {
  const QString name =
      ReadRow(database, "SELECT BreederName FROM SEISAN WHERE BreederCode = ?", {code}).Text("BreederName");
  // A breeder without a name gives an empty fact, with neither caption nor link.
  if (Emp(name)) return {};
  return {"生産者：", NameLink(database, name, "BR", code)};
}

}  // namespace

std::optional<HorseProfile> clsDataSK::ReadProfile(Database& database, const QString& key) {
  const DataRow foal = ReadRow(database, "SELECT * FROM SANKU WHERE KettoNum = ?", {key});
  if (!foal.Found()) return std::nullopt;
  // Shown only if its first four characters are not zero as a number: "00000000" leaves the line
  // blank.
  const QString birth = foal.Text("BirthDate");
  const QString looks = Conv::HINS2(foal.Text("HinsyuCD")) + " " + Conv::SEIB4(foal.Text("SexCD")) + " " +
                        Conv::KEIR1(foal.Text("KeiroCD"));
  return HorseProfile{foal,
                      NameLink(database, Name(database, key), "UM", key),
                      {{Captioned("産地　：", Trim(foal.Text("SanchiName"))),
                        Breeder(database, foal.Text("BreederCode")),
                        Captioned("輸入年：", foal.Text("ImportYear")),
                        {Val(birth.left(4)) == 0 ? "" : YMD1(birth) + "生"},
                        {Trim(looks)}}}};
}
