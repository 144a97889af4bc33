/*
 * Collects what the database holds about the horses of a race. `ReadEntrants` has to come first:
 * it makes one entrant for each entry, in the same order, with ancestors and runs still empty. The
 * other readers fill those in place when a caller needs them.
 */
#include "viewer/data/runs/Entrants.h"

#include "viewer/data/format/Texts.h"

namespace {

// Must keep the order of `Ancestors`: the dam is number 1, so her parents stand at 4 and 5.
constexpr const char* kFoalsAncestors[] = {"FNum",   "MNum",   "FFNum",  "FMNum",  "MFNum",
                                           "MMNum",  "FFFNum", "FFMNum", "FMFNum", "FMMNum",
                                           "MFFNum", "MFMNum", "MMFNum", "MMMNum"};

// The given name steps in when the breeding row is missing or nameless; only a row that was found
// makes the ancestor registered.
Ancestor ReadAncestor(Database& database, const QString& number, const QString& nameIfUnknown = {}) {
  const DataRow row =
      ReadRow(database, "SELECT Bamei, BameiEng FROM HANSYOKU WHERE HansyokuNum = ?", {number});
  const QString name = BreedingName(row);
  return {number, name.isEmpty() ? Trim(nameIfUnknown) : name, row.Found()};
}

}  // namespace

Entrants ReadEntrants(Database& database, const DataRows& entries) {
  Entrants entrants;
  for (const DataRow& entry : entries) {
    entrants.push_back(
        {entry, ReadRow(database, "SELECT * FROM UMA WHERE KettoNum = ?", {entry.Text("KettoNum")}), {}, {}});
  }
  return entrants;
}

void ReadAllAncestors(Database& database, Entrants& entrants) {
  for (Entrant& entrant : entrants) entrant.ancestors = ReadAncestors(database, entrant.horse);
}

void ReadAllRuns(Database& database, std::span<Entrant> entrants, const QString& lastDay) {
  // Takes the number from the entry, so runs are found even for a horse without a row in UMA.
  for (Entrant& entrant : entrants)
    entrant.runs = ReadRuns(database, entrant.entry.Text("KettoNum"), lastDay);
}

Ancestors ReadAncestors(Database& database, const DataRow& horse) {
  Ancestors ancestors;
  for (size_t i = 0; i < ancestors.size(); ++i) {
    const int n = static_cast<int>(i) + 1;
    ancestors[i] =
        ReadAncestor(database, horse.Text("Ketto3InfoHansyokuNum#", n), horse.Text("Ketto3InfoBamei#", n));
  }
  return ancestors;
}

Ancestors ReadFoalsAncestors(Database& database, const DataRow& foal) {
  Ancestors ancestors;
  for (size_t i = 0; i < ancestors.size(); ++i)
    ancestors[i] = ReadAncestor(database, foal.Text(kFoalsAncestors[i]));
  return ancestors;
}

QString BreedingName(const DataRow& horse) {
  const QString name = Trim(horse.Text("Bamei"));
  return name.isEmpty() ? Trim(horse.Text("BameiEng")) : name;
}
