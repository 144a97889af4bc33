/*
 * Builds the list of a trainer's, owner's or breeder's horses, and sorts it again when a head is
 * clicked. The horses are read in batches, each batch becomes a grid of its own, and these are
 * joined under the heads; only then are dead links dropped and the rows sorted and numbered. A
 * click works on the finished grid without reading the database. Both ways end in Renumber, since
 * a row's number is only its place.
 */
#include "viewer/data/people/HorseListGrid.h"

#include <algorithm>
#include <future>

#include "viewer/data/access/DeadLinks.h"
#include "viewer/data/format/Figures.h"
#include "viewer/data/format/clsCodeConverter.h"
#include "viewer/data/runs/HorseCells.h"

namespace {

using By = HorseOrder::By;

/// So many horses are worth a thread.
constexpr size_t kBatch = 256;

// These fill columns 0 to 6 and the career heads 7 and 8; HorseColumn counts on that, as do the
// cells put by AddHorse.
constexpr Heading kLead[] = {{" No "}, {"馬記号"},           {"馬 名"},           {"性齢", "", Align::Left},
                             {"毛色"}, {"登録", "登録状態"}, {"在厩", "在厩状態"}};
constexpr Heading kRear[] = {
    {.text = "父", .maxWidth = 1740}, {.text = "母", .maxWidth = 1740}, {"産地名"}, {"生年月日"}};

struct PersonColumn {
  Heading heading;
  void (*put)(GridPen& pen, const DataRow& horse);
};

// The two others stand in columns 9 and 10. HorseColumn::Trainer and Breeder fit them only in an
// owner's list: in a breeder's the trainer is in 10.
struct ListKind {
  const char* codeColumn;
  PersonColumn others[2];
};

/// In the order of `HorsesOf`.
constexpr ListKind kLists[] = {
    {"ChokyosiCode",
     {{{.text = "馬主名", .maxWidth = 2100}, PutOwner},
      {{.text = "生産者名", .maxWidth = 2100}, PutBreeder}}},
    {"BanusiCode", {{{"調教師名"}, PutTrainer}, {{.text = "生産者名", .maxWidth = 2250}, PutBreeder}}},
    {"BreederCode", {{{.text = "馬主名", .maxWidth = 1890}, PutOwner}, {{"調教師名"}, PutTrainer}}},
};

/// The column whose sort strings an order compares.
struct SortColumn {
  By by;
  int col;
};

// Arrange uses the result of its search here unchecked, so each order it can be given needs an
// entry.
constexpr SortColumn kSortColumns[] = {
    {By::Age, HorseColumn::BirthDate},       {By::Name, HorseColumn::Name},
    {By::StruckOff, HorseColumn::StruckOff}, {By::Trainer, HorseColumn::Trainer},
    {By::Breeder, HorseColumn::Breeder},     {By::Origin, HorseColumn::Origin}};

const ListKind& ListOf(HorsesOf role) {
  return kLists[static_cast<size_t>(role)];
}

/// Adds a row with all but the number, which follows from the order.
void AddHorse(clsGridData& grid, const DataRow& horse, HorsesOf role, const QString& dataDate) {
  GridPen pen(grid, grid.Rows(), HorseColumn::Number + 1);
  const QString symbol = horse.Text("UmaKigoCD");
  const QString born = horse.Text("BirthDate");
  pen.Put(Conv::UMKG1(symbol)).Tip(Conv::UMKG3(symbol));
  pen.Put(horse.Text("Bamei")).LinkTo(QStringLiteral("UM"), horse.Text("KettoNum"));
  PutSexAndAge(pen, horse, Age(dataDate, born));
  PutCoat(pen, horse);
  pen.Put(horse.Number("DelKubun") == 1 ? QStringLiteral("抹消") : QString());
  pen.Put(horse.Number("ZaikyuFlag") == 1 ? QStringLiteral("在厩") : QString());
  PutCareer(pen, horse);
  for (const PersonColumn& other : ListOf(role).others) other.put(pen, horse);
  // By name, whatever the training centre in front of it.
  if (role == HorsesOf::Owner)
    grid.Item(pen.Row(), HorseColumn::Trainer).SortBy(horse.Text("ChokyosiRyakusyo"));
  PutSire(pen, horse);
  PutDam(pen, horse);
  pen.Put(horse.Text("SanchiName"));
  pen.Put(YMD1(born), Align::Centre);
}

clsGridData HorseRows(const DataRows& horses, HorsesOf role, const QString& dataDate) {
  clsGridData rows;
  for (const DataRow& horse : horses) AddHorse(rows, horse, role, dataDate);
  return rows;
}

void Renumber(clsGridData& grid) {
  GridPen pen(grid, 1);
  for (; pen.Row() < grid.Rows(); pen.NextRow()) PutRowNumber(pen, pen.Row());
}

// The order is a copy: one that a trainer's or breeder's list can't follow becomes oldest first
// for this sort alone, and the caller's stays as it was. Equal keys are settled by name, which
// rises even in a reversed order. By::Age compares dates of birth: unreversed, a horse born in
// 2021 comes before one born in 2019.
void Arrange(clsGridData& grid, HorsesOf role, HorseOrder order) {
  if (role != HorsesOf::Owner && order.by != By::Age) order = kOldestFirst;
  const int col = std::ranges::find(kSortColumns, order.by, &SortColumn::by)->col;
  // The age rises as the date of birth falls.
  const bool falls = order.reversed != (order.by == By::Age);
  // Side by side, and as plain code units, they are compared much faster than through their rows.
  const auto keyAt = [&](int row, int keyCol) {
    const QStringView text = grid.At(row, keyCol).SortString();
    return std::u16string_view(text.utf16(), text.size());
  };
  // Row 0 is included so that the row numbers passed to the comparison index these directly. The
  // views own no characters: the grid's texts must last until the sort is over.
  std::vector<std::u16string_view> keys, names;
  for (int row = 0; row < grid.Rows(); ++row) {
    keys.push_back(keyAt(row, col));
    names.push_back(keyAt(row, HorseColumn::Name));
  }
  grid.SortRows(1, [&](const clsGridData&, int left, int right) {
    const int sign = keys[left].compare(keys[right]);
    if (sign == 0) return names[left] < names[right];
    return falls ? sign > 0 : sign < 0;
  });
}

/// A second click on a head turns its order round.
bool SortOwnersList(clsGridData& grid, int col, HorseOrder& order) {
  // Must stay ahead of the next line, which turns the age and coat heads into this very column.
  if (col == HorseColumn::BirthDate) return false;
  if (col == HorseColumn::Age || col == HorseColumn::Coat) col = HorseColumn::BirthDate;
  const auto column = std::ranges::find(kSortColumns, col, &SortColumn::col);
  if (column == std::end(kSortColumns)) return false;
  // Reversed only if this column already sorts unreversed: coming from another order, three clicks
  // on the name give {Name, false}, {Name, true} and {Name, false}.
  order = {column->by, order == HorseOrder{column->by}};
  Arrange(grid, HorsesOf::Owner, order);
  return true;
}

/// Only the first head changes the order; the others sort the rows at hand, always the same way round.
bool SortOthersList(clsGridData& grid, int col, HorsesOf role, HorseOrder& order) {
  switch (col) {
    case HorseColumn::Number:
      // Anything but the default goes back to the default. Age and coat skip this step and bring
      // back the current order after a sort by another column.
      order = order == HorseOrder{} ? kOldestFirst : HorseOrder{};
      [[fallthrough]];
    case HorseColumn::Age:
    case HorseColumn::Coat:
      Arrange(grid, role, order);
      return true;
    case HorseColumn::StruckOff:
      grid.SortRows(1, col, Qt::DescendingOrder);
      return true;
    case HorseColumn::Name:
    case HorseColumn::InStable:
    case HorseColumn::Counts:
      grid.SortRows(1, col);
      return true;
    default:
      return false;
  }
}

}  // namespace

