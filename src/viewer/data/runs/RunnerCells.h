#pragma once

#include "viewer/data/runs/Entrants.h"
#include "viewer/grid/Heading.h"

/// The cells that several grids show about one horse of a race. Each function fills the next cells of a row.

clsGridItem& PutBracket(GridPen& pen, const DataRow& runner);
clsGridItem& PutNumber(GridPen& pen, const DataRow& runner);
/// The name, with a link when the horse has a page.
clsGridItem& PutHorse(GridPen& pen, const Entrant& entrant);
/// The same with what happened to the runner; struck through when it did not start.
clsGridItem& PutRunner(GridPen& pen, const Entrant& entrant);
bool DidNotStart(const DataRow& runner);

void PutMarks(GridPen& pen, const DataRow& runner);
clsGridItem& PutHorseSymbol(GridPen& pen, const DataRow& runner);
void PutBlinker(GridPen& pen, const DataRow& runner);
void PutSexAndAge(GridPen& pen, const DataRow& runner);
void PutJockey(GridPen& pen, const DataRow& runner);

/// What a row of UMA has won on the flat and over obstacles together; empty when neither is known.
void PutPrizeSum(GridPen& pen, const DataRow& horse, const char* flat, const char* obstacles);

/// Odds and popularity, a cell each.
void PutPlaceOdds(GridPen& pen, const DataRow& runner);
/// A place or a rank on its colour; an empty cell for 0.
clsGridItem& PutRank(GridPen& pen, int rank);

/// Links to the page of a horse or person; codes of zeros stand for nobody.
void LinkTo(clsGridItem& item, const QString& viewerName, const QString& code);

/// The columns that a grid about horses begins with, to tell which horse a row is about.
struct LeadColumns {
  std::vector<Heading> headings;
  void (*put)(GridPen& pen, const Entrant& entrant, int index);
};

/// Bracket, number and name.
const LeadColumns& RunnerLead();
