#pragma once

#include <QDate>

#include "core/database/Database.h"
#include "viewer/data/search/NameLists.h"

struct FoundNames {
  /// Without any row when nothing was found.
  clsGridData grid;
  /// What to tell the user when the list was cut off.
  QString limitText;
};

/// The source of the name search.
class clsDataFind {
public:
  /// `name` is any text, as it was typed. Ages are those of `today`'s year.
  static FoundNames Fetch(Database& database, FindTab tab, const QString& name, FindMode mode, QDate today);
};
