#include "viewer/data/runs/Entrants.h"

#include "viewer/data/format/Texts.h"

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

void ReadAllRuns(Database& database, Entrants& entrants, const QString& lastDay) {
  for (Entrant& entrant : entrants)
    entrant.runs = ReadRuns(database, entrant.entry.Text("KettoNum"), lastDay);
}

Ancestors ReadAncestors(Database& database, const DataRow& horse) {
  Ancestors ancestors;
  for (size_t i = 0; i < ancestors.size(); ++i) {
    const int n = static_cast<int>(i) + 1;
    const QString number = horse.Text("Ketto3InfoHansyokuNum#", n);
    const DataRow row =
        ReadRow(database, "SELECT Bamei, BameiEng FROM HANSYOKU WHERE HansyokuNum = ?", {number});
    QString name = Trim(row.Text("Bamei"));
    if (name.isEmpty()) name = Trim(row.Text("BameiEng"));
    if (name.isEmpty()) name = Trim(horse.Text("Ketto3InfoBamei#", n));
    ancestors[i] = {number, name, row.Found()};
  }
  return ancestors;
}