clsGridData HorseListGrid(Database& database, const Person& person, HorsesOf role, HorseOrder order) {
  const ListKind& list = ListOf(role);
  clsGridData grid;
  GridPen pen(grid);
  PutHeadings(pen, kLead);
  PutHeadings(pen, CareerHeadings());
  for (const PersonColumn& other : list.others) PutHeading(pen, other.heading);
  PutHeadings(pen, kRear);

  const std::string select = std::string(
                                 "SELECT KettoNum, Bamei, UmaKigoCD, SexCD, KeiroCD, BirthDate, DelKubun, "
                                 "ZaikyuFlag, SanchiName, ") +
                             kHorseCellColumns + " FROM UMA WHERE " + list.codeColumn + " = ?";
  // Ages are counted to this date of the person's master row, not to `person.today`.
  const QString dataDate = person.master.Text("MakeDate");
  // Writing the cells of a long list takes as long as reading it: it is done meanwhile.
  std::vector<std::future<clsGridData>> parts;
  ReadBatches(database, select, {person.code}, kBatch, [&](const DataRows& horses) {
    const bool isLast = horses.size() < kBatch;
    // std::async copies the rows, so a part doesn't depend on the reader's batch. A short batch is
    // the last one and is deferred until get() runs it in this thread: of 600 horses, two batches
    // of 256 get threads and 88 rows are written here.
    parts.push_back(
        std::async(isLast ? std::launch::deferred : std::launch::async, HorseRows, horses, role, dataDate));
    return true;
  });
  // Taken in the order of reading, whichever part is done first; an exception thrown in a part
  // comes out here.
  for (std::future<clsGridData>& part : parts) grid.AppendRows(part.get());
  DropDeadLinks(database, grid, HorseColumn::Name + 1);
  Arrange(grid, role, order);
  Renumber(grid);
  return grid;
}

bool SortHorseList(clsGridData& grid, int col, HorsesOf role, HorseOrder& order) {
  const bool sorted =
      role == HorsesOf::Owner ? SortOwnersList(grid, col, order) : SortOthersList(grid, col, role, order);
  if (sorted) Renumber(grid);
  return sorted;
}
