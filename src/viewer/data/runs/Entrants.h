#pragma once

#include <array>
#include <span>

#include "viewer/data/runs/Runs.h"

struct Ancestor {
  QString number;
  QString name;
  /// Has a page of its own.
  bool registered = false;
};

/// Sire, dam, their parents, and the parents of those: the parents of number n (from 0) are 2n + 2 and
/// 2n + 3, sires before dams.
using Ancestors = std::array<Ancestor, 14>;

/// A horse of a race or of a special registration, with what the database holds about it.
struct Entrant {
  DataRow entry;  ///< its row in UMA_RACE or TOKU
  DataRow horse;  ///< its row in UMA
  Ancestors ancestors;
  DataRows runs;  ///< newest first
};

using Entrants = std::vector<Entrant>;

Entrants ReadEntrants(Database& database, const DataRows& entries);
/// Each fills in its part of all entrants; the runs up to a day yyyymmdd.
void ReadAllAncestors(Database& database, Entrants& entrants);
void ReadAllRuns(Database& database, std::span<Entrant> entrants, const QString& lastDay);

/// Of a row of UMA.
Ancestors ReadAncestors(Database& database, const DataRow& horse);
/// Of a row of SANKU, which knows them only by their numbers.
Ancestors ReadFoalsAncestors(Database& database, const DataRow& foal);

/// Of a row of HANSYOKU: horses from abroad may have only an English name.
QString BreedingName(const DataRow& horse);
