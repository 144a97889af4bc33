#include "viewer/data/access/DeadLinks.h"

#include <QHash>
#include <algorithm>

#include "viewer/data/access/DataRow.h"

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

bool IsDead(Database& database, const clsGridItem& item) {
  const auto page = std::ranges::find(kMasterPages, QStringView(item.link), &MasterPage::viewerName);
  return page != std::end(kMasterPages) && !ReadRow(database, page->findRow, {item.key}).Found();
}

}  // namespace

void DropDeadLink(Database& database, clsGridItem& item) {
  if (item.HasAKey() && IsDead(database, item)) item.key.clear();
}

void DropDeadLinks(Database& database, clsGridData& grid) {
  QHash<std::pair<QString, QString>, bool> isDead;
  for (int row = 0; row < grid.Rows(); ++row) {
    for (int col = 0; col < grid.Cols(); ++col) {
      const clsGridItem& item = grid.At(row, col);
      if (!item.HasAKey()) continue;
      auto known = isDead.find({item.link, item.key});
      if (known == isDead.end()) known = isDead.insert({item.link, item.key}, IsDead(database, item));
      if (*known) grid.Item(row, col).key.clear();
    }
  }
}
