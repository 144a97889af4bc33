/*
 * Empties the key of grid cells whose link leads to a record that the database doesn't hold.
 * PageOf maps a cell's link to the query for its table, HasRow runs that query for the key, and
 * the two public functions do this for one cell or for a whole grid.
 */
#include "viewer/data/access/DeadLinks.h"

#include <QHash>
#include <algorithm>

namespace {

struct MasterPage {
  QStringView viewerName;
  std::string findRow;
};

const MasterPage kMasterPages[] = {
    {u"UM", "SELECT 1 FROM UMA WHERE KettoNum = ?"},
    {u"HN", "SELECT 1 FROM HANSYOKU WHERE HansyokuNum = ?"},
    {u"KS", "SELECT 1 FROM KISYU WHERE KisyuCode = ?"},
    {u"CH", "SELECT 1 FROM CHOKYO WHERE ChokyosiCode = ?"},
    {u"BN", "SELECT 1 FROM BANUSI WHERE BanusiCode = ?"},
    {u"BR", "SELECT 1 FROM SEISAN WHERE BreederCode = ?"},
};

/// nullptr for a cell without a link, and for links to other pages.
const MasterPage* PageOf(const clsGridItem& item) {
  if (!item.HasAKey()) return nullptr;
  const auto page = std::ranges::find(kMasterPages, QStringView(item.link), &MasterPage::viewerName);
  return page == std::end(kMasterPages) ? nullptr : page;
}

bool HasRow(Database& database, const MasterPage& page, const QString& key) {
  SQLite::Statement& statement = database.Prepared(page.findRow);
  statement.bind(1, key.toStdString());
  const bool found = statement.executeStep();
  // One row answers the question. SQLite takes no new values for a statement in mid-run, so the
  // next key needs this.
  statement.reset();
  return found;
}

}  // namespace

void DropDeadLink(Database& database, clsGridItem& item) {
  if (const MasterPage* page = PageOf(item); page && !HasRow(database, *page, item.key)) item.key.clear();
}

void DropDeadLinks(Database& database, clsGridData& grid, int firstCol) {
  // One cache for each table, as equal codes in two tables may name different records.
  QHash<QString, bool> hasRow[std::size(kMasterPages)];
  for (int row = 0; row < grid.Rows(); ++row) {
    for (int col = firstCol; col < grid.Cols(); ++col) {
      const clsGridItem& item = grid.At(row, col);
      const MasterPage* page = PageOf(item);
      if (!page) continue;
      // PageOf returns a pointer into kMasterPages, so the difference is the table's index.
      QHash<QString, bool>& asked = hasRow[page - kMasterPages];
      auto answer = asked.find(item.key);
      if (answer == asked.end()) answer = asked.insert(item.key, HasRow(database, *page, item.key));
      if (!*answer) grid.Item(row, col).key.clear();
    }
  }
}
