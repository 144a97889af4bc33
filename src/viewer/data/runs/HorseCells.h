#pragma once

#include "viewer/data/access/DataRow.h"
#include "viewer/grid/Heading.h"

/// Lists of horses, as the pages of people and of breeding horses and the name search show them: a row for
/// each row of UMA. Each function fills the next cells of a row; a horse that was not found leaves them
/// empty.

bool IsFemale(const DataRow& horse);

/// "   7": the place in the list.
void PutRowNumber(GridPen& pen, int number);
/// "牝 4", red for a female. The lists differ in the year by which they count the `age`.
clsGridItem& PutSexAndAge(GridPen& pen, const DataRow& horse, const QString& age);
clsGridItem& PutCoat(GridPen& pen, const DataRow& horse);

/// The counts of places and the prize money, a cell each; empty until the horse has run.
std::span<const Heading> CareerHeadings();
void PutCareer(GridPen& pen, const DataRow& horse);

/// Each with the link to its page, unless its code stands for nobody.
void PutTrainer(GridPen& pen, const DataRow& horse);
void PutOwner(GridPen& pen, const DataRow& horse);
void PutBreeder(GridPen& pen, const DataRow& horse);
void PutSire(GridPen& pen, const DataRow& horse);
void PutDam(GridPen& pen, const DataRow& horse);

/// What `PutCareer`, the people and the parents read, for a SELECT: a whole row has 243 columns.
inline constexpr char kHorseCellColumns[] =
    "SogoChakukaisu1, SogoChakukaisu2, SogoChakukaisu3, SogoChakukaisu4, SogoChakukaisu5, SogoChakukaisu6, "
    "RuikeiHonsyoHeiti, RuikeiHonsyoSyogai, TozaiCD, ChokyosiCode, ChokyosiRyakusyo, BanusiCode, BanusiName, "
    "BreederCode, BreederName, Ketto3InfoHansyokuNum1, Ketto3InfoBamei1, Ketto3InfoHansyokuNum2, "
    "Ketto3InfoBamei2";
