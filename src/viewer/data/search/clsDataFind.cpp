/*
 * Turns the typed text into a finished grid: the tab picks a list, the text becomes a pattern, the
 * rows that fit are read, and each is written cell by cell under that list's headings. A horse
 * search that finds nothing runs the same steps once more over the list of old spellings. Nothing
 * is kept between calls.
 */
#include "viewer/data/search/clsDataFind.h"

#include "viewer/data/format/Figures.h"
#include "viewer/data/format/Texts.h"
#include "viewer/data/runs/HorseCells.h"
#include "viewer/data/runs/RunnerCells.h"
#include "viewer/data/search/NameQuery.h"

namespace {

/// Every cell is a link: in the links' blue, the whole list would be blue.
constexpr QColor kInk(1, 0, 0);
constexpr int kLongestEnglishName = 60;

/// Returns the cell when it is to lead to the row's page.
clsGridItem* PutCell(GridPen& pen, const NameColumn& column, const DataRow& row, const QString& year) {
  const auto age = [&] { return Trim(Age(year, row.Text("BirthDate"))); };
  switch (column.shows) {
    case NameColumn::Shows::RowNumber:
      pen.Put(QString::number(pen.Row()), Align::Right);
      return nullptr;
    case NameColumn::Shows::Age:
      return &pen.Put(age(), Align::Right);
    case NameColumn::Shows::SexAndAge:
      return &PutSexAndAge(pen, row, age());
    case NameColumn::Shows::EnglishName:
      return &pen.Put(row.Text(column.field).left(kLongestEnglishName));
    case NameColumn::Shows::FieldUnlessNull:
      // A null leaves the cell empty and unlinked, but still takes up its column. Any other value
      // goes on to the plain output below.
      if (!row.IsNull(column.field)) break;
      pen.Skip();
      return nullptr;
    case NameColumn::Shows::Field:
      break;
  }
  const QString text = row.Text(column.field);
  return &pen.Put(column.codes ? (*column.codes)(Trim(text)) : text);
}

FoundNames Listed(const NameList& list, const DataRows& rows, QDate today) {
  FoundNames found;
  // `Fetch` takes a grid without rows as "nothing found", so this has to return before the
  // headings make a first row.
  if (rows.empty()) return found;
  // The query itself stops at `kMostListed`, so a full list is the only sign of a cut. Exactly
  // 2000 matches bring the text too.
  if (list.limitText && rows.size() == kMostListed) found.limitText = list.limitText;

  GridPen pen(found.grid);
  for (const NameColumn& column : list.columns) PutHeading(pen, column.heading);
  const QString year = QString::number(today.year());
  for (const DataRow& row : rows) {
    pen.NextRow();
    clsGridItem link;
    LinkTo(link, list.viewerName, row.Text(list.keyField));
    for (const NameColumn& column : list.columns) {
      clsGridItem* cell = PutCell(pen, column, row, year);
      if (!cell) continue;
      cell->LinkTo(link.link, link.key);
      // A colour that the cell was given while it was written is kept.
      if (!cell->fore.isValid()) cell->Fore(kInk);
    }
  }
  return found;
}

}  // namespace

FoundNames clsDataFind::Fetch(Database& database, FindTab tab, const QString& name, FindMode mode,
                              QDate today) {
  const auto find = [&](const NameList& list) {
    return Listed(list, ReadFitting(database, list, NamePattern(name, mode, list.smallKana)), today);
  };
  const FoundNames found = find(ListOf(tab));
  // Another search can only differ when the text has a kana that exists in both sizes: ッ or ツ
  // counts, ラ does not.
  const bool maySpellOtherwise =
      tab == FindTab::Horses && NamePattern(name, mode, SmallKana::Distinct).HasKanaOfTwoSizes();
  return found.grid.Rows() == 0 && maySpellOtherwise ? find(OldSpellingsList()) : found;
}
